/*
 * Recomputes each update how many columns fit, holds the count within its limits and writes it to
 * the grid only when it changed.
 */
#include "framework/layout/FlexibleColumnsGridLayoutAdapter.h"

#include "engine/values/Rounding.h"
#include "framework/layout/NearlyEqual.h"

namespace Quillon {

int FlexibleColumnsGridLayoutAdapter::CalcColumnsCount() const {
  const float width = grid->Box().Width() - grid->padding.left - grid->padding.right;
  // A column counts with its spacing: 320 wide, cells of 90 and gaps of 10 give 3.
  return Engine::FloorToWhole(width / (grid->cellSize.x + grid->spacing.x));
}

void FlexibleColumnsGridLayoutAdapter::Update() {
  if (!grid) grid = Get<Engine::GridLayout>();
  if (!grid) return;
  int count = CalcColumnsCount();
  if (count < MinColumnsCount) {
    count = MinColumnsCount;
  } else if (count > MaxColumnsCount) {
    count = MaxColumnsCount;
  }
  // Both limits default to 0, which would leave no column.
  count = std::max(count, 1);
  if (NearlyEqual(static_cast<float>(count), _lastColumnsCount)) return;
  _lastColumnsCount = static_cast<float>(count);
  grid->columns = count;
  grid->rows = 0;
}

}  // namespace Quillon
