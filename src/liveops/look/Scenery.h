#pragma once

#include <string>

#include "engine/ui/Picture.h"
#include "engine/ui/Rectangle.h"
#include "kit/Parent.h"

namespace LiveOps::Look {

// A point without a size: what is put into it stands, turns and moves around it.
inline Engine::Rectangle& AddSpot(Kit::Parent parent, const std::string& name,
                                  Engine::Vector2 position = {}) {
  return Engine::AddWidget<Engine::Rectangle>(parent, name, Engine::Place::Center({0, 0}, position));
}

// The picture FOLDER/NAME in the size in which it is drawn, with its middle at the position. Touches pass.
inline Engine::Picture& AddScenery(Kit::Parent parent, const std::string& folder, const std::string& name,
                                   Engine::Vector2 position) {
  const Engine::Image image = Engine::Image::Load(folder + "/" + name);
  auto& picture =
      Engine::AddWidget<Engine::Picture>(parent, name, Engine::Place::Center(image.Size(), position));
  picture.image = image;
  picture.blocksTouches = false;
  return picture;
}

}  // namespace LiveOps::Look
