#pragma once

#include "engine/objects/Ref.h"
#include "engine/ui/Label.h"

namespace Ads {

// For testers: the timers of every unit, over the game. It asks the back-end anew in every frame, so it
// follows when the units are replaced.
class TimerDebugger final : public Engine::Component {
 public:
  Engine::Ref<Engine::Label> text;

  void Update() override;
};

}  // namespace Ads
