#pragma once

#include "engine/storage/Preferences.h"
#include "liveops/ChallengeShowButton.h"
#include "liveops/pass/MonthlyPassDataManager.h"
#include "support/EventGame.h"

// A player who has come far, on a day with many events.
inline EventGame::Options WithEveryEvent(bool drawsEveryFrame = false) {
  EventGame::Options options{.events = {"*"}, .date = "2026-03-06T12:00", .level = 150, .saved = [] {
                               Engine::Preferences::SetString(LiveOps::MonthlyPassDataManager::KEY_FOR_SAVE,
                                                              R"({"tutorialCompleted": true})");
                             }};
  options.drawsEveryFrame = drawsEveryFrame;
  return options;
}

// Opens each event that has a button, and the store; `look(name)` is called while it is open.
void OpenEveryScreen(EventGame& game, auto&& look) {
  game.DismissPopups();
  for (const auto* button : Engine::Scenes::FindAll<LiveOps::ChallengeShowButton>()) {
    if (!button->openButton || !Finger::Reaches(button->openButton->Object())) continue;
    const std::string name = button->Name();
    game.finger.Tap(*button->openButton);
    look(name);
    game.DismissPopups();
  }
  for (const char* page : {"Store", "Home"}) {
    game.Tap(page);
    look(page);
  }
}
