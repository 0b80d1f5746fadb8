#pragma once

#include "engine/draw/Image.h"
#include "engine/objects/Ref.h"

namespace Metagame {

// Knows the picture of this week's token. In a game without one the records' own pictures are shown.
class IWeeklyTokenSource {
 public:
  static Engine::Ref<IWeeklyTokenSource>& Current();
  static Engine::Image SpriteOr(const Engine::Image& otherwise);

  virtual ~IWeeklyTokenSource() = default;
  virtual Engine::Image CollectableSprite() const = 0;
  virtual bool DidDoFirstLoad() const = 0;
};

}  // namespace Metagame
