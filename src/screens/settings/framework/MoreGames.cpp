#include "screens/settings/framework/MoreGames.h"

#include "engine/base/Random.h"

namespace QN_Custom {

void Common::LaunchMoreGames(const std::string& /*locationName*/) {
  // LATER(services): once the cross-promotion is initialized, the mini store's Open on unscaled time; log a
  // failure
}

std::vector<Engine::Image> SettingsMoreGamesEntry::GetSprites() const {
  return {};  // LATER(services): the icons of the cross-promotion's entries
}

int SettingsMoreGamesEntry::LoadValue() {
  return _lastIndex = Engine::Random::Range(0, static_cast<int>(GetSprites().size()));
}

void SettingsMoreGamesEntry::SaveValueAbstract(int) {
  Store(_lastIndex);
  Common::LaunchMoreGames(LocationName);
}

void SettingsMoreGamesEntryGO::OnBeforeShow() {
  // LATER(services): RefreshIcon of a settingsFeaturedIconHandler that paints `img`
  SettingsSpriteListEntryGO::OnBeforeShow();
}

}  // namespace QN_Custom
