/*
 * Lists the pick-one sale's saved fields by name, with the end time going through AddTicks and the
 * flags through Add.
 */
#include "liveops/pickone/PickOneDataManager.h"

#include "liveops/SavedFields.h"

namespace LiveOps {

void PickOneDataManager::Describe(SavedFields& fields) {
  fields.AddTicks("EventEndTime", eventEndTime)
      .Add("FirstTimeShowing", firstTimeShowing)
      .Add("IsCompleted", isCompleted);
}

}  // namespace LiveOps
