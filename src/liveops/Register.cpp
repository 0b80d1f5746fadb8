#include "liveops/Register.h"

#include "engine/storage/AssetForms.h"
#include "engine/storage/Records.h"
#include "liveops/common/DataFromCSV.h"
#include "liveops/common/RenovateRewardItem.h"
#include "liveops/common/SaleItems.h"
#include "liveops/dailyreward/Register.h"

namespace LiveOps {

namespace {

void RegisterSharedRecords() {
  using Engine::Records;
  Records::Register<DataFromCSV>();
  Records::Register<RenovateJigsawRewardLwk>();
  Records::Register<SaleItemProperties>();
  Records::Register<PuzzleSaleItemProperties>();
  Records::Register<PickOneSaleItemProperties>();
  Records::Register<NoAdsSaleItems>();
}

}  // namespace

// The events start in this order, and of two popups of one category the earlier comes first.
void Register() {
  RegisterSharedRecords();

  RegisterDailyReward();

  // LATER(chests)

  // LATER(livesbank)

  // LATER(wheel)

  // LATER(pass)

  // LATER(gems)

  // LATER(weekly)

  // LATER(tournament)

  // LATER(race)

  // LATER(river)

  // LATER(jigsaw)

  // LATER(renovation)

  // LATER(sales)
}

}  // namespace LiveOps
