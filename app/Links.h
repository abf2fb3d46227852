#pragma once

#include "app/Settings.h"

#include <string>

namespace device {
class Browser;
}

namespace app {

/// Where the app's buttons lead outside of it. A link opens in the browser or the mail program, and the app stays where
/// it was.
class Links {
public:
	Links(device::Browser &browser, const Settings &settings) : browser(browser), settings(settings) {}

	/// The app's page in the store.
	void Ratingfun1() const;
	void Moregamesfun() const;
	/// The maker's games under its second name.
	void secondMoregamesfun() const;
	void doPromoCodeAction() const;
	void shareOnFacebook() const;
	void shareOnGoogle() const;
	/// A mail to the makers that begins with this text.
	void fEmailClick(const std::string &body) const;

private:
	device::Browser &browser;
	const Settings &settings;
};

}
