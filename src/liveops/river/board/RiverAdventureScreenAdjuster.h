#pragma once

#include "engine/objects/Ref.h"
#include "engine/ui/Rectangle.h"

namespace LiveOps {

// Keeps its height at a share of another rectangle's.
class RiverAdventureScreenAdjuster final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> parentRect;
  float screenRatio = 1;

  void FixedUpdate() override { Need<Engine::Rectangle>().SetHeight(parentRect->Height() * screenRatio); }
};

// The same for its width.
class RiverAdventureScreenAdjusterWidth final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> parentRect;
  float screenRatio = 1;

  void FixedUpdate() override { Need<Engine::Rectangle>().SetWidth(parentRect->Width() * screenRatio); }
};

}  // namespace LiveOps
