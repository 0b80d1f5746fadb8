/*
 * Shows testers the three vibration settings and a description of the current board, and passes
 * two buttons on to the vibrator and the board's log. Moving a slider or opening a level refreshes
 * the texts.
 */
#include "play/DebugFloatingRUV.h"

#include <fmt/format.h>

#include "engine/objects/Scenes.h"
#include "framework/haptics/Vibrator.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "play/RuvDataManager.h"
#include "puzzle/LevelController.h"

namespace Play {

void DebugFloatingRUV::Setup() {
  btnVibrate->onClick.Add(this, &DebugFloatingRUV::Vibrate);
  btnLogGridManager->onClick.Add(this, &DebugFloatingRUV::LogGridManager);
  // The handler ignores the value it is given and reads all three sliders again, so one handler
  // serves them all.
  for (const auto& slider : {durationScrollbar, intensityScrollbar, sharpnessScrollbar})
    slider->onChange.Add(this, [this](float) { UpdateView(); });
  // By then the level's board has been drawn.
  if (const auto hub = Metagame::LoomwickEventsManager::Get())
    hub->OnLevelVisuallyOpenedEvent.Add(this, [this](auto&) { OnLevelOpening(); });
}

void DebugFloatingRUV::UpdateView() {
  txtDuration->SetText(fmt::format("Duration: {:.2f}", DurationInSeconds()));
  txtIntensity->SetText(fmt::format("Intensity: {:.2f}", intensityScrollbar->Value()));
  txtSharpness->SetText(fmt::format("Sharpness: {:.2f}", sharpnessScrollbar->Value()));
  OnLevelOpening();
}

void DebugFloatingRUV::OnLevelOpening() {
  // Without a RuvDataManager in charge the old text stays.
  if (const auto levels = RuvDataManager::Get()) txtDebug->SetText(levels->GetLastLevelDebugInformation());
}

void DebugFloatingRUV::Vibrate() {
  // A duration slider at 0.5 asks for 2.5 seconds.
  Quillon::Vibrator::Vibrate(DurationInSeconds(), intensityScrollbar->Value(), sharpnessScrollbar->Value());
}

void DebugFloatingRUV::LogGridManager() {
  const auto* board = Engine::Scenes::Find<RUV::Core::LevelController>();
  if (board && board->GetGridManager()) board->LogGridManagerState();
}

}  // namespace Play
