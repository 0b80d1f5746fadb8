#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "presentation/shared/GenericModal.h"

namespace Screens {

// Shows a message with one button. It answers the hub's channel for them.
class GenericMessagePopup final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  using Localized = Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro>;

  Engine::Ref<Engine::SceneObject> titleRibbon;
  Localized titleLocalization, messageLocalization, confirmButtonLocalization;  // each beside its label
  Engine::Ref<Engine::Picture> image;
  Engine::Ref<Engine::Button> confirmButton;

  void OnCreate() override;
  void EnablePanel(const LoomwickCommon::Panels::GenericModal& genericModal);

 private:
  Engine::Routine OpenOnceLaidOut();
  void Confirm();

  Engine::Callback<> _onConfirmAction;
};

}  // namespace Screens
