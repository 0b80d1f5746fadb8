#include "liveops/renovation/RenovateViews.h"

#include "engine/values/Text.h"
#include "screens/popups/PopupManager.h"

namespace LiveOps {

void ShowRenovationTitle(Brisoka::Localization::Components::LocalizedTextMeshPro& title,
                         const Engine::Record<RenovateEventContent>& theme) {
  const std::string key = theme ? theme->EventTitleKey() : std::string();
  title.SetLocalizationKey("lwk_renovate_event_title_" + key,
                           key.empty()
                               ? "RENOVATE EVENT"
                               : Engine::Text::ToUpper(key, Engine::Culture::Invariant()) + " RENOVATION");
}

void RenovateViewActivator::Initialise(BaseChallengeController& controller) {
  ChallengeActivatorPanel::Initialise(controller);
  continueButton->onClick.Add(this, [this] { Controller<RenovateController>().ActivateRenovate(); });
}

void RenovateViewActivator::OnBeforeShow() {
  const auto& theme = Controller<RenovateController>().loader->EventContent();
  ShowRenovationTitle(*titleLocalized, theme);
  if (theme) heroImage->image = theme->EventActivatorImage();
  const bool locked = challengeController->IsLocked();
  timeRemainingText->Object().Parent()->SetActive(!locked);
  locked ? SetUpLocked() : SetUp();
}

void RenovateViewActivator::SetUpLocked() {
  startLabel->SetLocalizationKey("lwk_race_continue", "CONTINUE");
  levelLabelUnder->SetLocalizationKey("lwk_race_activator_unlocks", "Unlocks at level {0}",
                                      {std::to_string(challengeController->Properties().minimumLevel)});
}

void RenovateViewActivator::SetUp() {
  Controller<RenovateController>().OnActivatorShown();
  startLabel->SetLocalizationKey("lwk_renovate_start", "RENOVATE");
  levelLabelUnder->SetLocalizationKey(
      "lwk_renovate_description", "Complete the renovation\nbefore the event ends and\nwin amazing rewards!",
      {});
}

// A period that has ended under the panel could not be settled then.
void RenovateViewActivator::OnAfterClose() {
  if (!challengeController->IsEventPeriodActive()) challengeController->UpdateDateData();
}

void RenovateViewInfo::OnShow(bool animated) {
  imageToLoadInto->image = RenovateController::Get()->Content().EventTutorialImage();
  ChallengeInfoPanel::OnShow(animated);
}

// When the next period is there already, its activator takes the turn over.
void RenovateViewEnded::Show() {
  auto& renovation = Controller<RenovateController>();
  renovation.OnExpired();
  Screens::IPopupManager& popups = Screens::PopupManager::Instance();
  if (auto* next = renovation.HandlePopupToShow()) popups.ForceAddToQueue(next, 0);
  popups.OnPopupClosed({});
}

}  // namespace LiveOps
