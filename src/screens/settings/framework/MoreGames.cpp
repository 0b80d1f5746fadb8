/*
 * Feeds the promoted games into the settings, as a row with a random icon and as a strip, and
 * opens the mini store on a tap. Without promoted games the store stays closed and the strip
 * hides.
 */
#include "screens/settings/framework/MoreGames.h"

#include "engine/base/Random.h"
#include "framework/Debug.h"
#include "services/crosspromotion/CrossPromo.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanel.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanel.h"

namespace QN_Custom {

using Quillon::CrossPromotion::CrossPromo;

void Common::LaunchMoreGames(const Analytics::ICrossPromoLocationDefiner& location) {
  try {
    if (CrossPromo::HasEntries())
      Quillon::CrossPromotion::UiMiniStoreIconsPanel::Instance()->Open(&location, true);
  } catch (const std::exception& error) {
    Quillon::Debug::LogException(error);
  }
}

std::vector<Engine::Image> SettingsMoreGamesEntry::GetSprites() const {
  std::vector<Engine::Image> icons;
  if (!CrossPromo::Instance()) return icons;
  for (const auto& entry : CrossPromo::Instance()->Entries())
    icons.push_back(entry->Icon);
  return icons;
}

int SettingsMoreGamesEntry::LoadValue() {
  // Remembers the draw for SaveValueAbstract. With four icons it is an index from 0 to 3.
  return _lastIndex = Engine::Random::Range(0, static_cast<int>(GetSprites().size()));
}

// The index passed in is ignored: the one drawn at loading is stored, and the store opens.
void SettingsMoreGamesEntry::SaveValueAbstract(int) {
  Store(_lastIndex);
  Common::LaunchMoreGames(*this);
}

void SettingsMoreGamesEntryGO::OnBeforeShow() {
  settingsFeaturedIconHandler->RefreshIcon();
  SettingsSpriteListEntryGO::OnBeforeShow();
}

void SettingsMoreGamesStripGO::Setup() {
  // Covers a strip that gets ready after the row has shown, when OnBeforeShow has already returned
  // early.
  strip->OnInitialize().Add(this, [this] { strip->OpenPanel(); });
}

void SettingsMoreGamesStripGO::OnBeforeShow() {
  SettingsEntryGO::OnBeforeShow();
  SetVisible(CrossPromo::HasEntries());
  if (!strip->IsInitialized()) return;
  // Closed first, so that a strip still open from the last visit plays its opening again.
  strip->ClosePanel();
  strip->OpenPanel();
}

}  // namespace QN_Custom
