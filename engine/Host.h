#pragma once

#include <memory>
#include <string>

namespace device {
class Device;
}

namespace stage {
class Movie;
}

namespace engine {

/// Pages outside the game that a level leads to.
struct Pages {
	std::string googleShare;
	std::string facebookShare;
	std::string twitterShare;
	std::string help;
	/// The maker's page in the other store, which only the newer interface offers.
	std::string developer;
	/// The number of the level follows.
	std::string walkthrough;
	std::string level;

	/// The links with which a player shares a page of the game.
	std::string shareOnGoogle(const std::string &page) const;
	std::string shareOnFacebook(const std::string &page, const std::string &title) const;
	std::string shareOnTwitter(const std::string &page) const;
};

/// What a level asks of the app around it.
///
/// A level reaches everything outside its own scenes through its host, so that it can be played in a test as well as
/// from the level map. A host outlives its levels, and after rootcallfunction() a level asks for nothing more.
///
/// The other way round, the app makes a level from its table, the stage, the movie with its scene clip `gameMc`, and
/// the host. It shows "add", has saveData() write the record, and stops and resumes clock and music with pause() and
/// resume().
class Host {
public:
	virtual ~Host() = default;

	virtual device::Device &device() = 0;
	/// The app's own movie. Its library holds the bar, the panels and the dialogs that all levels share.
	virtual std::shared_ptr<const stage::Movie> appMovie() = 0;
	virtual const Pages &pages() = 0;
	/// The name of the player's language, which is also the label of its frame in texts.
	virtual std::string languge() = 0;
	/// Whether a level starts with music and effects.
	virtual bool bgsoundon() = 0;

	virtual int totalCoins() = 0;
	/// Opens the panel with the ways to earn coins.
	virtual void earnCoins() = 0;
	/// The level is completed. Remembers that and pays for it in one step, and says how many coins it paid.
	virtual int getCoinsFromTime(int playSeconds) = 0;

	/// Pauses the level: silence, the pause popup, the record saved, the clock stopped.
	virtual void popMcFun() = 0;
	/// Leaves the level for the level map.
	virtual void rootcallfunction() = 0;
	/// The player opened a close-up; a good moment to see whether there is still a network.
	virtual void getlabelval() = 0;
	virtual void Moregamesfun() = 0;
	virtual void rateusFun() = 0;
};

}
