#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/Canvas.h"

namespace Kit {

// Views that can be looked at without playing up to them. Each is a scene: ./play --scene Gallery/NAME
class Gallery {
 public:
  // `show` gets an empty canvas in front of the plain background.
  static void Add(const std::string& name, std::function<void(Engine::Canvas& canvas)> show);
  static const std::vector<std::string>& Names();
  static std::string SceneOf(const std::string& name) { return "Gallery/" + name; }
};

}  // namespace Kit
