#pragma once

#include "engine/ui/Button.h"
#include "screens/home/FooterController.h"

namespace Screens {

// Sends a player whose lives bank is empty to the community.
class AskNowButtonController final : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> askButton;

  void OnStart() override {
    askButton->onClick.Add([] { FooterController::Get()->GoToCommunity(true); });
  }
};

}  // namespace Screens
