/*
 * Declares the entry and the views that advertise other games within the settings. Entry and view
 * both inherit SettingsLocation, so each can pass itself as the place from which the store was
 * opened.
 */
#pragma once

#include "presentation/settings/SettingsSpriteListEntry.h"
#include "screens/settings/views/SettingsSpriteListEntryGO.h"
#include "services/crosspromotion/AFeaturedIconHandler.h"

namespace Quillon::CrossPromotion {
// A declaration is enough for the Ref below; code that calls the strip needs its full header.
class UiMoreGamesIconsPanel;
}

namespace QN_Custom {

class Common {
 public:
  static void LaunchMoreGames(const Analytics::ICrossPromoLocationDefiner& location);
};

class SettingsLocation : public Analytics::ICrossPromoLocationDefiner {
 public:
  std::string LocationName() const override { return "Settings"; }
};

// Its pictures are the icons of the promoted games.
class SettingsMoreGamesEntry final : public Presentation::SettingsSpriteListEntry, public SettingsLocation {
 public:
  std::vector<Engine::Image> GetSprites() const override;
  int LoadValue() override;  // by chance
  void SaveValueAbstract(int index) override;

 private:
  // Set by LoadValue and written by SaveValueAbstract; not described, so reflection doesn't see
  // it.
  int _lastIndex = 0;
};
BOOST_DESCRIBE_STRUCT(SettingsMoreGamesEntry, (Presentation::SettingsSpriteListEntry), ())

class SettingsMoreGamesEntryGO final : public Screens::SettingsSpriteListEntryGO, public SettingsLocation {
 public:
  Engine::Ref<Quillon::CrossPromotion::AFeaturedIconHandler> settingsFeaturedIconHandler;

  // No valid index: this row has no chosen picture to report.
  int GetCurrentValue() const override { return -1; }
  void OnBeforeShow() override;

 private:
  // Empty because the icon handler supplies the picture, in OnBeforeShow.
  void RefreshValue() override {}
  void OnSpriteClicked() override { Common::LaunchMoreGames(*this); }
};

// A heading over the strip of all promoted games, which pops in whenever the settings open.
class SettingsMoreGamesStripGO final : public Screens::SettingsEntryGO {
 public:
  Engine::Ref<Quillon::CrossPromotion::UiMoreGamesIconsPanel> strip;

  void OnBeforeShow() override;

 private:
  // Locking the rows has no effect on the strip, which has no value to protect.
  void SetInteractable(bool) override {}
  void Setup() override;
  void RefreshValue() override {}
};

}  // namespace QN_Custom
