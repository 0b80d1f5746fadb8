#pragma once

namespace Screens::Look {

// The templates of rewards and collected tokens, and their page of the gallery.
void RegisterItemViews();

// For a page of the gallery that shows rewards: there no DataManager has made an inventory.
void LendInventory();

}  // namespace Screens::Look
