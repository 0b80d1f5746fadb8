#include "core/threading/PlayerLoopUtils.h"

#include "engine/base/Errors.h"

namespace QuillonCore::PlayerLoop {

bool PlayerLoopUtils::InsertSystem(std::type_index phase, Engine::LoopNode& loop,
                                   const Engine::LoopNode& systemToInsert, int index) {
  if (loop.tag == phase) {
    if (index < 0 || index > static_cast<int>(loop.children.size())) {
      throw Engine::OutOfRangeError("index");
    }
    loop.children.insert(loop.children.begin() + index, systemToInsert);
    return true;
  }
  for (Engine::LoopNode& child : loop.children) {
    if (InsertSystem(phase, child, systemToInsert, index)) {
      return true;
    }
  }
  return false;
}

void PlayerLoopUtils::RemoveSystem(Engine::LoopNode& loop, const Engine::LoopNode& systemToRemove) {
  for (auto child = loop.children.begin(); child != loop.children.end(); ++child) {
    if (child->tag == systemToRemove.tag && child->update == systemToRemove.update) {
      loop.children.erase(child);
      return;
    }
  }
  for (Engine::LoopNode& child : loop.children) {
    RemoveSystem(child, systemToRemove);
  }
}

}  // namespace QuillonCore::PlayerLoop
