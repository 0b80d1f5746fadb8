#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "presentation/shared/GenericModal.h"

namespace LoomwickCommon::Panels {

// Shows a message box as it is described. The second alternate button and the one at the top right leave it
// open.
class GenericModalWindow : public Engine::Component {
 public:
  Engine::Ref<Engine::Canvas> canvas;
  Engine::Ref<Engine::SceneObject> modalBox;
  Engine::Ref<Engine::SceneObject> headerArea, contentArea, footerArea;
  Engine::Ref<Engine::Label> title, topRightButtonText, info;
  Engine::Ref<Engine::Button> topRightButton;
  Engine::Ref<Engine::Picture> image;
  Engine::Ref<Engine::Button> confirmButton, declineButton, alternateButton, alternateButton2;
  Engine::Ref<Engine::Label> confirmTMP, declineTMP, alternateTMP, alternateTMP2;

  void OnCreate() override;

  void ShowModal(const GenericModal& genericModal);
  void Close();
  void OnConfirm();
  void OnDecline();
  void OnAlternate();
  void OnAlternate2();

 private:
  void OnTopRightButton();
  Engine::Routine RebuildBox();

  Engine::Callback<> _confirmAction, _declineAction, _alternateAction, _alternateAction2,
      _topRightButtonAction;
};

}  // namespace LoomwickCommon::Panels
