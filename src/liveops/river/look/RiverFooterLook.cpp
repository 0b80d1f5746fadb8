/*
 * Builds the river's footer and its page among the losses. The footer is a window one page wide
 * onto a strip of four: the invitation, then the three sections with their small islands. Its view
 * cannot be dragged; RiverAdventureScroll moves the strip instead, just as it moves the board. A
 * single button over everything takes the taps.
 */
#include "liveops/river/look/RiverFooterLook.h"

#include "liveops/look/Scenery.h"
#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/look/RiverPieces.h"
#include "liveops/river/views/RiverAdventureFooter.h"
#include "liveops/river/views/RiverAdventureWhatYouLose.h"
#include "screens/losses/look/LossesLook.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr Vector2 RiverFooterPage{840, 176};

// The invitation is page 0, the sections follow.
Rectangle& AddRiverFooterPage(Parent strip, int page) {
  // The strip's middle lies between pages 1 and 2, so the four pages stand at -1260, -420, 420 and
  // 1260.
  return AddWidget<Rectangle>(
      strip, "Page",
      Place::Center(RiverFooterPage, {RiverFooterPage.x * (static_cast<float>(page) - 1.5f), 0}));
}

void AddRiverInvitation(Parent page) {
  AddIcon(page, "river/emblem", Place::Center({236, 154}, {-290, 0}));
  AddLabel(page, {.key = RiverTitleKey, .size = 50, .shadow = 4, .place = Place::Center({290, 150}, {0, 0})});
  AddButton(page,
            {.key = "lwk_race_start", .place = Place::Center({240, 100}, {290, 8}), .name = "Invitation"});
}

RiverAdventureFooterIsland& AddRiverFooterIsland(Parent page, int number) {
  // The last section has one island more, the finish. Each island gets the middle of an equal
  // share of the page: number 9 is the third of seven, so x is 840 * (2.5 / 7 - 0.5) = -120.
  const int section = RiverSectionOf(number), onPage = section == 2 ? 8 : 7;
  const float x = RiverFooterPage.x *
                  ((static_cast<float>(number - 7 * section) + 0.5f) / static_cast<float>(onPage) - 0.5f);
  auto& island =
      AddSpot(page, "Island", {x, number % 2 == 0 ? -14.f : -2.f}).Add<RiverAdventureFooterIsland>();
  island.islandImage = AddRiverPiece(island, "islet");
  // Kept so that a sunk islet can get its first picture back.
  island.normalSprite = island.islandImage->image;
  island.brokenSprite = Image::Load("river/islet_sunk");
  if (IsRiverStop(number))
    AddIcon(island, number == RiverFinish ? "trophy" : "chest", Place::Center({70, 70}, {0, 30}));
  AddLabel(island, {.text = std::to_string(number),
                    .size = 34,
                    .oneLine = true,
                    .outline = 5,
                    .place = Place::Center({80, 44}, {0, -46})});
  island.spawnPoint = AddSpot(island, "Seat", {0, 20}).Object();
  return island;
}

}  // namespace

void BuildRiverFooter(SceneObject& root) {
  auto& footer = root.Add<RiverAdventureFooter>();
  root.GetOrAdd<Rectangle>().Put(Place::Center({880, 184}));
  AddBox(root, "Water", {.color = RiverWater, .radius = 48, .side = 12}, Place::Fill());

  auto& view = AddWidget<ScrollView>(root, "Strip", Place::Center(RiverFooterPage));
  view.horizontal = true;
  // With vertical off, GetNewAnchoredPos leaves the strip's height alone.
  view.vertical = view.interactable = false;
  view.content =
      AddWidget<Rectangle>(view, "Content", Place::Center({4 * RiverFooterPage.x, RiverFooterPage.y}));
  footer.scroller = view.Add<RiverAdventureScroll>();
  footer.scroller->scrollRect = view;
  // This page is not among the sections, so SnapToPosition cannot reach it; SnapTo can, given the
  // page itself.
  footer.pending = AddRiverFooterPage(*view.content, 0);
  AddRiverInvitation(*footer.pending);
  auto& sections = footer.scroller->sections;
  for (int section = 0; section < 3; ++section)
    sections[section] = AddRiverFooterPage(*view.content, section + 1);
  for (int number = 0; number <= RiverFinish; ++number)
    footer.listOfIslands.emplace_back(AddRiverFooterIsland(*sections[RiverSectionOf(number)], number));

  footer.botToken = MakeRiverToken(footer.listOfIslands.front()->spawnPoint->AddChild("Token"));
  // Added last, so it lies over the strip, the invitation's own button included.
  footer.buttonDependingOnState = AddWidget<Button>(root, "OpenRiver", Place::Fill());
  root.SetActive(false);
}

void BuildRiverLossPage(SceneObject& root) {
  Screens::Look::MakeLossPage(root, "lwk_lose_river");
  root.Add<RiverAdventureWhatYouLose>();
  Drift(AddIcon(root, "river/emblem", Place::Center({480, 314}, {0, -50})), {0, 6}, 3);
}

}  // namespace LiveOps::Look
