/*
 * Stacks the store's cards in centred rows and lets them pop in. Wish and Arrange both go by Rows,
 * so the height asked for matches the places given. Each element must have a ShelfRoom.
 */
#include "store/shop/look/Shelf.h"

#include <algorithm>

#include "engine/motion/Moves.h"
#include "kit/Motion.h"

namespace Store::Look {

using namespace Engine;

std::vector<Shelf::Row> Shelf::Rows() const {
  std::vector<Row> rows;
  int perRow = 0;
  for (Rectangle* card : Elements()) {
    const int wanted = card->Need<ShelfRoom>().perRow;
    // As perRow starts at 0, the first card opens a row before rows.back() is read; this needs a
    // wanted perRow of 1 or more. Seven cards of 3 give rows of 3, 3 and 1.
    if (wanted != perRow || std::ssize(rows.back()) == perRow) rows.emplace_back();
    perRow = wanted;
    rows.back().push_back(card);
  }
  return rows;
}

LayoutWish Shelf::Wish(Axis axis) const {
  if (axis == Axis::Horizontal) return {};
  // A row is as high as its first card says, and the spacing follows the last row too.
  float height = PaddingAlong(axis);
  for (const Row& row : Rows())
    height += row.front()->Need<ShelfRoom>().height + spacing.y;
  return {height, height, 0};
}

void Shelf::Arrange(Axis axis) {
  const float rowWidth = std::min(mostWidth, Box().Width() - PaddingAlong(Axis::Horizontal));
  float top = padding.top;
  for (const Row& row : Rows()) {
    const float height = row.front()->Need<ShelfRoom>().height;
    // Three cards on 1008 step by (1008 + 24) / 3 = 344 and are 320 wide; two would be 492 wide.
    const float step = (rowWidth + spacing.x) / static_cast<float>(row.size());
    float left = (Box().Width() - rowWidth) / 2;
    for (Rectangle* card : row) {
      axis == Axis::Horizontal ? PutElement(*card, axis, left, step - spacing.x)
                               : PutElement(*card, axis, top, height);
      left += step;
    }
    top += height + spacing.y;
  }
}

// Not from nothing: a swipe has shown the cards already.
void Shelf::PopIn() {
  float seconds = Kit::AppearSeconds;
  for (Rectangle* card : Elements()) {
    // A quick reopening must not leave two tweens scaling one card.
    KillTweens(&card->Object());
    Scale(card->Object(), 1, std::min(seconds, 0.6f)).From(0.88f).Ease(Ease::OutBack).Unscaled();
    seconds += 0.07f;
  }
}

}  // namespace Store::Look
