/*
 * Checks how the text of a score is read. readLine splits a line into signs with a beginning and a
 * length in beats, readChords turns chord names into voices, and readPitch turns a tone into a
 * number, with 69 for A4. Faulty text has to throw a runtime_error.
 */
#include "movies/sounds/Score.h"

#include <algorithm>
#include <cstdlib>
#include <gtest/gtest.h>
#include <set>

using sounds::readChords;
using sounds::readLine;

TEST(SoundScoreTest, WhatHasNoLengthSharesTheRestOfItsBar)
{
	std::string read;
	// Times are written in tenths of a beat. Six signs share the third bar of 3 beats, so each
	// gets 0.5. The dash lengthens the sign before it: the last 2 begins at 8.5 and lasts 0.5 + 2
	// = 2.5 beats.
	for (const sounds::Sign &sign : readLine("D5:2 E5 | . | 1 2 3 4 3 2 | - A4:1", 3))
		read +=
			sign.text + '@' + std::to_string(int(sign.begins * 10)) + '+' + std::to_string(int(sign.beats * 10)) + ' ';
	EXPECT_EQ(read, "D5@0+20 E5@20+10 .@30+30 1@60+5 2@65+5 3@70+5 4@75+5 3@80+5 2@85+25 A4@110+10 ");
}

TEST(SoundScoreTest, WrongNotesAreFound)
{
	// With 3 beats to a bar, these have a beat too many, a beat too few, nothing left for E5, and
	// an empty bar at the end.
	for (const char *line : {"D5:2 E5:2", "D5:2", "D5:3 E5", "D5 | "})
		EXPECT_THROW(readLine(line, 3), std::runtime_error) << line;
	for (const char *chord : {"H", "Dmm", "D/", "d"})
		EXPECT_THROW(readChords(chord, 3), std::runtime_error) << chord;
	for (const char *tone : {"D", "Dx", "D55", ""})
		EXPECT_THROW(sounds::readPitch(tone), std::runtime_error) << tone;
	EXPECT_EQ(sounds::readPitch("A4"), 69);
	EXPECT_EQ(sounds::readPitch("Bb3"), sounds::readPitch("A#3"));
}

TEST(SoundScoreTest, VoicesSingTheirChordWithoutLeaping)
{
	const auto chords = readChords("Dm | Dm/C | Bbmaj7 | A7 | Eb/G | C7 | F | Dm9", 3);
	// Tones without their octave, counted in half tones from C = 0, so Dm is 2, 5, 9. A bass after
	// the slash joins them: Dm/C adds 0.
	const std::vector<std::set<int>> tones = {
		{2, 5, 9}, {0, 2, 5, 9}, {10, 2, 5, 9}, {9, 1, 4, 7}, {7, 10, 3}, {0, 4, 7, 10}, {5, 9, 0}, {2, 5, 9, 4}};
	const std::vector<int> basses = {2, 0, 10, 9, 7, 0, 5, 2};
	for (std::size_t index = 0; index < chords.size(); ++index) {
		const std::vector<int> &voices = chords[index].voices;
		std::set<int> sung;
		for (int voice : voices)
			sung.insert(voice % 12);
		EXPECT_EQ(sung, tones[index]) << index;
		EXPECT_EQ(voices.front() % 12, basses[index]) << index;
		EXPECT_TRUE(std::is_sorted(voices.begin(), voices.end())) << index;
		// Voice 0 is the bass and may leap. The others move by at most 5 half tones from the chord
		// before, which is read at the same index and so needs as many voices.
		for (std::size_t voice = 1; index > 0 && voice < voices.size(); ++voice)
			EXPECT_LE(std::abs(voices[voice] - chords[index - 1].voices[voice]), 5) << index;
	}
}
