/*
 * Declares a row that keeps its controller and request from Initialise on and copies their state
 * into its widgets at each UpdateLayout.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "screens/community/LiveRequestController.h"

namespace LiveRequestsSystem {

// One row of the testers' list.
class LiveRequestGameView final : public Engine::Component {
 public:
  static constexpr float FullWidth = 120;

  Engine::Ref<Engine::Picture> ProgressImage;
  Engine::Ref<Engine::Label> ProgressText, OriginText;
  Engine::Ref<Engine::Button> HelpButton;

  // Must come before UpdateLayout, which reads both the request and the controller's limit.
  void Initialise(LiveRequestController& controller, RequestPtr request);
  void UpdateLayout();

 private:
  Engine::Ref<LiveRequestController> _controller;
  RequestPtr _request;
};

}  // namespace LiveRequestsSystem
