#include "engine/DrawnLine.h"
#include "engine/VainTouch.h"
#include "engine/boards/BoardView.h"

namespace engine {

namespace {

enum NodeFrame { withToken = 1, withoutToken = 2 };
enum LineFrame { drawnLine = 1, freeLine = 2 };

/// Shows the nodes `i1` and so on, one of them with the token, and the lines `l1` and so on as they are drawn.
class StrokePathView : public BoardView {
public:
	StrokePathView(const StrokePath &board, BoardScene scene) : BoardView(std::move(scene)), board(board), stroke(board)
	{
		for (int number = 1; number <= board.nodes; ++number)
			homes.push_back(node(number).at());
	}

	void listen() override
	{
		for (int number = 1; number <= board.nodes; ++number)
			node(number).onTap([this, number] { touch(number); });
		clip.onPress([this](const stage::Touch &touch) {
			isHeld = isReady() && touch.target == node(stroke.token());
			line.begin(scenes.stage.finger());
			if (isHeld)
				clip.onEveryFrame([this] { lead(); });
		});
		clip.onRelease([this](const stage::Touch &touch) {
			if (!touch.lost)
				lead();
			clip.onEveryFrame({});
		});
	}

private:
	void dealPieces() override;
	bool isSolved() const override { return stroke.isSolved(); }

	stage::Clip node(int number) const { return part("i", number); }
	void showAll() const;
	void touch(int number);
	void lead();
	void choose(bool chosen);
	void drawTo(int number);

	const StrokePath &board;
	Stroke stroke;
	std::vector<stage::Point> homes;
	/// The token has been touched and is about to go somewhere.
	bool isChosen = false;
	/// A finger leads the token.
	bool isHeld = false;
	DrawnLine line;
};

void StrokePathView::dealPieces()
{
	choose(false);
	stroke.deal();
	showAll();
}

void StrokePathView::showAll() const
{
	for (int number = 1; number <= board.nodes; ++number) {
		node(number).moveTo(homes[number - 1]);
		node(number).goTo(number == stroke.token() ? withToken : withoutToken);
	}
	for (int line = 1; line <= int(board.lines.size()); ++line)
		part("l", line).goTo(stroke.isDrawn(line) ? drawnLine : freeLine);
}

void StrokePathView::touch(int number)
{
	if (!isReady())
		return;
	if (number == stroke.token()) {
		choose(!isChosen);
	} else if (isChosen && stroke.lineTo(number)) {
		drawTo(number);
	} else if (isChosen) {
		choose(false);
		refuse();
	} else {
		// The token rocks: it is what sets out.
		sayNo({{node(stroke.token()), homes[stroke.token() - 1]}});
	}
}

/// The token comes along with a finger, from node to node, as long as there are lines.
void StrokePathView::lead()
{
	if (!isHeld)
		return;
	line.follow(scenes.stage.finger(), [this](stage::Point place) {
		for (int number = 1; number <= board.nodes; ++number) {
			if (!stroke.lineTo(number) || !node(number).bounds().contains(place))
				continue;
			const stage::Point from = homes[stroke.token() - 1];
			choose(false);
			stroke.goTo(number);
			showAll();
			comeAlong(node(number), from);
			if (stroke.isSolved()) {
				isHeld = false;
				moveFor(200, [this] { checkWin(); });
			}
			break;
		}
		return isHeld;
	});
}

void StrokePathView::choose(bool chosen)
{
	isChosen = chosen;
	if (chosen)
		node(stroke.token()).glow({});
	else
		node(stroke.token()).noGlow();
}

void StrokePathView::drawTo(int number)
{
	part("l", stroke.lineTo(number)).goTo(drawnLine);
	const stage::Clip token = node(stroke.token());
	token.toTop();
	token.glide({.x = homes[number - 1].x, .y = homes[number - 1].y}, 0.2);
	moveFor(700, [this, number] {
		choose(false);
		stroke.goTo(number);
		showAll();
		settle();
		checkWin();
	});
}

}

std::unique_ptr<BoardView> viewOf(const StrokePath &board, BoardScene scene)
{
	return std::make_unique<StrokePathView>(board, std::move(scene));
}

}
