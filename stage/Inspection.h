#pragma once

#include "stage/Content.h"

#include <map>

namespace stage {

/// The door through which every movie comes.
///
/// Movies are downloaded, and a broken server may send anything. Our own need little: what would take far more memory
/// or time than any of them is refused here, before a piece of it is shown, and nothing behind this door has to be
/// afraid of it.
class Inspection {
public:
	explicit Inspection(Movie::Content &movie) : movie(movie) {}

	/// Reads a document, tidies up after editors and collects what can be referred to. Throws a MovieError that says
	/// what is wrong with it.
	void admit(std::string_view document);

private:
	/// How long drawing takes, in microseconds on a busy machine. It was measured once for each kind of thing, and is
	/// no more than a sound guess.
	struct Work {
		double time = 0;
		/// What is painted besides, counted again wherever things lie upon each other.
		double area = 0;
		/// Each is laid on the screen by itself.
		double pieces = 0;

		double all() const;
		void add(const Work &other);
	};
	/// What it takes to draw an element with all that it refers to.
	struct Effort {
		double things = 1;
		int depth = 1;
		/// How far its transforms enlarge what lies in it.
		double scale = 1;
		/// How many sheets lie upon each other until it can be drawn.
		int layers = 0;
		/// What shows at once, in the fullest frame.
		Work work = {};

		double shapes = 0;
		double length = 0;
		double crossings = 0;

		/// Takes over all of a part of the element but what it shows.
		void add(const Effort &part);
	};
	/// What the parts of an element show, frame by frame.
	class Show {
	public:
		void add(const FrameRuns &on, const Work &work);
		/// What no frame exceeds.
		Work most() const;

	private:
		Work always;
		/// What comes and goes at a frame.
		std::map<double, Work> changes;
	};

	void takeElement(pugi::xml_node from, pugi::xml_node around, int depth);
	static void takeWords(pugi::xml_node element, const char *words);
	void takeAttribute(pugi::xml_node element, const char *name, const char *value);
	void takeStyle(pugi::xml_node element, std::string_view style);
	void readSounds(pugi::xml_node metadata);
	Effort measure(pugi::xml_node element, int depth);
	/// What an element takes by itself.
	Effort measureAlone(pugi::xml_node element);
	static void measureWords(pugi::xml_node element, Effort &own);
	void measurePicture(pugi::xml_node image, Effort &own);
	/// Adds what comes from how the element shows all that lies in it.
	void measureLook(pugi::xml_node element, Effort &all) const;
	/// Makes all that lies in the element as large as its transform does.
	void enlarge(pugi::xml_node element, Effort &all) const;

	Movie::Content &movie;
	int elements = 0;
	double points = 0;
	std::unordered_map<std::size_t, std::optional<Effort>> known;
};

}
