#pragma once

#include <optional>

#include "puzzle/elements/Piece.h"
#include "puzzle/look/Drawing.h"
#include "puzzle/look/RepaintingRenderer.h"

namespace Puzzle::Look {

struct PieceMarksFacts {
  Engine::Color color;
  std::string variant;
  std::optional<Engine::Color> carried;
  bool isFrozen = false, hasBadge = false;
  std::size_t screws = 0;

  bool operator==(const PieceMarksFacts&) const = default;
};

// The symbol of a piece's colour, in every cell that a badge, an arrow or screws leave free, and small in a
// corner when none is. It goes by what the piece's body shows, so a hidden colour stays hidden.
class PieceMarks final : public RepaintingRenderer<PieceMarksFacts> {
 public:
  Engine::Ref<RUV::Core::GridElements::Piece> piece;
  std::vector<Engine::Cell> cells;
  Engine::Vector2 badgePlace;  // in units of the drawing

 protected:
  Engine::Color Tint() const override;

 private:
  PieceMarksFacts Wanted() const override;
  Engine::Image Paint() const override;
  std::vector<Engine::Vector2> FreePlaces() const;
  bool AddOnArrow(Drawing& drawing) const;
  void AddMark(Drawing& drawing, Engine::Vector2 at, float scale) const;
};

}  // namespace Puzzle::Look
