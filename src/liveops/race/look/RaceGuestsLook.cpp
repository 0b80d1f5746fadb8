// What the race puts on the screens of others: its button, its strip and its page of losses.

#include "liveops/look/EventButtons.h"
#include "liveops/look/Scenery.h"
#include "liveops/race/CarRaceBotController.h"
#include "liveops/race/CarRaceFooter.h"
#include "liveops/race/CarRaceHomeButton.h"
#include "liveops/race/CarRacePage.h"
#include "liveops/race/look/RaceLook.h"
#include "screens/losses/look/LossesLook.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

RaceFooterPlayer& AddFooterEntry(Parent strip, int lane) {
  constexpr Vector2 Size{156, 112};
  // Lane 2 stands in the middle and its neighbours 164 to either side. Plates 156 wide leave a gap
  // of 8.
  Picture& plate = AddIcon(strip, {}, Place::Center(Size, {164 * static_cast<float>(lane - 2), -6}));
  // The plate starts without a picture; Setup puts in the player's or the bots' background, both
  // of which are drawn below at this same size.
  plate.SetEnabled(true);
  auto& entry = plate.Add<RaceFooterPlayer>();
  entry.backgroundImage = plate;
  entry.playerBackgroundSprite = ShapeArt::Box({.color = Gold, .radius = 28, .side = 0, .rim = 5}, Size);
  // Only the player has a name color here, chosen to be readable on gold. Setup gives bots the
  // default color.
  entry.playerNameColor = TextOn(Gold);
  entry.botBackgroundSprite = ShapeArt::Box({.color = Well, .radius = 28, .side = 0, .rim = 5}, Size);

  // The scale goes to the stand and not to the car, whose own measures stay those of the track. A
  // body 260 wide comes out at about 120 and fits the plate.
  auto& stand = AddSpot(plate, "Stand", {12, -8});
  stand.Object().SetLocalScale(0.46f);
  AddRaceCar(stand, lane);
  entry.playerNameText =
      AddLabel(plate, {.size = 30, .oneLine = true, .shadow = 2, .place = Place::Fill(10, 6, 10, 68)});
  // The outline is a larger disc behind the inner one: 52 against 42 leaves a ring of 5. The
  // number hangs on the outline as well, so all three keep together.
  entry.positionBackgroundCircleOutline = AddIcon(plate, "race/disc", Place::At({0, 1}, {52, 52}, {-6, 16}));
  entry.positionBackgroundCircle =
      AddIcon(*entry.positionBackgroundCircleOutline, "race/disc", Place::Center({42, 42}));
  entry.playerPositionText = AddLabel(*entry.positionBackgroundCircleOutline, {.size = 32, .oneLine = true});
  // In the order of PlaceColors: inner, outline, text.
  entry.firstColors = {Color::Hex(0xffd54a), White, Color::Hex(0x7a4a00)};
  entry.nonFirstColors = {Deep, Quiet, White};
  return entry;
}

RewardList& AddPrizeRow(Parent page, float width) {
  // The list lies inside this box. BuildCarRacePage reaches the box again as the parent of the
  // list, so another layer between them would change what the page shows and hides.
  Solid& row = AddBox(page, "Prize", {.color = Deep, .radius = 40, .side = 0, .rim = 0},
                      Place::At({0.5f, 0}, {width, 172}, {0, 16}));
  auto& list = AddLine(row, Place::Fill(0, 10, 0, 0), 10).Add<RewardList>();
  list.rewardSize = {136, 136};
  return list;
}

}  // namespace

void BuildCarRaceButton(SceneObject& root) {
  auto& button = root.Add<CarRaceHomeButton>();
  const EventButton tile =
      DressShowButton(button, {.icon = "race/token", .color = Other, .collectable = "race/token"});
  // The token is wider than high, so the icon gets a size of its own.
  tile.icon->Box().SetSizeDelta({140, 120});
  button.rankText = AddRankDisc(tile);
}

void BuildCarRaceFooter(SceneObject& root) {
  auto& footer = root.Add<CarRaceFooter>();
  root.GetOrAdd<Rectangle>().Put(Place::Center({880, 160}));
  footer.buttonDependingOnState = AddWidget<Button>(root, "RaceStrip", Place::Fill());
  Picture& strip = AddIcon(*footer.buttonDependingOnState, "race/strip", Place::Fill());

  footer.joinTextCanvasGroup = AddWidget<Group>(strip, "Join", Place::Center({320, 120}, {0, 2}));
  AddLabel(*footer.joinTextCanvasGroup, {.key = "lwk_race_join", .size = 44, .shadow = 3});
  // The whole strip takes the tap.
  footer.buttonCanvasGroup = AddWidget<Group>(strip, "Go", Place::Center({220, 92}, {290, 8}));
  footer.buttonCanvasGroup->blocksTouches = false;
  AddLabel(AddBox(*footer.buttonCanvasGroup, "Face", {.color = Go, .radius = 28, .side = 12}, Place::Fill()),
           {.key = "lwk_race_start", .size = MiddleSize, .oneLine = true, .shadow = 4});

  // The car drives inside this scaled spot, so winPosition counts in the spot's measure: 700 x
  // 0.85 = 595 on the strip, from -280 to 315.
  auto& start = AddSpot(strip, "Start", {-280, -48});
  start.Object().SetLocalScale(0.85f);
  footer.car = AddRaceCar(start, 0);
  footer.winPosition = 700;
  // Runs up to and including NUM_BOTS, which makes one entry for each bot and one more for the
  // player.
  for (int lane = 0; lane <= CarRaceBotController::NUM_BOTS; ++lane)
    footer.raceFooterBots.emplace_back(AddFooterEntry(strip, lane));
  root.SetActive(false);
}

void BuildCarRacePage(SceneObject& root) {
  Screens::Look::MakeLossPage(root, "lwk_race_lose_progress");
  auto& page = root.Add<CarRacePage>();
  AddIcon(root, "race/emblem", Place::Center({320, 190}, {0, 30}));
  // Both rows lie at the same place and differ in width. Three rewards need 3 x 136 + 2 x 10 = 428
  // and fit into 480; five need 720 and fit into 750.
  page.lessThanThreeRewardsParent = AddPrizeRow(root, 480);
  page.lessThanThreeRewardsVisuals = page.lessThanThreeRewardsParent->Object().Parent();
  page.moreThanThreeRewardsParent = AddPrizeRow(root, 750);
  page.moreThanThreeRewardsVisuals = page.moreThanThreeRewardsParent->Object().Parent();
}

}  // namespace LiveOps::Look
