#include "screens/economy/Register.h"

#include "engine/base/Run.h"
#include "engine/storage/Records.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/AdsStartingLevelConfigs.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/PrefabFactory.h"
#include "metagame/config/RewardedVideoConfig.h"
#include "metagame/config/ScriptableValues.h"
#include "metagame/inventory/InventoryItemsDatabase.h"
#include "metagame/inventory/LivesBankInventoryItem.h"
#include "metagame/inventory/LivesInventoryItem.h"
#include "metagame/inventory/PowerUpPriceSettings.h"
#include "metagame/inventory/UnlockProperties.h"
#include "metagame/rewards/RewardAmountString.h"
#include "metagame/rewards/RewardViewDatabase.h"
#include "metagame/time/AppTimeDebugMenu.h"
#include "metagame/time/OnlineTimeManager.h"
#include "metagame/time/TimerConfiguration.h"
#include "metagame/tutorial/TutorialStep.h"
#include "screens/economy/look/ItemViews.h"
#include "screens/economy/look/TimeMenu.h"

namespace Screens {
namespace {

using Engine::Records;

void RegisterConfigurationRecords() {
  Metagame::GameConfiguration::RegisterRecord();
  Records::Register<Metagame::PrefabFactory>();
  Records::Register<Metagame::AdsStartingLevelConfigs>();
  Records::Register<Metagame::RewardedVideoConfig>();
  Records::Register<Metagame::ReviveRewardedVideoConfig, Metagame::RewardedVideoConfig>();
  Records::Register<Metagame::ScriptableBoolValue>();
  Records::Register<Metagame::ScriptableFloatValue>();
  Records::Register<Metagame::ScriptableIntValue>();
  Records::Register<Metagame::TimerConfiguration>();
  Records::Register<Metagame::OnlineTimeSettings>();
  Records::Register<Metagame::TutorialStep>();
}

void RegisterItemRecords() {
  Records::Register<Metagame::InventoryItemId>();
  Records::Register<Metagame::GameInventoryItem>();
  Records::Register<Metagame::LivesInventoryItem, Metagame::GameInventoryItem>();
  Records::Register<Metagame::LivesBankInventoryItem, Metagame::GameInventoryItem>();
  Records::Register<Metagame::InventoryItemsDatabase>();
  Records::Register<Metagame::UnlockProperties>();
  Records::Register<Metagame::PowerUpPriceSettings>();
  Records::Register<Metagame::Collectable>();
  Records::Register<Metagame::WeeklyCollectable, Metagame::Collectable>();
  Records::Register<Metagame::CollectablesDatabase>();
}

void RegisterRewardRecords() {
  Records::Register<Metagame::CoinAmountString, Metagame::RewardAmountString>();
  Records::Register<Metagame::CountableAmountString, Metagame::RewardAmountString>();
  Records::Register<Metagame::UnlimitedRewardString, Metagame::RewardAmountString>();
  Records::Register<Metagame::RewardAssetReferenceScriptable>();
  Records::Register<Metagame::DoubleWeeklyTokenRewardAssetReferenceScriptable,
                    Metagame::RewardAssetReferenceScriptable>();
  Records::Register<Metagame::RewardViewDatabase>();
}

}  // namespace

void RegisterEconomy() {
  RegisterConfigurationRecords();
  RegisterItemRecords();
  RegisterRewardRecords();
  Look::RegisterItemViews();
  Look::RegisterTimeMenu();
  Engine::Run::Current().AddStep(
      {Engine::StartPhase::AfterFirstScene, "time menu", Metagame::AppTimeDebugMenu::StartOnTestDevice});
}

}  // namespace Screens
