/*
 * Rebuilds the layout of its rectangle one frame after a localization update and after being
 * enabled. An update that comes while it is inactive is passed over, and OnEnable makes up for it.
 */
#include "presentation/common/ForceUpdateLayoutOnLocalizationUpdate.h"

#include "engine/flow/Waits.h"
#include "engine/ui/Layout.h"
#include "presentation/localization/LocalizationController.h"

namespace Presentation {

using Brisoka::Localization::Core::LocalizationController;

void ForceUpdateLayoutOnLocalizationUpdate::OnCreate() {
  LocalizationController::OnLocalizationUpdateEvent().Add(
      this, &ForceUpdateLayoutOnLocalizationUpdate::UpdateLayout);
}

void ForceUpdateLayoutOnLocalizationUpdate::OnEnable() {
  UpdateLayout();
}

void ForceUpdateLayoutOnLocalizationUpdate::UpdateLayout() {
  if (IsActiveAndEnabled()) {
    StartRoutine(RebuildNextFrame());
  }
}

Engine::Routine ForceUpdateLayoutOnLocalizationUpdate::RebuildNextFrame() {
  // In the same frame, listeners called after this one may not have set their texts yet.
  co_await Engine::NextFrame();
  Engine::RebuildLayoutNow(Need<Engine::Rectangle>());
}

}  // namespace Presentation
