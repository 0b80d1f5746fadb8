#pragma once

#include "puzzle/BoardViews.h"
#include "puzzle/effects/StrikeEffect.h"

namespace Puzzle {

// The bomb that blows a cell out of a piece.
class BombEffectController final : public StrikeEffect, public RUV::Core::IBombEffect {
 public:
  Engine::Vector3 bombPositionOffset;  // from the cell's corner

  void PlayBombEffect(ElementColor color, Engine::Vector3 position, Engine::Callback<> onDestroyMoment,
                      Engine::SceneObject& shakeTarget) override {
    Strike(color, position + bombPositionOffset, std::move(onDestroyMoment), shakeTarget);
  }
  void ResetBomb() override { Reset(); }
};

}  // namespace Puzzle
