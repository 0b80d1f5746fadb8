#pragma once

namespace Screens {

// The templates of items, rewards, collectables and the testers' clock.
void RegisterEconomy();

}  // namespace Screens
