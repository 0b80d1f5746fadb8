#pragma once

#include "puzzle/BoardViews.h"
#include "puzzle/effects/StrikeEffect.h"

namespace Puzzle {

// The hammer, or the lightning, that comes down on a piece.
class HammerEffectController final : public StrikeEffect, public RUV::Core::IHammerEffect {
 public:
  void PlayHammerEffect(RUV::Core::GridElements::Piece& target, Engine::Callback<> onDestroyMoment,
                        Engine::SceneObject& shakeTarget) override;
  void ResetHammer() override { Reset(); }
};

}  // namespace Puzzle
