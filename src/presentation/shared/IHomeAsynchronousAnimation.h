#pragma once

#include "engine/flow/Task.h"

namespace Presentation {

// An element whose animation runs alone, one after another.
class IHomeAsynchronousAnimation {
 public:
  virtual ~IHomeAsynchronousAnimation() = default;
  virtual int AsynchronousPriority() const = 0;  // the smaller first
  virtual Engine::Task<void> AnimateAsynchronous() = 0;
};

}  // namespace Presentation
