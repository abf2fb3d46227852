#include "engine/LevelEngine.h"

namespace engine {

LevelEngine::LevelEngine(
	const Level &, stage::Stage &, std::shared_ptr<const stage::Movie>, stage::Clip gameMc, Host &host)
{
	gameMc.onFrame("add", [gameMc] { gameMc.goTo("start"); });
	gameMc.onFrame("start", [gameMc, &host] { gameMc["Home_btn"].onPress([&host] { host.rootcallfunction(); }); });
}

}
