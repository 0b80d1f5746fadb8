#pragma once

#include "kit/Parent.h"

namespace Screens {
class WinningStreakLevelView;
class WinningStreakPage;
class WinningStreakTopBannerPopup;
}  // namespace Screens

namespace Screens::Look {

void RegisterStreak();

// One of three in a row, 76 below the top of the parent; `step` from 0.
WinningStreakLevelView& AddStreakStep(Kit::Parent parent, int step);

WinningStreakPage& MakeStreakPage(Engine::SceneObject& root);
WinningStreakTopBannerPopup& MakeStreakBanner(Engine::SceneObject& root);

}  // namespace Screens::Look
