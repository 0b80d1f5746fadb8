/*
 * Looks up the effect colours of a piece by its colour id, with one shared search behind the
 * getters and the tinting of emitters.
 */
#include "puzzle/themes/ColorEffectsDatabase.h"

#include <algorithm>

#include "engine/draw/ParticleEmitter.h"
#include "puzzle/Utilities.h"

namespace Puzzle {

Engine::Color ColorEffectsDatabase::GetPrimaryColor(ElementColor colorId) const {
  return Find(colorId, &BlockColorsPairs::primaryColor);
}

Engine::Color ColorEffectsDatabase::GetSecondaryColor(ElementColor colorId) const {
  return Find(colorId, &BlockColorsPairs::secondaryColor);
}

Engine::Color ColorEffectsDatabase::GetSmokeColor(ElementColor colorId) const {
  return Find(colorId, &BlockColorsPairs::smokeColor);
}

// Without a pair both ends get the same colour, so the particles don't vary.
void ColorEffectsDatabase::Tint(const std::vector<Engine::Ref<Engine::ParticleEmitter>>& emitters,
                                ElementColor colorId) const {
  for (const auto& emitter : emitters) {
    emitter->startColor = GetPrimaryColor(colorId);
    emitter->otherStartColor = GetSecondaryColor(colorId);
  }
}

// The member pointer selects which colour of the pair is read. With duplicate ids the first pair
// wins.
Engine::Color ColorEffectsDatabase::Find(ElementColor colorId, Engine::Color BlockColorsPairs::*field) const {
  auto pair = std::ranges::find(pairs, colorId, &BlockColorsPairs::colorId);
  return pair != pairs.end() ? (*pair).*field : RUV::Core::Utilities::GetGridElementColor(colorId, 1);
}

}  // namespace Puzzle
