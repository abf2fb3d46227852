/*
 * Lays the texts of settings.json over the defaults of Settings. fieldsOf ties each JSON name to a
 * member and a check, and read walks that table, erasing what it has handled so that unknown names
 * are left over. Trailing slashes are evened out at the end, once all values are in. An unreadable
 * file leaves the defaults, while a wrong one throws.
 */
#include "app/Settings.h"

#include "device/Device.h"
#include "device/Links.h"

#include <iostream>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <vector>

namespace app {

static std::string withoutSlash(std::string address)
{
	while (address.ends_with('/'))
		address.pop_back();
	return address;
}

static bool isAnything(const std::string &)
{
	return true;
}

/// The file is written by hand, and whoever wrote it wants to know what is wrong with it.
[[noreturn]] static void refuse(const std::string &fault)
{
	throw std::runtime_error("settings.json " + fault);
}

namespace {

struct Field {
	const char *name;
	// Refers into the Settings given to fieldsOf, so assigning here fills that object, which must
	// outlive the table.
	std::string &value;
	bool (*isRight)(const std::string &value);
};

std::vector<Field> fieldsOf(Settings &settings)
{
	return {
		{"timeServer", settings.timeServer, device::isServer},
		{"srcUrl", settings.srcUrl, device::isServer},
		{"storePage", settings.storePage, device::mayOpen},
		{"publisherApps", settings.publisherApps, device::mayOpen},
		{"secondPublisherApps", settings.secondPublisherApps, device::mayOpen},
		{"promotionPage", settings.promotionPage, device::mayOpen},
		{"promotionPicture", settings.promotionPicture, device::isServer},
		{"supportMail", settings.supportMail, isAnything},
		{"rewardedVideoAdUnitId", settings.rewardedVideoAdUnitId, isAnything},
		{"googleShare", settings.pages.googleShare, device::mayOpen},
		{"facebookShare", settings.pages.facebookShare, device::mayOpen},
		{"twitterShare", settings.pages.twitterShare, device::mayOpen},
		{"help", settings.pages.help, device::mayOpen},
		{"developer", settings.pages.developer, device::mayOpen},
		{"walkthrough", settings.pages.walkthrough, device::mayOpen},
		{"level", settings.pages.level, device::mayOpen},
	};
}

}

/// Without settings the game can still be played.
static std::optional<std::string> textIn(device::Files &files)
try {
	return files.read("settings.json");
} catch (const device::Unreadable &fault) {
	std::cerr << fault.what() << '\n';
	return {};
}

Settings Settings::read(device::Files &files)
{
	Settings settings;
	const auto text = textIn(files);
	// The false turns exceptions off: broken JSON comes back as a discarded value, which the next
	// check refuses together with arrays and bare numbers.
	auto json = text ? nlohmann::json::parse(*text, nullptr, false) : nlohmann::json::object();
	if (!json.is_object())
		refuse("can't be read: it should look like {\"srcUrl\": \"http://192.168.1.20:8080\"}");
	for (const auto &[name, value, isRight] : fieldsOf(settings)) {
		const auto said = json.find(name);
		if (said == json.end())
			continue;
		if (!said->is_string())
			refuse("should say " + std::string(name) + " in quotes");
		value = said->get<std::string>();
		// An empty text passes unchecked, because that is how a setting such as srcUrl is switched
		// off.
		if (!value.empty() && !isRight(value))
			refuse("has no proper address for " + std::string(name) + ": " + value);
		// Whatever remains after the loop has no field, so a misspelt "srcURL" is refused instead
		// of being ignored.
		json.erase(said);
	}
	if (!json.empty())
		refuse("names a setting that doesn't exist: " + json.begin().key());

	engine::Pages &pages = settings.pages;
	for (std::string *server : {&settings.timeServer, &pages.googleShare, &pages.facebookShare, &pages.twitterShare})
		*server = withoutSlash(*server);
	// Ends in exactly one slash, whether "a", "a/" or "a//" was written. An empty text must stay
	// empty, or it would no longer mean that there is no server.
	if (!settings.srcUrl.empty())
		settings.srcUrl = withoutSlash(settings.srcUrl) + "/";
	return settings;
}

}
