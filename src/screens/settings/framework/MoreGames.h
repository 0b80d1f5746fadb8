#pragma once

#include "screens/settings/entries/SettingsSpriteListEntry.h"
#include "screens/settings/views/SettingsSpriteListEntryGO.h"

// LATER(services): entry and view are ICrossPromoLocationDefiners; list "MoreGames" in SettingsEntries.json
// after "Share"
namespace QN_Custom {

class Common {
 public:
  static void LaunchMoreGames(const std::string& locationName);
};

// Its pictures are the icons of the promoted games.
class SettingsMoreGamesEntry final : public Screens::SettingsSpriteListEntry {
 public:
  static constexpr const char* LocationName = "Settings";

  std::vector<Engine::Image> GetSprites() const override;
  int LoadValue() override;  // by chance
  void SaveValueAbstract(int index) override;

 private:
  int _lastIndex = 0;
};
BOOST_DESCRIBE_STRUCT(SettingsMoreGamesEntry, (Screens::SettingsSpriteListEntry), ())

class SettingsMoreGamesEntryGO final : public Screens::SettingsSpriteListEntryGO {
 public:
  int GetCurrentValue() const override { return -1; }
  void OnBeforeShow() override;

 private:
  void RefreshValue() override {}
  void OnSpriteClicked() override { Common::LaunchMoreGames(SettingsMoreGamesEntry::LocationName); }
};

}  // namespace QN_Custom
