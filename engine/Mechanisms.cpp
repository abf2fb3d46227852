#include "engine/Mechanisms.h"

#include "engine/Dial.h"

#include <algorithm>
#include <cmath>

namespace engine {

/// Where a window rests that has all its pieces and waits for a touch.
static constexpr int allPiecesFrame = 3;

static std::string numbered(const char *prefix, std::size_t number)
{
	return prefix + std::to_string(number);
}

/// A dial's frames are labelled with the numbers of the faces that they show: a dial may lack some.
static bool showsFace(stage::Clip dial, int face)
{
	return dial.label() == std::to_string(face);
}

static bool hasToy(const Body::value_type &part)
{
	return bool(toyOf(part.first));
}

/// It shakes its head. If it is asleep, what it misses springs forward.
void Mechanisms::refuseTouch() const
{
	sayNo(body);
	for (const auto &[clip, home] : body) {
		const stage::Clip missing = clip.find("asleep.missing.mc");
		missing.glide({.scaleX = 1.6, .scaleY = 1.6}, 0.2, stage::Ease::backOut);
		missing.after(800, [missing] { missing.glide({.scaleX = 1, .scaleY = 1}, 0.4, stage::Ease::backOut); });
	}
}

/// An eye opens for a moment: so one sees that the dial behind it turns even now.
static void blink(stage::Clip lid)
{
	lid.glide({.alpha = 0}, 0.1);
	lid.after(900, [lid] { lid.glide({.alpha = 1}, 0.3); });
}

static bool isAsleep(const Body &body)
{
	return std::ranges::any_of(body, [](const auto &part) { return part.first.find("asleep").visible(); });
}

/// Nothing that can be touched is dead, even where there is nothing to do: it plays, or gives way. Parts of a thing
/// that answer for themselves are left out, unless it's all over. What waits to be taken is taken, even if a rim lies
/// before it.
void Mechanisms::answerVainTouches(const Body &body, bool allOver)
{
	for (const auto &[clip, home] : body)
		clip.onTap([this, body, clip, allOver](const stage::Touch &touch) {
			if (touch.target != clip && touch.target != toyOf(clip) && !allOver)
				return;
			const auto found = std::ranges::find_if(offered, [&](const auto &offer) {
				const stage::Clip &spot = offer.second;
				return spot.onStage() && spot.visible() && spot.bounds().contains(scenes.stage.finger());
			});
			if (found != offered.end())
				strip.pickUp(found->first, found->second);
			else if (const auto toy = std::ranges::find_if(body, hasToy); toy != body.end())
				playToy(scenes, toyOf(toy->first));
			else if (isAsleep(body))
				refuseTouch();
			else
				giveWay(body);
		});
}

static bool isStill(const Row &row)
{
	return std::holds_alternative<std::monostate>(row.mechanism) || std::holds_alternative<Collection>(row.mechanism);
}

/// Lets a part that has been put in glide from there to where it belongs. It may lie on a door that opens, and then
/// moves along.
static void settle(stage::Clip part, stage::Point from, double seconds)
{
	const stage::Point home = part.at();
	const stage::Point own = part.fromStage(part.bounds().middle());
	const stage::Point dropped = part.fromStage(from);
	part.moveTo({home.x + dropped.x - own.x, home.y + dropped.y - own.y});
	part.glide({.x = home.x, .y = home.y}, seconds, stage::Ease::quadOut, [=] { part.leaveToMovie(); });
}

Mechanisms::Mechanisms(const Level &level, Play &play, LevelStage &scenes, InventoryStrip &strip, Events events)
	: level(level), play(play), scenes(scenes), strip(strip), events(std::move(events))
{
}

void Mechanisms::start(const Row &row)
{
	const bool isOpen = play.isOpen(row);
	if (std::holds_alternative<DialLock>(row.mechanism))
		scenes["lock1"].goTo(isOpen && level.handleStaysOpen ? 2 : 1);
	if (std::holds_alternative<SequenceLock>(row.mechanism))
		scenes["loadMc1"].goTo(isOpen ? scenes["loadMc1"].frames() : 1);

	thing = &row;
	body = bodyOf(row);
	offered.clear();
	if (isStill(row)) {
		play.see(row);
		if (const auto *collection = std::get_if<Collection>(&row.mechanism))
			showPieces(collection->items, scenes.gameMc);
		answerVainTouches(body, true);
		offerRewards(row, scenes.gameMc);
		return;
	}
	const stage::Clip clip = scenes[level.clipOf(row)];
	clip.onFrame(clip.frames(), [this, &row, clip] { stopHook(row, clip); });
	if (row.guard)
		clip.onFrame(row.guard->checkpointFrame, [this, &row, clip] { checkpointHook(row, clip); });
	if (row.halt)
		clip.onFrame(row.halt->frame, [this, &row, clip] { haltHook(row, clip); });
	constexpr int almostOpen = 15;
	if (row.ending && row.ending->locksTouches)
		clip.onFrame(almostOpen, events.exit);
	clip.onFrame(1, [this, &row, clip] { startHook(row, clip); });
}

Body Mechanisms::bodyOf(const Row &row) const
{
	std::vector<std::string> names;
	if (const auto *collection = std::get_if<Collection>(&row.mechanism))
		for (std::size_t piece = 1; piece <= collection->items.size(); ++piece)
			names.push_back(numbered("i", piece));
	else if (isStill(row))
		names = {"back_" + row.scene, "front_" + row.scene};
	else
		names = {level.clipOf(row)};
	if (isStill(row))
		for (const Reward &reward : row.rewards)
			names.push_back(numbered("obj", reward.item));
	Body parts;
	for (const std::string &name : names)
		if (const stage::Clip part = scenes.find(name))
			parts.emplace_back(part, part.at());
	return parts;
}

void Mechanisms::startHook(const Row &row, stage::Clip clip)
{
	clip.stop();
	showParts(row, clip);
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	answerVainTouches(body, placement || !play.hasClues(row));
	if (placement && placement->closesAfterMs > 0) {
		play.empty(row);
		return;
	}
	if (play.hasMoved(row)) {
		clip.goTo(openFrame(row, clip));
		return;
	}
	if (const auto *dials = std::get_if<DialLock>(&row.mechanism))
		openLock(row, *dials, clip);
	else if (const auto *buttons = std::get_if<SequenceLock>(&row.mechanism))
		listen(row, *buttons, clip);
	else if (const auto *trigger = std::get_if<TapTrigger>(&row.mechanism))
		Click_Movefun(row, *trigger, clip);
}

void Mechanisms::checkpointHook(const Row &row, stage::Clip clip)
{
	clip.stop();
	if (play.isSet(row.guard->passed)) {
		clip.goTo(clip.frames());
	} else if (play.isWon(row.guard->challenge)) {
		play.set(row.guard->passed);
		clip.playFrom(row.guard->replayFrame);
	} else if (play.isOpen(row)) {
		events.challenge(row.guard->challenge);
	}
}

/// Half open, and waiting for something else.
void Mechanisms::haltHook(const Row &row, stage::Clip clip)
{
	if (!play.haltOf(row))
		return;
	clip.stop();
	scenes.enabletrue();
	giveBackTools(row);
}

void Mechanisms::stopHook(const Row &row, stage::Clip clip)
{
	clip.stop();
	scenes.enabletrue();
	giveBackTools(row);
	answerVainTouches(body, false);
	offerRewards(row, clip);
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	if (placement && placement->closesAfterMs > 0)
		clip.after(placement->closesAfterMs, [clip] { clip.goTo(1); });
	if (row.ending)
		events.ending(*row.ending);
}

void Mechanisms::giveBackTools(const Row &row)
{
	if (const auto *placement = std::get_if<Placement>(&row.mechanism))
		for (const Socket &socket : placement->sockets)
			play.strip.hide(socket.takes.front(), false);
	play.inerwindowfun();
	strip.rearrange();
}

int Mechanisms::openFrame(const Row &row, stage::Clip clip) const
{
	if (row.guard)
		return row.guard->checkpointFrame;
	const int halt = play.haltOf(row);
	return halt ? halt : clip.frames();
}

void Mechanisms::startAnew()
{
	turned.clear();
	leaveLock();
}

void Mechanisms::tryLock(const Row &row)
{
	if (lockAtHand == row.scene)
		return;
	lockAtHand = row.scene;
	right = 0;
}

/// The dials stand as the player has left them.
void Mechanisms::showTurned(const Row &row, stage::Clip clip) const
{
	const auto found = turned.find(row.scene);
	for (std::size_t dial = 0; found != turned.end() && dial < found->second.size(); ++dial)
		clip[numbered("q", dial + 1)].goTo(found->second[dial]);
}

/// A lever that is pulled in vain.
static void springBack(stage::Clip handle)
{
	handle.glide({.rotation = 40}, 0.15, stage::Ease::quadOut,
		[handle] { handle.glide({.rotation = 0}, 0.4, stage::Ease::backOut); });
}

void Mechanisms::openLock(const Row &row, const DialLock &lock, stage::Clip clip)
{
	std::vector<int> &frames = turned[row.scene];
	frames.resize(lock.answer.size(), 1);
	showTurned(row, clip);
	const stage::Clip handle = scenes["lock1"];
	const stage::Point home = handle.at();
	for (std::size_t number = 1; number <= lock.answer.size(); ++number) {
		const stage::Clip dial = clip[numbered("q", number)];
		makeDial(scenes.stage, dial, [=, this, &row, &frame = frames[number - 1]] {
			frame = dial.frame();
			scenes.playsound("click");
			// One that is asleep turns, but says that it's no use yet. Otherwise the handle stirs at first: it's next.
			if (isAsleep(body)) {
				blink(clip.find(numbered("asleep.lid", number)));
				refuseTouch();
			} else if (lockAtHand != row.scene)
				giveWay({{handle, home}});
			tryLock(row);
		});
	}
	handle.onTap([=, this, &row, &lock] {
		if (handle.frame() != 1 || checkfun_open(row, lock, clip))
			return;
		scenes.playsound("click");
		springBack(handle);
		refuseTouch();
	});
}

bool Mechanisms::checkfun_open(const Row &row, const DialLock &lock, stage::Clip clip)
{
	if (!play.hasClues(row))
		return false;
	for (std::size_t number = 1; number <= lock.answer.size(); ++number)
		if (!showsFace(clip[numbered("q", number)], lock.answer[number - 1]))
			return false;
	for (std::size_t number = 1; number <= lock.answer.size(); ++number)
		stopDial(clip[numbered("q", number)]);
	scenes.playsound("slide");
	scenes.enablefalse();
	play.set(row.var);
	scenes["lock1"].goTo(2);
	putClueAway();
	clip.playFrom("a1");
	return true;
}

void Mechanisms::listen(const Row &row, const SequenceLock &lock, stage::Clip clip)
{
	tryLock(row);
	showProgress(lock, clip);
	if (lock.rise != SequenceLock::Rise::soon)
		showDown(lock, clip);
	if (!play.hasClues(row))
		return;
	scenes["hint_btn"].onFrame(2, [this, &lock] { showRight(lock); });
	const stage::Clip gauge = scenes["loadMc1"];
	const auto goesOn = [this, &row, &lock, clip, gauge, home = gauge.at()](int number) {
		press(row, lock, clip, number);
		if (right == 0)
			giveWay({{gauge, home}});
		return right > 0 && right < lock.order.size();
	};
	for (int number = 1; number <= lock.buttons; ++number) {
		const stage::Clip button = clip[numbered("q", number)];
		button.onPress([=, this, &lock] {
			constexpr int fieldful = 9;
			if (!goesOn(number))
				return;
			if (lock.isCounted())
				pressAgain(button, 500, [=] { return goesOn(number); });
			else if (lock.buttons >= fieldful)
				drawOver(lock, clip, number, goesOn);
		});
		button.onRelease([this, clip] {
			held.cancel();
			clip.onEveryFrame({});
		});
	}
}

/// Which button lies there. Between them there is room for a finger that goes aslant.
static int buttonAt(const SequenceLock &lock, stage::Clip clip, stage::Point place)
{
	for (int number = 1; number <= lock.buttons; ++number) {
		const stage::Rect box = clip[numbered("q", number)].bounds();
		if (std::hypot(place.x - box.middle().x, place.y - box.middle().y) < 0.36 * box.width)
			return number;
	}
	return 0;
}

void Mechanisms::drawOver(
	const SequenceLock &lock, stage::Clip clip, int first, const std::function<bool(int button)> &goesOn)
{
	line.begin(scenes.stage.finger());
	clip.onEveryFrame([=, this, &lock, last = first]() mutable {
		line.follow(scenes.stage.finger(), [&](stage::Point place) {
			const int number = buttonAt(lock, clip, place);
			if (!number || number == last)
				return true;
			last = number;
			if (goesOn(number))
				return true;
			clip.onEveryFrame({});
			return false;
		});
	});
}

void Mechanisms::pressAgain(stage::Clip button, double afterMs, std::function<bool()> goesOn)
{
	constexpr double nextMs = 250;
	held = button.after(afterMs, [=, this] {
		knowsHolding = true;
		if (goesOn())
			pressAgain(button, nextMs, goesOn);
	});
}

void Mechanisms::press(const Row &row, const SequenceLock &lock, stage::Clip clip, int number)
{
	right = lock.order[right] == number ? right + 1 : 0;
	showProgress(lock, clip);
	if (lock.rise == SequenceLock::Rise::atMistake)
		showDown(lock, clip);
	else
		pushDown(lock, clip[numbered("q", number)]);
	if (right < lock.order.size())
		return;
	for (int other = 1; other <= lock.buttons; ++other)
		clip[numbered("q", other)].onPress(nullptr);
	play.set(row.var);
	putClueAway();
	openAfter(lock.opensAfterMs.value_or(level.opensAfterMs), clip, 3, true);
}

void Mechanisms::pushDown(const SequenceLock &lock, stage::Clip button) const
{
	const double pressedMs = lock.pressedMs.value_or(level.pressedMs);
	const bool rises = lock.rise == SequenceLock::Rise::soon;
	if (rises && pressedMs == 0)
		return;
	button.goTo(2);
	if (rises)
		button.after(pressedMs, [button] { button.goTo(1); });
}

void Mechanisms::showProgress(const SequenceLock &lock, stage::Clip clip) const
{
	scenes["loadMc1"].goTo(std::max(1, 2 * int(right)));
	const stage::Clip count = clip.find("count");
	count.show(right > 0 && right < lock.order.size());
	count.find("number").setText(std::to_string(lock.runAt(right)));
	count.find("hold").show(!knowsHolding && lock.runAt(right) > 1);
	if (right > 0)
		count.moveTo(clip[numbered("q", lock.order[right - 1])].at());
	showRight(lock);
}

/// A clue that still lies open would hide what the lock gives.
void Mechanisms::putClueAway() const
{
	scenes.find("hint_btn").goTo(1);
}

/// The clue that lies open beside a lock fills in what has been pressed.
void Mechanisms::showRight(const SequenceLock &lock) const
{
	for (std::size_t press = 1; press <= lock.order.size(); ++press)
		scenes["hint_btn"].find(numbered("right", press)).show(press <= right);
}

/// The buttons that were right are down, and no others.
void Mechanisms::showDown(const SequenceLock &lock, stage::Clip clip) const
{
	const auto pressed = lock.order.begin() + right;
	for (int number = 1; number <= lock.buttons; ++number)
		clip[numbered("q", number)].goTo(std::find(lock.order.begin(), pressed, number) == pressed ? 1 : 2);
}

void Mechanisms::Click_Movefun(const Row &row, const TapTrigger &trigger, stage::Clip clip)
{
	showPieces(trigger.pieces, clip);
	if (!play.hasClues(row))
		return;
	if (!trigger.pieces.empty())
		clip.goTo(allPiecesFrame);
	clip.onTap([this, &row, clip] {
		scenes.enablefalse();
		scenes.playsound("slide");
		play.set(row.var);
		clip.onTap(nullptr);
		clip.playFrom("a1");
	});
}

/// What the player has put into its places stays there, and an opened lock still shows what opened it.
void Mechanisms::showParts(const Row &row, stage::Clip clip) const
{
	clip.find("asleep").show(!play.isOpen(row) && !play.hasClues(row));
	const auto *dials = std::get_if<DialLock>(&row.mechanism);
	if (dials && play.isOpen(row))
		for (std::size_t number = 1; number <= dials->answer.size(); ++number)
			clip[numbered("q", number)].goTo(std::to_string(dials->answer[number - 1]));
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	if (!placement || !placement->showsParts())
		return;
	for (std::size_t part = 1; part <= placement->sockets.size(); ++part)
		clip[numbered("i", part)].show(play.isSet(placement->sockets[part - 1].flag));
}

void Mechanisms::showPieces(const std::vector<int> &items, stage::Clip window) const
{
	for (std::size_t piece = 1; piece <= items.size(); ++piece)
		window[numbered("i", piece)].show(play.isPicked(items[piece - 1]));
}

void Mechanisms::showRewards(const Row &row, stage::Clip around) const
{
	for (const Reward &reward : row.rewards)
		around[numbered("obj", reward.item)].show(!play.isTaken(reward));
}

void Mechanisms::offerRewards(const Row &row, stage::Clip around)
{
	showRewards(row, around);
	for (const Reward &reward : row.rewards) {
		offered.emplace_back(reward, around[numbered("obj", reward.item)]);
		strip.object_takenfun(reward, offered.back().second);
	}
}

void Mechanisms::takeAlong(const Row &window)
{
	if (!play.isOpen(window))
		return;
	for (const Reward &reward : window.rewards)
		if (!play.isTaken(reward) && !play.strip.isFull())
			play.take(reward);
	strip.rearrange();
}

void Mechanisms::openAfter(double milliseconds, stage::Clip clip, int frame, bool locksTouches)
{
	if (locksTouches)
		scenes.enablefalse();
	scenes.gameMc.after(milliseconds, [this, clip, frame, locksTouches, before = clip.frame()] {
		if (clip.onStage() && clip.frame() == before)
			clip.playFrom(frame);
		else if (locksTouches)
			scenes.enabletrue();
	});
}

void Mechanisms::showInRoom(const Row &row)
{
	answerVainTouches(bodyOf(row), true);
	if (isStill(row)) {
		showRewards(row, scenes.gameMc);
		return;
	}
	const stage::Clip clip = scenes[level.clipOf(row)];
	clip.touchAsOne(true);
	clip.stop();
	showParts(row, clip);
	showTurned(row, clip);
	if (!play.hasMoved(row))
		return;
	const bool isBehindChallenge = row.guard && !play.isSet(row.guard->passed);
	if (isBehindChallenge && level.openingsPlayInRooms && play.isWon(row.guard->challenge)) {
		play.set(row.guard->passed);
		clip.onFrame(clip.frames(), [this, &row, clip] { showOpen(row, clip); });
		clip.playFrom(row.guard->replayFrame);
		return;
	}
	if (isBehindChallenge || play.haltOf(row))
		clip.goTo(openFrame(row, clip));
	else
		showOpen(row, clip);
}

void Mechanisms::showOpen(const Row &row, stage::Clip clip)
{
	clip.goTo(clip.frames());
	clip.stop();
	showRewards(row, clip);
	if (row.ending)
		events.ending(*row.ending);
}

void Mechanisms::refuse(const Row &row) const
{
	giveWay(bodyOf(row));
}

void Mechanisms::place(const Row &row, int item, stage::Clip slot)
{
	if (std::ranges::none_of(body, [&](const auto &part) { return part.first.overlaps(slot); }))
		return;
	const int part = play.placeFor(row, item);
	if (!part) {
		// A nailed crate that lies there opens in the player's hands: it comes along.
		const auto taker = std::ranges::find_if(offered, [&](const auto &offer) {
			const Row *window = level.window(offer.first.item);
			return window && play.placeFor(*window, item) && offer.second.visible() && offer.second.overlaps(slot);
		});
		if (taker != offered.end())
			return strip.pickUp(taker->first, taker->second);
		// Whoever sleeps there may be tickled with a feather.
		const auto toy = std::ranges::find_if(body, hasToy);
		return isStill(row) && toy != body.end() ? playToy(scenes, toyOf(toy->first)) : sayNo(body);
	}
	const stage::Clip target = scenes[level.clipOf(row)];
	const auto &placement = std::get<Placement>(row.mechanism);
	const int frame = placement.sockets[part - 1].frame;
	if (target.frame() != frame)
		return;
	std::vector<int> filled = {part};
	bool moves = play.fill(row, item);
	if (placement.showsParts()) {
		// The rest of its pile comes along.
		for (const auto &[other, isHidden] : std::vector(play.strip.slots()))
			if (const int next = play.placeFor(row, other); next && !isHidden && level.areAlike(item, other)) {
				filled.push_back(next);
				moves = play.fill(row, other);
			}
		for (const int number : filled) {
			const stage::Clip piece = target[numbered("i", number)];
			piece.show();
			// They lie there before anything opens.
			settle(piece, slot.bounds().middle(), moves ? 0.1 : 0.2);
		}
	}
	if (moves)
		openAfter(placement.opensAfterMs, target, frame + 1, placement.locksTouches);
}

}
