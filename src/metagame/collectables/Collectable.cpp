/*
 * Chooses a token's icon, by index for an ordinary kind and through the weekly token source for
 * the weekly one, which hands over its own icon 0.
 */
#include "metagame/collectables/Collectable.h"

#include <utility>

#include "metagame/rewards/IWeeklyTokenSource.h"

namespace Metagame {

Engine::Image Collectable::Icon(int index) const {
  if (index < 0 || std::cmp_greater_equal(index, iconVariations.size())) return {};
  return iconVariations[static_cast<std::size_t>(index)];
}

Engine::Image WeeklyCollectable::Icon(int /*index*/) const {
  return IWeeklyTokenSource::SpriteOr(Collectable::Icon(0));
}

}  // namespace Metagame
