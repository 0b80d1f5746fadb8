#pragma once

#include "engine/draw/ParticleEmitter.h"
#include "kit/Parent.h"

// The glitter around rewards. All of it waits for Play(); measures are reference units.
namespace Screens::Look {

// Once: little stars fly about `reach` to all sides.
Engine::ParticleEmitter& AddSparkles(Kit::Parent parent, int count, float reach,
                                     Engine::Vector2 position = {});
// Until stopped: stars twinkle here and there within the radius.
Engine::ParticleEmitter& AddTwinkles(Kit::Parent parent, float radius, Engine::Vector2 position = {});
// Until stopped: faint lights rise all over the screen.
Engine::ParticleEmitter& AddRisingLights(Kit::Parent parent);

}  // namespace Screens::Look
