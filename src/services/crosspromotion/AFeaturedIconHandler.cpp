/*
 * Takes the next game from CrossPromo, shows its icon and reports the impression.
 */
#include "services/crosspromotion/AFeaturedIconHandler.h"

#include "services/crosspromotion/CrossPromo.h"

namespace Quillon::CrossPromotion {

void AFeaturedIconHandler::RefreshIcon() {
  if (!image) return;
  // Without games the picture is switched off and CurrentEntry keeps its last value; a later
  // refresh can switch it on again.
  image->SetEnabled(CrossPromo::HasEntries());
  if (!CrossPromo::HasEntries()) return;
  CurrentEntry = CrossPromo::Instance()->NextEntry();
  image->image = CurrentEntry->Icon;
  CrossPromoAnalyticsHelper::DispatchResourceImpression(*this, CurrentEntry->Id, CurrentEntry->TrackId);
}

}  // namespace Quillon::CrossPromotion
