/*
 * Lists the puzzle sale's saved fields by name, with the claimed pieces going through AddCount and
 * the end time through AddTicks.
 */
#include "liveops/puzzlesale/PuzzleSaleDataManager.h"

#include "liveops/SavedFields.h"

namespace LiveOps {

void PuzzleSaleDataManager::Describe(SavedFields& fields) {
  fields.AddTicks("EventEndTime", eventEndTime)
      .Add("FirstTimeShowing", firstTimeShowing)
      .AddCount("PiecesClaimed", _piecesClaimed)
      .Add("WeekIndex", _weekIndex)
      .Add("IsCompleted", isCompleted);
}

}  // namespace LiveOps
