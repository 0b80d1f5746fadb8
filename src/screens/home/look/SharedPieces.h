#pragma once

#include <string>
#include <vector>

#include "kit/Parent.h"

namespace Screens {
class ButtonScreenManager;
class HomeProgressIndicator;
}  // namespace Screens

// What the home and the results screen have in common. The play button and the coin counter are the templates
// "HomePlayButton" and "TopHudCoins".
namespace Screens::Look {

// Fills its parent, which should reach from below the top bar down to the footer. `weeklyParent` is all of
// that, and what goes there places itself: the weekly banner within the upper 190, the play button 100 above
// the lower edge, the progress indicator above it. The columns are made for Kit::AddEventButton, at
// the scale that the screen gives its buttons.
ButtonScreenManager& AddButtonColumns(Kit::Parent parent, float buttonScale = 1);

// Gives the root of an indicator's template its capsule and its place above the play button.
void DressProgressIndicator(HomeProgressIndicator& indicator, const char* icon = "home/wisdom");

// The rewards that are seen at the play button.
std::vector<std::string> FlyingItemIds();

}  // namespace Screens::Look
