#pragma once

#include <memory>

#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Group.h"
#include "liveops/ChallengeShowButton.h"
#include "liveops/weekly/WeeklyStanding.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "presentation/shared/IHomeAsynchronousAnimation.h"
#include "presentation/shared/IResultsAppearAnimation.h"
#include "screens/home/IWeeklyAnimation.h"

namespace Screens {
struct WeeklyRewardAnimationProperties;
}

namespace LiveOps {

class WeeklyChallengeController;

// The banner of the home and of the results screen. What it shows lags behind the record until an animation
// has caught up. One source file for what it shows, one for its animations.
class WeeklyChallengeHomeButton final : public ChallengeShowButton,
                                        public Screens::IWeeklyAnimation,
                                        public Presentation::IResultsAppearAnimation,
                                        public Presentation::IHomeAsynchronousAnimation {
 public:
  enum class ViewState { LOCKED = 0, IN_PROGRESS = 1, COMPLETED = 2 };

  float resultsAppearAnimationDuration = 0.3f;
  Engine::Easing appearCurve = Engine::Ease::OutBack;
  int resultsAppearPriority = 2, asynchronousPriority = 2;

  Engine::Ref<Engine::Group> whole;
  Engine::Ref<Engine::SceneObject> lockedChallengeParent, inProgressChallengeParent, completedChallengeParent;
  Engine::Ref<Engine::Picture> fillBar, collectableImage;
  Engine::Ref<Engine::Label> collectablesAmountText, timeUntilNextChallenge;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> unlocksAtLevelTMP;
  Engine::Ref<Engine::Rectangle> rewardViewParent, rewardChallengeParent;  // this tier's, and the last one's
  Engine::Ref<Engine::Rectangle> endTarget;
  Engine::ObjectTemplate collectedItemAnimationHomeScreen;
  Engine::Ref<Engine::Group> doubleTokensCanvasGroups;  // may be absent
  Engine::Ref<Engine::Label> doubleTokensTimeRemaining;

  void Initialise(BaseChallengeController& controller, Screens::ButtonScreenManager& buttonScreenManager,
                  int buttonPriority) override;
  void EnableOnScreen(bool) override { Object().SetActive(true); }
  void DisableOnScreen(bool) override { Object().SetActive(false); }
  void Update() override;
  void HasInternetConnection(bool isConnected) override;
  void UpdateTimeRemaining(const std::string& timeRemaining) override;

  void SetupViewUi();  // jumps to the record; during an animation, at its end
  void UpdateView();   // leaves what is still to be animated alone
  void UpdateIconView();
  void OnDoubleTokensStateChange(bool isDoubleTokensActive);

  // --- animations ---
  void SetWillAnimate();  // up to where the record stands now
  bool WillAnimate() const { return _willAnimate; }
  bool IsUnlocked() const override;
  // Presents every tier that was reached, and gives all their rewards as one.
  Engine::Task<std::optional<Metagame::BaseReward>> WeeklyAnimation(bool playSound) override;

  int AppearPriority() const override { return resultsAppearPriority; }
  int MillisecondsDelayAfterAppear() const override { return 0; }
  void SetupBeforeResultsAppear() override;
  Engine::Task<void> ResultsAppearAnimation() override;
  int AsynchronousPriority() const override { return asynchronousPriority; }
  Engine::Task<void> AnimateAsynchronous() override { return Engine::Task<void>::Finished(); }

 private:
  WeeklyChallengeController& Weekly() const;
  bool LagsBehind() const { return _willAnimate || _animated; }
  void CheckViewState();
  void SwitchView(ViewState state);
  void ShowStanding(const WeeklyStanding& standing);
  void ShowToken();

  Engine::Task<std::optional<Metagame::BaseReward>> CatchUpWith(WeeklyStanding goal, bool playSound);
  int TokensUpTo(const WeeklyStanding& goal) const;
  Engine::Task<void> FlyToBanner(int gained, bool playSound);
  Engine::Task<void> FillBarTo(int collected);
  Engine::Task<void> PresentShownTier();
  void EndAnimation();

  WeeklyStanding _shown, _goal;  // the goal is a copy: the week may turn before it is shown
  bool _willAnimate = false;     // tokens were credited that have not flown yet
  bool _animated = false;        // an animation runs
  Engine::Vector3 _initialScale;
  std::shared_ptr<const Screens::WeeklyRewardAnimationProperties> _animationProperties;
};

}  // namespace LiveOps
