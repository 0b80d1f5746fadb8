#pragma once

#include <typeindex>

#include "engine/base/FrameLoop.h"

namespace QuillonCore::PlayerLoop {

// Changes to the tree of the frame loop.
class PlayerLoopUtils {
 public:
  // Into the first phase tagged `T`, depth first. False, and nothing changed, when there is none.
  template <class T>
  static bool InsertSystem(Engine::LoopNode& loop, const Engine::LoopNode& systemToInsert, int index) {
    return InsertSystem(typeid(T), loop, systemToInsert, index);
  }
  // Of a node's children the first with the same tag and function; where none is, the same in each branch.
  static void RemoveSystem(Engine::LoopNode& loop, const Engine::LoopNode& systemToRemove);

 private:
  static bool InsertSystem(std::type_index phase, Engine::LoopNode& loop,
                           const Engine::LoopNode& systemToInsert, int index);
};

}  // namespace QuillonCore::PlayerLoop
