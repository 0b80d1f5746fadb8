#pragma once

#include <memory>
#include <span>
#include <string>

#include "engine/draw/PictureRenderer.h"

namespace Puzzle::Look {

// How pieces are painted. The variants of a material are the numbers of the pieces' textures.
class PieceArt {
 public:
  static std::shared_ptr<Engine::Material> Plain();
  static std::shared_ptr<Engine::Material> Frozen();
  static std::shared_ptr<Engine::Material> Carried();  // the smaller piece that lies on another one
  static std::shared_ptr<Engine::Material> Shadow();

  // A round star around the origin, as path data.
  static std::string Star(float radius);
};

}  // namespace Puzzle::Look
