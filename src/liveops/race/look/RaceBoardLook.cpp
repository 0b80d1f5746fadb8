/*
 * Builds the track: scenery, lanes with their cars, the winner's banner and the bots' timeline
 * tooltip. AddRaceBoard puts them together and hands each part to the machine, which works with
 * them later. Positions are taken from the drawing, 1080 wide with y running down, and are turned
 * into offsets from a parent's middle. The clips find their targets by object name, so the names
 * given in AddRaceCar have to match those in the clips.
 */
#include "liveops/look/EventButtons.h"
#include "liveops/look/Scenery.h"
#include "liveops/race/CarRaceCarBot.h"
#include "liveops/race/CarRaceCarBotDebugTooltip.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/race/CarRaceMachine.h"
#include "liveops/race/CarRaceRewardBanner.h"
#include "liveops/race/look/RaceLook.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

// The size of this array sets the number of lanes. Another color means another lane, which then
// needs a car picture of its own.
constexpr Color LaneColors[] = {Color::Hex(0xf2aa18), Color::Hex(0xe8503f), Color::Hex(0x22b0d8),
                                Color::Hex(0xe870c0), Color::Hex(0x3cc05e)};
// In the drawing.
constexpr float FirstLaneY = 895, LaneHeight = 166, TrackStartX = 348, TrackEndX = 850, FinishLineX = 968;

Clip CarIdles() {
  return Clip()
      .Move("Body", {{0, Vector3{}}, {0.3f, Vector3{0, 2, 0}}, {0.6f, Vector3{}}})
      .Scale("Dust", {{0, 0.3f}, {0.6f, 0.6f}})
      .Fade("Dust", {{0, 0.f}, {0.2f, 0.8f}, {0.6f, 0.f}});
}

// First and last keys are equal, so the short shake of 0.2 seconds can repeat without a seam.
Clip CarSpeeds() {
  return Clip()
      .Rotate("Body", {{0, Vector3{0, 0, 2}}, {0.1f, Vector3{0, 0, 4}}, {0.2f, Vector3{0, 0, 2}}})
      .Scale("Dust", {{0, 1.f}, {0.1f, 1.3f}, {0.2f, 1.f}});
}

// Ends at scale 1 and without a turn, which leaves the chest as it stood before the hop.
Clip PrizeHops() {
  return Clip()
      .Scale("", {{0, 1.f}, {0.15f, 1.3f}, {0.6f, 1.f}})
      .Rotate("",
              {{0, Vector3{}}, {0.15f, Vector3{0, 0, 12}}, {0.35f, Vector3{0, 0, -10}}, {0.6f, Vector3{}}});
}

void BuildRaceStepMark(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Center({9, 9}));
  AddIcon(root, "race/disc", Place::Fill()).color.a = 0.75f;
}

void AddLanePlates(CarRaceCarBot& view, int lane) {
  // Lane 0 stands out by a gold plate with a rim; the other lanes share the plain one.
  const Color plate = lane == 0 ? Gold : Well;
  Solid& name = AddBox(view, "Name", {.color = plate, .radius = 26, .side = 9, .rim = lane == 0 ? 8.f : 0.f},
                       Place::Center({184, 70}, {-432, 26}));
  view.nameLabel =
      AddLabel(name, {.size = 42, .oneLine = true, .shadow = 3, .place = Place::Fill(12, 0, 12, 0)});
  WriteOn(*view.nameLabel, plate);
  Solid& score =
      AddBox(view, "Score", {.color = LaneColors[lane], .radius = 27, .side = 6, .rim = 5, .rimColor = White},
             Place::Center({84, 54}, {-432, -34}));
  view.scoreLabel = AddLabel(score, {.size = 40, .oneLine = true, .shadow = 3});
  WriteOn(*view.scoreLabel, LaneColors[lane]);
}

