/*
 * Keeps a single flag in the saved records, read on creation and written at each change.
 */
#include "screens/community/CommunityDataManager.h"

#include "engine/base/Describe.h"
#include "metagame/progress/SavedRecords.h"

namespace Screens {

struct CommunityData {
  bool Activated = false;
};
BOOST_DESCRIBE_STRUCT(CommunityData, (), (Activated))

void CommunityDataManager::SetActivated(bool activated) {
  _activated = activated;
  Save();
}

void CommunityDataManager::Save() const {
  Metagame::SavedRecords::Write(KEY_FOR_SAVE, CommunityData{_activated});
}

void CommunityDataManager::Load() {
  const auto saved = Metagame::SavedRecords::Read<CommunityData>(KEY_FOR_SAVE);
  // Without a record the default false is written, so that later loads find one.
  if (!saved) return Save();
  _activated = saved->Activated;
}

}  // namespace Screens
