#pragma once

#include <typeindex>
#include <vector>

#include "engine/base/Callback.h"

namespace Engine {

// The top-level phases of a frame, in their order; used as tags.
struct FixedPhase {};  // runs once a fixed step of 0.02 s: none to several times a frame
struct UpdatePhase {};
struct LateUpdatePhase {};
struct AfterLateUpdatePhase {};

// The frame loop as data: it can be read, changed and put back.
struct LoopNode {
  std::type_index tag = typeid(void);
  std::vector<LoopNode> children;
  Callback<> update;
};

class FrameLoop {
 public:
  static LoopNode Get();
  static void Set(LoopNode root);
  static LoopNode Default();

 private:
  friend class Run;
  static void RunFrame();
};

}  // namespace Engine
