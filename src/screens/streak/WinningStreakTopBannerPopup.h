#pragma once

#include "engine/flow/Task.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "screens/streak/AQueuedStreakPopup.h"
#include "screens/streak/StreakTierProgress.h"

namespace Screens {

// Slides over the top of the results: the streak begins again, or a win fills its bar. Its template is
// "WinningStreakTopBanner"; that object must stay active, since the win asks for it before the results open.
class WinningStreakTopBannerPopup final : public Engine::Component, public AQueuedStreakPopup {
 public:
  static constexpr const char* InProgressTitleLocalizationKey = "lwk_streak_activation_popup_title";
  static constexpr const char* BeforeUltimateTitleLocalizationKey = "lwk_streak_ultimate";

  Engine::Ref<Engine::Rectangle> rectTransform;  // the banner, hanging from the top edge
  Engine::Ref<Engine::SceneObject> streakIsStartingParent, streakInProgressParent;
  Engine::Ref<Engine::Picture> backgroundImage;
  Engine::Ref<Engine::Button> backgroundButton;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> streakInProgressTitleTMP;
  StreakTierProgress progress;

  void Initialize() { InitializeAsync().Detach(); }
  // Ends at once when the win has brought the streak nothing.
  Engine::Task<void> AnimateWinningStreakInProgressBanner();
  bool ShouldAnimateInProgressConditions() const;
  void KillAnimation();  // it leaves early
  bool ActivationPopupAlreadyShown() const;

  void SendMyselfToPopup() override;
  Presentation::IPopup* HandlePopupToShow() override;
  void Show() override;

 private:
  Engine::Task<void> InitializeAsync();
  void Remember();
  void OnStreakResetCompletely();
  void OnCurrentWinningStreakReset(int streak);
  void ShowCrowns() const;
  void ShowContent(Engine::SceneObject* content) const;  // none: the whole banner hides
  float OffScreenY() const;
  Engine::Tween SlideIn(Engine::SceneObject& content);
  Engine::Task<void> StayAndSlideOut();

  Engine::Ref<Metagame::WinningStreakTierAndTimeBehaviour> _rule;
  Engine::Tween _sequence;
  float _onScreenY = 0, _backgroundAlpha = 0;
  int _previousTiersCompleted = 0, _previousStreak = 0;
};

}  // namespace Screens
