/*
 * Builds the endless sale's objects in code. The controller goes on the root first, because the
 * panels and the sale screen are attached to it; the machine then sits on a page that fills the
 * screen's stage. The machine gets a piece template and six holders, and arrows join the holders
 * in chain order. The main panel needs its link to the machine before it is first shown, since it
 * calls the machine on show and on close.
 */
#include "liveops/endless/look/EndlessSaleLook.h"

#include <array>
#include <cmath>
#include <numbers>

#include "liveops/endless/EndlessSaleController.h"
#include "liveops/endless/EndlessSalePiece.h"
#include "liveops/endless/EndlessSaleViewMain.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/look/Scenery.h"
#include "liveops/sales/SaleViews.h"
#include "liveops/sales/look/SaleLook.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

// The spots below lie 544 apart across and 495 down, so cards of this size leave gaps of 94 and
// 95, enough for the 64 wide arrows.
constexpr Vector2 ChainCardSize{450, 400};

// The chain winds down the screen.
constexpr std::array<Vector2, 6> ChainSpots{
    {{-272, 330}, {272, 330}, {272, -165}, {-272, -165}, {-272, -660}, {272, -660}}};

// Serves as the machine's template, so it sets up a bare card with no offer in it. The reward row
// and the chest fill the same well, as a piece shows either a short list or a chest.
void BuildChainPiece(SceneObject& root) {
  root.GetOrAdd<Rectangle>().Put(Place::Center(ChainCardSize));
  auto& piece = root.Add<EndlessSalePiece>();
  piece.pieceBG = AddBox(
      root, "Card", {.color = Color::Hex(0xf0f0f0), .radius = 48, .side = 14, .rim = 8, .rimColor = White},
      Place::Fill());
  piece.activeNowColor = Color::Hex(0xff9436);
  piece.inactiveColor = Color::Hex(0x5c6cd0);
  Solid& well = AddBox(root, "Items", {.color = Night.WithAlpha(0.2f), .radius = 32, .side = 0, .rim = 0},
                       Place::Fill(22, 160, 22, 22));
  piece.rewardsHolder = AddRewardRow(well, Place::Fill(), 130);
  piece.chestObject = AddIcon(well, "kit/treasure", Place::Fill(8, 8, 8, 8)).Object();
  piece.buyButton = AddOfferButton(root, Place::At({0.5f, 0}, {320, 100}, {0, 40}));
  piece.buttonStyle = AddOfferStyle(*piece.buyButton);
  // The lock is a child of the buy button and goes wherever the button goes, while the tick below
  // hangs on the card itself and can show without the button.
  piece.lockIcon = AddIcon(*piece.buyButton, "lock", Place::At({0, 0.5f}, {80, 80}, {-60, 6})).Object();
  piece.checkMark = AddIcon(root, "tick_badge", Place::At({0.5f, 0}, {116, 116}, {0, 26})).Object();
  piece.collectedRewardHolder = AddSpot(well, "Collected").Add<FloatingClaim>();
}

// Puts the arrow halfway between two spots, 6 lower, and turns it along the way. From {-272, 330}
// to {272, 330} it lands at {0, 324} with angle 0; the next link, straight down, gets -90.
void AddChainLink(Parent page, Vector2 from, Vector2 to) {
  const Vector2 way = to - from;
  Picture& arrow = AddIcon(page, "sales/link", Place::Center({64, 64}, from + way * 0.5f + Vector2{0, -6}));
  arrow.Object().SetAngle(std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
}

}  // namespace

void BuildEndlessSaleController(SceneObject& root) {
  auto& sale = root.Add<EndlessSaleController>();
  auto& main = AddEventPanel<EndlessSaleViewMain>(sale);
  const EventScreen screen = MakeSaleScreen(sale, main, AddEventPanel<SaleViewActivator>(sale),
                                            {.world = "sales/endless_world",
                                             .titleKey = "lwk_sale_endless_title",
                                             .textKey = "lwk_sale_endless_text",
                                             .ribbon = Berry,
                                             .picture = "sales/endless"});
  auto& page = AddWidget<Group>(*screen.stage, "Page", Place::Fill());
  page.greysControls = false;
  auto& machine = page.Add<EndlessSaleMachine>();
  main.machine = machine;
  machine.controller = sale;
  machine.canvasGroup = page;
  machine.prefab = {"Offer", BuildChainPiece};
  // Starts at 1 because each link joins a spot to the one before it: six spots give five arrows.
  for (std::size_t slot = 1; slot < ChainSpots.size(); ++slot)
    AddChainLink(page, ChainSpots[slot - 1], ChainSpots[slot]);
  for (const Vector2 spot : ChainSpots) {
    // The size is read before the holder is added, so the names run from Slot1 to Slot6 in the
    // order of the chain.
    const std::string name = "Slot" + std::to_string(machine.prefabHolders.size() + 1);
    machine.prefabHolders.emplace_back(
        AddWidget<Rectangle>(page, name, Place::Center(ChainCardSize, spot)).Object());
  }
  AddDevMenu<SaleDevMenu>(sale, *screen.container);
}

void BuildEndlessSaleButton(SceneObject& root) {
  DressShowButton(root.Add<ChallengeShowButton>(), {.icon = "sales/endless", .color = Gift});
}

}  // namespace LiveOps::Look
