/*
 * Builds the board: a tall scrolling river with its scenery, mine, islands, boats and seats, and a
 * fixed header above it. AddRiverScroll comes first, because it gives the spot on which the rest
 * of the river is laid, counted from the middle of the first section. After that the order of
 * adding is the order of drawing, so scenery lies under land and land under tokens. Along the way
 * the machine receives references to its islands, circles, boats, scroll and header, and the
 * finished board is returned with its timer label.
 */
#include "liveops/river/look/RiverBoardLook.h"

#include <array>

#include "engine/ui/SafeArea.h"
#include "kit/Blocker.h"
#include "liveops/look/Scenery.h"
#include "liveops/river/RiverAdventureBotController.h"
#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/board/RiverAdventureMineCart.h"
#include "liveops/river/look/RiverPieces.h"
#include "liveops/river/views/RiverAdventureViewCheckpoint.h"
#include "liveops/river/views/RiverAdventureViewWinner.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

// Places count from the middle of the first section. The banks repeat with the sections.
constexpr float RiverSectionHeight = 1150;
// It also sets the length of the content: 2 * (1260 + 1150) = 4820, with the sections' middles at
// 1260, 2410 and 3560 from the bottom.
constexpr float RiverMargin = 1260;  // half of the tallest screen, before the first and after the last middle
// One place for each of a section's seven islands, from the bottom up; RiverIslandPlace repeats
// them in the next section.
constexpr std::array<Vector2, 7> RiverIslandPlaces{
    {{-200, -800}, {50, -560}, {305, -400}, {15, -290}, {-280, -170}, {-10, -30}, {260, 110}}};
// Both count from the middle of the checkpoint's island, the jetty bridging the gap to the boat.
constexpr Vector2 RiverJettyFromIsland{240, -14}, RiverBoatFromIsland{482, 8};

// The player's first, then from the front to the back.
const std::vector<Vector2> RiverIslandSeats{{0, -22},   {-88, -6}, {88, -6}, {-38, 50},  {38, 50},
                                            {-112, 46}, {112, 46}, {0, 108}, {-74, 102}, {74, 102}};
const std::vector<Vector2> RiverBoatSeats{{0, 22}, {-78, 28}, {78, 30}, {-40, 84}, {40, 84}};
const std::vector<Vector2> RiverDeathPoints{{200, -40}, {-190, -70}, {110, -135}, {-70, -145}};

// Sections stack upwards, and numbers beyond 0 to 2 are allowed: section -1 lies 1150 below the
// first, section 3 above the last.
Vector2 InRiverSection(int section, Vector2 place) {
  return place + Vector2{0, RiverSectionHeight * static_cast<float>(section)};
}

// Island 9 is the third of section 1, so it stands at {305, -400 + 1150} = {305, 750}. Island 21
// falls into section 3 by this division, at y 2650, just beyond the third section's islands,
// although the view has only three sections to scroll to.
Vector2 RiverIslandPlace(int island) {
  return InRiverSection(island / 7, RiverIslandPlaces[island % 7]);
}

// Fills the root of a seats template. The order of listOfPositions is that of the given seats,
// while the order of drawing is the reverse.
void BuildRiverSeats(SceneObject& root, const std::vector<Vector2>& seats) {
  root.Add<Rectangle>().Put(Place::Center({0, 0}));
  auto& handler = root.Add<RiverAdventureBotPlacementHandler>();
  for (const Vector2 seat : seats) {
    handler.listOfPositions.emplace_back(AddSpot(handler, "Seat", seat));
    // Earlier siblings are drawn beneath later ones. Moving each new seat to the front of the row
    // leaves the rearmost seat at the bottom, so the player's token, on the first seat, covers
    // those behind it.
    handler.listOfPositions.back()->Object().MoveFirst();
  }
}

void AddRiverSeats(RiverAdventureIsland& island, Rectangle& spot, const std::vector<Vector2>& seats) {
  // The seats are made under the spawn point, so it has to be set before the call below.
  island.spawnPoint = spot.Object();
  // The template holds its own copy of the places, so it does not depend on the caller's list when
  // it builds.
  island.MakeBotPlacement({"Seats", [seats](SceneObject& root) { BuildRiverSeats(root, seats); }});
}

// --- scenery ---

void AddRiverMill(Parent river, Vector2 place) {
  AddRiverPiece(AddRiverPiece(river, "mill", place), "mill_sails", {0, 110}).Add<Sway>().turn = -14;
}

