/*
 * Builds the sale's screen in code and wires the widgets into the fields through which the sale's
 * components reach them. BuildPuzzleSaleController makes the controller first, then its panels and
 * screen, and adds the board, progress bar, bonus and blocker to them. The machine has to exist
 * before AddSaleProgress, which fills its check points. The board gets no pieces here, only a
 * template that names BuildSalePiece.
 */
#include "liveops/puzzlesale/look/PuzzleSaleLook.h"

#include "kit/BackKey.h"
#include "kit/Blocker.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/look/Scenery.h"
#include "liveops/puzzlesale/PuzzleSaleJigsawPiece.h"
#include "liveops/puzzlesale/PuzzleSaleMachine.h"
#include "liveops/puzzlesale/PuzzleSaleViews.h"
#include "liveops/sales/look/SaleLook.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr float SaleCell = 480;

// The negative margins make the layer larger than its cell: 480 * 0.2 = 96 on each side, so 672
// across.
Picture& AddPieceLayer(Parent parent, const char* name) {
  constexpr float Out = -SaleCell * PuzzleSaleJigsawPiece::Overhang;
  auto& layer = AddWidget<Picture>(parent, name, Place::Fill(Out, Out, Out, Out));
  // The layer reaches into the neighbouring cells, where it would otherwise catch touches meant
  // for their buttons.
  layer.blocksTouches = false;
  return layer;
}

// The middle of each edge stays free for the knobs.
void AddPieceOffer(PuzzleSaleJigsawPiece& piece, Parent face) {
  auto& goods = AddColumn(face, Place::Center({320, 230}, {0, 64}), 0);
  // Icon and label share this parent, since hiding it has to take both out of the offer.
  auto& coins = AddWidget<Rectangle>(goods, "Coins", Place::Center({290, 100}));
  AddIcon(coins, "coins", Place::At({0, 0.5f}, {110, 100}));
  piece.coinText = AddLabel(
      coins, {.size = 62, .oneLine = true, .shadow = 4, .outline = 6, .place = Place::Fill(114, 0, 0, 0)});
  piece.rewardsHolder = AddRewardRow(goods, Place::Center({320, 124}), 124);
  piece.buyButton = AddOfferButton(face, Place::Center({260, 88}, {0, -102}));
  piece.buttonStyle = AddOfferStyle(*piece.buyButton);
  piece.lockIcon = AddIcon(*piece.buyButton, "lock", Place::At({0, 0.5f}, {72, 72}, {-54, 6})).Object();

  Solid& badge = AddBox(face, "Discount", {.color = Danger, .radius = 60, .side = 6, .rim = 6},
                        Place::At({1, 1}, {120, 120}, {4, 6}));
  badge.Object().SetAngle(-10);
  // The label is a child of the badge, so hiding the badge hides the discount text as well.
  piece.discountIcon = badge.Object();
  piece.discountText = AddLocalization(AddLabel(badge, {.size = 40, .place = Place::Fill(6, 12, 6, 12)}));
}

// Sets up one piece as two views under flippable: the offer on its background, and the claimed
// picture. The collected reward hangs from the root instead, so that turning or hiding flippable
// leaves it alone.
void BuildSalePiece(SceneObject& root) {
  root.GetOrAdd<Rectangle>().Put(Place::Fill());
  auto& piece = root.Add<PuzzleSaleJigsawPiece>();
  piece.outlineSheet = "sales/outlines";
  piece.unclaimedUnlockedPieceColor = Color::Hex(0xf58a2e, 0.95f);
  piece.unclaimedLockedPieceColor = Color::Hex(0x232c6c, 0.8f);
  piece.flippable = AddWidget<Rectangle>(root, "Flippable", Place::Fill()).Object();
  piece.unclaimedView = AddWidget<Rectangle>(*piece.flippable, "Unclaimed", Place::Fill()).Object();
  piece.background = AddPieceLayer(*piece.unclaimedView, "Background");
  piece.outline = AddPieceLayer(*piece.unclaimedView, "Outline");
  piece.unclaimedCanvasGroup = AddWidget<Group>(*piece.unclaimedView, "Offer", Place::Fill());
  AddPieceOffer(piece, *piece.unclaimedCanvasGroup);
  piece.foreground = AddPieceLayer(*piece.flippable, "Claimed");
  piece.claimedView = piece.foreground->Object();
  piece.collectedRewardsHolder = AddSpot(root, "Collected", {0, 20}).Add<FloatingClaim>();
  piece.collectedRewardsHolder->peakScale = 1.3f;
  piece.collectedRewardsHolder->restScale = 1.2f;
}

// The frame's 52 extra units are two margins of 26, which leaves 2 * 480 = 960 for the cells. The
// preview's object also serves as the cell holder, so picture and pieces share that area.
PuzzleSaleJigsawCreator& AddSaleBoard(Parent screen) {
  Solid& frame = AddBox(screen, "Board", {.color = Color::Hex(0xf8e2c4), .radius = 40, .side = 20},
                        BelowTop({2 * SaleCell + 52, 2 * SaleCell + 52}, 0, 920));
  auto& board = frame.Add<PuzzleSaleJigsawCreator>();
  board.preview = AddWidget<Picture>(frame, "Cells", Place::Fill(26, 26, 26, 26));
  board.cellHolder = board.preview->Object();
  board.jigsawPiecePrefab = {"Piece", BuildSalePiece};
  return board;
}

