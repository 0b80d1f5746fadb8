#pragma once

#include <vector>

#include "engine/ui/Layout.h"

namespace Store::Look {

// The room that a card takes on the shelf.
struct ShelfRoom final : Engine::Component {
  float height = 0;
  int perRow = 1;
};

// Cards in rows. Neighbours of the same `perRow` share a row, and those of a row that is not full get wider.
class Shelf final : public Engine::LayoutGroup {
 public:
  float mostWidth = 1008;  // on a wider screen the rows stand in the middle
  Engine::Vector2 spacing{24, 34};

  Engine::LayoutWish Wish(Engine::Axis axis) const override;
  void Arrange(Engine::Axis axis) override;

  void PopIn();

 private:
  using Row = std::vector<Engine::Rectangle*>;

  std::vector<Row> Rows() const;
};

}  // namespace Store::Look
