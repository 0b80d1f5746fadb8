/*
 * Builds the race's controller and its three panels: the offer, the running race and the end. Main
 * and ended panel get the same surroundings from MakeRaceScreen and then pick the parts they use.
 * The board is built a single time, for the main panel; the ended panel has just an empty parent,
 * and each of the two views passes its own to the machine before it appears.
 */
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventPanels.h"
#include "liveops/look/Scenery.h"
#include "liveops/race/CarRaceCarBot.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/race/CarRaceDevMenu.h"
#include "liveops/race/CarRaceMachine.h"
#include "liveops/race/CarRaceRewardBanner.h"
#include "liveops/race/CarRaceRewardButton.h"
#include "liveops/race/CarRaceViewActivator.h"
#include "liveops/race/CarRaceViewEnded.h"
#include "liveops/race/CarRaceViewMain.h"
#include "liveops/race/RaceCar.h"
#include "liveops/race/look/RaceLook.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr const char* RaceTitleKey = "lwk_race_title";

void AddRaceActivator(CarRaceController& race) {
  auto& activator = AddEventPanel<CarRaceViewActivator>(race);
  const EventPopup popup = MakeEventPopup(activator, {.titleKey = RaceTitleKey,
                                                      .ribbon = Warm,
                                                      .picture = "race/emblem",
                                                      .buttonKey = "lwk_race_start",
                                                      .size = {940, 1080}});
  Picture& scene = AddIcon(*popup.body, "race/start", Place::At({0.5f, 1}, {820, 380}, {0, -20}));
  // These cars are decoration. They are not kept anywhere, so nothing makes them drive and they
  // stay in their idle state.
  AddRaceCar(AddSpot(scene, "Rival", {-250, -84}), 2);
  AddRaceCar(AddSpot(scene, "Player", {-30, -156}), 0);
  AddShine(scene, Place::Center({280, 280}, {260, 50}));
  Breathe(AddIcon(scene, "chests/race", Place::Center({200, 194}, {260, 60})));
  Solid& tag = AddBox(scene, "Tier", {.color = Gift, .radius = 24, .side = 8, .rim = 6},
                      Place::Center({230, 72}, {260, -52}));
  activator.levelLabel = AddLocalization(
      AddLabel(tag, {.size = MiddleSize, .oneLine = true, .shadow = 3, .place = Place::Fill(16, 0, 16, 0)}));

  // The text ends above the button and begins below the picture, which takes up the top 400 of the
  // body.
  popup.text->Box().Put(Place::Fill(24, 108, 24, 410));
  popup.text->maxSize = 42;
  // Goal and button text change with the state of the event, so the activator keeps both labels
  // and writes them before each showing.
  activator.levelLabelUnder = AddLocalization(*popup.text);
  activator.startLabel = AddLocalization(*popup.buttonLabel);
}

// What the main and the ended panel have around the board.
struct RaceScreen : EventScreen {
  // References to parts that belong to the scene; the struct itself is dropped once a panel has
  // taken them over.
  Ref<SceneObject> boardParent{};
  Ref<Button> prize{}, goOn{};
  Ref<RaceText> tier{};
  Ref<Label> description{};
};

// A running race has a timer and a close button, a finished one has neither and is left by the
// continue button.
RaceScreen MakeRaceScreen(ChallengePanel& panel, bool running) {
  RaceScreen screen{
      MakeEventScreen(panel, {.titleKey = RaceTitleKey, .ribbon = Warm, .timer = running, .close = running})};
  screen.boardParent = AddWidget<Rectangle>(*screen.stage, "Track", Place::Fill()).Object();

  AddIcon(*screen.stage, "race/flags", OnRaceStage({420, 320}, 880, 646));
  // Places are those of the drawing: 880, 600 becomes 340 to the right of the middle and 360 above
  // it.
  screen.prize =
      AddButton(*screen.stage, {.color = Cool, .place = OnRaceStage({164, 154}, 880, 600), .name = "Prize"});
  AddIcon(*screen.prize, "chests/race", Place::Center({140, 136}, {0, 4}));
  Solid& tag = AddBox(*screen.stage, "Tier", {.color = Gift, .radius = 20, .side = 8, .rim = 6},
                      OnRaceStage({240, 72}, 880, 730));
  screen.tier = AddLocalization(
      AddLabel(tag, {.size = MiddleSize, .oneLine = true, .shadow = 3, .place = Place::Fill(16, 2, 16, 2)}));

  Solid& note = AddCard(*screen.stage, OnRaceStage({760, 150}, 540, 390));
  screen.description =
      AddLabel(note, {.size = 40, .place = Place::Fill(30, 14, 30, 14), .name = "Description"});
  screen.goOn = AddButton(
      *screen.stage,
      {.key = "lwk_race_continue", .place = OnRaceStage({520, 140}, 540, 1780), .name = "Continue"});
  // Hidden until the cars have come to a stand; both views turn it on after MoveBots.
  screen.goOn->Object().SetActive(false);
  return screen;
}

void AddRaceMainPanel(CarRaceController& race) {
  auto& main = AddEventPanel<CarRaceViewMain>(race);
  const RaceScreen screen = MakeRaceScreen(main, true);
  main.boardParent = screen.boardParent;
  main.bannerLevelText = screen.tier;
  main.descriptionText = AddLocalization(*screen.description);
  main.continueButton = screen.goOn;
  // Continue presses the close button, so both ways out of the panel run through the same
  // handlers.
  main.continueButton->onClick.Add(&main, [&main] { main.closeButton->Click(); });
  // Needs race.machine, which BuildCarRaceController sets before it adds the panels.
  AddRaceBoard(*screen.boardParent, *race.machine);

  auto& prize = screen.prize->Add<CarRaceRewardButton>();
  prize.myButton = screen.prize;
  // The box hangs in the header and not on the chest, and the tap passes the chest's own box along
  // to show where it belongs.
  prize.tooltip = AddRewardBox(*screen.header);
  prize.tooltip->closingSeconds = 0.1f;
  AddDevMenu<CarRaceDevMenu>(race, *screen.container);
}

void AddRaceEndedPanel(CarRaceController& race) {
  auto& ended = AddEventPanel<CarRaceViewEnded>(race);
  const RaceScreen screen = MakeRaceScreen(ended, false);
  ended.boardParent = screen.boardParent;
  ended.bannerLevelText = screen.tier;
  // The finished race has no running timer. This label takes its place, and the view writes
  // "Finished" on it.
  ended.timerText = AddTimer(*screen.header, Place::At({0.5f, 1}, {260, 60}, {0, -220})).label;
  // The chest gets no CarRaceRewardButton here and is just a picture, so it must not react to
  // taps.
  screen.prize->interactable = false;

  screen.description->maxSize = 48;
  ended.description = AddLocalization(*screen.description);
  ended.continueButton = screen.goOn;
}

}  // namespace

// The order matters: the machine exists and knows its controller before the panels are added,
// because the main panel builds the board into the machine and the banner copies the controller
// from it. Footer and loss page are handed over as a name with a builder and are not built here.
void BuildCarRaceController(SceneObject& root) {
  auto& race = root.Add<CarRaceController>();
  race.machine = root.Add<CarRaceMachine>();
  race.machine->controller = race;
  race.footerPrefab = {"RaceFooter", BuildCarRaceFooter};
  race.whatYouLosePagePrefab = {"RacePage", BuildCarRacePage};
  AddRaceActivator(race);
  AddRaceMainPanel(race);
  AddRaceEndedPanel(race);
}

}  // namespace LiveOps::Look
