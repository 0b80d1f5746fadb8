/*
 * Adds up the wisdom points of levels as the events hub asks for them, and saves the total after
 * each change. The constructor loads the old total, so additions build on it.
 */
#include "metagame/progress/WisdomController.h"

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/level/AGameplayManager.h"
#include "metagame/level/LevelRuntimeData.h"

namespace Metagame {

WisdomController& WisdomController::Instance() {
  static Engine::RunLocal<WisdomController> instance;
  return *instance;
}

void WisdomController::Initialize() {
  // The events manager must exist by now.
  LoomwickEventsManager::Get()->OnCalculateWisdomEvent.AddOnce(this, &WisdomController::CalculateWisdom);
}

void WisdomController::CalculateWisdom(LevelRuntimeData& level) {
  // Each call adds, so a level must be passed in once per win.
  _points += AGameplayManager::Get()->GetWisdomPointsForLevel(level);
  Save();
}

void WisdomController::SetWisdomPointsFromCloudData(int points) {
  // Replaces the total instead of adding to it.
  _points = points;
  Save();
}

void WisdomController::Save() {
  Engine::Preferences::SetInt(WisdomSaveKey, _points);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

void WisdomController::Load() {
  _points = Engine::Preferences::GetInt(WisdomSaveKey);
}

}  // namespace Metagame
