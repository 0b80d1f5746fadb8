/*
 * Offers a list of callbacks that take a float on update.
 */
#pragma once

#include "engine/base/Callback.h"

namespace Metagame {

class IDeltaTimeProvider {
 public:
  virtual ~IDeltaTimeProvider() = default;
  Engine::CallbackList<float> OnUpdate;
};

}  // namespace Metagame
