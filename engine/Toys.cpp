#include "engine/Toys.h"

namespace engine {

/// No hand shows over what is there for joy alone: players would take it for a sign that something hides there.
static void listen(const stage::Clip &thing, stage::TouchAction action)
{
	thing.onTap(std::move(action), stage::Pointer::arrow);
}

/// Where it stands now has its hook already, which would stop it here.
void playToy(LevelStage &scenes, stage::Clip toy)
{
	toy.onFrame(toy.frames(), [toy] { toy.goTo(1); });
	for (const std::string &label : toy.labels()) {
		if (label == toy.label())
			continue;
		if (label == "rest")
			toy.onFrame(label, [toy] { toy.stop(); });
		else
			toy.onFrame(label, [&scenes, label] { scenes.playsound(label); });
	}
	toy.play();
}

void offerToyIn(LevelStage &scenes, const std::vector<stage::Clip> &thing)
{
	for (const stage::Clip &layer : thing)
		if (const stage::Clip toy = layer.find("toy"))
			for (const stage::Clip &touched : thing)
				listen(touched, [&scenes, touched, toy](const stage::Touch &touch) {
					if (touch.target == touched || touch.target == toy)
						playToy(scenes, toy);
				});
}

void offerToys(LevelStage &scenes)
{
	for (const stage::Clip &toy : scenes.gameMc.children())
		if (toy.name() == "toy")
			listen(toy, [&scenes, toy] { playToy(scenes, toy); });
}

void offerSights(LevelStage &scenes)
{
	constexpr std::string_view sight = "sight-";
	for (const stage::Clip &thing : scenes.gameMc.children())
		if (const std::string name = thing.name(); name.starts_with(sight)) {
			const stage::Clip closer = scenes["closer-" + name.substr(sight.size())];
			listen(thing, [closer, &scenes] {
				scenes.playsound("arrowsnd");
				closer.show();
				playToy(scenes, closer.find("toy"));
			});
			listen(closer, [closer, &scenes](const stage::Touch &touch) {
				if (const stage::Clip toy = closer.find("toy"); toy && touch.target == toy)
					playToy(scenes, toy);
				else
					closer.hide();
			});
		}
}

}