CarRaceCarBot& AddRaceLane(Parent board, int lane) {
  // Lane 0 has its middle at y 895, lane 4 at 895 + 4 x 166 = 1559. The track is 850 - 348 = 502
  // long.
  const float y = FirstLaneY + LaneHeight * static_cast<float>(lane), length = TrackEndX - TrackStartX;
  auto& view =
      AddWidget<Rectangle>(board, "Car " + std::to_string(lane + 1), OnRaceStage({1080, LaneHeight}, 540, y))
          .Add<CarRaceCarBot>();
  view.trackLength = length;
  // Counted from the start like trackLength: 968 - 348 = 620, so the winner comes to stand 118
  // beyond the end of the bar's track.
  view.winPosition = FinishLineX - TrackStartX;

  // The bar is 20 longer than the track, 10 at each end. The step marks below are inset by the
  // same 10, so that they span exactly the 502 that the car drives.
  Solid& bar = AddBox(view, "Bar", {.color = Deep, .radius = 9, .side = 0, .rim = 0},
                      Place::Center({length + 20, 18}, {TrackStartX + length / 2 - 540, -61}));
  Solid& fill = AddBox(bar, "Fill", {.color = LaneColors[lane], .radius = 6, .side = 0, .rim = 0},
                       Place::Fill(3, 3, 3, 3));
  fill.fill = Picture::Fill::FromLeft;
  view.progressSlider = bar.Add<ProgressBar>();
  view.progressSlider->fillImage = fill;
  view.stepMarks = AddWidget<Rectangle>(bar, "Steps", Place::Fill(10, 0, 10, 0)).Object();
  view.stepMarkPrefab = {"Step", BuildRaceStepMark};

  // The car hangs on a spot at the start of the track, so its own x is 0 there and equals the
  // distance driven. The lane's middle lies at 540 in the drawing, hence 348 - 540 = -192.
  RaceCar& car = AddRaceCar(AddSpot(view, "Start", {TrackStartX - 540, -51}), lane);
  view.car = car;
  // Token and button are children of the car and travel with it.
  view.winToken = AddSpot(car, "Token", {158, 58}).Object();
  view.carBotButton = AddWidget<Button>(car, "Timeline", Place::Center({220, 130}, {0, 60}));
  AddLanePlates(view, lane);
  return view;
}

CarRaceRewardBanner& AddWinnerBanner(Parent board) {
  // The box is as high as a lane, so that it covers one lane when it is moved there.
  auto& box = AddWidget<Rectangle>(board, "Banner", Place::Center({1080, LaneHeight}));
  auto& banner = box.Add<CarRaceRewardBanner>();
  banner.myRectTransform = box;
  banner.playerSprite = Image::Load("race/banner_won");
  banner.enemySprite = Image::Load("race/banner_lost");
  Picture& cloth = AddIcon(box, banner.enemySprite, Place::Center({610, 156}, {-4, -6}));
  banner.myImage = cloth;
  banner.firstPlace = AddIcon(cloth, "race/medal", Place::Center({104, 132}, {-212, 4}));

  banner.chestAnimator = AddIcon(cloth, "chests/race", Place::Center({150, 146}, {-88, 16})).Add<Animator>();
  banner.chestAnimator->unscaled = true;
  banner.chestAnimator->states = {{"rest", Clip()}, {"hop", PrizeHops()}};
  banner.chestAnimator->rules = {{.trigger = "play", .to = "hop"}};

  // The winner's label and the claim button share this place; they are two states of the banner,
  // not meant to be seen together.
  const Place words = Place::Center({270, 100}, {142, 10});
  banner.enemyState =
      AddLabel(cloth, {.key = "lwk_race_winner", .oneLine = true, .shadow = 4, .place = words}).Object();
  banner.claimButton = AddButton(cloth, {.key = "lwk_race_claim", .place = words, .name = "Claim"});
  banner.claimState = banner.claimButton->Object();
  banner.confetti = AddBurst(box, Burst::Confetti).Object();
  banner.confetti->SetActive(false);
  box.Object().SetActive(false);
  return banner;
}

void BuildTimelineLine(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Center({560, 40}));
  root.Add<Label>().size = 32;
}

CarRaceCarBotDebugTooltip& AddTimelineTooltip(Parent board) {
  Solid& box = AddBox(board, "BotTimeline", {.color = Night, .radius = 30, .side = 0, .rim = 4},
                      Place::Center({620, 300}));
  auto& tooltip = box.Add<CarRaceCarBotDebugTooltip>();
  tooltip.myTransform = box.Box();
  tooltip.difficultyText = AddLabel(box, {.size = SmallSize, .oneLine = true, .place = Place::Top(60, 16)});
  tooltip.textHolder = AddColumn(box, Place::Fill(30, 24, 30, 80), 0).Object();
  tooltip.debugText = {"Step", BuildTimelineLine};
  box.Object().SetActive(false);
  return tooltip;
}

}  // namespace

