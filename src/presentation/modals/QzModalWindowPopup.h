#pragma once

#include "engine/ui/Picture.h"
#include "presentation/modals/QzModalWindowBase.h"

namespace Modals {

enum class QzModalWindowPopupType { Top = 0, Center = 1, Bottom = 2 };

// A window whose panel takes a part of its parent.
class QzModalWindowPopup : public QzModalWindowBase {
 public:
  QzModalWindowPopupType popupType = QzModalWindowPopupType::Center;
  Engine::Ref<Engine::Picture> img;

 protected:
  void CreateChildren() override;
};

}  // namespace Modals
