#pragma once

#include "engine/draw/ParticleEmitter.h"
#include "engine/ui/Widget.h"
#include "kit/Parent.h"

namespace Kit {

// Shows the emitter of its object as a part of the interface.
class EmitterView final : public Engine::Widget {
 public:
  void Draw(const Engine::Brush& brush) override;
};

enum class Burst { Confetti, Coins, Puff };

// Starts when its object is switched on, and with Play(). Measures are reference units.
Engine::ParticleEmitter& AddBurst(Parent parent, Burst kind, Engine::Vector2 position = {});

}  // namespace Kit
