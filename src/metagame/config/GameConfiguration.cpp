/*
 * Loads the game's configuration at the first Get() and completes it in two steps: empty
 * references to needed records are filled with defaults, then the offered events add their
 * records. Events only register a function through OfferEvent, and it runs when the configuration
 * is first loaded or when ChooseEvents rebuilds the lists. The controllers are made at their first
 * request and kept by the configuration.
 */
#include "metagame/config/GameConfiguration.h"

#include "ads/midgame/InterstitialMidGameConfig.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/values/Text.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/AdsStartingLevelConfigs.h"
#include "metagame/config/LiveRequestSystemProperties.h"
#include "metagame/config/PrefabFactory.h"
#include "metagame/config/RewardedVideoConfig.h"
#include "metagame/config/SaleItems.h"
#include "metagame/config/ScriptableValues.h"
#include "metagame/flow/GoalReachedBehaviours.h"
#include "metagame/flow/ResultsScreenFlow.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryItemsDatabase.h"
#include "metagame/inventory/UnlockProperties.h"
#include "metagame/rewards/DoubleRewardsConfiguration.h"
#include "metagame/rewards/RewardAmountString.h"
#include "metagame/rewards/RewardViewDatabase.h"
#include "metagame/segmentation/EngagementLevelController.h"
#include "metagame/streak/WinningStreakConfiguration.h"
#include "metagame/time/AppTime.h"
#include "metagame/time/TimerConfiguration.h"
#include "metagame/tutorial/TutorialStep.h"
#include "metagame/welcomeback/WelcomeBackBonusConfiguration.h"
#include "presentation/audio/GameSoundsConfiguration.h"
#include "presentation/common/ConfigurationManager.h"
#include "presentation/holidays/HolidayThemeController.h"
#include "presentation/settings/SettingsEntries.h"
#include "presentation/themes/ColorPaletteScriptable.h"
#include "store/shop/StoreOrder.h"

