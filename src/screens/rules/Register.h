#pragma once

namespace Screens {

// The records and templates of what DataManager keeps beside the items: streak, kinds of player, welcome-back
// gift, leaderboard.
void RegisterRules();

}  // namespace Screens
