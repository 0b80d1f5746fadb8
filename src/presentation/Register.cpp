/*
 * Makes the record types of this part known to the engine's record store, and tells the Android
 * popups where to find their OK text.
 */
#include "presentation/Register.h"

#include "engine/storage/Records.h"
#include "framework/popups/AndroidNativePopups.h"
#include "presentation/HapticsManager.h"
#include "presentation/audio/GameSoundsConfiguration.h"
#include "presentation/common/BasePanelAnimationTimings.h"
#include "presentation/localization/LocalizationController.h"
#include "presentation/localization/LocalizationSettings.h"
#include "presentation/themes/ColorPaletteScriptable.h"

namespace Presentation {

void Register() {
  using Engine::Records;
  Records::Register<GameSoundsConfiguration>();
  Records::Register<HapticsConfiguration>();
  Records::Register<LoomwickCommon::Panels::BasePanelAnimationTimings>();
  Records::Register<Brisoka::Localization::Core::LocalizationSettings>();
  Records::Register<Loomwick::ColorPaletteCore::ColorPaletteScriptable>();
  // Given as a function, not as a finished text, so the word is looked up when the function is
  // called and not during registration.
  Quillon::Android::NativePopups::SetOkText(
      [] { return Brisoka::Localization::Core::LocalizationController::Get("ok"); });
}

}  // namespace Presentation
