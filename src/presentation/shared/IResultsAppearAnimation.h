#pragma once

#include "engine/flow/Task.h"

namespace Presentation {

// An element that comes into view by itself on the results screen.
class IResultsAppearAnimation {
 public:
  virtual ~IResultsAppearAnimation() = default;
  virtual int AppearPriority() const = 0;                // the smaller first
  virtual int MillisecondsDelayAfterAppear() const = 0;  // the pause after its animation
  virtual void SetupBeforeResultsAppear() = 0;
  virtual Engine::Task<void> ResultsAppearAnimation() = 0;
};

}  // namespace Presentation
