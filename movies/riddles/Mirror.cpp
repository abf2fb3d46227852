/*
 * Draws a lock that already shows its answer as a looking glass would show it. The answer is
 * handed on unchanged and only the drawing reverses it: what is in the room goes into one flipped
 * group within a clipped one, while frame and gleam stay unflipped.
 */
#include "movies/riddles/Mirror.h"

#include <stdexcept>

namespace movies {

Mirror::Told Mirror::tell(const Lock &lock) const
{
	if (!lock.hasDials)
		throw std::runtime_error(lock.scene + " has buttons, and in a mirror these look as always.");
	return lock.answer;
}

/// All is drawn as it stands in the room, and then turned round as a whole.
void Mirror::draw(const Sheet &sheet, const Told &told) const
{
	const Rect frame = shrunk(sheet.whole(), 0.97);
	const Rect glass = {frame.x + 26, frame.y + 26, frame.width - 52, frame.height - 52};
	Pen::rectangle(sheet.paper, frame, {{"rx", "44"}, {"fill", "url(#locks-rim)"}});
	Pen::rectangle(sheet.paper, glass, {{"rx", "26"}, {"fill", "#33485c"}});
	Pen::rectangle(sheet.paper, {glass.x, glass.y + glass.height * 0.8, glass.width, glass.height * 0.2},
		{{"rx", "20"}, {"fill", "#1c2836"}, {"fill-opacity", ".7"}});
	const std::string outline = 'M' + number(glass.x) + ' ' + number(glass.y) + 'h' + number(glass.width) + 'v' +
								number(glass.height) + 'h' + number(-glass.width) + 'Z';
	const pugi::xml_node inGlass = Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip(outline)}});
	// An x in the room becomes Sheet::width - x on the sheet. The clip belongs to the outer group,
	// so its outline isn't flipped along.
	const pugi::xml_node room =
		Pen::add(inGlass, "g", {{"transform", "translate(" + number(Sheet::width) + " 0) scale(-1 1)"}});
	if (!behind.empty()) {
		const double height = glass.width * sheet.heightOf(behind);
		// Changes the height alone, to fill the glass: a drawing 500 high in a glass of 400 gets
		// 0.8.
		const std::string pressed = " scale(1 " + number(glass.height / height) + ')';
		sheet.put(Pen::add(room, "g", {{"transform", translate({glass.x, glass.y}) + pressed}}), behind,
			{0, 0, glass.width, height});
	}
	// Measured before the flip: the post takes 84 to 96 hundredths of the glass, clear of the
	// lock, which ends at 81.
	const Rect post = {
		glass.x + glass.width * 0.84, glass.y + glass.height * 0.12, glass.width * 0.12, glass.height * 0.76};
	const Rect thing = {
		glass.x + glass.width * 0.05, glass.y + glass.height * 0.05, glass.width * 0.76, glass.height * 0.9};
	const std::vector<Rect> dials = sheet.drawLock(room, thing);
	for (std::size_t dial = 0; dial < dials.size(); ++dial)
		sheet.face(room, told[dial], shrunk(dials[dial], 0.68));
	Pen::add(room, "use", {{"href", "#locks-post"}, {"transform", layInto({-45, -115, 90, 300}, post)}});
	Pen::add(
		room, "use", {{"href", "#locks-handle"}, {"transform", translate(post.middle(), post.height / 300 * 0.62)}});
	// Added last and outside the flipped group, so that the gleam lies over everything.
	for (const double at : {0.3, 0.44})
		Pen::add(inGlass, "path",
			{{"d", 'M' + number(glass.x + glass.width * at) + ' ' + number(glass.y) + "h70l-200 " +
					   number(glass.height) + "h-70Z"},
				{"fill", "#fff"}, {"fill-opacity", ".1"}});
}

}
