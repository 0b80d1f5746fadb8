#pragma once

#include <string>

#include "engine/objects/Ref.h"
#include "engine/ui/Button.h"
#include "liveops/views/CollectedItemAnimationHomeScreen.h"
#include "liveops/views/ProgressBar.h"
#include "metagame/challenges/IChestDataManager.h"
#include "presentation/shared/IHomeAutoRewardAnimation.h"
#include "presentation/shared/IPanelStateListener.h"

namespace LiveOps {

// A chest on the home or the results screen: it shows how full it is, and opens it in the screen's reward
// step.
class BaseChestHomeButton : public Engine::Component,
                            public Presentation::IHomeAutoRewardAnimation,
                            public Presentation::IPanelStateListener {
 public:
  Engine::Ref<Engine::Rectangle> chestIcon;  // where the opening chest comes from
  Engine::Ref<ProgressBar> progressBar;
  Engine::Ref<Engine::Label> collectedRequiredAmountTMP;
  Engine::Ref<Engine::Button> openChestButton;
  std::string chestEventKey;
  Engine::Color inProgressColor = Engine::Color::Hex(0x58b1fe),
                completedProgressColor = Engine::Color::Hex(0x60e065);
  HomeButtonWithCircularBarAnimationTimings timings;

  Engine::Ref<Metagame::IChestDataManager> ChestChallengeDataManager;
  int CurrentAmount = 0;  // as shown
  bool WillAnimate = false;

  void Initialize(Metagame::IChestDataManager& challengeDataManager);
  void UpdateChestValues(bool instant);  // never empties the chest
  Engine::Task<void> AutoAnimateReward() final;
  void OnButtonClick();

  int CurrentValue() const { return ChestChallengeDataManager->CurrentValue(); }
  int RequiredValue() const { return ChestChallengeDataManager->RequiredValue(); }

  void BeforeShowPanel() final { UpdateChestValues(!WillAnimate); }
  void AfterShowPanel() final {}
  void BeforeClosePanel() final {}
  void AfterClosePanel() final {}

 protected:
  // Settles the button; the bar runs to the chest's count, and the text changes half-way.
  Engine::Tween FillBar();
  Engine::Task<void> FillBarIfPending();

 private:
  void ShowAmount();
  void ShowColor();
};

}  // namespace LiveOps
