#pragma once

#include <string>

#include "engine/objects/Scenes.h"

namespace Engine {

// The builder functions behind the scenes' names.
class SceneRegistry {
 public:
  static const Scenes::Builder& Find(const std::string& name);  // ArgumentError when there is none
  static std::vector<std::string> Names();
};

}  // namespace Engine
