#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "engine/objects/Ref.h"
#include "puzzle/levels/Vocabulary.h"

namespace Engine {
class ParticleEmitter;
}

namespace Puzzle {

struct BlockColorsPairs {
  ElementColor colorId{};
  Engine::Color primaryColor, secondaryColor, smokeColor;
};

// What effects are tinted with when they hit a piece of a colour; without a pair it is the piece's own
// colour.
struct ColorEffectsDatabase {
  std::vector<BlockColorsPairs> pairs;

  Engine::Color GetPrimaryColor(ElementColor colorId) const;
  Engine::Color GetSecondaryColor(ElementColor colorId) const;
  Engine::Color GetSmokeColor(ElementColor colorId) const;
  // Each particle then takes a colour between the primary and the secondary one.
  void Tint(const std::vector<Engine::Ref<Engine::ParticleEmitter>>& emitters, ElementColor colorId) const;

 private:
  Engine::Color Find(ElementColor colorId, Engine::Color BlockColorsPairs::*field) const;
};

}  // namespace Puzzle
