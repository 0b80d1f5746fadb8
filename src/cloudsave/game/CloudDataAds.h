/*
 * Describes the whole saved game as one plain struct for each version, put together from the
 * sections of CloudSections.h. A version 1 record becomes version 2 through ConvertToNextVersion;
 * version 2 ends the chain by returning null and saying that it can't be converted. The converter
 * lists the types that form this chain.
 */
#pragma once

#include "cloudsave/game/CloudSections.h"
#include "cloudsave/record/VersionableConverter.h"

// The versions of the game's record. A new one goes into the converter below and into StoredRecordType::All.
namespace Loomwick::CloudSave {

using Brisoka::CloudData::IVersionable;
using Brisoka::CloudData::SharedRecord;

struct CloudDataAdsV2 final : IVersionable {
  // LwkAdBasedCloudDataController asks CloudData for the record by this key.
  static constexpr const char* Key = "CloudDataAdsV2";
  static Nrbf::TypeName StoredAs() { return StoredName("AdsStrategy.CloudDataAdsV2"); }

  CloudDataAdsV2() = default;
  // Lists the items with an amount of 0, the coins only on request. The list has to be there from
  // the start, because EconomyDtoV2 updates no item that it doesn't list.
  explicit CloudDataAdsV2(bool hasCoins) : economyDtoV2(hasCoins) {}

  int wisdomPoints = 0;
  LevelDtoV1 levelDto;
  EconomyDtoV2 economyDtoV2;
  TutorialDtoV1 tutorialDtoV1;
  PlayerProfileDtoV1 playerProfileDtoV1;
  SkillCategorizationDtoV1 skillCategorizationDtoV1;
  SettingsDtoV1 settingsDtoV1;

  SharedRecord ConvertToNextVersion() const override { return nullptr; }
  bool CanBeConvertedToNewerVersion() const override { return false; }
};
BOOST_DESCRIBE_STRUCT(CloudDataAdsV2, (),
                      (wisdomPoints, levelDto, economyDtoV2, tutorialDtoV1, playerProfileDtoV1,
                       skillCategorizationDtoV1, settingsDtoV1))

struct CloudDataAdsV1 final : IVersionable {
  static Nrbf::TypeName StoredAs() { return StoredName("AdsStrategy.CloudDataAdsV1"); }

  // Differs from version 2 in the economy section alone.
  int wisdomPoints = 0;
  LevelDtoV1 levelDto;
  EconomyDtoV1 economyDtoV1;
  TutorialDtoV1 tutorialDtoV1;
  PlayerProfileDtoV1 playerProfileDtoV1;
  SkillCategorizationDtoV1 skillCategorizationDtoV1;
  SettingsDtoV1 settingsDtoV1;

  SharedRecord ConvertToNextVersion() const override;
  bool CanBeConvertedToNewerVersion() const override { return true; }
};
BOOST_DESCRIBE_STRUCT(CloudDataAdsV1, (),
                      (wisdomPoints, levelDto, economyDtoV1, tutorialDtoV1, playerProfileDtoV1,
                       skillCategorizationDtoV1, settingsDtoV1))

class LwkVersionableConverter final : public Brisoka::CloudData::VersionableConverter {
 protected:
  std::vector<const std::type_info*> GetAllVersionTypes() const override {
    return {&typeid(CloudDataAdsV2), &typeid(CloudDataAdsV1)};
  }
};

}  // namespace Loomwick::CloudSave
