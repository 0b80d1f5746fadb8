#pragma once

#include "engine/objects/SceneObject.h"
#include "kit/Kit.h"

namespace LiveOps::Look {

inline constexpr Kit::Color WeeklyGreen = Kit::Color::Hex(0x2aa866);
inline constexpr const char* PlainWeeklyToken = "items/weekly";  // until the theme is loaded

void BuildWeeklyChallengeController(Engine::SceneObject& root);
void BuildWeeklyBanner(Engine::SceneObject& root);
void BuildWeeklyRung(Engine::SceneObject& root);

// The tier's bar with its count, and the medal that holds a reward; banner and screen have both.
Kit::Bar AddWeeklyBar(Kit::Parent parent, const Kit::Place& place);
Engine::Rectangle& AddWeeklyMedal(Kit::Parent parent, Engine::Vector2 position);  // gives the reward's slot

}  // namespace LiveOps::Look
