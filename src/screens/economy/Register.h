#pragma once

namespace Screens {

// The records and templates of configuration, items, rewards, collectables and time.
void RegisterEconomy();

}  // namespace Screens
