/*
 * Arms the clip of a thing that can be opened, and moves it through its frames as the player acts.
 * start() hangs hooks on frames; the one on frame 1 shows the stored state and either jumps ahead
 * or waits for dials, buttons or a touch, while items come in through place(). An action that
 * succeeds is written to Play first, and then the clip plays on until a later hook stops it.
 * Touches locked for an opening come back in stopHook() or haltHook().
 */
#include "engine/Mechanisms.h"

#include "engine/Told.h"
#include "engine/Toys.h"

#include <algorithm>

namespace engine {

static std::string numbered(const char *prefix, std::size_t number)
{
	return prefix + std::to_string(number);
}

Mechanisms::Mechanisms(const Level &level, Play &play, LevelStage &scenes, InventoryStrip &stripView, Events events)
	: level(level), play(play), scenes(scenes), stripView(stripView), events(std::move(events))
{
}

void Mechanisms::offerToy(const Row &row) const
{
	if (row.opens())
		offerToyIn(scenes, {scenes[level.clipOf(row)]});
	else
		offerToyIn(scenes, {scenes.find("back_" + row.scene), scenes.find("front_" + row.scene)});
}

// Rows that don't open get no hooks: they are marked as seen and offer their rewards at once. For
// the others, the hook of frame 1 is registered last, because it can send the clip straight to a
// frame where another hook must already wait. Hooks hold the row by reference, so it has to
// outlive them.
void Mechanisms::start(const Row &row)
{
	const bool isOpen = play.isOpen(row);
	if (std::holds_alternative<DialLock>(row.mechanism))
		scenes["lock1"].goTo(isOpen && level.handleStaysOpen ? 2 : 1);
	if (std::holds_alternative<SequenceLock>(row.mechanism))
		scenes["loadMc1"].goTo(isOpen ? scenes["loadMc1"].frames() : 1);

	if (!row.opens()) {
		play.see(row);
		const stage::Clip parts = partsOf(row, scenes.gameMc);
		if (const auto *collection = std::get_if<Collection>(&row.mechanism))
			showPieces(collection->items, parts);
		offerToy(row);
		offerRewards(row, parts);
		return;
	}
	const stage::Clip clip = scenes[level.clipOf(row)];
	clip.onFrame(clip.frames(), [this, &row, clip] { stopHook(row, clip); });
	if (row.checkpoint)
		clip.onFrame(row.checkpoint->frame, [this, &row, clip] { checkpointHook(row, clip); });
	if (row.halt)
		clip.onFrame(row.halt->frame, [this, &row, clip] { haltHook(row, clip); });
	clip.onFrame(1, [this, &row, clip] { startHook(row, clip); });
}

void Mechanisms::startHook(const Row &row, stage::Clip clip)
{
	clip.stop();
	showParts(row, clip);
	offerToy(row);
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	// stopHook() sends such a thing back to frame 1, which leads here again. Emptying it makes it
	// ready for its next use.
	if (placement && placement->closesAgain()) {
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
	// The passed flag is tested first, since the challenge that led to it may still count as won,
	// and the opening would then play again at each visit.
	if (play.isSet(row.checkpoint->passed)) {
		clip.goTo(clip.frames());
	} else if (play.isWon(row.checkpoint->challenge)) {
		passCheckpoint(row, clip);
	} else if (play.isOpen(row)) {
		events.challenge(row.checkpoint->challenge);
	}
}

void Mechanisms::passCheckpoint(const Row &row, stage::Clip clip)
{
	play.set(row.checkpoint->passed);
	clip.playFrom(row.checkpoint->replayFrame);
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
	offerToy(row);
	offerRewards(row, clip);
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	if (placement && placement->closesAgain())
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
	stripView.rearrange();
}

// The checkpoint comes before the halt, and the halt before the end. With a checkpoint on frame 20
// of 40 and no halt, the result is 20 until the flag is set, and 40 from then on.
int Mechanisms::openFrame(const Row &row, stage::Clip clip) const
{
	if (row.checkpoint && !play.isSet(row.checkpoint->passed))
		return row.checkpoint->frame;
	const int halt = play.haltOf(row);
	return halt ? halt : clip.frames();
}

void Mechanisms::unlock(const Row &row)
{
	play.set(row.var);
	scenes.find("hint_btn").goTo(1);
}

void Mechanisms::openLock(const Row &row, const DialLock &lock, stage::Clip clip)
{
	for (std::size_t number = 1; number <= lock.answer.size(); ++number) {
		const stage::Clip dial = clip[numbered("q", number)];
		// Of 11 frames, 9 leads to 10, and 10 leads back to 1, because 10 + 1 is not below 11.
		dial.onTap([this, dial] {
			// The last frame of a dial is none of its faces.
			dial.goTo(dial.frame() + 1 < dial.frames() ? dial.frame() + 1 : 1);
			scenes.playsound("click");
		});
	}
	scenes["lock1"].onTap([this, &row, &lock, clip] { checkfun_open(row, lock, clip); });
}

/// Only opening answers: a try in vain tells nothing.
void Mechanisms::checkfun_open(const Row &row, const DialLock &lock, stage::Clip clip)
{
	if (!play.hasClues(row))
		return;
	for (std::size_t number = 1; number <= lock.answer.size(); ++number)
		if (clip[numbered("q", number)].frame() != lock.answer[number - 1])
			return;
	for (std::size_t number = 1; number <= lock.answer.size(); ++number)
		clip[numbered("q", number)].onTap(nullptr);
	scenes["lock1"].onTap(nullptr);
	scenes.playsound("slide");
	unlock(row);
	scenes["lock1"].goTo(2);
	playOpening(clip);
}

/// Touches come back at its end, so they go only if it begins.
void Mechanisms::playOpening(stage::Clip clip) const
{
	// If the clip stayed on its frame, no later hook would call enabletrue(), and the level would
	// remain locked.
	const int closed = clip.frame();
	clip.playFrom("a1");
	if (clip.frame() != closed)
		scenes.enablefalse();
}

// The count in right is shared by all sequence locks of this object, so arming one starts it anew,
// and two can't be worked at the same time.
void Mechanisms::listen(const Row &row, const SequenceLock &lock, stage::Clip clip)
{
	right = 0;
	showProgress();
	if (lock.rise != SequenceLock::Rise::soon)
		showDown(lock, clip);
	// Without its clues, a lock looks like any other, but nothing answers.
	const bool answers = play.hasClues(row);
	for (int number = 1; number <= lock.buttons; ++number)
		clip[numbered("q", number)].onPress([=, this, &row, &lock] {
			if (answers)
				press(row, lock, clip, number);
		});
}

void Mechanisms::press(const Row &row, const SequenceLock &lock, stage::Clip clip, int number)
{
	// A wrong press sets the count to 0 and isn't taken as a new beginning. With the order 2, 1,
	// 3, pressing 2 and 1 gives 2; another 2 gives 0, and 2 has to be pressed once more.
	right = lock.order[right] == number ? right + 1 : 0;
	showProgress();
	if (lock.rise == SequenceLock::Rise::atMistake)
		showDown(lock, clip);
	else
		pushDown(lock, clip[numbered("q", number)]);
	if (right < lock.order.size())
		return;
	// The count now equals the length of the order, so one more press would read past its end.
	for (int other = 1; other <= lock.buttons; ++other)
		clip[numbered("q", other)].onPress(nullptr);
	unlock(row);
	openAfter(lock.opensAfterMs.value_or(level.opensAfterMs), clip, frames::openingByButtons, true);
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

void Mechanisms::showProgress() const
{
	// With 0, 1, 2 and 3 right presses, this shows frames 1, 2, 4 and 6.
	scenes["loadMc1"].goTo(std::max(1, 2 * int(right)));
}

/// The buttons that were right are down, and no others.
void Mechanisms::showDown(const SequenceLock &lock, stage::Clip clip) const
{
	// The first entries of the order, as many as were right, count as pressed. With the order 3,
	// 1, 2 and two right, buttons 3 and 1 go to frame 2, and button 2 goes to frame 1.
	const auto pressed = lock.order.begin() + right;
	for (int number = 1; number <= lock.buttons; ++number)
		clip[numbered("q", number)].goTo(std::find(lock.order.begin(), pressed, number) == pressed ? 1 : 2);
}

void Mechanisms::Click_Movefun(const Row &row, const TapTrigger &trigger, stage::Clip clip)
{
	// Pieces show before the clues are asked for, so players see what they have found even while a
	// tap does nothing yet.
	showPieces(trigger.pieces, clip);
	if (!play.hasClues(row))
		return;
	if (!trigger.pieces.empty())
		clip.goTo(frames::allPieces);
	clip.onTap([this, &row, clip] {
		scenes.playsound("slide");
		play.set(row.var);
		clip.onTap(nullptr);
		playOpening(clip);
	});
}

/// What the player has put into its places stays there, and an opened lock still shows what opened it.
void Mechanisms::showParts(const Row &row, stage::Clip clip) const
{
	clip.find("asleep").show(!play.isOpen(row) && !play.hasClues(row));
	const auto *dials = std::get_if<DialLock>(&row.mechanism);
	if (dials && play.isOpen(row))
		for (std::size_t number = 1; number <= dials->answer.size(); ++number)
			clip[numbered("q", number)].goTo(dials->answer[number - 1]);
	const auto *placement = std::get_if<Placement>(&row.mechanism);
	if (!placement || !placement->showsParts())
		return;
	for (std::size_t part = 1; part <= placement->sockets.size(); ++part)
		clip[numbered("i", part)].show(play.isSet(placement->sockets[part - 1].flag));
}

stage::Clip Mechanisms::partsOf(const Row &row, stage::Clip picture) const
{
	const stage::Clip clip = picture.find(level.clipOf(row));
	return clip ? clip : picture;
}

void Mechanisms::showPieces(const std::vector<int> &items, stage::Clip window) const
{
	for (std::size_t piece = 1; piece <= items.size(); ++piece)
		window[numbered("i", piece)].show(play.isPicked(items[piece - 1]));
}

void Mechanisms::showRewards(const Row &row, stage::Clip around) const
{
	for (const Reward &reward : row.rewards)
		around.find(numbered("obj", reward.item)).show(!play.isTaken(reward));
}

void Mechanisms::offerRewards(const Row &row, stage::Clip around)
{
	showRewards(row, around);
	for (const Reward &reward : row.rewards)
		stripView.object_takenfun(reward, around[numbered("obj", reward.item)]);
}

// The frame is noted now and compared when the time is up. If the clip has left the stage or
// stands elsewhere by then, it won't be played on to a hook that unlocks, so touches locked here
// are given back here. The timer runs on gameMc, so it doesn't hang on a clip that may go.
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

bool Mechanisms::opensInRoom(const Row &row) const
{
	return level.openingsPlayInRooms && row.checkpoint && play.hasMoved(row) && !play.isSet(row.checkpoint->passed) &&
		   play.isWon(row.checkpoint->challenge);
}

void Mechanisms::startInRoom(const Row &row, bool mayOpen)
{
	offerToy(row);
	const stage::Clip clip = row.opens() ? scenes[level.clipOf(row)] : scenes.gameMc;
	if (row.opens())
		clip.touchAsOne(true);
	if (mayOpen && opensInRoom(row)) {
		showParts(row, clip);
		// This is registered before the clip plays. By its end, passCheckpoint() has set the flag,
		// so opensInRoom() is false in the second call, which goes on to show the state and, at a
		// way out, to end the level.
		clip.onFrame(clip.frames(), [this, &row] { startInRoom(row); });
		passCheckpoint(row, clip);
		return;
	}
	showStateIn(scenes.gameMc, row);
	if (row.ending && play.hasMoved(row) && openFrame(row, clip) == clip.frames())
		events.ending(*row.ending);
}

void Mechanisms::showStateIn(stage::Clip picture, const Row &row) const
{
	if (!row.opens()) {
		showTold(row, picture.find("back_" + row.scene));
		return showRewards(row, partsOf(row, picture));
	}
	const stage::Clip clip = picture.find(level.clipOf(row));
	clip.stop();
	showParts(row, clip);
	if (!play.hasMoved(row))
		return;
	clip.goTo(openFrame(row, clip));
	showTold(row, clip);
	showRewards(row, clip);
}

void Mechanisms::showTold(const Row &row, stage::Clip thing) const
{
	thing.find(told::clip).goTo(play.isSet(level.clueOf(row)) ? told::read : told::unread);
}

// Slots count from 1. fill() is reached only if the item has a place here, the clips overlap and
// the thing stands on the frame of that very socket. std::get throws for another kind of
// mechanism, so placeFor() has to return 0 for those.
void Mechanisms::place(const Row &row, std::size_t slot, stage::Clip dropped)
{
	const int part = play.placeFor(row, play.strip.slots()[slot - 1].item);
	if (!part)
		return;
	const stage::Clip target = scenes[level.clipOf(row)];
	if (!target.overlaps(dropped))
		return;
	const auto &placement = std::get<Placement>(row.mechanism);
	const int frame = placement.sockets[part - 1].frame;
	if (target.frame() != frame)
		return;
	const bool moves = play.fill(row, slot);
	if (placement.showsParts())
		target[numbered("i", part)].show();
	// The thing waits on the socket's frame, so it opens from the next one: if it waits on 12, it
	// plays from 13.
	if (moves)
		openAfter(placement.opensAfterMs, target, frame + 1, placement.locksTouches);
}

}
