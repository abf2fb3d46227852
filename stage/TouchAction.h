#pragma once

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

namespace stage {

struct Touch;

/// What a clip does when it is touched. Takes a lambda that wants to know the touch and one that doesn't.
class TouchAction {
public:
	TouchAction() = default;
	TouchAction(std::nullptr_t) {}
	template<class F>
	requires(!std::is_same_v<std::decay_t<F>, TouchAction>) TouchAction(F run)
		: run(std::make_shared<std::function<void(const Touch &)>>(takingTouch(std::move(run))))
	{
	}

	explicit operator bool() const { return bool(run); }
	void operator()(const Touch &touch) const { (*run)(touch); }

private:
	template<class F>
	static std::function<void(const Touch &)> takingTouch(F run)
	{
		if constexpr (std::is_invocable_v<F &, const Touch &>)
			return run;
		else
			return [run = std::move(run)](const Touch &) mutable { run(); };
	}

	/// Shared, so that an action may take itself away while it runs.
	std::shared_ptr<std::function<void(const Touch &)>> run;
};

}
