/*
 * Registers the race with its templates and with the views that show it in the gallery. Apart from
 * the join strip, these views invent a race first: it is started through the controller, then its
 * score and time stamps are changed, and the panel or the level opens on the result.
 */
#include "liveops/race/Register.h"

#include "liveops/look/AddEvent.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/race/CarRaceMachine.h"
#include "liveops/race/look/RaceLook.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryItemId.h"
#include "metagame/tutorial/TutorialData.h"

namespace LiveOps {

namespace {

// For the gallery: a race of the last tier that began so many minutes ago.
CarRaceController& InventRace(int score, int minutes) {
  // This writes into the one shared controller, so each call replaces the state that the view
  // before it left there.
  CarRaceController& race = *CarRaceController::Get();
  race.Data().currentLevel = race.GetCastProperties().TierCount();
  race.StartRace(false);
  race.Data().currentScore = score;
  // The steps move into the past instead of the clock moving on. With 14 minutes, a step due in 10
  // minutes has already been over for 4.
  for (CarBot& bot : race.Data().carBots) {
    for (TimelineStep& step : bot.Timeline)
      step.timeStamp -= minutes * Engine::TimeSpan::TicksPerMinute;
  }
  // The machine loads after the changes, so that it sees the new score and the shifted steps.
  race.machine->LoadData(true);
  return race;
}

void ShowRaceDevMenu() {
  CarRaceController& race = InventRace(4, 14);
  // The dev menu is built into the main panel, which therefore has to be shown first.
  race.ShowMainPanel();
  race.OpenDevMenu();
}

void ShowRaceFooter(bool started) {
  // The cast to void gives both branches the same type, as the conditional operator requires.
  started ? void(InventRace(2, 14)) : CarRaceController::Get()->PresentRace();
  const auto data = Metagame::DataManager::Get();
  // Their lessons would lie over the footer.
  for (const auto& booster : {Metagame::ConstantsLWK::BOOSTER1_KEY, Metagame::ConstantsLWK::BOOSTER2_KEY})
    data->TutorialData().OnCompleteStepForInventoryItem(*Metagame::InventoryItemId::Named(booster));
  data->OpenLevel();
}

}  // namespace

void RegisterRace() {
  AddEvent<CarRaceProperties>({.name = "Race",
                               .templates = {{"CarRaceController", Look::BuildCarRaceController},
                                             {"CarRaceButton", Look::BuildCarRaceButton}},
                               .galleryDate = "2026-03-07T12:00",
                               .views = {{"Main", [] { InventRace(4, 14).ShowMainPanel(); }},
                                         {"Won", [] { InventRace(7, 14).ShowMainPanel(); }},
                                         {"Ended", [] { InventRace(4, 600).OnShowButtonClick(); }},
                                         {"Join", [] { ShowRaceFooter(false); }},
                                         {"Places", [] { ShowRaceFooter(true); }},
                                         {"Debug", ShowRaceDevMenu}}});
}

}  // namespace LiveOps
