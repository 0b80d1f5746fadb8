#pragma once

#include "engine/ui/Picture.h"
#include "engine/ui/Toggle.h"

namespace Screens::Look {

// Lays the CommunityButton over the footer's tab.
void AddCommunityButton(Engine::Toggle& tab, Engine::Picture& icon);

void BuildCommunityUnlockedPanel(Engine::SceneObject& root);
void BuildCommunityRequestView(Engine::SceneObject& root);  // 940 x 190, for a column
void BuildAskNowButton(Engine::SceneObject& root);

}  // namespace Screens::Look
