#pragma once

#include "engine/ui/Rectangle.h"
#include "kit/Basics.h"
#include "kit/Parent.h"

namespace Screens {
class CommunityBadgeController;
class CommunityViewController;
}  // namespace Screens

namespace Screens::Look {

void AddVillageWorld(Kit::Parent page);
// Fills `content`, which the two bars leave free of its parent. Its badge and its bank are the caller's.
CommunityViewController& AddCommunityPage(Engine::Rectangle& content, Engine::Rectangle& topBar,
                                          Engine::Rectangle& bottomBar);

// --- shared with the lives bank's page ---
CommunityBadgeController& AddTabBadge(Kit::Parent tab);
inline constexpr float SidePageWidth = 1020;
// A picture that stands on a ribbon, within the upper 450 of the parent.
void AddSidePageTitle(Kit::Parent parent, const Kit::Icon& picture, const char* key, Engine::Color color);
// The world shows through.
Kit::Solid& AddSidePageWell(Kit::Parent parent, const Engine::Place& place);
// In the middle of a well that has nothing to list.
Engine::SceneObject& AddEmptyNote(Kit::Parent well, const Kit::Icon& picture, const char* key);

}  // namespace Screens::Look
