#pragma once

#include <optional>

#include "engine/draw/PictureRenderer.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/look/Drawing.h"

namespace Puzzle::Look {

// The symbol of a piece's colour, in every cell that a badge, an arrow or screws leave free, and small in a
// corner when none is. It goes by what the piece's body shows, so a hidden colour stays hidden.
class PieceMarks final : public Engine::PictureRenderer {
 public:
  Engine::Ref<RUV::Core::GridElements::Piece> piece;
  std::vector<Engine::Cell> cells;
  Engine::Vector2 badgePlace;  // in units of the drawing

  Engine::Image Shown() const override;

 protected:
  Engine::Color Tint() const override;

 private:
  struct Drawn {
    Engine::Color color;
    std::string variant;
    std::optional<Engine::Color> carried;
    bool isFrozen = false, hasBadge = false;
    std::size_t screws = 0;

    bool operator==(const Drawn&) const = default;
  };

  Drawn Wanted() const;
  Engine::Image Paint() const;
  std::vector<Engine::Vector2> FreePlaces() const;
  bool AddOnArrow(Drawing& drawing) const;
  void AddMark(Drawing& drawing, Engine::Vector2 at, float scale) const;

  mutable Drawn _drawn;
  mutable Engine::Image _shown;
};

}  // namespace Puzzle::Look
