/*
 * Fills the renovation's panels from the current theme: the title, the start popup's picture and
 * texts, and the tutorial picture of the info panel. The theme's values go in before the base
 * class goes on with the showing.
 */
#include "liveops/renovation/RenovateViews.h"

#include "engine/values/Text.h"

namespace LiveOps {

void ShowRenovationTitle(Brisoka::Localization::Components::LocalizedTextMeshPro& title,
                         const Engine::Record<RenovateEventContent>& theme) {
  // The key "cafe" asks for "lwk_renovate_event_title_cafe" and falls back to "CAFE RENOVATION".
  const std::string key = theme ? theme->EventTitleKey() : std::string();
  title.SetLocalizationKey("lwk_renovate_event_title_" + key,
                           key.empty()
                               ? "RENOVATE EVENT"
                               : Engine::Text::ToUpper(key, Engine::Culture::Invariant()) + " RENOVATION");
}

void RenovateViewActivator::OnBeforeShow() {
  const auto& theme = Controller<RenovateController>().loader->EventContent();
  ShowRenovationTitle(*titleLocalized, theme);
  // Without a theme the picture stays as the panel was built.
  if (theme) heroImage->image = theme->EventActivatorImage();
  CycleActivatorPanel::OnBeforeShow();
}

void RenovateViewActivator::ShowOffer() {
  startLabel->SetLocalizationKey("lwk_renovate_start", "RENOVATE");
  levelLabelUnder->SetLocalizationKey(
      "lwk_renovate_description", "Complete the renovation\nbefore the event ends and\nwin amazing rewards!",
      {});
}

void RenovateViewInfo::OnShow(bool animated) {
  imageToLoadInto->image = RenovateController::Get()->Content().EventTutorialImage();
  ChallengeInfoPanel::OnShow(animated);
}

}  // namespace LiveOps
