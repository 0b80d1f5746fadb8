/*
 * Tells the engine what the economy is made of: its record types, its view templates and one later
 * start step. RegisterEconomy is the way in, and the three functions before it merely group the
 * record types by subject. They keep no state of their own; all they do goes into the engine's
 * registries. Where a type is registered with a second one, that second type is its base.
 */
#include "metagame/economy/Register.h"

#include "engine/base/Run.h"
#include "engine/storage/Records.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/AdsStartingLevelConfigs.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/PrefabFactory.h"
#include "metagame/config/RewardedVideoConfig.h"
#include "metagame/config/ScriptableValues.h"
#include "metagame/economy/look/ItemViews.h"
#include "metagame/economy/look/TimeMenu.h"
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
#include "screens/tutorial/TutorialStep.h"

namespace Metagame {
namespace {

using Engine::Records;

// GameConfiguration brings its own registration function; the other types here go straight to
// Records.
void RegisterConfigurationRecords() {
  GameConfiguration::RegisterRecord();
  Records::Register<PrefabFactory>();
  Records::Register<AdsStartingLevelConfigs>();
  Records::Register<RewardedVideoConfig>();
  // The base is named so that the record counts as a RewardedVideoConfig too. Its second base,
  // IRemoteConfigurable, is not named here.
  Records::Register<ReviveRewardedVideoConfig, RewardedVideoConfig>();
  Records::Register<ScriptableBoolValue>();
  Records::Register<ScriptableFloatValue>();
  Records::Register<ScriptableIntValue>();
  Records::Register<TimerConfiguration>();
  Records::Register<OnlineTimeSettings>();
  Records::Register<Screens::TutorialStep>();
}

// Lives and the lives bank are registered as kinds of GameInventoryItem, the weekly collectable as
// a kind of Collectable. Both bases are also registered for themselves, so plain records of them
// can exist.
void RegisterItemRecords() {
  Records::Register<InventoryItemId>();
  Records::Register<GameInventoryItem>();
  Records::Register<LivesInventoryItem, GameInventoryItem>();
  Records::Register<LivesBankInventoryItem, GameInventoryItem>();
  Records::Register<InventoryItemsDatabase>();
  Records::Register<UnlockProperties>();
  Records::Register<PowerUpPriceSettings>();
  Records::Register<Collectable>();
  Records::Register<WeeklyCollectable, Collectable>();
  Records::Register<CollectablesDatabase>();
}

void RegisterRewardRecords() {
  // RewardAmountString serves just as the base of these three and, unlike GameInventoryItem, gets
  // no registration of its own here.
  Records::Register<CoinAmountString, RewardAmountString>();
  Records::Register<CountableAmountString, RewardAmountString>();
  Records::Register<UnlimitedRewardString, RewardAmountString>();
  Records::Register<RewardAssetReferenceScriptable>();
  Records::Register<DoubleWeeklyTokenRewardAssetReferenceScriptable, RewardAssetReferenceScriptable>();
  Records::Register<RewardViewDatabase>();
}

}  // namespace

void RegisterEconomy() {
  RegisterConfigurationRecords();
  RegisterItemRecords();
  RegisterRewardRecords();
  Look::RegisterItemViews();
  Look::RegisterTimeMenu();
  // The function is handed over, not called: the step is noted under its phase and name.
  Engine::Run::Current().AddStep(
      {Engine::StartPhase::AfterFirstScene, "time menu", AppTimeDebugMenu::StartOnTestDevice});
}

}  // namespace Metagame
