/*
 * Runs the pause panel, which has two pages: the menu and the question whether to quit. Show
 * stores the two callbacks and opens the menu; Quit turns to the question, and from there the
 * level is either continued or abandoned. A request to close the window enters through
 * AskBeforeClosing and lands on the same question, with _closesGame marking that the answer ends
 * the game instead of the level.
 */
#include "screens/pause/PausePanel.h"

#include "ads/reminder/PersonalizedAdsReminderManager.h"
#include "analytics/Analytics.h"
#include "engine/base/Application.h"
#include "framework/Debug.h"
#include "framework/native/BackButtonController.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "screens/losses/WhatYouWillLoseBox.h"

namespace Screens {

using Ads::Reminder::PersonalizedAdsReminderManager;

void PausePanel::OnCreate() {
  PanelWithBackground::OnCreate();
  // The buttons are read here, so the builder must have set them before this runs. All four lead
  // back into the level.
  for (const auto& button : {resumeGameButton, pauseCloseButton, quitCloseButton, stayButton})
    button->onClick.Add(this, &PausePanel::ContinueGame);
  settingsButton->onClick.Add(this, &PausePanel::OpenSettings);
  quitButton->onClick.Add(this, &PausePanel::Quit);
  quitLevelButton->onClick.Add(this, &PausePanel::QuitLevel);
  Engine::Application::Current().closing.Add(this, &PausePanel::AskBeforeClosing);
}

// Clicks the close button of the visible page. Both continue the level, so the back key on the
// quit page does not return to the menu.
void PausePanel::OnBackButtonPressed() {
  (pausePanel->ActiveSelf() ? pauseCloseButton : quitCloseButton)->Click();
}

void PausePanel::Show(const Metagame::LevelRuntimeData& levelData, Engine::Callback<> onContinue,
                      Engine::Callback<> onAbandoned) {
  Quillon::Debug::Log("Enable Pause Panel");
  _onContinue = std::move(onContinue);
  _onAbandoned = std::move(onAbandoned);
  _closesGame = false;
  Analytics::Analytics::ShowScreen(Analytics::AppScreen::Pause);
  whatYouWillLoseBox->CreateView(levelData.GetCollectedCollectables(false));
  SwitchPanel(false);
  ShowPanel(AnimationDuration);
  // Hidden first, because the reminder may become ready only later; HandleNotificationVisibility
  // then decides.
  settingIndicatorIcon->Object().SetActive(false);
  PersonalizedAdsReminderManager::Instance().ExecuteWhenReady(
      {this, &PausePanel::HandleNotificationVisibility});
}

void PausePanel::AddPageToWhatYouLoseBox(const Engine::ObjectTemplate& pagePrefab) {
  whatYouWillLoseBox->AddPage(pagePrefab);
}

// Only the last line sets closes to false; each early return leaves it as it came. So a second
// request while the quit page is already showing is not held up again.
void PausePanel::AskBeforeClosing(bool& closes) {
  EndMotions();  // in a minimised window they stand still
  const auto player = Metagame::DataManager::Get();
  if (player->CurrentState() == Metagame::GameFlowState::LevelTimerRunning) {
    player->ShowPauseGamePanel();
  } else if (!IsOpen() || quitLevelPanel->ActiveSelf()) {
    return;
  }
  if (!player->LevelIsActive()) return;  // won, if only under the panel
  // What lies above would cover the question. The VIP window keeps the back key until it has slid away, so
  // the settings below it are closed by name.
  Quillon::BackButtonController::CloseAbove(*this);
  Metagame::LoomwickEventsManager::Get()->OnCloseSettings(this);
  Quit();
  // Show resets this flag and turns to the menu, so both the flag and the quit page have to be set
  // after the panel has been opened.
  _closesGame = true;
  closes = false;
}

void PausePanel::SwitchPanel(bool showQuitPage) {
  pausePanel->SetActive(!showQuitPage);
  quitLevelPanel->SetActive(showQuitPage);
}

void PausePanel::ContinueGame() {
  // HandleNotificationVisibility may have left a listener waiting for the reminder's popup.
  PersonalizedAdsReminderManager::Instance().OnPopupShown.Remove(this, &PausePanel::EnableNotification);
  HidePanel(_onContinue, AnimationDuration);
}

void PausePanel::OpenSettings() {
  Analytics::Analytics::ShowScreen(Analytics::AppScreen::Settings);
  Metagame::LoomwickEventsManager::Get()->OnShowSettings(this);
}

void PausePanel::Quit() {
  SwitchPanel(true);
  whatYouWillLoseBox->Show();
}

void PausePanel::QuitLevel() {
  // When the game itself is closing, neither of the stored callbacks is run.
  whatYouWillLoseBox->NextPage([this] {
    _closesGame ? Engine::Application::Current().Quit() : HidePanel(_onAbandoned, AnimationDuration);
  });
}

void PausePanel::HandleNotificationVisibility() {
  auto& reminder = PersonalizedAdsReminderManager::Instance();
  settingIndicatorIcon->Object().SetActive(reminder.ShouldShowIndicator());
  if (!reminder.ShouldShowIndicator()) reminder.OnPopupShown.AddOnce(this, &PausePanel::EnableNotification);
}

void PausePanel::EnableNotification() {
  settingIndicatorIcon->Object().SetActive(true);
}

}  // namespace Screens
