#pragma once

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

namespace stage {

struct Touch;

/// What a mouse looks like.
enum class Pointer {
	arrow,
	hand,
	/// A hand over what has a name in the clip, for panels that answer for all their buttons.
	handInside,
};

/// What a clip does when it is touched. Takes a lambda that wants to know the touch and one that doesn't.
class TouchAction {
public:
	TouchAction() = default;
	TouchAction(std::nullptr_t) {}
	template<class F>
	requires(!std::is_same_v<std::decay_t<F>, TouchAction>) TouchAction(F action)
	{
		if (Run taking = takingTouch(std::move(action)))
			run = std::make_shared<Run>(std::move(taking));
	}

	explicit operator bool() const { return bool(run); }
	void operator()(const Touch &touch) const { (*run)(touch); }

	/// Over a clip that does this.
	Pointer pointer = Pointer::hand;

private:
	using Run = std::function<void(const Touch &)>;

	/// What comes as a function may be empty.
	template<class F>
	static Run takingTouch(F action)
	{
		if constexpr (std::is_invocable_v<F &, const Touch &>)
			return action;
		else if (std::function<void()> plain = std::move(action))
			return [plain = std::move(plain)](const Touch &) { plain(); };
		else
			return {};
	}

	/// Shared, so that an action may take itself away while it runs.
	std::shared_ptr<Run> run;
};

}
