/*
 * Owns the player's records and carries them through the run of the game. OnCreate makes and loads
 * them and settles a level left open by the last run. Initialize then reads the progress, syncs
 * with the cloud and either opens a level or shows the welcome back bonus. Update drives the clock
 * of the level being played and pauses it when the player is away. Save writes the records to the
 * device and, if asked, on to the cloud. The records hold references to one another, so the order
 * in which they are made counts.
 */
#include "metagame/DataManager.h"

#include "ads/midgame/InterstitialMidGameController.h"
#include "analytics/Analytics.h"
#include "analytics/events/FirebaseCustomKeys.h"
#include "cloudsave/game/CloudSync.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/base/Application.h"
#include "engine/base/Time.h"
#include "engine/storage/Preferences.h"
#include "framework/EventManager.h"
#include "framework/firebase/Firebase.h"
#include "metagame/ILoomwickView.h"
#include "metagame/config/AdsStartingLevelConfigs.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/NormalGameMode.h"
#include "metagame/events/InputLock.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/flow/GameFlowStateMachine.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/inventory/LivesInventoryItem.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/progress/LevelAttemptData.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/progress/UserData.h"
#include "metagame/rewards/RewardViewDatabase.h"
#include "metagame/segmentation/EngagementLevelController.h"
#include "metagame/segmentation/PlayerCategorization.h"
#include "metagame/segmentation/PlayerProfileData.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/time/AppTime.h"
#include "metagame/time/GameplayTimer.h"
#include "metagame/tutorial/TutorialData.h"
#include "metagame/welcomeback/WelcomeBackBonusController.h"
#include "platform/popups/Cover.h"
#include "store/LwkMarket.h"

