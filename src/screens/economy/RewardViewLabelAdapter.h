#pragma once

#include "engine/ui/Rectangle.h"

namespace Screens {

// Scales its rectangle to fit another, so that a label keeps its share of a view of any size.
class RewardViewLabelAdapter final : public Engine::Component {
 public:
  void Adapt(const Engine::Rectangle& target);
  void AdaptForCurrentParent();
};

}  // namespace Screens
