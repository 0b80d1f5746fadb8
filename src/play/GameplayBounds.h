#pragma once

#include "engine/objects/Component.h"
#include "engine/ui/Rectangle.h"

namespace Play {

// The part of the screen between two parts of the interface, where the board has room.
class GameplayBounds : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> boundsRect;  // comes to fill the free area
  Engine::Ref<Engine::Rectangle> centerRect;  // at the height of the board's centre
  Engine::Ref<Engine::Rectangle> topBound, bottomBound;

  void AdjustBounds();
  float GetCustomGameplayAspectRatio();
};

}  // namespace Play
