#pragma once

#include <memory>

#include "engine/draw/PictureRenderer.h"
#include "puzzle/look/Drawing.h"

namespace Puzzle::Look {

// How the bodies of pieces are painted; PieceMarks puts the symbols on them.
class PieceArt {
 public:
  // The variants of a material are the numbers of the textures of pieces and exits.
  static constexpr const char *StarVariant = "1", *StarExitVariant = "2", *HiddenVariant = "3",
                              *BlockerVariant = "4";

  // From a cell's upper left corner to the middle of its face.
  static constexpr Engine::Vector2 FaceMiddle{50, 45};

  static std::shared_ptr<Engine::Material> Plain();
  static std::shared_ptr<Engine::Material> Frozen();
  static std::shared_ptr<Engine::Material> Carried();  // the smaller piece that lies on another one
  static std::shared_ptr<Engine::Material> IceGlow();
  static std::shared_ptr<Engine::Material> Arrow(bool upright);

  // The line along which the arrow of an axis runs, from the middle of one cell to that of another.
  struct Span {
    Engine::Vector2 from, to;
  };
  static Span ArrowSpan(Cells cells, bool upright);

  static void AddStar(Drawing& drawing, Engine::Vector2 at, float scale);  // golden, 39 units to its tips
};

// A material that paints shapes with a function.
std::shared_ptr<Engine::Material> MaterialOf(decltype(Engine::Material::drawShape) draw);

}  // namespace Puzzle::Look
