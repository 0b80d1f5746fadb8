#pragma once

#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "kit/Parent.h"

namespace Screens {
class AResultsPanel;
}

namespace Screens::Look {

// --- templates ---
void BuildResults(Engine::SceneObject& root);
void BuildClassicResults(Engine::SceneObject& root);
void BuildGoalReached(Engine::SceneObject& root);
void BuildWisdomIndicator(Engine::SceneObject& root, const char* icon);

// --- their pieces; positions from the middle of the parent ---
// The celebration and the stars follow each other at once, so ribbon and mascot keep their places.
inline constexpr Engine::Vector2 VictoryRibbonPlace{0, 130}, VictoryMascotPlace{0, -300};
inline constexpr float RibbonTextWidth = 740, RibbonTextSize = 96;

// Canvas, celebration and blocker. The screen goes into the panel's `mainResultScreenCanvas`.
void AddResultsFrame(AResultsPanel& panel);
// With the text of a key, if it has one.
Engine::Group& AddVictoryRibbon(Kit::Parent parent, Engine::Vector2 position, const char* key = nullptr);
void DressRibbonText(Engine::Label& label);
void AddVictoryRays(Kit::Parent parent, Engine::Vector2 position);
// They fire when they are switched on, and with the stars.
void AddConfettiCannons(Kit::Parent parent);
// The empty place of the left, the middle or the right star. Gives the star, whose parent lies on it.
Engine::Picture& AddStarOnSocket(Kit::Parent parent, int index, Engine::Vector2 middle);
Engine::Group& AddLevelTime(AResultsPanel& panel, Kit::Parent parent, Engine::Vector2 position);

}  // namespace Screens::Look
