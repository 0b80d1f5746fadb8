/*
 * Copies the scroll position of one view to another while following is on.
 */
#include "presentation/common/ScrollRectFollower.h"

namespace Presentation {

void ScrollRectFollower::LateUpdate() {
  if (_following) {
    secondaryScrollRect->SetNormalizedPosition(primaryScrollRect->NormalizedPosition());
  }
}

}  // namespace Presentation
