#pragma once

#include "engine/flow/Task.h"

namespace Engine {

// Every task that has not ended yet, so that none outlives the run.
class TaskFrames {
 public:
  static void Add(TaskFrame& frame);
  static void Remove(TaskFrame& frame);
  static int Count();
  static void DestroyAll();
};

}  // namespace Engine
