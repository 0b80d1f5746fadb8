/*
 * Notes where both reward rows stand when OnStart runs, so that ResetPosition can put them back
 * there; a reset before OnStart has no noted places to go by.
 */
#include "screens/flights/RewardsTargetAnimation.h"

namespace Screens {

void RewardsTargetAnimation::OnStart() {
  _originalPositionBelow = startPositionBelow->AnchoredPosition();
  _originalPositionAbove = startPositionAbove->AnchoredPosition();
}

void RewardsTargetAnimation::ResetPosition() {
  startPositionBelow->SetAnchoredPosition(_originalPositionBelow);
  startPositionAbove->SetAnchoredPosition(_originalPositionAbove);
}

// Layouts and fitters switch together, since either one left on could still rearrange a row.
void RewardsTargetAnimation::EnableLayouts(bool enabled) {
  layoutGroupBelow->SetEnabled(enabled);
  layoutGroupAbove->SetEnabled(enabled);
  contentSizeFitterBelow->SetEnabled(enabled);
  contentSizeFitterAbove->SetEnabled(enabled);
}

}  // namespace Screens
