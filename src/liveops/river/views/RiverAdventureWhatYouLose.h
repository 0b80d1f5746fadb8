/*
 * A loss page that may show only while the record's showWhatYouLose is set, the same flag by which
 * the footer recognises an adventure to draw.
 */
#pragma once

#include "liveops/contest/ContestLossPage.h"
#include "liveops/river/RiverAdventureDataManager.h"

namespace LiveOps {

class RiverAdventureWhatYouLose final : public ContestLossPage {
 public:
  bool CanBeShown() const override { return RiverAdventureDataManager::Get()->showWhatYouLose; }
};

}  // namespace LiveOps
