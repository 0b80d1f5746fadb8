/*
 * Loads and saves the number of the next level as a plain integer, and refuses numbers outside 1
 * to 100,000,000.
 */
#include "metagame/progress/UserData.h"

#include "core/threading/PlayerPrefsSaver.h"
#include "metagame/progress/SavedRecords.h"

namespace Metagame::UserData {

void Data::Load() {
  constexpr int BeyondALifetime = 100'000'000;
  const int saved = Engine::Preferences::GetInt(GameDataCacheKey);
  // A missing key is no fault: that is a new player.
  if (Engine::Preferences::Has(GameDataCacheKey) && (saved < 1 || saved > BeyondALifetime)) {
    SavedRecords::SetAside(GameDataCacheKey,
                           std::make_exception_ptr(Engine::Error("It is no level number.")));
  }
  // Setting aside deletes the key, so a saved 0 ends up as level 1 here.
  _currentLevelIndex = Engine::Preferences::GetInt(GameDataCacheKey, 1);
}

void Data::Save() const {
  Engine::Preferences::SetInt(GameDataCacheKey, _currentLevelIndex);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

void Data::SetCurrentLevelIndex(int index) {
  _currentLevelIndex = index;
  Save();
}

}  // namespace Metagame::UserData
