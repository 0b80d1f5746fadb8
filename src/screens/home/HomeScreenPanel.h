#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Layout.h"
#include "metagame/events/InputLock.h"
#include "metagame/rewards/BaseReward.h"
#include "metagame/time/IConnectable.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/shared/ChallengeButtonPlacement.h"

namespace Metagame::UserData {
class Data;
}
namespace Presentation {
class IHomeAutoRewardAnimation;
class IHomeSynchronousAnimation;
}  // namespace Presentation

namespace Screens {

class APlayButton;
class ButtonScreenManager;
class FooterController;
class HomeProgressIndicator;
class IWeeklyAnimation;
class RewardsTargetAnimation;
class TopHudPanel;

// The screen from which every level starts. Each time it is shown, at every full hour and when the time
// has settled or come online, and when the disk fails or is well again, it runs the dispatch: events animate,
// rewards fly and popups open one after another, while it can't be touched.
class HomeScreenPanel final : public LoomwickCommon::Panels::PanelWithBackground,
                              public Metagame::IConnectable {
 public:
  using Placement = Presentation::ChallengeHomeButtonPlacement;

  Engine::Ref<ButtonScreenManager> homeButtonScreenManager;
  Engine::Ref<Engine::Picture> themedBackground;
  Engine::Ref<Engine::AspectFitter> themedBackgroundAspectRatioFitter;
  std::string coinItemId = "coins";  // these two by the names of their records
  std::vector<std::string> boostersAndPowerUpsItemIds;
  Engine::Ref<Engine::SceneObject> rewardsEarnedSpawn, blockerForAnimations;
  Engine::Ref<RewardsTargetAnimation> rewardsTargetAnimation;
  Engine::Ref<TopHudPanel> topHudPanel;
  Engine::Ref<FooterController> footerController;

  // --- building and showing (HomeScreenPanel.cpp) ---
  void OnCreate() override;
  void Initialize();  // once, before anything else
  void EnablePanel();
  void ForceOpenPanel(Engine::Callback<> onBeforeOpen);
  void ForceClosePanel(Engine::Callback<> onBeforeClose, Engine::Callback<> onAfterClose, float hideSpeed);
  void TryCreateThemeProgressIndicator();
  void OnClickMoreLivesPopup();
  void UpdateTopHudCoinsAndLives();
  APlayButton& HomePlayButton() const { return *_homePlayButton; }
  ButtonScreenManager& HomeButtonScreenManager() const { return *homeButtonScreenManager; }

  // Its components take part in the dispatch by the animation interfaces that they implement.
  Engine::SceneObject& AddButtonToHome(const Engine::ObjectTemplate& button, Placement placement);

  // --- the dispatch (HomeScreenPanelDispatch.cpp) ---
  Engine::Task<void> OnReceiveRewardAnimation(Metagame::Rewards rewardsEarned, bool handleInput);
  void OnDayChange() { OnLateNews(); }
  void OnHourChange() { OnLateNews(); }
  void ChangeConnectivityStatus(bool connected) override;
  void Update() override;

 private:
  void Subscribe();
  void OnUserProgressionLoaded(const Metagame::UserData::Data& data);
  void Hide(Engine::Callback<> onHidden, float duration);
  void TakeProgressIndicator(Engine::SceneObject& indicator);
  Engine::Task<void> LoadThemeProgressIndicator(std::string key);
  void ShowProgress();
  void ShowLevelTheme();
  void OnLateNews();  // of time, network, remote values or disk, without which popups had to wait

  Engine::Task<void> TryDispatchFirst();
  Engine::Task<void> DispatchAfterShowPanel(bool byTheClock = false);
  // The steps of the dispatch, in their order.
  Engine::Task<void> AnimateWeekly();
  Engine::Task<void> AnimateTogether();
  Engine::Task<void> ShowFirstPopups();
  Engine::Task<void> AnimateAutoRewards();
  Engine::Task<void> AnimatePlayButton();
  Engine::Task<void> ShowLastPopups();
  void FollowInputLock();

  std::vector<Engine::Ref<Presentation::IHomeSynchronousAnimation>> _concurrentAnimButtonsHome;
  std::vector<Engine::Ref<Presentation::IHomeAutoRewardAnimation>> _autoRewardAnimations;
  Engine::Ref<IWeeklyAnimation> _weeklyChallengeHomeBanner;
  Engine::Ref<APlayButton> _homePlayButton;
  Engine::Ref<HomeProgressIndicator> _progressIndicator;
  std::optional<Metagame::InputLock> _dispatchLock;  // goes with the screen when a popup starts a level
  bool _leaving = false;                             // hidden since it was last shown
  bool _dispatchStarted = false;
  bool _newsHasCome = false;     // during the dispatch, which then runs once more
  bool _panelIsEnabled = false;  // its first dispatch is over
  bool _savingWorks = true;      // when last looked at
};

}  // namespace Screens