void AddSaleProgress(PuzzleSaleMachine& machine, Parent screen) {
  constexpr float Width = 720;
  Solid& card = AddCard(screen, BelowTop({1012, 290}, 0, 1630));
  AddLabel(card, {.key = "lwk_sale_puzzle_bonus_hint",
                  .size = 44,
                  .oneLine = true,
                  .place = Place::At({0, 1}, {700, 70}, {40, -36})});
  const Bar bar = AddBar(card, {.place = Place::At({0, 0}, {Width, 48}, {44, 76})});
  machine.sliderFill = bar.fill;
  for (int point = 1; point <= PuzzleSaleController::PieceCount; ++point) {
    const float share = static_cast<float>(point) / PuzzleSaleController::PieceCount;
    // Offsets count from the bar's middle, so a share of 0.5 gives 0 * 720 - 24 = -24 and a share
    // of 1 gives 336. The 24 pulls the last disc, 42 in radius, back so that it passes the bar's
    // end at 360 by only 18.
    const Place place = Place::Center({84, 84}, {(share - 0.5f) * Width - 24, 0});
    Solid& disc = AddBox(bar, "Point", {.color = Plain, .radius = 42, .side = 0, .rim = 6}, place);
    AddLabel(disc, {.text = std::to_string(point), .size = MiddleSize});
    // Disc and tick share one place, so SetClaimed swaps one for the other. The order of the
    // pushes matters, as SetCheckPoints claims points by index.
    machine.checkPoints.push_back({disc.Object(), AddIcon(bar, "tick_badge", place).Object()});
  }
  AddAmount(card, {.icon = "kit/coin_heap_4", .text = std::to_string(PuzzleSaleController::BonusCoins)},
            Place::At({1, 0.5f}, {200, 200}, {-24, 0}));
}

// Covers the whole container but is hidden once built, until SetCheckPoints sees the full count
// and calls ShowReward. Hide stays last, after canvasGroup and circleHolder are set.
PuzzleSaleBigCoinReward& AddSaleBonus(Parent container) {
  auto& group = AddWidget<Group>(container, "Bonus", Place::Fill());
  group.greysControls = false;
  auto& bonus = group.Add<PuzzleSaleBigCoinReward>();
  bonus.canvasGroup = group;
  AddBackdrop(group);
  auto& circle = AddWidget<Rectangle>(group, "Circle", Place::Center({1000, 1200}));
  bonus.circleHolder = circle.Object();
  AddShine(circle, Place::Center({1000, 1000}, {0, 60}));
  AddRibbon(circle, {.key = "lwk_sale_puzzle_complete",
                     .color = Gold,
                     .tails = true,
                     .place = Place::Center({760, 150}, {0, 460})});
  AddIcon(circle, "kit/coin_heap_4", Place::Center({560, 480}, {0, 90}));
  AddLabel(circle, {.text = std::to_string(PuzzleSaleController::BonusCoins),
                    .size = 150,
                    .shadow = 8,
                    .outline = 10,
                    .place = Place::Center({600, 190}, {0, -200})});
  bonus.confirmButton = AddButton(
      circle,
      {.key = "lwk_daily_gift_claim", .place = Place::Center({480, 140}, {0, -420}), .name = "ClaimBonus"});
  TakeBackKey(group, bonus.confirmButton);
  AddBurst(group, Burst::Confetti, {0, 200});
  bonus.Hide();
  return bonus;
}

}  // namespace

void BuildPuzzleSaleController(SceneObject& root) {
  auto& sale = root.Add<PuzzleSaleController>();
  auto& main = AddEventPanel<PuzzleSaleViewMain>(sale);
  const EventScreen screen = MakeSaleScreen(sale, main, AddEventPanel<SaleViewActivator>(sale),
                                            {.world = "sales/puzzle_world",
                                             .titleKey = "lwk_sale_puzzle_title",
                                             .textKey = "lwk_sale_puzzle_text",
                                             .ribbon = Warm,
                                             .picture = "sales/puzzle"});
  sale.machine = screen.stage->Add<PuzzleSaleMachine>();
  // SetCheckPoints goes through the controller to reach the board, so both this link and
  // jigsawCreator must be set before it runs.
  sale.machine->controller = sale;
  sale.jigsawCreator = AddSaleBoard(screen);
  AddSaleProgress(*sale.machine, screen);
  sale.machine->coinsReward = AddSaleBonus(*screen.container);
  sale.blocker = AddBlocker(*screen.container).Object();
  AddDevMenu<PuzzleSaleDevMenu>(sale, *screen.container);
}

void BuildPuzzleSaleButton(SceneObject& root) {
  DressShowButton(root.Add<ChallengeShowButton>(), {.icon = "sales/puzzle", .color = Cool});
}

}  // namespace LiveOps::Look
