/*
 * Puts together the app's own movie and the smaller picture for the splash. Definitions are
 * gathered first, then the shown drawings are copied in, and what nothing uses is dropped near the
 * end. In appMovie the levels have to be hung in before that, so that definitions which only they
 * use are still kept.
 */
#include "movies/AppMovie.h"

#include "movies/MapArt.h"
#include "stage/Motion.h"

namespace movies {

Document appMovie(Sources &sources, const Words &words)
{
	Document movie;
	std::set<std::string> library;
	for (const std::string &name : sources.in("app")) {
		const pugi::xml_node drawing = sources.drawing("app/" + name + ".svg");
		movie.addDefs(drawing);
		for (pugi::xml_node definition : drawing.child("defs").children("g"))
			library.insert(definition.attribute("id").value());
	}
	Document::copyShown(sources.drawing("app/app.svg"), movie.svg());
	// The places are listed before the first is filled, so a drawing put in here cannot bring
	// further data-from places along.
	for (const pugi::xpath_node &found : movie.svg().select_nodes(".//*[@data-from]")) {
		pugi::xml_node place = found.node();
		Document::copyShown(sources.drawing(std::string("app/") + place.attribute("data-from").value()), place);
		place.remove_attribute("data-from");
	}
	hangLevels(movie, sources);
	movie.dropUnused(library);
	sources.checkReferences(movie.svg());
	words.writeInto(movie.svg());
	return movie;
}

Document firstPicture(Sources &sources)
{
	Document movie;
	for (const char *drawing : {"app/splash.svg", "app/logo.svg"})
		movie.addDefs(sources.drawing(drawing));
	Document::copyShown(sources.drawing("app/splash.svg"), movie.svg());
	// What is not on show in frame 1 goes first, so that dropUnused can also drop the definitions
	// that only it used.
	for (const pugi::xpath_node &found : movie.svg().select_nodes("g/*[@data-on]"))
		if (stage::FrameRuns::read(found.node().attribute("data-on").value()).runOf(1) < 0)
			found.parent().remove_child(found.node());
	movie.dropUnused({});
	sources.checkReferences(movie.svg());
	return movie;
}

}
