/*
 * Checks which documents Movie::read refuses, and with what words, and what it makes of those it
 * accepts. Small helpers build the documents as text: svg() wraps content in a root element, while
 * others make long paths, chains of references, Ogg recordings and heads of PNG pictures. A table
 * then runs bad documents through the reader and looks for a piece of the message in each
 * MovieError. The later tests stay below the same limits, or use spellings that must be
 * understood, and look at the clips, sounds and pictures that come out.
 */
#include "stage/Movie.h"
#include "stage/Embedded.h"
#include "stage/Stage.h"

#include <algorithm>
#include <bit>
#include <glib.h>
#include <gtest/gtest.h>
#include <memory>
#include <ogg/ogg.h>
#include <vector>

using stage::Movie;
using stage::MovieError;

// Declares the default namespace and the xlink prefix and no other, so a document that uses
// further prefixes has them undeclared.
static std::string svg(const std::string &content)
{
	return "<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\">" + content +
		   "</svg>";
}

static std::string repeated(const std::string &text, int times)
{
	std::string all;
	for (int time = 0; time < times; time++)
		all += text;
	return all;
}

/// Each clip holds the next one ten times.
static std::string avalanche()
{
	// Ten references on each of twelve levels ask for 10^12 copies of the empty c12, though the
	// document holds just 121 references. A reader that unpacked them before counting would not
	// come to an end.
	std::string clips;
	for (int depth = 0; depth < 12; depth++)
		clips += "<g id=\"c" + std::to_string(depth) + "\">" +
				 repeated("<use data-name=\"c\" href=\"#c" + std::to_string(depth + 1) + "\"/>", 10) + "</g>";
	return "<defs>" + clips + "<g id=\"c12\"/></defs><use data-name=\"all\" href=\"#c0\"/>";
}

static std::string base64(const std::string &bytes)
{
	// GLib allocates the text and leaves it to the caller, so g_free releases it. The returned
	// string is a copy, made before that happens.
	const std::unique_ptr<char, void (*)(gpointer)> text(
		g_base64_encode(reinterpret_cast<const guchar *>(bytes.data()), bytes.size()), g_free);
	return text.get();
}

/// The third packet of a recording, with so many codebooks of so many entries and nothing behind them.
static std::string codebooks(int count, int entries)
{
	oggpack_buffer bits;
	oggpack_writeinit(&bits);
	for (const char letter : std::string("\5vorbis"))
		oggpack_write(&bits, static_cast<unsigned char>(letter), 8);
	// The count is stored less one in eight bits, so it has to lie between 1 and 256.
	oggpack_write(&bits, count - 1, 8);
	for (int book = 0; book < count; ++book) {
		oggpack_write(&bits, 0x564342, 24);
		oggpack_write(&bits, 1, 16);
		oggpack_write(&bits, entries, 24);
		// All words are of one length.
		oggpack_write(&bits, 1, 1);
		// The length of the words is stored less one as well: 23 stands for words of 24 bits.
		oggpack_write(&bits, 23, 5);
		// The number of words of this length takes as many bits as the number of entries needs: 10
		// for 1000, 22 for 4'000'000. A book thus takes 84 bits or 96, so the packet hardly grows
		// with the entries that a decoder would have to make room for.
		oggpack_write(&bits, entries, std::bit_width(unsigned(entries)));
		oggpack_write(&bits, 0, 4);
	}
	// The bytes belong to the bit buffer and must be copied before oggpack_writeclear frees them.
	const std::string packet(reinterpret_cast<const char *>(oggpack_get_buffer(&bits)), oggpack_bytes(&bits));
	oggpack_writeclear(&bits);
	return packet;
}

/// How many samples a recording has each second, as a number whose lowest byte comes first.
static const std::string usualRate("\x44\xac\0\0", 4);

