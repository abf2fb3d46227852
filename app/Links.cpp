/*
 * Hands the browser one address from the settings for each button, and builds the sharing and mail
 * links on the spot.
 */
#include "app/Links.h"

#include "device/Device.h"
#include "device/Links.h"

namespace app {

void Links::Ratingfun1() const
{
	browser.open(settings.storePage);
}

void Links::Moregamesfun() const
{
	browser.open(settings.publisherApps);
}

void Links::secondMoregamesfun() const
{
	browser.open(settings.secondPublisherApps);
}

void Links::doPromoCodeAction() const
{
	browser.open(settings.promotionPage);
}

void Links::shareOnFacebook() const
{
	browser.open(settings.pages.shareOnFacebook(settings.storePage, "Brinmoor"));
}

void Links::shareOnGoogle() const
{
	browser.open(settings.pages.shareOnGoogle(settings.storePage));
}

void Links::fEmailClick(const std::string &body) const
{
	const std::string subject = "Regarding Issue/Feedback";
	// Only the two texts are encoded. The "?" and "&" between them must stay bare, since they
	// separate the fields of a mailto link.
	browser.open(
		"mailto:" + settings.supportMail + "?subject=" + device::encoded(subject) + "&body=" + device::encoded(body));
}

}
