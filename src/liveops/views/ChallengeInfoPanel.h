#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "presentation/common/PanelWithBackground.h"

namespace LiveOps {

// How an event is played, in a few steps. It lies over the event's own panels and is no part of the queue.
class ChallengeInfoPanel : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  static constexpr float FadeInSeconds = 0.4f, SecondsApart = 0.2f;

  std::vector<Engine::Ref<Engine::Group>> listOfItems;
  Engine::Ref<Engine::Button> closeButton;

  void OnCreate() override;
  void OnBackButtonPressed() override { closeButton->Click(); }

  // Animated, the steps fade in one after the other, and only then can it be closed.
  virtual void OnShow(bool animated);

 private:
  void Reveal();

  Engine::Tween _reveal;
};

}  // namespace LiveOps
