#pragma once

#include <string>

#include "engine/ui/Picture.h"
#include "kit/Parent.h"

namespace Kit {

// Unseen and as large as its parent: while it is active, no touch reaches what lies behind it.
inline Engine::Picture& AddBlocker(Parent parent, const std::string& name = "Blocker") {
  auto& blocker = Engine::AddWidget<Engine::Picture>(parent, name, Engine::Place::Fill());
  blocker.color.a = 0;
  return blocker;
}

}  // namespace Kit
