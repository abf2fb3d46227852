#include "stage/Movie.h"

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
		{svg("<defs><g id=\"a\"><use href=\"#b\"/></g><g id=\"b\"><use href=\"#a\"/></g></defs>"), "holds itself"},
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

TEST(MovieTest, BringsItsSounds)
{
	const auto movie = Movie::read(svg("<metadata><sound name=\"click\">T2dn\nUw==</sound></metadata>"));
	ASSERT_TRUE(movie->sound("click"));
	EXPECT_EQ(*movie->sound("click"), "OggS");
	EXPECT_FALSE(movie->sound("clack"));
	EXPECT_EQ(movie->sounds(), std::vector<std::string>{"click"});
}
