/*
 * Makes the record types of the player's rules known to the engine's Records. Register runs four
 * private groups in turn: configuration, items, rewards and progress. Where a call names two
 * types, the second is the base of the first. A base that is registered itself stands before its
 * derived types and in the same group, so no group relies on another for a base.
 */
#include "metagame/Register.h"

#include "engine/storage/Records.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/AdsStartingLevelConfigs.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/PrefabFactory.h"
#include "metagame/config/RewardedVideoConfig.h"
#include "metagame/config/ScriptableValues.h"
#include "metagame/flow/GoalReachedBehaviours.h"
#include "metagame/inventory/InventoryItemsDatabase.h"
#include "metagame/inventory/LivesBankInventoryItem.h"
#include "metagame/inventory/LivesInventoryItem.h"
#include "metagame/inventory/PowerUpPriceSettings.h"
#include "metagame/inventory/UnlockProperties.h"
#include "metagame/rewards/DoubleRewardsConfiguration.h"
#include "metagame/rewards/RewardAmountString.h"
#include "metagame/rewards/RewardViewDatabase.h"
#include "metagame/segmentation/PlayerCategorization.h"
#include "metagame/streak/WinningStreakConfiguration.h"
#include "metagame/streak/WinningStreakIncreaseByLevelBehaviour.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "metagame/time/OnlineTimeManager.h"
#include "metagame/time/TimerConfiguration.h"
#include "metagame/tutorial/TutorialStep.h"
#include "metagame/welcomeback/WelcomeBackBonusConfiguration.h"

namespace Metagame {
namespace {

using Engine::Records;

void RegisterConfigurationRecords() {
  // This type brings its own registration, where the others in the group go straight through
  // Records.
  GameConfiguration::RegisterRecord();
  Records::Register<PrefabFactory>();
  Records::Register<AdsStartingLevelConfigs>();
  Records::Register<RewardedVideoConfig>();
  Records::Register<ReviveRewardedVideoConfig, RewardedVideoConfig>();
  Records::Register<ScriptableBoolValue>();
  Records::Register<ScriptableFloatValue>();
  Records::Register<ScriptableIntValue>();
  Records::Register<TimerConfiguration>();
  Records::Register<OnlineTimeSettings>();
  Records::Register<TutorialStep>();
}

void RegisterItemRecords() {
  Records::Register<InventoryItemId>();
  Records::Register<GameInventoryItem>();
  // Both kinds of lives are inventory items with a type of their own, so each names
  // GameInventoryItem, registered just above, as its base.
  Records::Register<LivesInventoryItem, GameInventoryItem>();
  Records::Register<LivesBankInventoryItem, GameInventoryItem>();
  Records::Register<InventoryItemsDatabase>();
  Records::Register<UnlockProperties>();
  Records::Register<PowerUpPriceSettings>();
  Records::Register<Collectable>();
  // Adds no fields to those of Collectable and differs only in how it finds its icon, but it still
  // needs a registration of its own.
  Records::Register<WeeklyCollectable, Collectable>();
  Records::Register<CollectablesDatabase>();
}

void RegisterRewardRecords() {
  // RewardAmountString appears only as the base of these three and isn't registered itself.
  Records::Register<CoinAmountString, RewardAmountString>();
  Records::Register<CountableAmountString, RewardAmountString>();
  Records::Register<UnlimitedRewardString, RewardAmountString>();
  Records::Register<RewardAssetReferenceScriptable>();
  Records::Register<DoubleWeeklyTokenRewardAssetReferenceScriptable, RewardAssetReferenceScriptable>();
  Records::Register<RewardViewDatabase>();
  Records::Register<DoubleRewardsConfiguration>();
}

void RegisterProgressRecords() {
  Records::Register<WinningStreakConfiguration>();
  // The two streak behaviours are alternatives under one base, and so are the two for a reached
  // goal below. Another variant needs its own line with that base as the second type.
  Records::Register<WinningStreakTierAndTimeBehaviour, AWinningStreakBehaviour>();
  Records::Register<WinningStreakIncreaseByLevelBehaviour, AWinningStreakBehaviour>();
  Records::Register<GoalReachedOneAttemptZeroRevivesBehaviour, AGoalReachedBehaviour>();
  Records::Register<GoalReachedOnEveryRunButNotFirstTryBehaviour, AGoalReachedBehaviour>();
  Records::Register<PlayerCategorization>();
  Records::Register<WelcomeBackBonusConfiguration>();
}

}  // namespace

void Register() {
  RegisterConfigurationRecords();
  RegisterItemRecords();
  RegisterRewardRecords();
  RegisterProgressRecords();
}

}  // namespace Metagame
