/*
 * Moves and resizes a rectangle to one of two preset layouts, looking the rectangle up on first
 * use and keeping it for later calls.
 */
#include "presentation/common/RectTransformAdapter.h"

namespace Presentation {

void RectTransformAdapter::AdaptForCondition(bool conditionIsTrue) {
  if (!_rectangle) {
    _rectangle = Get<Engine::Rectangle>();
  }
  // Without a rectangle nothing happens, and the next call looks again.
  if (!_rectangle) {
    return;
  }
  _rectangle->SetAnchoredPosition(conditionIsTrue ? positionWhenConditionIsTrue
                                                  : positionWhenConditionIsFalse);
  _rectangle->SetSizeDelta(conditionIsTrue ? sizeWhenConditionIsTrue : sizeWhenConditionIsFalse);
}

}  // namespace Presentation