void AddRiverScenery(Parent river) {
  // The farthest section is drawn first, so nearer ones overlap it. One extra section at each end
  // fills the margin, since 1260 reaches well past the 575 that is half a section.
  for (int section = 3; section >= -1; --section) {
    for (const float x : {-1549.f, 1549.f})  // only wide windows show them
      AddRiverPiece(river, "meadow", InRiverSection(section, {x, -235}));
    AddRiverPiece(river, "banks", InRiverSection(section, {0, -235}));
  }

  AddRiverMill(river, {-375, -500});
  AddRiverPiece(river, "camp", {410, -190});
  AddRiverPiece(river, "camp", InRiverSection(1, {-350, -500}));
  AddRiverPiece(river, "grove", InRiverSection(1, {410, -190}));
  AddRiverPiece(river, "grove", InRiverSection(2, {-360, -490}));
  AddRiverMill(river, InRiverSection(2, {410, -200}));
  for (const int section : {-1, 3})
    AddRiverPiece(river, "grove", InRiverSection(section, {-360, -490}));
  for (const int section : {-1, 1, 2})
    AddRiverPiece(river, "grove", InRiverSection(section, {-440, 40}));
  for (const Vector2 place :
       {Vector2{270, -830}, InRiverSection(1, {-120, 140}), InRiverSection(2, {300, 330})})
    Drift(AddRiverPiece(river, "ducks", place), {34, 4}, 9);
}

void BuildRiverCoin(SceneObject& root) {
  // The coin rises from the cart, and must not catch taps on its way. The group is also what
  // TossCoin asks the pool for and fades.
  root.Add<Group>().blocksTouches = false;
  AddIcon(root, "coin", Place::Center({130, 130}));
}

// The cart's spot stands at Outside, and Inside counts from there: the shown position is the spot
// itself, and the hidden one lies 140 to its left, at -485 on the river.
void AddRiverMine(Parent river, RiverAdventureController& controller) {
  constexpr Vector2 Outside{-345, 84}, Inside{-140, 0};
  auto& cart = AddSpot(river, "Mine", Outside).Add<RiverAdventureMineCart>();
  cart.controller = controller;
  cart.coinPrefab = {"RiverCoin", BuildRiverCoin};
  cart.newListRewards = {Metagame::BaseReward::Of("coins", 10)};
  cart.shownPosition = AddSpot(cart, "Shown").Object();
  cart.hidePosition = AddSpot(cart, "Hidden", Inside).Object();
  AddRiverPiece(cart, "rails", {-50, -42});
  cart.myButton = AddWidget<Button>(cart, "MineCart", Place::Center({140, 140}));
  // The button is the cart itself, so the place to tap rolls along with it.
  cart.mineCart = cart.myButton->Object();
  AddRiverPiece(*cart.mineCart, "cart");
  // Added after the cart, so that the cart disappears behind the mine when it rolls in.
  AddRiverPiece(cart, "mine", Inside + Vector2{-20, 20});
}

// --- islands ---

void AddRiverSinking(RiverAdventureIsland& island) {
  // The foam comes after the land and so lies over it, unseen until the sinking fades it in. It
  // belongs to the island rather than to the land, which would otherwise take it down with it.
  AddRiverPiece(island, "foam", {0, -60}).color.a = 0;
  auto& animator = island.Add<Animator>();
  animator.unscaled = true;
  const Vector3 under{0, -70, 0};
  // The clips find their parts by name, so "Land" and "foam" have to match the island's children.
  // Sinking lifts the land by 8 for a moment, then takes it down 70 and out of sight within a
  // second, while the foam lingers until 1.4. Surfacing starts from the same depth and takes 0.4
  // seconds.
  animator.states = {{"Afloat", Clip()},
                     {"Sink", Clip()
                                  .Move("Land", {{0, Vector3{}}, {0.15f, Vector3{0, 8, 0}}, {1, under}})
                                  .Rotate("Land", {{0, 0}, {1, 12}})
                                  .Scale("Land", {{0, 1}, {1, 0.6f}})
                                  .Fade("Land", {{0, 1}, {0.5f, 1}, {1, 0}})
                                  .Scale("foam", {{0, 0.8f}, {1.4f, 1.1f}})
                                  .Fade("foam", {{0, 0}, {0.25f, 1}, {0.9f, 1}, {1.4f, 0}})},
                     {"Surface", Clip()
                                     .Move("Land", {{0, under}, {0.4f, Vector3{}, Ease::OutBack}})
                                     .Fade("Land", {{0, 0}, {0.25f, 1}})}};
  animator.rules = {{.trigger = "Sink", .to = "Sink"}, {.trigger = "Surface", .to = "Surface"}};
  island.animator = island.Add<IslandAnimController>();
  island.animator->anim = animator;
}