/// A recording of so many packets of silence, with 1024 samples in a packet.
static std::string silence(
	int packets, const std::string &rate = usualRate, const std::string &setup = codebooks(30, 1000))
{
	// Pieces with zero bytes in them are given their length, because a string made from a bare
	// literal would end at its first zero.
	std::vector<std::string> all = {
		"\x01vorbis" + std::string("\0\0\0\0\2", 5) + rate + std::string(12, '\0') + "\xb8\1", "\x03vorbis", setup};
	// The packets of silence are empty strings. With 1024 samples in each, 30'000 of them last
	// about 697 seconds at 44,100 Hz, which the reader must refuse, and 20'000 about 464 seconds,
	// which it must accept.
	all.resize(all.size() + packets);
	std::string recording;
	ogg_stream_state stream;
	ogg_stream_init(&stream, 1);
	for (std::string &bytes : all) {
		ogg_packet packet = {};
		packet.packet = reinterpret_cast<unsigned char *>(bytes.data());
		packet.bytes = long(bytes.size());
		// The stream copies the packet, so neither the packet nor its bytes have to outlive this
		// step.
		ogg_stream_packetin(&stream, &packet);
		ogg_page page;
		// Flushing after each packet gives it pages of its own instead of waiting for a page to
		// fill. A page points into memory of the stream, so its header and body are appended
		// before the stream is touched again.
		while (ogg_stream_flush(&stream, &page) != 0)
			recording.append(reinterpret_cast<char *>(page.header), page.header_len)
				.append(reinterpret_cast<char *>(page.body), page.body_len);
	}
	ogg_stream_clear(&stream);
	return "<sound name=\"silence\">" + base64(recording) + "</sound>";
}

