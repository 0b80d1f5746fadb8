#pragma once

#include <vector>

#include "cloudsave/record/StoredRecordType.h"
#include "engine/base/Describe.h"
#include "metagame/flow/LevelDataForSkill.h"

namespace Metagame {
class InventoryManager;
struct ChestChallengeData;
}  // namespace Metagame

// The sections of the game's record. Names and order of their members are the stored form: a change needs a
// new version of the record.
namespace Loomwick::CloudSave {

using Amounts = Engine::OrderedMap<std::string, int>;  // by the key of the item

inline Nrbf::TypeName StoredName(const char* name) {
  return {std::string("Loomwick.CloudSave.Scripts.") + name, Brisoka::CloudData::GameLibrary};
}

struct LevelDtoV1 {
  static Nrbf::TypeName StoredAs() { return StoredName("Level.LevelDtoV1"); }

  int globalLevelIndex = 0;          // the level to play next
  int currentAttemptLevelIndex = 0;  // the one whose attempts are counted
  int attemptNumber = 0;
};
BOOST_DESCRIBE_STRUCT(LevelDtoV1, (), (globalLevelIndex, currentAttemptLevelIndex, attemptNumber))

struct EconomyDtoV1 {
  static Nrbf::TypeName StoredAs() { return StoredName("Economy.EconomyDtoV1"); }

  int coins = 0, powerUp1 = 0, powerUp2 = 0, powerUp3 = 0, powerUp4 = 0;
  Amounts Economy;  // when it has entries, it counts in place of the fields

  Amounts AmountsOfFields(bool hasCoins) const;
  void UpdateItem(const std::string& key, int amount);  // only one that has a field
  void UpdateFrom(const Metagame::InventoryManager& inventory);
};
BOOST_DESCRIBE_STRUCT(EconomyDtoV1, (), (coins, powerUp1, powerUp2, powerUp3, powerUp4, Economy))

struct EconomyDtoV2 {
  static Nrbf::TypeName StoredAs() { return StoredName("Economy.EconomyDtoV2"); }

  EconomyDtoV2() = default;
  explicit EconomyDtoV2(bool hasCoins) : Economy(EconomyDtoV1().AmountsOfFields(hasCoins)) {}

  Amounts Economy;  // only the items that are listed here follow the player

  int Coins() const;                                    // 0 without an entry
  void UpdateItem(const std::string& key, int amount);  // only one that is listed
};
BOOST_DESCRIBE_STRUCT(EconomyDtoV2, (), (Economy))

struct TutorialStepSave {
  static Nrbf::TypeName StoredAs() { return StoredName("Tutorial.TutorialStepSave"); }

  std::string name;  // of a completed step's record
};
BOOST_DESCRIBE_STRUCT(TutorialStepSave, (), (name))

struct TutorialDtoV1 {
  static Nrbf::TypeName StoredAs() { return StoredName("Tutorial.TutorialDtoV1"); }

  std::vector<TutorialStepSave> tutorialStepSaves;

  bool Has(const std::string& name) const;
};
BOOST_DESCRIBE_STRUCT(TutorialDtoV1, (), (tutorialStepSaves))

struct PlayerProfileDtoV1 {
  static Nrbf::TypeName StoredAs() { return StoredName("PlayerProfile.PlayerProfileDtoV1"); }

  int acquisitionChannelIndex = 0;
  bool purchasedAtLeastOneIAP = false;
  int levelOfFirstPurchase = -1;
  std::int64_t lastActiveDate = 0;  // ticks
  int notActiveDays = 0;
  std::int64_t lastTimeRewardedVideoWatched = 0;  // ticks
};
BOOST_DESCRIBE_STRUCT(PlayerProfileDtoV1, (),
                      (acquisitionChannelIndex, purchasedAtLeastOneIAP, levelOfFirstPurchase, lastActiveDate,
                       notActiveDays, lastTimeRewardedVideoWatched))

struct SkillCategorizationDtoV1 {
  static Nrbf::TypeName StoredAs() { return StoredName("SkillCategorization.SkillCategorizationDtoV1"); }

  std::vector<Metagame::LevelDataForSkill> levelDataForSkillCategorization;
  float totalCompletionTime = 0;
  bool calculated = false;
};
BOOST_DESCRIBE_STRUCT(SkillCategorizationDtoV1, (),
                      (levelDataForSkillCategorization, totalCompletionTime, calculated))

struct SettingsDtoV1 {
  static Nrbf::TypeName StoredAs() { return StoredName("Settings.SettingsDtoV1"); }

  bool music = false, sound = false, vibration = false;
};
BOOST_DESCRIBE_STRUCT(SettingsDtoV1, (), (music, sound, vibration))

// --- in no version of the record yet ---

struct LevelChestCloudDataV1 {
  static Nrbf::TypeName StoredAs() { return StoredName("LevelChestCloudDataV1"); }

  LevelChestCloudDataV1() = default;
  explicit LevelChestCloudDataV1(const Metagame::ChestChallengeData& chest);

  int currentChestLevels = 0, lastLevelWhichOpenedLevelChest = 0;

  void UpdateLevelChestData(int levels, int lastOpenedAt);
};
BOOST_DESCRIBE_STRUCT(LevelChestCloudDataV1, (), (currentChestLevels, lastLevelWhichOpenedLevelChest))

struct ChallengeData {
  static Nrbf::TypeName StoredAs() { return StoredName("ChallengeData"); }

  LevelChestCloudDataV1 levelChestCloudData;
};
BOOST_DESCRIBE_STRUCT(ChallengeData, (), (levelChestCloudData))

}  // namespace Loomwick::CloudSave

template <>
inline Nrbf::TypeName Nrbf::StoredNameOf<Metagame::LevelDataForSkill>() {
  return Loomwick::CloudSave::StoredName("SkillCategorization.LevelDataForSkill");
}
