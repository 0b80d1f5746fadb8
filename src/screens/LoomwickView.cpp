/*
 * Brings the view up and ties the three settings switches to sound and haptics. OnCreate registers
 * the view, OnEnable applies the stored switches and listens for changes, and OnStart sets off a
 * task that builds panels and stores before it waits for the challenges. Gameplay may go on only
 * after that wait.
 */
#include "screens/LoomwickView.h"

#include "analytics/Analytics.h"
#include "metagame/challenges/Challenges.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/config/PrefabFactory.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/progress/WisdomController.h"
#include "presentation/HapticsManager.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/settings/SettingsBooleanEntry.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/HomeScreenPanel.h"
#include "screens/startup/LoomwickController.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanel.h"

namespace Screens {

void LoomwickView::OnCreate() {
  LoomwickController::Get()->RegisterView(*this);
  if (!miniStore) return;
  // The settings make room for it and come back.
  miniStore->OnOpen.Add(this, [this] { Metagame::LoomwickEventsManager::Get()->OnCloseSettings(this); });
  miniStore->OnClose.Add(this, [this] { Metagame::LoomwickEventsManager::Get()->OnShowSettings(this); });
}

// The stored values are applied on each enabling, because OnDisable takes the listeners off and a
// change made in between would not reach the setters.
void LoomwickView::OnEnable() {
  SetMusic(music->LoadValue());
  SetSounds(sound->LoadValue());
  SetVibration(vibration->LoadValue());
  music->OnSettingInvoked.Add(this, &LoomwickView::SetMusic);
  sound->OnSettingInvoked.Add(this, &LoomwickView::SetSounds);
  vibration->OnSettingInvoked.Add(this, &LoomwickView::SetVibration);
}

// Must mirror the three additions in OnEnable.
void LoomwickView::OnDisable() {
  music->OnSettingInvoked.Remove(this, &LoomwickView::SetMusic);
  sound->OnSettingInvoked.Remove(this, &LoomwickView::SetSounds);
  vibration->OnSettingInvoked.Remove(this, &LoomwickView::SetVibration);
}

void LoomwickView::OnStart() {
  // Nobody waits for the task, so other code has to ask CanProceedToGameplay.
  Start().Detach();
}

Engine::Task<void> LoomwickView::Start() {
  homeScreenPanel->Initialize();
  if (const auto& overlay = Metagame::GameConfiguration::Get().Prefabs->debugFloatingCorePrefab)
    Engine::Instantiate(overlay);
  // Has to run before StartChallenges, which reads the button manager from the results panel made
  // here.
  MakePanels();
  MakeStores();
  if (Metagame::GameFeatures::WisdomFeature()) Metagame::WisdomController::Instance().Initialize();
  // If this throws, the lines below do not run: gameplay stays barred and the button managers are
  // not told that they are ready.
  co_await StartChallenges();
  _canProceedToGameplay = true;
  GetHomeButtonScreenManager().SetIsReady();
  if (auto* columns = GetResultsButtonScreenManager()) columns->SetIsReady();
  Analytics::Analytics::ShowScreen(Analytics::AppScreen::Game);
}

// Gathers chest controllers and event controllers in separate lists, in the order of the
// configuration.
Engine::Task<void> LoomwickView::StartChallenges() {
  std::vector<Engine::ObjectTemplate> chests, events;
  for (const auto& chest : Metagame::GameConfiguration::Get().chestChallenges)
    chests.push_back(chest->challengeController);
  for (const auto& event : Metagame::GameConfiguration::Get().challenges)
    events.push_back(event->challengeController);
  return challenges->WaitForChallengesInitialization(chests, events, &GetHomeButtonScreenManager(),
                                                     GetResultsButtonScreenManager());
}

void LoomwickView::EnableTimeCheckingOnChallenges(bool enable) {
  challenges->timeChecking = enable;
}

void LoomwickView::SetMusic(bool on) {
  audioManagerBase->ToggleMusic(on);
}

void LoomwickView::SetSounds(bool on) {
  audioManagerBase->ToggleAudio(on);
}

void LoomwickView::SetVibration(bool on) {
  hapticsManager->SetVibrationEnabled(on);
}

void LoomwickView::UpdateSettingsFromCloudData(bool musicEnabled, bool soundEnabled, bool vibrationEnabled) {
  music->SaveValue(musicEnabled);
  sound->SaveValue(soundEnabled);
  vibration->SaveValue(vibrationEnabled);
}

// The order must be that of Switches' fields: music, sound, vibration.
LoomwickView::Switches LoomwickView::GetSettingsForCloudData() const {
  return {music->LoadValue(), sound->LoadValue(), vibration->LoadValue()};
}

}  // namespace Screens
