#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Rectangle.h"

namespace Presentation {

// A rectangle with two places, chosen by a condition.
class RectTransformAdapter final : public Engine::Component {
 public:
  std::string conditionDevNote;  // what the condition is, for designers
  Engine::Vector2 positionWhenConditionIsTrue, positionWhenConditionIsFalse;
  Engine::Vector2 sizeWhenConditionIsTrue, sizeWhenConditionIsFalse;

  void AdaptForCondition(bool conditionIsTrue);

 private:
  Engine::Ref<Engine::Rectangle> _rectangle;
};

}  // namespace Presentation
