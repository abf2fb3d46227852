#include "app/Settings.h"

#include "device/Device.h"

#include <nlohmann/json.hpp>

namespace app {

static std::string withoutSlash(std::string address)
{
	while (address.ends_with('/'))
		address.pop_back();
	return address;
}

Settings Settings::read(device::Files &files)
{
	Settings settings;
	const auto json = nlohmann::json::parse(files.read("settings.json").value_or(""), nullptr, false);
	const auto take = [&](const char *name, std::string &field) {
		if (json.is_object() && json.contains(name) && json[name].is_string())
			field = json[name].get<std::string>();
	};
	take("timeServer", settings.timeServer);
	take("srcUrl", settings.srcUrl);
	take("storePage", settings.storePage);
	take("publisherApps", settings.publisherApps);
	take("secondPublisherApps", settings.secondPublisherApps);
	take("promotionPage", settings.promotionPage);
	take("promotionPicture", settings.promotionPicture);
	take("supportMail", settings.supportMail);
	take("rewardedVideoAdUnitId", settings.rewardedVideoAdUnitId);
	take("googleShare", settings.pages.googleShare);
	take("facebookShare", settings.pages.facebookShare);
	take("twitterShare", settings.pages.twitterShare);
	take("help", settings.pages.help);
	take("developer", settings.pages.developer);
	take("walkthrough", settings.pages.walkthrough);
	take("level", settings.pages.level);

	settings.timeServer = withoutSlash(settings.timeServer);
	if (!settings.srcUrl.empty())
		settings.srcUrl = withoutSlash(settings.srcUrl) + "/";
	return settings;
}

}
