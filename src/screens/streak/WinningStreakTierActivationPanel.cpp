/*
 * Introduces the tier streak and offers to play at once. OnCreate wires the buttons and fetches
 * the rule, SendMyselfToPopup lets the panel queue only while it has a rule and was not yet shown,
 * and Close records the showing. The later steps use the rule unchecked, so they depend on that
 * test coming first.
 */
#include "screens/streak/WinningStreakTierActivationPanel.h"

#include "framework/Debug.h"
#include "metagame/DataManager.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "presentation/localization/LocalizationController.h"
#include "screens/streak/StreakQueries.h"

namespace Screens {

void WinningStreakTierActivationPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, [this] { Close({}); });
  playButton->onClick.Add(this, [this] { Close({this, &WinningStreakTierActivationPanel::OpenLevel}); });
  _rule = StreakQueries::TierRule();
  if (!_rule) {
    return Quillon::Debug::LogError(
        "WinningStreakTierActivationPanel: WinningStreakBehaviour is not WinningStreakTierAndTimeBehaviour");
  }
  // For tier 0 the pair holds the gift's minutes first and the requirement second; Show uses the
  // first.
  descriptionTMP->UpdateParameters(
      {std::to_string(_rule->GetTierRewardTimeAndRequirementsForTexts(0).second)}, true);
}

bool WinningStreakTierActivationPanel::AlreadyShown() const {
  return _rule->GetActivationPopupAlreadyShown();
}

void WinningStreakTierActivationPanel::SendMyselfToPopup() {
  if (_rule && !AlreadyShown()) AQueuedStreakPopup::SendMyselfToPopup();
}

Presentation::IPopup* WinningStreakTierActivationPanel::HandlePopupToShow() {
  StreakQueries::CompleteTutorialStep();
  return this;
}

void WinningStreakTierActivationPanel::Show() {
  timerTMP->SetText(std::to_string(_rule->GetTierRewardTimeAndRequirementsForTexts(0).first) +
                    Brisoka::Localization::Core::LocalizationController::GetMinuteWordShortLocalization());
  firstCrown->Setup(1, _rule->GetCrownSpriteBack(1), _rule->GetCrownSpriteFront(1));
  ShowPanel(AnimationDuration);
}

void WinningStreakTierActivationPanel::Close(Engine::Callback<> playCallback) {
  // Both buttons mark the announcement as shown, so playing from here doesn't bring it back
  // either.
  _rule->SetActivationPopupAlreadyShown();
  const Engine::Callback<> closed(this, [this, playCallback] {
    // Play runs OpenLevel before the panel leaves the queue; the close button passes an empty
    // callback.
    playCallback();
    LeaveQueue();
  });
  HidePanel(closed, AnimationDuration);
}

void WinningStreakTierActivationPanel::OpenLevel() {
  // Popups still waiting would otherwise stay queued while the level opens.
  Metagame::PopupManager::Instance().ClearQueue();
  Metagame::DataManager::Get()->OpenLevel();
}

}  // namespace Screens