RiverAdventureIsland& AddRiverIsland(Parent river, int number) {
  auto& island = AddSpot(river, "Island", RiverIslandPlace(number)).Add<RiverAdventureIsland>();
  // A group, so that one fade takes the jetty, the chest and the ground together.
  auto& land = AddWidget<Group>(island, "Land", Place::Center({0, 0}));
  island.islandObject = land.Object();
  AddRiverSinking(island);
  if (IsRiverCheckpoint(number)) AddRiverPiece(land, "jetty", RiverJettyFromIsland);
  // Ordinary islands take turns with four pictures: number 5 gets island_1, number 6 island_2.
  AddRiverPiece(land, number == 0           ? "start"
                      : IsRiverStop(number) ? "checkpoint"
                                            : "island_" + std::to_string(number % 4));
  // This needs the animator that AddRiverSinking has just made.
  if (IsRiverCheckpoint(number)) island.animator->chest = AddRiverPiece(land, "chest", {12, 16}).Object();
  if (number == RiverFinish) AddIcon(land, "kit/treasure", Place::Center({270, 190}, {24, 60}));
  // These hang on the island, not on its land, so they keep their place while the land sinks.
  for (const Vector2 point : RiverDeathPoints)
    island.islandDeathPoints.emplace_back(AddSpot(island, "Water", point).Object());
  return island;
}

RiverAdventureTierCircle& AddRiverTierCircle(Parent river, int number) {
  // Numbers 0, 7, 14 and 21 stand farther out than the others.
  const Vector2 offset = number % 7 == 0 ? Vector2{-140, -90} : Vector2{-92, -84};
  auto& circle = AddSpot(river, "Number", RiverIslandPlace(number) + offset).Add<RiverAdventureTierCircle>();
  // Three discs make one circle: the lower edge, set 8 down, a rim that keeps its own color, and a
  // smaller face of 62 within it. SetView and MoveToReached color only the first and the last.
  circle.shadowImage = AddRiverPiece(circle, "disc", {0, -8});
  AddRiverPiece(circle, "disc");
  circle.mainImage = AddRiverPiece(circle, "disc");
  circle.mainImage->Box().SetSizeDelta({62, 62});
  AddLabel(circle, {.text = std::to_string(number),
                    .size = 42,
                    .oneLine = true,
                    .shadow = 3,
                    .place = Place::Center({54, 54}, {0, 2})});
  circle.unReachedColor = Mix(Other, Night, 0.48f);
  circle.unReachedColorShadow = Other;
  circle.reachedColor = Mix(Go, Night, 0.48f);
  circle.reachedColorShadow = Go;
  return circle;
}

RiverAdventureMovingBoat& AddRiverBoat(Parent river, int checkpoint) {
  auto& boat = AddSpot(river, "Boat", RiverIslandPlace(checkpoint) + RiverBoatFromIsland)
                   .Add<RiverAdventureMovingBoat>();
  // The end point hangs on the boat's spot, not on the part that sails, so it stays still while
  // the boat heads for it, 760 down the river.
  boat.boatEndPoint = AddSpot(boat, "Away", {-40, -760}).Object();
  boat.boatToMove = AddSpot(boat, "Sailing").Object();
  Picture& sails = AddRiverPiece(*boat.boatToMove, "boat");
  // The drift rocks the picture, while MoveBoat moves the object around it and Moor puts that
  // back, so the two do not disturb each other.
  Drift(sails, {0, 4}, 3);
  AddRiverSeats(boat, AddSpot(sails, "Deck"), RiverBoatSeats);
  // Added after the deck, so the hull hides the lower part of the passengers, who seem to stand
  // inside.
  AddRiverPiece(sails, "boat_hull");
  return boat;
}

// Far things first, and all tokens above all land.
void AddRiverIslands(Parent river, RiverAdventureMachine& machine) {
  // The list gets its full size first, because the loop below fills it from the last island to the
  // first. The circles are appended in rising order, so that their index is their number too.
  machine.islands.resize(RiverFinish + 1);
  for (int number = RiverFinish; number >= 0; --number)
    machine.islands[number] = AddRiverIsland(river, number);
  for (int number = 0; number <= RiverFinish; ++number)
    machine.tierCircles.emplace_back(AddRiverTierCircle(river, number));
  machine.boat7 = AddRiverBoat(river, RiverFirstCheckpoint);
  machine.boat14 = AddRiverBoat(river, RiverSecondCheckpoint);
  // The crowds stand on the river itself instead of on their islands, so hiding or sinking the
  // land leaves the tokens alone. This takes a second pass, after the boats.
  for (int number = RiverFinish; number >= 0; --number)
    AddRiverSeats(*machine.islands[number], AddSpot(river, "Crowd", RiverIslandPlace(number)),
                  RiverIslandSeats);
}

