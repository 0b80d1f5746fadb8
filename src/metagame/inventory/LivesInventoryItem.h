#pragma once

#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"

namespace Metagame {

struct ScriptableIntValue;

// Lives: five at most, and one comes back in every period, also while the game is closed.
class LivesInventoryItem final : public GameInventoryItem {
 public:
  static constexpr int LIVES_MAX_AMOUNT = ConstantsLWK::MAX_LIVES;

  Engine::Record<ScriptableIntValue> minutesForRefreshTimer;

  Engine::Ref<BaseTimerController> RefreshLivesTimer;

  int GetMinutesForRefreshTimer() const;
  void StartDefaultTimer();

  // As a level opens: closing the game in it costs one, which comes back like any other.
  void PutOneAtStake() const;
  bool StakeIsBack() const;

  void Setup() override;
  void ChangeBy(int delta, bool notify) override;
  void Save() override;
  void Load() override;

 private:
  Engine::TimeSpan Interval() const { return Engine::TimeSpan::FromMinutes(GetMinutesForRefreshTimer()); }
  void AddLifeToUser(int times, std::int64_t ticksLeft);
  void RefreshLivesOnLoadTimer(int times, std::int64_t ticksElapsed);
};
BOOST_DESCRIBE_STRUCT(LivesInventoryItem, (GameInventoryItem), (minutesForRefreshTimer))

}  // namespace Metagame
