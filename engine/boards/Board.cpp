#include "engine/boards/Board.h"

namespace engine {

std::string faultOf(const Board &board)
{
	return std::visit(
		[](const auto &kind) -> std::string {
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
