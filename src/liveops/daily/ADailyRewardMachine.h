#pragma once

#include <string>
#include <vector>

#include "engine/values/TimeSpan.h"
#include "liveops/daily/ADailyReward.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeMainPanel.h"

namespace LiveOps {

class DailyRewardController;

// The daily gift's view: its panels and a row of cells, and the claim.
class ADailyRewardMachine : public Engine::Component {
 public:
  static constexpr int DaysOfWeek = 7;

  Engine::Ref<ChallengeActivatorPanel> activatorPanel;
  Engine::Ref<ChallengeMainPanel> mainPanel;
  Engine::Ref<ChallengeEndedPanel> endedPanel;
  Engine::Ref<Engine::SceneObject> devMenuParent, nextRewardHolder;
  Engine::Ref<Engine::Label> actualTimeText;
  std::vector<Engine::Ref<ADailyReward>> dailyRewardContents;

  virtual void Initialize(DailyRewardController& controller);
  virtual void UpdateView() = 0;
  virtual void Reset() {}
  virtual bool HoldsUpdates() const { return false; }  // the day must not turn under a claim

  void Update() override;
  static std::string GetDateFormat(Engine::TimeSpan time);

 protected:
  virtual void OnClaimGift(int rewardId, std::int64_t ticks) = 0;

  bool IsClaimedToday() const;
  // Those before `claimed` are ticked off, and the next one stands out unless the day is done.
  void ShowCells(int claimed);
  void Pay(int rewardId, std::int64_t ticks, bool completesToday);

  Engine::Ref<DailyRewardController> Controller;
  int TodayDayNumber = 0;
};

}  // namespace LiveOps
