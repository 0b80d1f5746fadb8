#pragma once

#include "engine/flow/Task.h"

namespace Presentation {

// An element whose animation runs together with those of all others of its kind.
class IHomeSynchronousAnimation {
 public:
  virtual ~IHomeSynchronousAnimation() = default;
  virtual Engine::Task<void> AnimateSynchronous() = 0;
};

}  // namespace Presentation
