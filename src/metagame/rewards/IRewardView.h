/*
 * Lets a reward's view be filled and placed through its scene object, whatever class draws it.
 */
#pragma once

#include "engine/ui/Rectangle.h"

namespace Metagame {

struct BaseReward;

class IRewardView {
 public:
  virtual ~IRewardView() = default;
  virtual Engine::SceneObject& Transform() const = 0;
  virtual Engine::Rectangle* RectTransform() const { return Transform().Get<Engine::Rectangle>(); }
  virtual void SetupView(const BaseReward& reward) = 0;
};

}  // namespace Metagame
