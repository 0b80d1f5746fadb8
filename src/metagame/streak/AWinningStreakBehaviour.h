#pragma once

#include <vector>

#include "engine/base/Describe.h"
#include "engine/base/Life.h"
#include "engine/draw/Image.h"
#include "metagame/collectables/CollectableGameplayData.h"
#include "metagame/progress/IDataPersistable.h"

namespace Metagame {

// How many of one streak collectable there are at each streak level, from level 0 on.
struct ItemStreakProperty {
  std::vector<int> amountByStreak{0, 1, 2, 3};
};
BOOST_DESCRIBE_STRUCT(ItemStreakProperty, (), (amountByStreak))

// A designer record: a rule by which wins in a row count. It also holds and saves the streak.
class AWinningStreakBehaviour : public IDataPersistable, public Engine::Mortal {
 public:
  using Tokens = std::vector<CollectableGameplayData>;

  static constexpr const char* RewardsDataCacheKey = "winning-streak-data";

  int MaxStreak = 0;
  std::vector<ItemStreakProperty> streakProperties;  // what lies in a level, by streak collectable
  std::vector<Engine::Image> crownSpritesFront, crownSpritesBack;  // from streak 1 on

  virtual void Initialize() {}
  virtual int GetCurrentWinningStreak() const = 0;
  virtual void IncreaseStreak() = 0;
  virtual void ResetStreak() = 0;
  virtual float GetFillBarProgress() const = 0;
  virtual Tokens GetStreakCollectables(bool isActive, int levelIndex) const = 0;

  // The nearest that there is.
  Engine::Image GetCrownSpriteFront(int streak) const;
  Engine::Image GetCrownSpriteBack(int streak) const;

 protected:
  Tokens TokensAt(int streak) const;  // what that streak places in a level
  static void AddTokens(Tokens& tokens, std::size_t collectable, int amount);
};
BOOST_DESCRIBE_STRUCT(AWinningStreakBehaviour, (),
                      (MaxStreak, streakProperties, crownSpritesFront, crownSpritesBack))

}  // namespace Metagame
