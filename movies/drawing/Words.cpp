/*
 * Reads a table of wordings, one row for each key and one column for each language, and writes
 * them into drawings. The constructor fills names and wordings, which the other methods only read;
 * a language is a column's index in both. writeInto finds each text with data-say and puts one
 * copy for each language on the frames of a clip, either the one around it or a new one from
 * writeAsClip. speak fills each copy and shrinks its letters to fit. Only at the end does
 * writeInto replace the marker "languages" by the real names.
 */
#include "movies/drawing/Words.h"

#include "device/TextFile.h"
#include "movies/drawing/Mistakes.h"
#include "movies/drawing/Sources.h"
#include "movies/drawing/Spelling.h"

#include <algorithm>
#include <array>
#include <memory>
#include <pango/pangocairo.h>
#include <stdexcept>

namespace movies {

namespace {

/// Takes the next cell off a table. Programs may put it in quotation marks, and write its own ones twice then. Its tabs
/// and new lines become blanks, since players read it on one line.
std::string takeCell(std::string_view &table)
{
	// The end of the table closes a cell just as a tab or new line does, so the last row needs no
	// new line.
	const auto endsAt = [&](std::size_t at) { return at >= table.size() || table[at] == '\t' || table[at] == '\n'; };
	std::string quoted;
	for (std::size_t at = 1; table.starts_with('"') && at < table.size(); ++at) {
		// A closing mark counts only where the cell ends. In "a ""b""" the two inner pairs each
		// give one mark, the last one closes, and the cell reads a "b".
		if (table[at] == '"' && endsAt(at + 1)) {
			table.remove_prefix(at + 1);
			return quoted;
		}
		// Steps onto the second mark of a pair, so that only one is kept. A single mark inside
		// means that the cell wasn't really quoted, and it is read again as plain.
		if (table[at] == '"' && table[++at] != '"')
			break;
		quoted += endsAt(at) ? ' ' : table[at];
	}
	// A cell whose quotation never closes ends up here too, and keeps its marks. The tab or new
	// line stays in the table, since takeRow needs it to tell whether the row goes on.
	const std::string plain(table.substr(0, table.find_first_of("\t\n")));
	table.remove_prefix(plain.size());
	return plain;
}

/// Takes the next row off a table, without the empty cells that programs fill it up with.
std::vector<std::string> takeRow(std::string_view &table)
{
	std::vector<std::string> row = {takeCell(table)};
	while (table.starts_with('\t')) {
		table.remove_prefix(1);
		row.push_back(takeCell(table));
	}
	// Drops the new line, if there is one. Thus each call takes at least one character off a table
	// that isn't empty, and the constructor's loop comes to an end.
	table.remove_prefix(std::min<std::size_t>(table.size(), 1));
	while (!row.empty() && row.back().empty())
		row.pop_back();
	return row;
}

/// What a text inherits when it doesn't say it itself.
std::string inherited(pugi::xml_node text, const char *name, const std::string &otherwise)
{
	// The search starts at the text itself, and the nearest one that says it wins.
	for (pugi::xml_node around = text; around; around = around.parent())
		if (const auto attribute = around.attribute(name))
			return attribute.value();
	return otherwise;
}

/// The width of a line of text in the game's lettering.
double widthOf(const std::string &text, double height, const std::string &weight)
{
	const std::unique_ptr<PangoContext, void (*)(void *)> context(
		pango_font_map_create_context(pango_cairo_font_map_get_default()), g_object_unref);
	const std::unique_ptr<PangoLayout, void (*)(void *)> layout(pango_layout_new(context.get()), g_object_unref);
	PangoFontDescription *font = pango_font_description_from_string(lettering);
	// An absolute size is in units of the drawing; the usual setter would take points and scale
	// them by the resolution.
	pango_font_description_set_absolute_size(font, height * PANGO_SCALE);
	// Words such as "normal" give 0 here and so fall back to 400.
	const int heaviness = weight == "bold" ? 700 : std::atoi(weight.c_str());
	pango_font_description_set_weight(font, PangoWeight(heaviness ? heaviness : 400));
	pango_layout_set_font_description(layout.get(), font);
	pango_font_description_free(font);
	pango_layout_set_text(layout.get(), text.c_str(), -1);
	int width = 0;
	pango_layout_get_size(layout.get(), &width, nullptr);
	return double(width) / PANGO_SCALE;
}

/// Signs of many strokes run full where letters are only bold.
void makeLegible(pugi::xml_node text, std::string_view language)
{
	constexpr std::array dense = {"japanese", "korean", "chineses", "chineseT"};
	constexpr const char *heaviest = "600";
	// The weights are compared as text, which works for three digits: "700" and "bold" come after
	// "600", "400" doesn't. The language has to be spelled as in the table's first row.
	if (std::ranges::find(dense, language) == dense.end() || inherited(text, "font-weight", "400") <= heaviest)
		return;
	text.remove_attribute("font-weight");
	text.append_attribute("font-weight") = heaviest;
}

/// Stands in a drawing for the labels of all languages.
constexpr char everyLanguage[] = "languages";

/// A text that has to shrink further than this to fit its place can't be read.
constexpr double smallest = 0.55;

/// Begins a complaint about a word.
std::string inTable(const std::string &key)
{
	return "words.tsv: \"" + key + "\" ";
}

}

Words::Words(const std::filesystem::path &table)
{
	const std::string text = device::readText(table);
	std::string_view rest = text;
	names = takeRow(rest);
	if (names.size() < 2 || !g_utf8_validate(text.data(), gssize(text.size()), nullptr))
		throw std::runtime_error(
			"words.tsv names no languages or isn't in UTF-8: save it as text with tabs, in UTF-8.");
	// The first cell stands above the keys and names no language.
	names.erase(names.begin());
	Mistakes mistakes;
	while (!rest.empty()) {
		auto row = takeRow(rest);
		if (row.empty())
			continue;
		const std::string key = row.front();
		row.erase(row.begin());
		if (row.size() > names.size())
			mistakes.note(inTable(key) + "is said in more languages than there are.");
		// Gives each row one wording per language, which say() relies on. Surplus cells go, and
		// missing ones become empty and are noted below.
		row.resize(names.size());
		std::vector<std::string> lacking;
		for (std::size_t language = 0; language < names.size(); ++language)
			if (row[language].empty())
				lacking.push_back(names[language]);
		if (!lacking.empty())
			mistakes.note(inTable(key) + "isn't said in " + listOf(lacking) + '.');
		if (!wordings.emplace(key, std::move(row)).second)
			mistakes.note(inTable(key) + "stands there twice.");
	}
	// Told only after the last row, so that one reading of the table gathers the mistakes of all
	// rows.
	mistakes.tell();
}

// The language has to be less than the number of names, as it isn't checked. The reference points
// into the table and lasts as long as that.
const std::string &Words::say(const std::string &key, std::size_t language) const
{
	const auto found = wordings.find(key);
	if (found == wordings.end())
		throw std::runtime_error("Nobody has written how to say \"" + key + "\".");
	return found->second[language];
}

void Words::writeInto(pugi::xml_node drawing) const
{
	// The texts are collected before the loop starts, so copies added and originals removed on the
	// way don't disturb it.
	for (const pugi::xpath_node &found : drawing.select_nodes(".//text[@data-say]")) {
		const pugi::xml_node text = found.node();
		// [1] picks the nearest such ancestor. If that one is merely named, without the marker for
		// languages, the text gets a clip of its own.
		const pugi::xml_node clip = text.select_node("ancestor::*[@data-name or @data-labels][1]").node();
		if (!text.attribute("data-name") && clip.attribute("data-labels").value() == std::string_view(everyLanguage))
			writeOnFrames(text);
		else
			writeAsClip(text);
	}
	std::string labels;
	for (const std::string &name : names)
		labels += (labels.empty() ? "" : " ") + name;
	// Has to come after the texts: the loop above knows a clip by this marker, and writeAsClip
	// adds more of them. The word in the query must match everyLanguage.
	for (const pugi::xpath_node &clip : drawing.select_nodes(".//*[@data-labels='languages']"))
		clip.node().attribute("data-labels") = labels.c_str();
}

void Words::writeOnFrames(pugi::xml_node text) const
{
	std::vector<std::string> tooLong;
	for (std::size_t language = 0; language < names.size(); ++language) {
		pugi::xml_node spoken = text.parent().insert_copy_before(text, text);
		// Frames count from 1, languages from 0.
		spoken.append_attribute("data-on") = language + 1;
		if (language > 0)
			spoken.append_attribute("display") = "none";
		if (!speak(spoken, language))
			tooLong.push_back(names[language]);
	}
	if (!tooLong.empty())
		throw std::runtime_error(inTable(text.attribute("data-say").value()) + "is too long for its place in " +
								 listOf(tooLong) + ". Nobody could read letters that small.");
	// The original stays until now because each copy is made from it, and the complaint still
	// reads its data-say, which speak removes from the copies.
	text.parent().remove_child(text);
}

void Words::writeAsClip(pugi::xml_node text) const
{
	pugi::xml_node clip = text.parent().insert_child_before("g", text);
	clip.append_attribute("data-name") = text.attribute("data-name") ? text.attribute("data-name").value() : "words";
	clip.append_attribute("data-touch") = "no";
	clip.append_attribute("data-labels") = everyLanguage;
	// These move to the clip rather than being copied: a transform on both would apply twice, and
	// writeOnFrames gives each copy a data-on and display of its own.
	for (const char *name : {"data-on", "data-move", "data-fade", "display", "transform"})
		if (const auto attribute = text.attribute(name)) {
			clip.remove_attribute(name);
			clip.append_copy(attribute);
			text.remove_attribute(name);
		}
	text.remove_attribute("data-name");
	// The clip stands where the text stood, so a font-size or weight from the groups around still
	// reaches it.
	pugi::xml_node inside = clip.append_copy(text);
	text.parent().remove_child(text);
	writeOnFrames(inside);
}

bool Words::speak(pugi::xml_node text, std::size_t language) const
{
	const std::string &wording = say(text.attribute("data-say").value(), language);
	// Has to come before measuring, since a lighter weight changes the width.
	makeLegible(text, names[language]);
	const double room = text.attribute("data-width").as_double();
	const double height = std::stod(inherited(text, "font-size", "16"));
	const double width = widthOf(wording, height, inherited(text, "font-weight", "400"));
	if (room > 0 && width > room) {
		text.remove_attribute("font-size");
		// Rounded down to a tenth, so that rounding never widens the line: height 16, room 100 and
		// width 130 give 12.307, written as 12.3.
		text.append_attribute("font-size") = int(height * room / width * 10) / 10.0;
	}
	text.remove_attribute("data-say");
	text.remove_attribute("data-width");
	text.text().set(wording.c_str());
	return room <= 0 || room >= smallest * width;
}

}