// Gives the spot from which places count.
Rectangle& AddRiverScroll(RiverAdventureMachine& machine) {
  auto& view = AddWidget<ScrollView>(machine, "River", Place::Fill());
  view.elastic = false;
  auto& scroll = view.Add<RiverAdventureScroll>();
  machine.adventureScroll = scroll;
  scroll.scrollRect = view;

  const float length = 2 * (RiverMargin + RiverSectionHeight);
  // Puts the content's pivot on the first section's middle, 1260 / 4820, or about 0.26 of the way
  // up. The sections' local positions are then 0, 1150 and 2300, which RiverAdventureScroll only
  // has to negate.
  const Vector2 origin{0.5f, RiverMargin / length};
  view.content = AddWidget<Rectangle>(view, "Content", {.pivot = origin, .size = {1080, length}});
  for (int section = 0; section < 3; ++section)
    scroll.sections[section] =
        AddWidget<Rectangle>(*view.content, "Section", Place::At(origin, {}, InRiverSection(section, {})));

  // Added after the view, so it covers the river when switched on. The header comes later still
  // and stays above it.
  scroll.blocker = AddBlocker(machine).Object();
  return AddWidget<Rectangle>(*view.content, "Land", Place::At(origin, {}));
}

// --- header ---

RiverAdventureHeader::Text AddRiverCounter(Parent plate, const Icon& icon, const char* key,
                                           const Place& place) {
  Label& label = *AddCapsule(plate, {.icon = icon, .place = place}).label;
  auto& text = AddLocalization(label);
  text.localizationKey = key;
  text.parameters = {"0"};
  return text;
}

Label& AddRiverHeader(RiverAdventureMachine& machine) {
  Rectangle& area = AddRiverHeaderArea(machine);
  auto& header = area.Add<RiverAdventureHeader>();
  machine.header = header;
  const Panel plate = AddPanel(area, {.close = false, .place = Place::At({0.5f, 1}, {980, 256}, {0, -122})});
  AddRibbon(area, {.key = RiverTitleKey, .color = Cool, .place = Place::At({0.5f, 1}, {620, 124}, {0, -52})});

  header.descriptionText = AddLocalization(
      AddLabel(plate, {.size = 40, .oneLine = true, .place = Place::Center({890, 60}, {0, 18})}));
  // This text reaches from 42 down to -82 on the plate, across both the description and the
  // counters, so it can only be shown in their place.
  header.lossDescriptionText =
      AddLocalization(AddLabel(plate, {.size = MiddleSize, .place = Place::Center({880, 124}, {0, -20})}));
  header.lossDescriptionText->localizationKey = "lwk_river_lose_adventure";
  header.lossDescriptionText->fallbackValue = "Your adventure has ended.\nBetter luck next time!";

  header.levelsObj = AddSpot(plate, "Levels", {-250, -54}).Object();
  header.playersObj = AddSpot(plate, "Players", {215, -54}).Object();
  header.levelText = AddRiverCounter(*header.levelsObj, "flag", "lwk_river_level", Place::Center({370, 66}));
  header.playerText =
      AddRiverCounter(*header.playersObj, "people", "lwk_river_players", Place::Center({450, 66}));
  // The label goes back to the caller, since the timer is run by the views and not by the header.
  return *AddTimer(area, Place::At({0.5f, 1}, {260, 60}, {0, -366})).label;
}

}  // namespace

// Each call makes a safe area of its own. The board's header and the main view's buttons use one
// each, and line up because both have this size.
Rectangle& AddRiverHeaderArea(Parent parent) {
  auto& safe = AddWidget<SafeArea>(parent, "Safe", Place::Fill());
  return AddWidget<Rectangle>(safe, "Header", Place::At({0.5f, 1}, {1080, 440}));
}

RiverBoard AddRiverBoard(Parent parent, RiverAdventureController& controller) {
  auto& meadow = AddWidget<Picture>(parent, "Board", Place::Fill());
  meadow.color = Color::Hex(0x7fcb52);  // beside the banks, on the widest screens
  auto& machine = meadow.Add<RiverAdventureMachine>();
  machine.controller = controller;
  machine.riverBotPrefab = RiverTokenTemplate();
  machine.botController = machine.Add<RiverAdventureBotController>();
  machine.botController->botColors = {
      Gift, Warm, Cool, Danger, Other, Color::Hex(0xf0609e), Color::Hex(0x1da574)};

  // The river has to exist before anything is laid on it. The three calls after it go from the
  // bottom layer to the top one.
  Rectangle& river = AddRiverScroll(machine);
  AddRiverScenery(river);
  AddRiverMine(river, controller);
  AddRiverIslands(river, machine);
  return {machine, AddRiverHeader(machine)};
}

}  // namespace LiveOps::Look
