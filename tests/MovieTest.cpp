#include "stage/Movie.h"
#include "stage/Stage.h"

#include <gtest/gtest.h>

using stage::Movie;
using stage::MovieError;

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
	std::string clips;
	for (int depth = 0; depth < 12; depth++)
		clips += "<g id=\"c" + std::to_string(depth) + "\">" +
				 repeated("<use data-name=\"c\" href=\"#c" + std::to_string(depth + 1) + "\"/>", 10) + "</g>";
	return "<defs>" + clips + "<g id=\"c12\"/></defs><use data-name=\"all\" href=\"#c0\"/>";
}

TEST(MovieTest, RefusesWhatItCantPlay)
{
	const struct {
		std::string document;
		const char *fault;
	} cases[] = {
		{"", "can't be read"},
		{"<svg><g data-name=\"door\"><rect/></g", "can't be read"},
		{"<html><svg/></html>", "no SVG"},
		{std::string((64u << 20) + 1, ' '), "too large"},
		{svg("<image href=\"http://elsewhere.example/a.png\"/>"), "outside itself"},
		{svg("<use xlink:href=\"other.svg#door\"/>"), "outside itself"},
		{svg("<rect fill=\"url(other.svg#gold)\"/>"), "outside itself"},
		{svg("<rect style=\"stroke:red; fill: url( 'http://elsewhere.example/#gold' )\"/>"), "outside itself"},
		{svg("<style>@import 'other.css';</style>"), "outside itself"},
		{svg("<defs><g id=\"a\"><use href=\"#b\"/></g><g id=\"b\"><use href=\"#a\"/></g></defs>"), "holds itself"},
		{svg("<use id=\"a\" data-name=\"x\" href=\"#a\"/>"), "holds itself"},
		{svg("<use id=\"a\" href=\"#b\"/><use id=\"b\" data-name=\"x\" href=\"#a\"/>"), "holds itself"},
		{svg(avalanche()), "too many"},
		{svg(repeated("<g>", 5000) + repeated("</g>", 5000)), "too deep"},
	};
	for (const auto &[document, fault] : cases) {
		try {
			Movie::read(document);
			ADD_FAILURE() << "It should have said: " << fault;
		} catch (const MovieError &error) {
			EXPECT_NE(std::string(error.what()).find(fault), std::string::npos) << error.what();
		}
	}
}

TEST(MovieTest, ReadsWhatEditorsWrite)
{
	const auto movie = Movie::read(svg(R"(
		<defs><g id="lamp" data-frames="3"><rect width="10" height="20"/></g></defs>
		<sodipodi:namedview/><g data-name="room" inkscape:label="The room" style="font-size:20px;stroke-width:large">
			<use data-name="lamp" xlink:href="#lamp" x="100" y="50"/>
			<g data-name="hidden" style="display:none"><rect width="10" height="10"/></g>
			<text data-name="words" data-width="30" style="font-weight:bold">a b c d e f g</text>
		</g>)"));
	stage::Stage theatre(1);
	const stage::Clip room = theatre.make(movie)["room"];
	EXPECT_EQ(room["lamp"].frames(), 3);
	EXPECT_EQ(room["lamp"].bounds().x, 100);
	EXPECT_EQ(room["lamp"].bounds().y, 50);
	EXPECT_FALSE(room["hidden"].visible());
	EXPECT_NEAR(room["words"].bounds().width, 30, 2);
}

TEST(MovieTest, BringsItsSounds)
{
	const auto movie = Movie::read(svg("<metadata><sound name=\"click\">T2dn\nUw==</sound></metadata>"));
	ASSERT_TRUE(movie->sound("click"));
	EXPECT_EQ(*movie->sound("click"), "OggS");
	EXPECT_FALSE(movie->sound("clack"));
	EXPECT_EQ(movie->sounds(), std::vector<std::string>{"click"});
}
