#pragma once

#include <memory>
#include <optional>

#include "ads/AdTypes.h"
#include "ads/AdVisibilityBan.h"
#include "engine/flow/Task.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "metagame/events/InputLock.h"
#include "metagame/rewards/BaseReward.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/shared/ChallengeButtonPlacement.h"

namespace Metagame {
class LevelRuntimeData;
}

namespace Screens {

class ButtonScreenManager;
class GoalReachedSFX;
class ResultsSpeedUpOnClick;

// Follows every won level. What its two forms share: the celebration before them and the advertisements
// around them.
class AResultsPanel : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  using Placement = Presentation::ChallengeResultsButtonPlacement;
  static constexpr const char* FooterBanReason = "results";

  bool supportsChallengeButtons = false;
  Engine::Ref<ButtonScreenManager> resultsButtonScreenManager;  // may be absent
  Engine::Ref<Engine::Label> timeNumberText;
  Engine::Ref<Engine::Button> continueButton, closeButton;
  Engine::Ref<Engine::SceneObject> goalReachedParent, blockerForAnimations;
  Engine::Ref<Engine::Group> mainResultScreenCanvas;
  Engine::Ref<Engine::Rectangle> roomAboveMrec;  // fills its parent, less what the advertisement covers
  Engine::Ref<ResultsSpeedUpOnClick> resultsSpeedUpOnClick;

  void OnCreate() override;
  void LateUpdate() override;
  void OnDestroy() override;
  void HidePanel(Engine::Callback<> callback = {},
                 float duration = -1) override;  // and lifts the banner's ban

  virtual void Show(const Metagame::LevelRuntimeData& levelRuntimeData,
                    Engine::Callback<> onResultsPanelClose) = 0;
  // nullptr on a screen that takes none.
  virtual Engine::SceneObject* AddButtonToResults(const Engine::ObjectTemplate& button,
                                                  Placement placement) = 0;
  virtual Engine::Task<void> OnReceiveRewardAnimation(Metagame::Rewards) {
    return Engine::Task<void>::Finished();
  }
  void ForceCloseResults();  // the level flow is not told

 protected:
  virtual void AfterShowPanel(const Metagame::LevelRuntimeData& levelData) = 0;

  void BeginShowing(const Metagame::LevelRuntimeData& levelRuntimeData,
                    Engine::Callback<> onResultsPanelClose);
  // From Show until it starts to hide. Whatever has waited asks this before it goes on.
  bool IsShowing() const { return _isShowing; }
  Engine::Task<void> ShowCongratulations();  // ends in AfterShowPanel
  void AnnounceOpening();
  // `callback` runs once, at once when none is shown; not when the screen has been closed meanwhile.
  void ShowInterstitial(Engine::Callback<> callback, Ads::InterstitialShowEvent interstitialShowEvent);
  void ShowMrecAd();
  static void HideMrecAd();
  virtual void FollowInputLock();

  std::optional<Metagame::InputLock> SequenceLock;  // goes with the screen when a popup starts a level
  Engine::Callback<> ResultsPanelClose;
  std::shared_ptr<const Metagame::LevelRuntimeData> CurrentLevelRuntimeData;

 private:
  void EndShowing();
  void MakeRoomForMrec();

  const Ads::AdVisibilityBan ResultsFooterBan{FooterBanReason};
  Engine::Ref<GoalReachedSFX> GoalReachedObject;
  float _mrecHeight = 0;  // for which there is room
  bool _isShowing = false;
};

}  // namespace Screens