// The car sits on a spot of its own inside the parent. That spot is what RaceCar moves, so a
// parent can scale or place the whole car without disturbing a drive.
RaceCar& AddRaceCar(Parent parent, int lane) {
  auto& box = AddSpot(parent, "RaceCar");
  auto& car = box.Add<RaceCar>();
  car.carTransform = box;
  // The pivot lies on the right edge of the dust, so that it grows backwards, away from the car.
  AddIcon(box, "race/dust", Place{.pivot = {1, 0.3f}, .position = {-116, 36}, .size = {90, 76}})
      .Object()
      .SetName("Dust");
  // Lanes count from 0 and pictures from 1: lane 0 takes car_1.
  AddIcon(box, "race/car_" + std::to_string(lane + 1), Place::Center({260, 150}, {0, 60}))
      .Object()
      .SetName("Body");
  for (const float x : {-60.f, 62.f})
    car.wheels.emplace_back(AddIcon(box, "race/wheel", Place::Center({60, 60}, {x, 27})).Object());

  // The last number of the idle state rises with the lane, from 0.8 in lane 0 to 1.08 in lane 4,
  // which keeps the cars from bobbing in step.
  car.carAnimator = box.Add<Animator>();
  car.carAnimator->unscaled = true;
  // Each engine has its own beat.
  car.carAnimator->states = {{"idle", CarIdles(), 0, "", 0.8f + 0.07f * static_cast<float>(lane)},
                             {"drive", CarSpeeds(), 0}};
  // RaceCar sets these two triggers: one when a drive begins, the other when its tween is killed.
  car.carAnimator->rules = {{.trigger = "started", .to = "drive"}, {.trigger = "ended", .to = "idle"}};
  return car;
}

// The drawing keeps its scale, so that the cars stay in their lanes. In the tallest windows plain sky and
// sand go on above and below it.
void AddRaceBoard(Parent parent, CarRaceMachine& machine) {
  auto& board = AddWidget<Rectangle>(parent, "Board", Place::Fill());
  machine.board = board.Object();
  // The panorama reaches 1320 up and down from the middle. Sky and sand begin at 1976 - 660 =
  // 1316, so they overlap it by 4 and leave no gap.
  AddWidget<Picture>(board, "Sky", Place::Center({1080, 1320}, {0, 1976})).color = Color::Hex(0x34348c);
  AddWidget<Picture>(board, "Sand", Place::Center({1080, 1320}, {0, -1976})).color = Color::Hex(0xc96a54);
  const Picture& world = AddPanorama(board, "race/desert", "race/desert_sides", Place::Center({1560, 2640}));
  Drift(AddPart(world, "cloud-1"), {50, 0}, 28);
  Drift(AddPart(world, "cloud-2"), {-40, 0}, 22);
  Drift(AddPart(world, "balloon-1"), {6, 20}, 8);
  Drift(AddPart(world, "balloon-2"), {-8, 12}, 11);

  // Lanes are added in order, so the index in carBots is the lane.
  for (int lane = 0; lane < static_cast<int>(std::size(LaneColors)); ++lane)
    machine.carBots.emplace_back(AddRaceLane(board, lane));
  machine.firstToken = AddIcon(board, "race/medal", Place::Center({104, 132})).Object();
  machine.rewardBanner = AddWinnerBanner(board);
  // Copied from the machine, whose controller must therefore be set before the board is built.
  machine.rewardBanner->controller = machine.controller;

  CarRaceCarBotDebugTooltip& tooltip =
      AddTimelineTooltip(AddWidget<Rectangle>(board, "Timelines", Place::Fill(0, 260, 0, 260)));
  // All lanes share one tooltip, so it can show the timeline of one car at a time.
  for (const auto& car : machine.carBots)
    car->debugTooltip = tooltip;
}

}  // namespace LiveOps::Look
