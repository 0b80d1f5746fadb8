#pragma once

#include "kit/Parent.h"

namespace Screens {
class FooterController;
class LevelBadgeView;
class TopHudPanel;
}  // namespace Screens

namespace Screens::Look {

inline constexpr float TopBarHeight = 160, FooterHeight = 190;

// --- templates ---
void BuildHomeScreen(Engine::SceneObject& root);
void BuildPlayButton(Engine::SceneObject& root);
void BuildCoinCounter(Engine::SceneObject& root);
void BuildLivesCounter(Engine::SceneObject& root);

// --- their pieces ---
TopHudPanel& AddTopBar(Kit::Parent parent);
FooterController& AddTabBar(Kit::Parent parent);  // its pages are the caller's
// Its middle lies `offset` from that point of the parent.
LevelBadgeView& AddLevelBadge(Kit::Parent parent, Engine::Vector2 anchor, Engine::Vector2 offset = {});

}  // namespace Screens::Look
