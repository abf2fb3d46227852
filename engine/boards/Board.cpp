#include "engine/boards/Board.h"

namespace engine {

std::string faultOf(const Board &board)
{
	return std::visit(
		[](const auto &kind) -> std::string {
			if constexpr (requires { kind.start.size() + kind.goal.size(); })
				if (!kind.goal.empty() && kind.goal.size() != kind.start.size())
					return "starts with " + std::to_string(kind.start.size()) + " places, but its goal has " +
						   std::to_string(kind.goal.size());
			const typename std::decay_t<decltype(kind)>::Model model(kind);
			if (model.isSolved())
				return "is solved before anybody plays";
			if constexpr (requires { model.canBeWon(); })
				if (!model.canBeWon())
					return "can't be won";
			return "";
		},
		board);
}

}
