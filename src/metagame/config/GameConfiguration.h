#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "engine/storage/Record.h"
#include "metagame/config/ListedProperties.h"
#include "presentation/common/AConfigurationScriptable.h"

namespace Ads {
struct InterstitialMidGameConfig;
}
namespace LiveRequestsSystem {
struct LiveRequestSystemProperties;
}
namespace Loomwick::ColorPaletteCore {
struct ColorPaletteScriptable;
}
namespace Loomwick::HolidayThemes::Scripts {
class HolidayThemeController;
struct HolidayThemesLibrary;
}  // namespace Loomwick::HolidayThemes::Scripts
namespace Presentation {
struct GameSoundsConfiguration;
struct SettingsEntries;
}  // namespace Presentation
namespace Store {
struct StoreOrder;
}

namespace Metagame {

struct AdsStartingLevelConfigs;
struct AGoalReachedBehaviour;
struct CollectablesDatabase;
struct DoubleRewardsConfiguration;
class EngagementLevelController;
struct InventoryItemsDatabase;
struct NoAdsSaleItems;
struct PickOneSaleItemProperties;
struct PrefabFactory;
struct PuzzleSaleItemProperties;
struct ResultsScreenFlow;
struct RewardedVideoConfig;
class RewardViewDatabase;
struct SaleItemProperties;
struct TimerConfiguration;
struct TutorialStep;
struct UnlockProperties;
struct WelcomeBackBonusConfiguration;
struct WinningStreakConfiguration;

// The designer record that tells the meta-game what this game is. Nearly everybody includes it, so it only
// names the records that it refers to; its fields are described in the source file.
struct GameConfiguration : Presentation::AConfigurationScriptable {
  template <class T>
  using Record = Engine::Record<T>;

  static GameConfiguration& Get();
  static void RegisterRecord();
  // An event that the game is built with. When the configuration loads, `join` adds its records to the lists.
  static void OfferEvent(std::string name, std::function<void(GameConfiguration&)> join);
  static void ChooseEvents(std::vector<std::string> names);  // sets `onlyEvents`; before the home scene loads

  Metagame::MonetizationStrategy MonetizationStrategy = Metagame::MonetizationStrategy::IAP;
  std::string GamePlaySceneName = "Gameplay";
  int AutoOpenUpUntilLevelNo = 2;  // levels up to this one open without the home screen
  Record<Loomwick::ColorPaletteCore::ColorPaletteScriptable> ColorPalette;
  Record<PrefabFactory> Prefabs;
  Record<Presentation::GameSoundsConfiguration> SoundsConfiguration;
  Engine::ObjectTemplate mascotArmaturePrefab, GoalReachedSfxPrefab;

  // --- tutorials ---
  int MaxTutorialLevelInGame = 11;
  std::vector<Record<Metagame::TutorialStep>> TutorialStepsOfGame;

  // --- items ---
  bool HasCoins = true;
  Record<InventoryItemsDatabase> InventoryDatabase;
  Record<UnlockProperties> unlockProperties;
  Record<RewardViewDatabase> RewardsViewDatabase;
  Record<Metagame::CollectablesDatabase> CollectablesDatabase;

  // --- screens ---
  int CommunityUnlockLevel = 21;
  Record<Metagame::TimerConfiguration> TimerConfiguration;
  Record<Metagame::WinningStreakConfiguration> WinningStreakConfig;
  Record<Metagame::WelcomeBackBonusConfiguration> WelcomeBackBonusConfig;       // may be absent
  Record<Loomwick::HolidayThemes::Scripts::HolidayThemesLibrary> themeLibrary;  // may be absent
  Record<Metagame::DoubleRewardsConfiguration> DoubleRewardsConfiguration;      // may be absent
  Record<Metagame::AGoalReachedBehaviour> AGoalReachedBehaviour;                // may be absent
  Record<Presentation::SettingsEntries> settingsEntries;

  // --- advertisements ---
  Record<AdsStartingLevelConfigs> adsStartingLevelConfigs;
  Record<Metagame::RewardedVideoConfig> RewardedVideoConfig;
  Record<Ads::InterstitialMidGameConfig> InterstitialMidGameConfig;  // may be absent

  // --- events and store ---
  std::vector<Record<ListedChest>> chestChallenges;
  std::vector<Record<ListedChallenge>> challenges;
  std::optional<std::vector<std::string>> onlyEvents;  // of the offered ones; none: all
  // Each of the four may be absent.
  Record<Metagame::SaleItemProperties> EndlessSaleSaleItems;
  Record<Metagame::PuzzleSaleItemProperties> PuzzleSaleSaleItems;
  Record<Metagame::PickOneSaleItemProperties> PickOneSaleSaleItems;
  Record<Metagame::NoAdsSaleItems> NoAdsSaleItems;
  Record<LiveRequestsSystem::LiveRequestSystemProperties> liveRequestProperties;
  Record<Store::StoreOrder> StoreOrder;

  // --- cloud ---
  bool CloudSaveEnabled = false;
  Engine::ObjectTemplate LoadingCloudDataPopup;

  // --- made at the first request ---
  Metagame::EngagementLevelController& EngagementLevelController();
  Metagame::ResultsScreenFlow& ResultsScreenFlow();
  Loomwick::HolidayThemes::Scripts::HolidayThemeController& HolidayThemeController();  // with that date

  // --- finding an event's record ---
  // The first of `challenges` that is a T. Throws when there is none: ask IsChallengeInThisGame first.
  template <class T>
  std::shared_ptr<T> GetChallengeProperties() const {
    if (auto found = FindChallenge<T>()) return found;
    ThrowMissing(typeid(T));
  }
  template <class T>
  bool IsChallengeInThisGame() const {
    return FindChallenge<T>() != nullptr;
  }
  // The first chest whose record's name holds the identifier, in any letter case. Throws when there is none.
  std::shared_ptr<ListedChest> GetChestChallengeProperties(const std::string& identifier) const;

 private:
  void FindWhatItDoesNotName();
  void JoinOfferedEvents();
  template <class T>
  std::shared_ptr<T> FindChallenge() const {
    for (const auto& challenge : challenges) {
      if (auto found = std::dynamic_pointer_cast<T>(challenge.Get())) return found;
    }
    return nullptr;
  }
  [[noreturn]] static void ThrowMissing(const std::type_info& type);

  std::shared_ptr<Metagame::EngagementLevelController> _engagementLevelController;
  std::shared_ptr<Metagame::ResultsScreenFlow> _resultsScreenFlow;
  std::shared_ptr<Loomwick::HolidayThemes::Scripts::HolidayThemeController> _holidayThemeController;
};

}  // namespace Metagame
