/*
 * Names the fields of the endless sale that are saved, including the place in the chain.
 */
#include "liveops/endless/EndlessSaleDataManager.h"

#include "liveops/SavedFields.h"

namespace LiveOps {

void EndlessSaleDataManager::Describe(SavedFields& fields) {
  fields.AddTicks("EventEndTime", eventEndTime)
      .Add("FirstTimeShowing", firstTimeShowing)
      .Add("PiecesClaimed", _piecesClaimed);
}

}  // namespace LiveOps
