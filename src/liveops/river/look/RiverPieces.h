#pragma once

#include <string>

#include "kit/Kit.h"
#include "liveops/river/board/RiverAdventureBot.h"

namespace LiveOps::Look {

inline constexpr const char* RiverTitleKey = "lwk_river_title";
inline constexpr Kit::Color RiverWater = Kit::Color::Hex(0x2bb4d0);

// A picture of assets/pictures/river at its own size; its middle is where it stands.
Engine::Picture& AddRiverPiece(Kit::Parent parent, const std::string& name, Engine::Vector2 position = {});
RiverAdventureBot& MakeRiverToken(Engine::SceneObject& root);
Engine::ObjectTemplate RiverTokenTemplate();  // each has a pool of its own

}  // namespace LiveOps::Look
