#pragma once

#include <string>
#include <vector>

#include "engine/ui/Layout.h"
#include "metagame/time/IConnectable.h"
#include "screens/results/AResultsPanel.h"
#include "screens/streak/WinningStreakTopBannerPopup.h"

namespace Presentation {
class IHomeAsynchronousAnimation;
class IHomeAutoRewardAnimation;
class IHomeSynchronousAnimation;
class IResultsAppearAnimation;
}  // namespace Presentation

namespace Screens {

class HomeProgressIndicator;
class IWeeklyAnimation;
class PlayButtonWithStreakCrown;
class ResultsLimitedTimeRewardView;
class RewardsTargetAnimation;
class StarsScreenAnimator;
class TopHudCoins;
class UnlimitedPreGameBoosterInfoPanel;

// The game's results: the stars, then a page on which events show what the win has brought, popups open and
// at last the button for the next level appears.
class ResultsPanelWithChallenges final : public AResultsPanel, public Metagame::IConnectable {
 public:
  Engine::Ref<WinningStreakTopBannerPopup> winningStreakTopBannerPopup;
  Engine::Ref<StarsScreenAnimator> starsScreenAnimator;
  Engine::Ref<PlayButtonWithStreakCrown> playButton;
  Engine::Ref<Engine::Group> backgroundRawImageCanvasGroup, starsScreenCanvasGroup, resultsScreenCanvasGroup;
  Engine::Ref<Engine::Picture> backgroundRawImage;
  Engine::Ref<Engine::AspectFitter> themedBackgroundAspectRatioFitter;

  std::string coinItemId = "coins";  // these two by the names of their records
  std::vector<std::string> boostersAndPowerUpsItemIds;
  Engine::Ref<Engine::SceneObject> rewardsEarnedSpawn, coinsParent, progressIndicatorParent;
  Engine::Ref<RewardsTargetAnimation> rewardsTargetAnimation;
  Engine::ObjectTemplate topHudCoins;

  Engine::Ref<ResultsLimitedTimeRewardView> unlimitedStreakRewardView;
  Engine::Ref<ResultsLimitedTimeRewardView> unlimitedBooster1RewardView, unlimitedBooster2RewardView;
  Engine::Ref<Engine::Button> unlimitedBooster1Button, unlimitedBooster2Button;
  Engine::Ref<UnlimitedPreGameBoosterInfoPanel> unlimitedPreGameBoosterInfoPanel;

  Engine::Ref<Engine::Rectangle> leftButtonContainer, rightButtonContainer, middleObjectsContainer;
  Engine::Ref<Engine::Rectangle> chestContainer, weeklyContainer;
  float buttonsScale = 0.9f;
  Engine::Ref<Engine::Button> debugRunAppearingSequence;

  // --- building and closing (ResultsPanelWithChallenges.cpp) ---
  void OnCreate() override;
  // Its components take part in the sequence by the animation interfaces that they implement.
  Engine::SceneObject* AddButtonToResults(const Engine::ObjectTemplate& button, Placement placement) override;
  void TryCreateThemeProgressIndicator();
  void DisablePanel(Engine::Callback<> callback, bool fromExternalEvent);
  void ReturnToHome(Engine::Callback<> callback);
  void OnCoinsChanged(int value);
  void OnUnlimitedStreakChanged(bool active);

  // --- a showing (ResultsPanelWithChallengesSequence.cpp) ---
  void Show(const Metagame::LevelRuntimeData& levelRuntimeData,
            Engine::Callback<> onResultsPanelClose) override;
  Engine::Task<void> OnReceiveRewardAnimation(Metagame::Rewards rewards) override;
  void SetButtonsInteractable(bool interactable);
  void OnDayChange() { OnHourChange(); }
  void OnHourChange();
  void ChangeConnectivityStatus(bool connected) override {  // online time brings new events with it
    if (connected) OnLateNews();
  }
  Engine::Task<void> DebugRunAppearSequence();

 private:
  template <class T>
  using Refs = std::vector<Engine::Ref<T>>;

  void OnLateNews();  // of time, network or remote values, without which popups had to wait
  void WireButtons();
  void MakeCoinCounter();
  void WireBoosterBadges();
  void Subscribe();
  Engine::Rectangle& ContainerFor(Placement placement) const;
  void TakeProgressIndicator(const Engine::ObjectTemplate& indicator);
  Engine::Task<void> LoadThemeProgressIndicator(std::string key);

  void PrepareElements();
  void ShowThemeOf(const Metagame::LevelRuntimeData& level);
  void OnDataUpdatedFromCloud(bool);
  void AfterShowPanel(const Metagame::LevelRuntimeData& levelData) override;
  Engine::Task<void> ShowStars(int stars);
  void ShowContent();
  Engine::Task<void> Dispatch();
  // The steps of the dispatch, in their order.
  Engine::Task<void> AppearOneByOne();
  Engine::Task<void> AnimateOneByOne();
  Engine::Task<void> SlideColumnsIn();
  Engine::Task<void> AnimateTogether();
  Engine::Task<void> AnimateAutoRewards();
  Engine::Task<void> AnimateStreak();
  Engine::Task<void> ShowPopups();
  Engine::Task<void> ShowPopupsThatFellDue();
  Engine::Task<void> ShowButtons();
  void FollowInputLock() override;

  Refs<Presentation::IResultsAppearAnimation> _appearAnimations;
  Refs<Presentation::IHomeAsynchronousAnimation> _asynchronousAnimButtonsHome;
  Refs<Presentation::IHomeSynchronousAnimation> _synchronousAnimButtonsHome;
  Refs<Presentation::IHomeAutoRewardAnimation> _autoRewardAnimations;
  Engine::Ref<IWeeklyAnimation> _weeklyChallengeHomeBanner;
  Engine::Ref<TopHudCoins> _topHudCoins;
  Engine::Ref<HomeProgressIndicator> _progressIndicator;
  bool _buttonsOn = false;  // the sequence is over
  bool _dispatchStarted = false;
  bool _followsTheClock = false;          // with the passes for a new hour or day
  bool _goalReachedInterstitial = false;  // the celebration has offered this showing's interstitial
};

}  // namespace Screens