namespace Metagame {

using Engine::Preferences;
using Loomwick::CloudSave::CloudSync;

namespace {

// Behind a notice of the system, in another window, as the machine wakes, and behind an advertisement that
// opens only when the player has given it up: what is shown in time holds the level itself.
bool IsPlayerAway() {
  return Platform::Cover::HidesGame() || !Engine::Application::Current().HasFocus() ||
         AppTime::Get().HasJustWoken();
}

}  // namespace

// Both are defined here, where the record types are complete, as a unique_ptr needs in order to
// destroy what it holds.
DataManager::DataManager() = default;
DataManager::~DataManager() = default;

void DataManager::OnCreate() {
  try {
    MakePlayerRecords();
    Load();
  } catch (...) {              // a record that it needs is gone
    Engine::DestroyNow(this);  // half made, it must be neither used nor saved
    throw;
  }
  // The component exists only when the configuration allows it, so the other methods look it up
  // and do without it if it is absent.
  if (GameConfiguration::Get().CloudSaveEnabled) Object().Add<CloudSync>().InitializeCloudSave();
  // The flag is still 1 when the last run ended inside a level. This comes after loading, because
  // the penalty changes the streak and the lives and saves them.
  if (Preferences::GetInt(LevelIsActiveKey) == 1) PunishLevelLeftOpen();
}

// In this order: the streak and the tutorials look into the inventory.
void DataManager::MakePlayerRecords() {
  const GameConfiguration& configuration = GameConfiguration::Get();
  _userProgressionSave = std::make_unique<UserData::Data>();
  // Loaded at once and not in Load, because the streak and the tutorials are handed this object
  // below.
  _userProgressionSave->Load();
  configuration.RewardsViewDatabase->Init();
  _inventory = std::make_unique<InventoryManager>(*configuration.InventoryDatabase,
                                                  *configuration.RewardsViewDatabase);
  _winningStreak = std::make_unique<Metagame::WinningStreakController>(*configuration.WinningStreakConfig,
                                                                       *_userProgressionSave);
  // The streak is read again whenever the day changes while the game is running.
  Listen(AppTime::Get().dayChangedTimeEvent, this, [this] { _winningStreak->Load(); });
  _tutorialData = std::make_unique<Metagame::TutorialData>(*_inventory, *_userProgressionSave);
  _playerProfile = std::make_unique<Metagame::PlayerProfileData>();
  _welcomeBack = std::make_unique<Metagame::WelcomeBackBonusController>(
      configuration.WelcomeBackBonusConfig,
      Engine::Callback<const std::string&>(this, &DataManager::SetCustomUserEngagement));
  _welcomeBack->InitializeAsync();
  MakeMidGameBreak();
  MakeMarket();
  _levelAttemptData = std::make_unique<Metagame::LevelAttemptData>();
}

void DataManager::MakeMidGameBreak() {
  const GameConfiguration& configuration = GameConfiguration::Get();
  // Asks the configuration at each call and keeps no name, so a group that changes later is
  // noticed.
  const auto engagementGroup = [] {
    return GameConfiguration::Get().EngagementLevelController().GroupName();
  };
  _midGameBreak = std::make_unique<Ads::InterstitialMidGameController>(
      configuration.InterstitialMidGameConfig.Get(), configuration.adsStartingLevelConfigs.Get(),
      engagementGroup, DestroyToken());
  // Nobody waits for this start; the token passed above ties the work to the life of this object.
  _midGameBreak->InitializeAsync().Detach();
}

void DataManager::MakeMarket() {
  // The market gets a function and not a number, so it sees the level as it is at the time of
  // asking. Its save callback also syncs to the cloud.
  _market = std::make_unique<Store::LwkMarket>([this] { return GlobalLevelIndex(); }, *_playerProfile,
                                               PlayerCategorization::Get(), SharedValues::IapCatLevelLimit(),
                                               Action(this, [this] { Save(true); }));
}

void DataManager::Load() {
  // A missing record gives an empty list, as on a first start.
  _skillLevels = SavedRecords::Read<std::vector<LevelDataForSkill>>(LevelDataForSkillKey)
                     .value_or(std::vector<LevelDataForSkill>());
  // Only the presence of the key counts, not its value. Save writes it, so the launch after the
  // first save is no longer the first.
  _firstLaunch = !Preferences::Has(FirstLaunchCacheKey);
  _playerProfile->Load();
  // The categorization is given the profile only after it has been loaded.
  PlayerCategorization::Get().OnProfileDataLoaded(*_playerProfile);
  _winningStreak->Load();
  _tutorialData->Load();
  _levelAttemptData->Load();
  SetSkillCategorizationUserProperty();

  const std::string savedBy = Preferences::GetString(LastSaveVersionDataCacheKey);
  // An empty text means that nothing has been saved yet, which is no update and is not logged.
  if (!savedBy.empty() && savedBy != Engine::Application::Current().version) {
    Quillon::Firebase::Crashlytics().LogAsync("Updated from " + savedBy + " to " +
                                              Engine::Application::Current().version);
  }
}

// Ending the game is no way around a lost level.
void DataManager::PunishLevelLeftOpen() {
  LoomwickEventsManager::Get()->OnLevelAbandoned(true);
  const LivesInventoryItem& lives = _inventory->Lives();
  // The argument is true only if all three hold: quitting costs a life, the lives were not on, and
  // the stake is not back.
  ResetStreakAndReductLife(QuittingCostsALife() && !lives.WasOn() && !lives.StakeIsBack());
  // Written to the device only; the sync with the cloud follows in Initialize.
  Save(false);
}

Engine::Task<void> DataManager::Initialize(Engine::Ref<ILoomwickView> view) {
  _view = view;
  // Listening starts before the sync below, so data that arrives from the cloud during it already
  // renews the next level.
  Subscribe();
  _currentGameMode = _normalGameMode = std::make_shared<NormalGameMode>();
  co_await LoadProgressionData();
  // Needs both the mode and the progress, hence its place after the two.
  _nextLevelInformation = GetLevelInformation(GlobalLevelIndex(), *_currentGameMode);
  _stateMachine = std::make_unique<GameFlowStateMachine>(GameFlowStateMachine::CreateDefaultStatesMap());
  // All that follows waits for the sync, so the level number reported and compared below takes in
  // what the cloud brought.
  if (auto* cloud = Object().Get<CloudSync>()) co_await cloud->InitializeCloudControllerAndSync();
  _winningStreak->SubscribeToLevelWonEvent();
  LoomwickEventsManager::Get()->OnGameLoaded(*_userProgressionSave);
  Analytics::FirebaseCustomKeys::SetGlobalLevelIndexValue(std::to_string(GlobalLevelIndex()));

  // The limit itself is included: with a limit of 3, index 3 still goes straight into a level and
  // 4 gets the bonus screen.
  if (GlobalLevelIndex() <= GameConfiguration::Get().AutoOpenUpUntilLevelNo) {
    // The extra time was chosen for the last attempt, and nobody asks now.
    _inventory->Item(ConstantsLWK::BOOSTER2_KEY).Active = false;
    OpenLevelInternal(_normalGameMode, false);
  } else {
    _welcomeBack->ShowWelcomeBackBonus();
  }
}

void DataManager::Subscribe() {
  LoomwickEventsManager::Get()->OnDataUpdatedFromCloudEvent.Add(this, [this](bool) {
    // Progress from the cloud may stand at another level, which would leave the prepared
    // information out of date.
    _nextLevelInformation = GetLevelInformation(GlobalLevelIndex(), *_currentGameMode);
  });
  // The level is read when the payment is reported, so the revenue counts for the level reached by
  // then.
  Quillon::EventManager::Instance().OnAdPaidEvent.Add(
      this, [this](Quillon::QZAdType type, std::int64_t micros, const std::string& currency,
                   const std::string& adapter, const std::string&) {
        Analytics::Analytics::TervaskAdRevenueEvent(type, GlobalLevelIndex(), currency,
                                                    static_cast<double>(micros), adapter);
      });
}

void DataManager::Save(bool syncToCloud) {
  _inventory->Save();
  // Load compares this with the running version at the next start to notice an update.
  Preferences::SetString(LastSaveVersionDataCacheKey, Engine::Application::Current().version);
  Preferences::SetInt(FirstLaunchCacheKey, _firstLaunch);
  SavedRecords::Write(LevelDataForSkillKey, _skillLevels);
  _playerProfile->Save();
  _tutorialData->Save();
  _winningStreak->Save();
  // Comes after all the writes above, so that they are stored together, and before the cloud is
  // asked to sync.
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  if (auto* cloud = Object().Get<CloudSync>(); cloud && syncToCloud) cloud->SyncToCloud(false);
}

void DataManager::Update() {
  if (!_levelIsActive || !_level) return;
  const auto level = _level;  // a time-out may lead straight to the next attempt
  // Asked in every frame: a level may go on in many ways. While the lightning strikes its clock stands, but
  // runs by the time that a minimised window is back. Behind the testers' pages it stands, too.
  const bool losesTime = CurrentState() == GameFlowState::LevelTimerRunning &&
                         (level->GameplayTimer().IsPlaying() || InputLock::IsOn());
  // Asked before the tick, so the pause is called for before this frame's time reaches the clock.
  if (losesTime && IsPlayerAway()) ShowPauseGamePanel();
  level->GameplayTimer().Tick(Engine::Time::Delta());
  _midGameBreak->CheckForCancellation();
}

void DataManager::OnApplicationFocus(bool focus) {
  // A game in the background may be ended without another call, so this can be the last chance to
  // save. It stays on the device.
  if (!focus) Save(false);
}

void DataManager::DebugSetGlobalLevelIndex(int levelNumber) {
  _userProgressionSave->DebugSetCurrentLevelIndex(levelNumber);
  // Before Initialize there is no mode yet; the next level is then worked out there.
  if (_currentGameMode) _nextLevelInformation = GetLevelInformation(levelNumber, *_currentGameMode);
}

}  // namespace Metagame
