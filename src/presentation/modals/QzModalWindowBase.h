#pragma once

#include <vector>

#include "engine/ui/Layout.h"
#include "presentation/modals/AbstractShowable.h"

namespace Modals {

// A window with a panel and a row of buttons.
class QzModalWindowBase : public AbstractShowable {
 public:
  Engine::Ref<Engine::Rectangle> panel;
  Engine::Ref<Engine::LineLayout> buttonsParent;

 protected:
  virtual void CreateChildren() = 0;
  void Setup() override { CreateChildren(); }
  void OnBeforeShow() override;

  std::vector<Engine::Ref<Engine::Button>> buttons;  // now on offer
};

}  // namespace Modals
