/*
 * A debug menu for the lives bank, which works on the controller it is given.
 */
#pragma once

#include "debug/panelmenu/DevMenu.h"
#include "screens/lives/LivesBankController.h"

namespace Screens {

class LivesBankDevMenu final : public DebugMenu::DevMenu {
 public:
  Engine::Ref<LivesBankController> controller;

 protected:
  void OnInitialize() override;

 private:
  void DeleteAllLives();
};

}  // namespace Screens
