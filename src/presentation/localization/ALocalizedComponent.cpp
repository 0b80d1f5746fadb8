/*
 * Ties the language updates of a component to the time it is enabled: enabling subscribes,
 * disabling unsubscribes.
 */
#include "presentation/localization/ALocalizedComponent.h"

#include "presentation/localization/LocalizationController.h"

namespace Brisoka::Localization::Components {

using Core::LocalizationController;

void ALocalizedComponent::OnEnable() {
  LocalizationController::OnLocalizationUpdateEvent().AddOnce(this,
                                                              &ALocalizedComponent::OnLocalizationUpdate);
  // A language change while disabled was not heard, so the content is brought up to date here.
  OnLocalizationUpdate();
}

void ALocalizedComponent::OnDisable() {
  LocalizationController::OnLocalizationUpdateEvent().Remove(this,
                                                             &ALocalizedComponent::OnLocalizationUpdate);
}

}  // namespace Brisoka::Localization::Components