namespace Metagame {

namespace {

// Pairs of an event's name and its join function, in the order offered. An event offered after the
// first Get() stays out of the lists until ChooseEvents joins them again.
Engine::RunLocal<std::vector<std::pair<std::string, std::function<void(GameConfiguration&)>>>> offeredEvents;

}  // namespace

// clang-format off
BOOST_DESCRIBE_STRUCT(GameConfiguration, (Presentation::AConfigurationScriptable), (
    MonetizationStrategy, GamePlaySceneName, AutoOpenUpUntilLevelNo,
    ColorPalette, Prefabs, SoundsConfiguration, mascotArmaturePrefab, GoalReachedSfxPrefab,
    MaxTutorialLevelInGame, TutorialStepsOfGame,
    HasCoins, InventoryDatabase, unlockProperties, RewardsViewDatabase, CollectablesDatabase, StoreOrder,
    CommunityUnlockLevel, liveRequestProperties,
    TimerConfiguration, WinningStreakConfig, WelcomeBackBonusConfig,
    DoubleRewardsConfiguration, AGoalReachedBehaviour,
    adsStartingLevelConfigs, RewardedVideoConfig, InterstitialMidGameConfig,
    chestChallenges, challenges, onlyEvents,
    EndlessSaleSaleItems, PuzzleSaleSaleItems, PickOneSaleSaleItems, NoAdsSaleItems,
    themeLibrary, settingsEntries,
    CloudSaveEnabled, LoadingCloudDataPopup))
// clang-format on

GameConfiguration& GameConfiguration::Get() {
  static Engine::RunLocal<std::shared_ptr<GameConfiguration>> kept;
  // `kept` is set before the two steps run, so a join function that calls Get() receives this same
  // object instead of starting another load. It may then see lists that are only partly filled.
  if (!*kept) {
    *kept = Presentation::ConfigurationManager::GetConfiguration<GameConfiguration>();
    (*kept)->FindWhatItDoesNotName();
    (*kept)->JoinOfferedEvents();
  }
  return **kept;
}

// A slip here must not cost the game: what it can't do without is then the only record of its type.
void GameConfiguration::FindWhatItDoesNotName() {
  // Takes the records one by one: a reference that is already set stays, and an empty one gets the
  // default record of its own type.
  const auto find = []<class... T>(Record<T>&... records) {
    ((records = records ? records : Record<T>(Engine::Records::GetOrDefault<T>())), ...);
  };
  // The records that the header marks as possibly absent are left out on purpose, so that an empty
  // one still means that the game lacks the feature.
  find(Prefabs, SoundsConfiguration, InventoryDatabase, unlockProperties, RewardsViewDatabase,
       CollectablesDatabase, TimerConfiguration, WinningStreakConfig, settingsEntries,
       adsStartingLevelConfigs, liveRequestProperties, StoreOrder);
  // Handled apart because its default is a ReviveRewardedVideoConfig, while `find` would look for
  // the field's declared type.
  if (!RewardedVideoConfig)
    RewardedVideoConfig = {Engine::Records::GetOrDefault<ReviveRewardedVideoConfig>()};
}

void GameConfiguration::OfferEvent(std::string name, std::function<void(GameConfiguration&)> join) {
  offeredEvents->emplace_back(std::move(name), std::move(join));
}

void GameConfiguration::ChooseEvents(std::vector<std::string> names) {
  // Get() may itself load the configuration and join events, so the lists are emptied after it.
  // With A and B offered and only B chosen, a first load can add both; clearing and joining again
  // leaves B alone. Without the clearing, B would be listed twice. Entries that the configuration
  // record brought itself are dropped too.
  GameConfiguration& game = Get();
  game.onlyEvents = std::move(names);
  game.challenges.clear();
  game.chestChallenges.clear();
  game.JoinOfferedEvents();
}

// The game goes on without an event whose record is missing.
void GameConfiguration::JoinOfferedEvents() {
  for (const auto& [name, join] : *offeredEvents) {
    // No list at all lets every offered event in, while an empty list lets none in.
    if (onlyEvents && std::ranges::count(*onlyEvents, name) == 0) continue;
    try {
      // Only a RecordError is logged and passed over; any other exception leaves the loop and
      // reaches the caller.
      join(*this);
    } catch (const Engine::RecordError& error) {
      Engine::Log::Exception(error, name);
    }
  }
}

void GameConfiguration::RegisterRecord() {
  Engine::Records::Register<GameConfiguration>();
}

Metagame::EngagementLevelController& GameConfiguration::EngagementLevelController() {
  if (!_engagementLevelController)
    _engagementLevelController = std::make_shared<Metagame::EngagementLevelController>();
  return *_engagementLevelController;
}

// The object must stay at its address once made, since LWKConfigsUpdater keeps a plain pointer to
// it. The same holds for EngagementLevelController.
Metagame::ResultsScreenFlow& GameConfiguration::ResultsScreenFlow() {
  if (!_resultsScreenFlow) _resultsScreenFlow = std::make_shared<Metagame::ResultsScreenFlow>();
  return *_resultsScreenFlow;
}

std::shared_ptr<ListedChest> GameConfiguration::GetChestChallengeProperties(
    const std::string& identifier) const {
  // The invariant culture keeps the match independent of the player's language; Turkish rules, for
  // one, lower "I" to a dotless letter.
  const std::string wanted = Engine::Text::ToLower(identifier, Engine::Culture::Invariant());
  // List order decides between several matches: "gold" finds "WeeklyGoldChest" before a
  // "GoldChest" that stands later.
  for (const auto& chest : chestChallenges) {
    if (Engine::Text::ToLower(chest->recordName, Engine::Culture::Invariant()).find(wanted) !=
        std::string::npos)
      return chest.Get();
  }
  throw Engine::Error("Requested " + identifier + " properties but none found");
}

Loomwick::HolidayThemes::Scripts::HolidayThemeController& GameConfiguration::HolidayThemeController() {
  if (!_holidayThemeController) {
    // The date is read once, here; later requests return the same controller even if the day has
    // changed.
    _holidayThemeController = std::make_shared<Loomwick::HolidayThemes::Scripts::HolidayThemeController>(
        themeLibrary, AppTime::Get().CurrentDateTime());
  }
  return *_holidayThemeController;
}

// Lives here so that the header's templates need neither the error nor the JSON headers. It must
// never return, because GetChallengeProperties has no return value after calling it.
void GameConfiguration::ThrowMissing(const std::type_info& type) {
  throw Engine::Error("Requested " + Engine::Json::TypeName(type) + " properties but none found");
}

}  // namespace Metagame