/// The beginning of a PNG of that size.
static std::string pictureHead(int width, int height)
{
	// The length of 16 keeps the zeros in. The \r is the number 13, the size of the chunk: eight
	// bytes for the two sides and five of the nine zeros at the end. The other four zeros stand
	// where the checksum belongs.
	std::string head("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16);
	// The highest byte comes first: 2560 becomes 0, 0, 10, 0.
	for (const int side : {width, height})
		head += {char(side >> 24), char(side >> 16), char(side >> 8), char(side)};
	return head + std::string(9, '\0');
}

static std::string picture(int width, int height)
{
	return "<image href=\"data:image/png;base64," + base64(pictureHead(width, height)) + "\"/>";
}

/// A path that runs to and fro over the stage and crosses itself all the time.
static std::string scribble(int lines)
{
	// The remainders keep each point within 800 by 500: the first lines go to 379 211, 758 422 and
	// 337 133. The same points come round again after 4000 lines. The result is a whole attribute,
	// ready to be put into a path.
	std::string path = "M0 0";
	for (int line = 1; line <= lines; ++line)
		path += "L" + std::to_string(line * 379 % 800) + " " + std::to_string(line * 211 % 500);
	return "d=\"" + path + "\"";
}

/// Each refers to the next one, the last to nothing.
static std::string links(const std::string &element, const std::string &content, int length)
{
	std::string all;
	for (int link = 0; link < length; ++link) {
		const std::string next = "#c" + std::to_string(link + 1);
		std::string inside = content;
		// The content has to contain NEXT, or replace() throws std::out_of_range. It is replaced
		// once, so c0 refers to #c1, and with a length of 10 the last one, c9, refers to a #c10
		// that doesn't exist.
		inside.replace(inside.find("NEXT"), 4, next);
		all += "<" + element + " id=\"c" + std::to_string(link) + "\">" + inside + "</" + element + ">";
	}
	return "<defs>" + all + "</defs>";
}

TEST(MovieTest, RefusesWhatItCantPlay)
{
	// A document may break more than one rule, so the piece of the message pins down which of them
	// has to stop it. Sizes count in sum: three pictures of 2000 by 1000 make 6 million points and
	// are too many, while a later test has a single one of about 4.1 million accepted.
	const struct {
		std::string document;
		const char *fault;
	} cases[] = {
		{"", "can't be read"},
		{"<svg><g data-name=\"door\"><rect/></g", "can't be read"},
		{"<html><svg/></html>", "no SVG"},
		{std::string(stage::Movie::largest + 1, ' '), "too large"},
		{svg("<g data-name=\"\xFF\"/>"), "can: data-name"},
		{svg("<text>\xFF</text>"), "UTF-8"},

		// What a movie doesn't know, it names.
		{svg("<pattern id=\"a\"/>"), "can: pattern"},
		{svg("<filter><feTurbulence numOctaves=\"9999\"/></filter>"), "can: filter"},
		{svg("<sound name=\"click\"/>"), "can: sound"},
		{svg("<svg/>"), "can: svg"},
		{svg("<rect onclick=\"a()\"/>"), "can: onclick"},
		{svg("<rect style=\"fill:red;filter:url(#blur)\"/>"), "can: filter=\"url(#blur)"},

		{svg("<use xlink:href=\"other.svg#door\"/>"), "href=\"other.svg#door"},
		{svg("<g id=\"x\"><use data-name=\"a\" href=\"\" x=\"1\"/></g>"), "can: href"},
		{svg("<image href=\"http://elsewhere.example/a.png\"/>"), "can: href"},
		{svg("<image href=\"data:image/svg+xml,<svg/>\"/>"), "can: href"},
		{svg("<image href=\"data:image/png;base64,iVBORw0K%20GgoAAAANSUhEUgAAQAAAAA//CAAAAADaJOEE\"/>"), "can: href"},

		// Each of these would be more to whoever draws it than it looks.
		{svg("<rect fill=\"url(other.svg#gold)\"/>"), "can: fill"},
		{svg("<rect fill=\"URL(#gold)\"/>"), "can: fill"},
		{svg("<rect fill=\"u\\72l(#gold)\"/>"), "can: fill"},
		{svg("<rect style=\"fill:/**/url(#gold)\"/>"), "can: fill"},
		{svg("<rect style=\"stroke:red; fill: url( 'http://elsewhere.example/#gold' )\"/>"), "can: fill"},
		{svg("<rect mask=\"url(#a) url(#b)\"/>"), "can: mask"},
		{svg("<path d=\"M-.9e308 0H.9e308\"/>"), "can: d"},
		{svg("<path d=\"M0 0H10000\"/>"), "can: d"},
		{svg("<circle r=\"16in\"/>"), "can: r"},
		{svg("<circle r=\"nan(1)\"/>"), "can: r"},
		{svg("<circle r=\"0x1p9\"/>"), "can: r"},
		{svg("<rect stroke-width=\"4000\"/>"), "can: stroke-width"},
		{svg("<g transform=\"SCALE(99)\"/>"), "can: transform"},
		{svg("<g transform=\"rotate(.1e300)\"/>"), "can: transform"},
		{svg("<path d=\"M0 0L5\"/>"), "breaks off: M0 0L5"},
		{svg("<rect width=\"100%\"/>"), "can: width"},
		{svg("<g transform=\"scale(.001 .001 1)\"/>"), "can: transform"},
		{svg("<g data-labels=\"add:2147483647 start\"/>"), "can: data-labels"},
		{svg("<g data-labels=\"" + repeated("a ", 10'000) + "\"/>"), "can: data-labels"},
		{svg("<g data-frames=\"2000000000e-6\"/>"), "can: data-frames"},
		{svg("<g data-name=\"main2147483648\"/>"), "can: data-name"},
		{svg("<g data-name=\"\"/>"), "can: data-name"},
		{svg("<g data-on=\"1-2147483647 3-\"/>"), "can: data-on"},
		{svg("<g data-fade=\".1e99 1\"/>"), "can: data-fade"},
		{svg("<g data-move=\"1 scale(1); 2 scale(1e9)\"/>"), "can: data-move"},
		{svg("<text font-size=\"3000000\">a</text>"), "can: font-size"},
		{svg("<g font-size=\"99em\"/>"), "can: font-size"},
		{svg("<g font-family=\"" + std::string(100'000, 'a') + "\"/>"), "can: font-family"},
		{svg("<text>" + repeated(std::string(900, 'a') + "<title/>", 2) + "</text>"), "too long"},

		{svg("<defs><g id=\"a\"><use href=\"#b\"/></g><g id=\"b\"><use href=\"#a\"/></g></defs>"), "holds itself"},
		{svg("<use id=\"a\" data-name=\"x\" href=\"#a\"/>"), "holds itself"},
		{svg("<use id=\"a\" href=\"#b\"/><use id=\"b\" data-name=\"x\" href=\"#a\"/>"), "holds itself"},
		{svg("<mask id=\"a\"><rect mask=\"url(#a)\"/></mask>"), "holds itself"},
		{svg("<linearGradient id=\"a\" href=\"#a\"/>"), "holds itself"},
		{svg(repeated("<g>", 200'000) + repeated("</g>", 200'000)), "too deep"},
		{svg(links("g", "<use href=\"NEXT\"/>", 1000)), "too deep"},
		{svg(links("clipPath", "<path clip-path=\"url(NEXT)\"/>", 1000)), "too deep"},
		{svg(links("mask", "<path mask=\"url(NEXT)\"/>", 10)), "see-through"},
		{svg(repeated("<g opacity=\".9\">", 10) + repeated("</g>", 10)), "see-through"},

		{svg(avalanche()), "in time"},
		{svg(repeated("<g/>", 300'000)), "too many"},
		{svg("<g transform=\"skewX(89.9)\"><rect/></g>"), "larger than the stage"},
		{svg(repeated("<g transform=\"scale(9)\">", 9) + repeated("</g>", 9)), "larger than the stage"},
		{svg("<path " + scribble(20'000) + "/>"), "in time"},
		{svg("<path d=\"" + repeated("h1v1", 100'000) + "\"/>"), "too many lines"},
		{svg("<path stroke-width=\"200\" stroke-dasharray=\"1\" " + scribble(1000) + "/>"), "in time"},
		{svg("<path stroke-dasharray=\"3\" d=\"M0 0A1 9999 0 0 1 800 500\"/>"), "in time"},
		{svg("<path stroke-dasharray=\".1\" d=\"M0 0A9999 9999 0 1 1 .1 .1\"/>"), "in time"},
		{svg("<path stroke-dasharray=\"3\" d=\"M0 0Q9 9 0 0" + repeated("T800 500T0 0", 50) + "\"/>"), "in time"},
		{svg("<g stroke-dasharray=\"0.01\">" + repeated("<circle r=\"200\"/>", 200) + "</g>"), "in time"},
		{svg("<mask id=\"a\"><rect/></mask>" + repeated("<g mask=\"url(#a)\"><rect/></g>", 5000)), "in time"},
		{svg("<clipPath id=\"a\"><path " + scribble(1000) + "/></clipPath><g clip-path=\"url(#a)\">" +
			 repeated("<rect width=\"9\" height=\"9\"/>", 1000) + "</g>"),
			"in time"},
		{svg(repeated("<rect width=\"800\" height=\"500\" opacity=\".1\"/>", 10'000)), "in time"},
		{svg("<defs><radialGradient id=\"a\"/></defs>" +
			 repeated("<rect width=\"800\" height=\"500\" fill=\"url(#a)\"/>", 500)),
			"in time"},
		{svg(repeated("<text>Open</text>", 10'000)), "in time"},
		{svg("<text>" + repeated("<tspan font-size=\"9\">a</tspan>", 1000) + "</text>"), "in time"},
		{svg("<text font-size=\"500\">" + repeated("<tspan stroke-dasharray=\".3\">Open</tspan>", 200) + "</text>"),
			"in time"},
		{svg(repeated("<g data-name=\"one\"/>", 3000)), "in time"},
		{svg("<path stroke=\"red\" " + scribble(1500) + "/>"), "in time"},
		{svg(repeated("<text>Open</text>", 10'000) + repeated("<text data-on=\"9-1\">Open</text>", 10'000)), "in time"},
		{svg(repeated("<g data-move=\"" + repeated("1 rotate(1);", 300) + "\">", 40) + repeated("<rect/>", 5000) +
			 repeated("</g>", 40)),
			"in time"},
		{svg(picture(20'000, 60'000)), "too many points"},
		{svg(repeated(picture(2000, 1000), 3)), "too many points"},
		{svg("<metadata>" + silence(30'000) + "</metadata>"), "without end"},
		{svg("<metadata><sound name=\"noise\">UklGRg==</sound></metadata>"), "no Ogg Vorbis"},
		{svg("<metadata>" + silence(1, std::string("\4\0\0\0", 4)) + "</metadata>"), "44,100 Hz"},
		{svg("<metadata>" + silence(1, usualRate, codebooks(1, 4'000'000)) + "</metadata>"), "no Ogg Vorbis"},
		{svg("<metadata>" + silence(1, usualRate, codebooks(250, 1000)) + "</metadata>"), "no Ogg Vorbis"},
	};
	for (const auto &[document, fault] : cases) {
		try {
			// A document that is read without complaint gets to the next line and fails its case.
			// The other cases still run.
			Movie::read(document);
			ADD_FAILURE() << "It should have said: " << fault;
		} catch (const MovieError &error) {
			EXPECT_NE(std::string(error.what()).find(fault), std::string::npos) << error.what();
		}
	}
}

/// A level has sixty scenes, and nobody sees two of them at the same time.
TEST(MovieTest, CountsOnlyWhatShowsAtOnce)
{
	// Each scene is on a frame of its own. Added up they would be 60'000 lines, and the table
	// above has a single path of 20'000 refused, so this passes only if the cost is counted frame
	// by frame.
	std::string scenes;
	for (int scene = 1; scene <= 60; ++scene)
		scenes += "<g data-on=\"" + std::to_string(scene) + "\"><path " + scribble(1000) + "/></g>";
	EXPECT_NO_THROW(Movie::read(svg("<g data-name=\"gameMc\">" + scenes + "</g>")));
}

TEST(MovieTest, ReadsWhatEditorsWrite)
{
	// The prefixes sodipodi and inkscape are undeclared here, and that must not matter. In the
	// arc, "01100" is two flags and a number without spaces between them: 0, 1 and 100. It is a
	// half circle of radius 50 that ends 100 to the right of its start.
	const auto movie = Movie::read(svg(R"(
		<defs><g id="lamp" data-frames="3"><rect width="10" height="20"/></g></defs>
		<defs><g id="Türschild" transform='scale(8 5)'><rect width="100" height="100"/></g></defs>
		<sodipodi:namedview/><g data-name="room" inkscape:label="The room" style="font-size:20px;line-height:1.25">
			<use data-name="lamp" xlink:href="#lamp" x="100" y="50"/>
			<g data-name="arch"><path d="m 1e2,+5.0e1 a50 50 0 01100 0" style="fill:rgb(0%,50%,100%);"/></g>
			<g data-name="hidden" style="display:none"><rect width="10" height="10"/></g>
			<text data-name="words" data-width="30" style="font-family:'Open Sans';font-weight:bold">a b c d e f g</text>
		</g>)"));
	stage::Stage theatre(1);
	const stage::Clip room = theatre.make(movie)["room"];
	// A definition that is made by its id brings its own transform along: 100 wide, scaled by 8,
	// gives 800.
	EXPECT_EQ(theatre.make(movie, "Türschild").bounds().width, 800);
	EXPECT_EQ(room["lamp"].frames(), 3);
	// The x and y of a use become the place of the clip.
	EXPECT_EQ(room["lamp"].bounds().x, 100);
	EXPECT_EQ(room["lamp"].bounds().y, 50);
	EXPECT_NEAR(room["arch"].bounds().width, 100, 1);
	EXPECT_FALSE(room["hidden"].visible());
	EXPECT_NEAR(room["words"].bounds().width, 30, 2);
}

TEST(MovieTest, BringsItsSoundsAndPictures)
{
	// Both are meant to lie just within what is allowed: a recording of nearly eight minutes and a
	// picture of 4,096,000 points.
	const auto movie = Movie::read(svg("<metadata>" + silence(20'000) + "</metadata>" + picture(2560, 1600)));
	// An ASSERT, because the next line dereferences the result.
	ASSERT_TRUE(movie->sound("silence"));
	EXPECT_TRUE(movie->sound("silence")->starts_with("OggS"));
	EXPECT_FALSE(movie->sound("noise"));
	EXPECT_EQ(movie->sounds(), std::vector<std::string>{"silence"});
}

/// A few bytes of a note may unpack to more than there is memory.
TEST(MovieTest, KeepsNothingOfAPictureButItsPoints)
{
	// Four bytes of length, four of name, four of data and four for a checksum make 16. The length
	// must be given here too, since the literal begins with zeros.
	const std::string note("\0\0\0\4zTXtnoteSUM.", 16);
	const std::string points("\0\0\0\4IDATdataSUM.", 16);
	const auto reference = [](const std::string &pieces) {
		return "data:image/png;base64," + base64(pictureHead(8, 8) + pieces);
	};
	// The notes before and after the points have to go, while the head and the points stay byte
	// for byte, even though "SUM." is no real checksum.
	EXPECT_EQ(stage::readPicture(reference(note + points + note)), reference(points));
}
