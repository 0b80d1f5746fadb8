/*
 * Holds the lookups that the streak rules share: the crown for a streak and the collectables it
 * places in a level. An index into streakProperties is also an index into the database's streak
 * collectables, so both lists must keep the same order.
 */
#include "metagame/streak/AWinningStreakBehaviour.h"

#include <algorithm>

#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/GameConfiguration.h"

namespace Metagame {
namespace {

Engine::Image CrownOfStreak(const std::vector<Engine::Image>& crowns, int streak) {
  if (crowns.empty()) return {};
  // Streak 1 is at index 0. With three crowns, streak 0 gives the first and streak 7 the third.
  return crowns[static_cast<std::size_t>(std::clamp(streak, 1, static_cast<int>(crowns.size())) - 1)];
}

}  // namespace

Engine::Image AWinningStreakBehaviour::GetCrownSpriteFront(int streak) const {
  return CrownOfStreak(crownSpritesFront, streak);
}

Engine::Image AWinningStreakBehaviour::GetCrownSpriteBack(int streak) const {
  return CrownOfStreak(crownSpritesBack, streak);
}

AWinningStreakBehaviour::Tokens AWinningStreakBehaviour::TokensAt(int streak) const {
  const auto level = static_cast<std::size_t>(streak);
  Tokens tokens;
  for (std::size_t i = 0; i < streakProperties.size(); ++i) {
    const std::vector<int>& amounts = streakProperties[i].amountByStreak;
    // A streak beyond the amounts still adds its token, with amount 0: the default list 0, 1, 2, 3
    // gives 0 for streak 4.
    AddTokens(tokens, i, level < amounts.size() ? amounts[level] : 0);
  }
  return tokens;
}

void AWinningStreakBehaviour::AddTokens(Tokens& tokens, std::size_t collectable, int amount) {
  const auto& kinds = GameConfiguration::Get().CollectablesDatabase->streakCollectables;
  if (collectable < kinds.size()) tokens.push_back({kinds[collectable], amount});
}

}  // namespace Metagame
