#pragma once

#include "engine/objects/Component.h"

namespace Kit {

// The quiet motion of a piece that waits: to and fro around its place for as long as it is shown, also while
// the game is paused. Switched off, it leaves the piece at rest.
class Sway final : public Engine::Component {
 public:
  Engine::Vector2 way;  // to either side
  float swell = 0;      // a share of its size
  float turn = 0;       // degrees a second, round and round
  float seconds = 2;    // there and back

  void Update() override;
  void OnDisable() override;

 private:
  void Show(float wave);

  float _phase = 0, _wave = 0;
};

}  // namespace Kit
