/*
 * Refreshes the content at start, on enabling and on each language update; OnStart makes the
 * subscription, and OnEnable adds no second one.
 */
#include "presentation/localization/LocalizationComponent.h"

#include "presentation/localization/LocalizationController.h"

namespace Quillon {

using Brisoka::Localization::Core::LocalizationController;

void LocalizationComponent::OnStart() {
  LocalizationController::OnLocalizationUpdateEvent().Add(this, &LocalizationComponent::OnLocalizationUpdate);
  OnLocalizationUpdate();
}

void LocalizationComponent::OnEnable() {
  OnLocalizationUpdate();
}

}  // namespace Quillon
