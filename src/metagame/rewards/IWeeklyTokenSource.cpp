/*
 * Holds the current token source and picks its picture over a given one.
 */
#include "metagame/rewards/IWeeklyTokenSource.h"

#include "engine/base/Run.h"

namespace Metagame {

Engine::Ref<IWeeklyTokenSource>& IWeeklyTokenSource::Current() {
  static Engine::RunLocal<Engine::Ref<IWeeklyTokenSource>> current;
  return *current;
}

Engine::Image IWeeklyTokenSource::SpriteOr(const Engine::Image& otherwise) {
  // An absent source and one without a picture both lead to the fallback.
  const Engine::Image sprite = Current() ? Current()->CollectableSprite() : Engine::Image();
  return sprite ? sprite : otherwise;
}

}  // namespace Metagame
