#include "app/Settings.h"

#include "device/Device.h"
#include "device/Links.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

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

Settings Settings::read(device::Files &files)
{
	Settings settings;
	const auto text = files.read("settings.json");
	auto json = text ? nlohmann::json::parse(*text, nullptr, false) : nlohmann::json::object();
	if (!json.is_object())
		refuse("can't be read: it should look like {\"srcUrl\": \"http://192.168.1.20:8080\"}");
	const auto take = [&](const char *name, std::string &field, bool (*isRight)(const std::string &)) {
		const auto value = json.find(name);
		if (value == json.end())
			return;
		if (!value->is_string())
			refuse("should say " + std::string(name) + " in quotes");
		field = value->get<std::string>();
		if (!field.empty() && !isRight(field))
			refuse("has no proper address for " + std::string(name) + ": " + field);
		json.erase(value);
	};
	take("timeServer", settings.timeServer, device::isServer);
	take("srcUrl", settings.srcUrl, device::isServer);
	take("storePage", settings.storePage, device::mayOpen);
	take("publisherApps", settings.publisherApps, device::mayOpen);
	take("secondPublisherApps", settings.secondPublisherApps, device::mayOpen);
	take("promotionPage", settings.promotionPage, device::mayOpen);
	take("promotionPicture", settings.promotionPicture, device::isServer);
	take("supportMail", settings.supportMail, isAnything);
	take("rewardedVideoAdUnitId", settings.rewardedVideoAdUnitId, isAnything);
	take("googleShare", settings.pages.googleShare, device::mayOpen);
	take("facebookShare", settings.pages.facebookShare, device::mayOpen);
	take("twitterShare", settings.pages.twitterShare, device::mayOpen);
	take("help", settings.pages.help, device::mayOpen);
	take("developer", settings.pages.developer, device::mayOpen);
	take("walkthrough", settings.pages.walkthrough, device::mayOpen);
	take("level", settings.pages.level, device::mayOpen);
	if (!json.empty())
		refuse("names a setting that doesn't exist: " + json.begin().key());

	settings.timeServer = withoutSlash(settings.timeServer);
	if (!settings.srcUrl.empty())
		settings.srcUrl = withoutSlash(settings.srcUrl) + "/";
	return settings;
}

}
