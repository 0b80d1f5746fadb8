#pragma once

#include "engine/draw/PictureRenderer.h"

namespace Puzzle::Look {

// Shows on the flat board how far the parent has sunk: what lies deeper is smaller, but stays in its place.
class FlatDepth final : public Engine::Component {
 public:
  float raisedDepth = 0, sunkDepth = 1;  // the parent's, in the world
  float sunkScale = 0.8f;
  bool coversWhenSunk = false;  // lies over the pieces then: what slides out vanishes below it
  Engine::Ref<Engine::PictureRenderer> fadesWhenSunk;

  void OnEnable() override { Follow(); }
  void LateUpdate() override { Follow(); }

 private:
  void Follow();

  float _shownDepth = 1e9f;
};

}  // namespace Puzzle::Look
