#include "engine/ChallengeScene.h"

namespace engine {

ChallengeScene::ChallengeScene(const Level &level, Play &play, LevelStage &scenes, InventoryStrip &stripView)
	: level(level), play(play), scenes(scenes), stripView(stripView)
{
}

void offerHint(stage::Clip button, bool isOffered)
{
	button.show(isOffered);
	button.onTap([button] { button.goTo(button.frame() == 1 ? 2 : 1); });
}

void ChallengeScene::start(int number)
{
	const Challenge &challenge = level.challenges.at(number);
	const bool hasClue = challenge.clue.empty() || play.isSet(challenge.clue);
	const bool isOffered = hasClue && !play.isWon(number);
	for (const char *name : {"skip_btn", "reset_btn"})
		scenes[name].show(isOffered);
	offerHint(scenes["hint_btn"], isOffered);
	// Some movies have a question here that nobody needs: a skip costs nothing.
	scenes.find("mcSkip").hide();
	scenes.updateCoins();
	scenes.enabletrue();
	board.reset();
	if (play.isWon(number)) {
		// Something came between the win and the way back: a call, or a look into the strip.
		leadBack(number, 0);
		return;
	}

	std::function<void(double)> solved = [this, number, &challenge](double settlingMs) {
		puzzleSolved(number, settlingMs + challenge.wonAfterMs);
	};
	if (challenge.winNeedsClue && !hasClue)
		solved = nullptr;
	board = showBoard(challenge.board, {scenes["puzz" + std::to_string(number)], scenes, solved});
	if (hasClue || !challenge.boardNeedsClue)
		board->listen();
	scenes["reset_btn"].onTap([this] { board->deal(); });
	scenes["skip_btn"].onTap([this, number] { puzzleSolved(number, 0); });
}

/// The win counts at once; only the way back may wait, and a skip ends the wait.
void ChallengeScene::puzzleSolved(int number, double afterMs)
{
	play.set("puzzle" + std::to_string(number));
	play.inerwindowfun();
	stripView.rearrange();
	leadBack(number, afterMs);
}

void ChallengeScene::leadBack(int number, double afterMs)
{
	way.cancel();
	way = scenes.gameMc.after(afterMs, [this, number] { returnToGuard(number); });
}

/// The first challenge lets players who have left it go where they like; the second one calls them back.
void ChallengeScene::returnToGuard(int number)
{
	const Row *guard = level.guardOf(number);
	const std::string own = "zoom" + std::to_string(number);
	if (!guard || (number == 61 && scenes.scene() != own))
		return;
	if (number == 61 && play.isOpen(*guard))
		scenes.enablefalse();
	scenes.goTo(guard->scene);
}

}
