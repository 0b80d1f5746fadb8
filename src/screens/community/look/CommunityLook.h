#pragma once

#include "engine/motion/Animator.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Toggle.h"
#include "kit/Panels.h"

namespace Screens::Look {

// Lays the CommunityButton over the footer's tab.
void AddCommunityButton(Engine::Toggle& tab, Engine::Picture& icon);
// The bubble stays hidden until the trigger "Show" pops it up for a moment.
Engine::Animator& MakeHint(const Kit::Tooltip& hint, const char* key);

void BuildCommunityUnlockedPanel(Engine::SceneObject& root);
void BuildCommunityRequestView(Engine::SceneObject& root);  // 940 x 190, for a column
void BuildAskNowButton(Engine::SceneObject& root);

}  // namespace Screens::Look
