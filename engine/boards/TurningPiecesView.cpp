#include "engine/boards/BoardView.h"

#include <cmath>
#include <numbers>

namespace engine {

namespace {

/// Shows the pieces `i1` and so on, each with its button `n1`. A touch turns one on by a step; it also follows a finger
/// round, on or back.
class TurningPiecesView : public BoardView {
public:
	TurningPiecesView(const TurningPieces &board, BoardScene scene)
		: BoardView(std::move(scene)), board(board), angles(board)
	{
	}

	void listen() override
	{
		for (int piece = 1; piece <= count(); ++piece)
			part("n", piece).onPress([this, piece] { hold(piece); });
	}

private:
	void dealPieces() override
	{
		angles.deal();
		for (int piece = 1; piece <= count(); ++piece)
			part("i", piece).rotateTo(angles.angle(piece));
	}
	bool isSolved() const override { return angles.isSolved(); }

	int count() const { return int(board.start.size()); }

	/// Where the finger is, in degrees round the middle.
	double direction() const
	{
		const stage::Point finger = part("i", 1).fromStage(scenes.stage.finger());
		return std::atan2(finger.y, finger.x) * 180 / std::numbers::pi;
	}

	void hold(int piece)
	{
		if (!isReady())
			return;
		last = direction();
		turned = 0;
		clip.onEveryFrame([this, piece] { follow(piece); });
		part("n", piece).onRelease([this, piece](const stage::Touch &touch) {
			follow(piece);
			clip.onEveryFrame({});
			constexpr double slack = 6;
			const bool isTouch = std::abs(turned) < slack && !touch.lost;
			turn(piece, isTouch ? 1 : int(std::lround(turned / board.step)));
		});
	}

	void follow(int piece)
	{
		turned += std::remainder(direction() - last, 360);
		last = direction();
		part("i", piece).rotateTo(angles.angle(piece) + turned);
	}

	void turn(int piece, int steps)
	{
		part("i", piece).glide({.rotation = angles.angle(piece) + double(steps * board.step)}, board.seconds);
		const int round = 360 / board.step;
		for (int step = 0; step < (steps % round + round) % round; ++step)
			angles.turn(piece);
		moveFor(1000 * board.seconds, [this, piece] {
			part("i", piece).rotateTo(angles.angle(piece));
			checkWin();
		});
	}

	const TurningPieces &board;
	Angles angles;
	/// Where the finger was that holds a piece, and how far it has turned it.
	double last = 0;
	double turned = 0;
};

}

std::unique_ptr<BoardView> viewOf(const TurningPieces &board, BoardScene scene)
{
	return std::make_unique<TurningPiecesView>(board, std::move(scene));
}

}
