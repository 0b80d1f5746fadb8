#include "liveops/Register.h"

#include "engine/storage/AssetForms.h"
#include "engine/storage/Records.h"
#include "liveops/chests/Register.h"
#include "liveops/common/RenovateRewardItem.h"
#include "liveops/daily/Register.h"
#include "liveops/gems/Register.h"
#include "liveops/jigsaw/Register.h"
#include "liveops/pass/Register.h"
#include "liveops/race/Register.h"
#include "liveops/renovation/Register.h"
#include "liveops/river/Register.h"
#include "liveops/sales/Register.h"
#include "liveops/tournament/Register.h"
#include "liveops/weekly/Register.h"
#include "liveops/wheel/Register.h"
#include "metagame/bots/DataFromCSV.h"
#include "metagame/config/SaleItems.h"

namespace LiveOps {

namespace {

void RegisterSharedRecords() {
  using Engine::Records;
  Records::Register<Metagame::DataFromCSV>();
  Records::Register<RenovateJigsawRewardLwk>();
  Records::Register<Metagame::SaleItemProperties>();
  Records::Register<Metagame::PuzzleSaleItemProperties>();
  Records::Register<Metagame::PickOneSaleItemProperties>();
  Records::Register<Metagame::NoAdsSaleItems>();
}

}  // namespace

// The events start in this order, and of two popups of one category the earlier comes first.
void Register() {
  RegisterSharedRecords();

  RegisterDailyReward();
  RegisterChests();
  RegisterWheel();
  RegisterMonthlyPass();
  RegisterTournament();
  RegisterRace();
  RegisterRiver();

  // A later one's tokens go onto the board first, and a small board is soon full: who asks for most comes
  // first.
  RegisterWeekly();
  RegisterRenovation();
  RegisterGems();
  RegisterJigsaw();

  RegisterSales();
}

}  // namespace LiveOps
