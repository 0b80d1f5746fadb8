#pragma once

namespace Metagame {

// The records and templates of configuration, items, rewards, collectables and time.
void RegisterEconomy();

}  // namespace Metagame
