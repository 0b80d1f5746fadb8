/*
 * Builds the tournament's visuals in code: the stadium screen with its podium, the leaderboard
 * view with its prize tooltip, and the template for a row. A screen calls AddStadium first,
 * because AddListWell needs the panel it returns. The builders also store the parts they create in
 * the fields of the views and rows, which fill them with data later. Sizes follow a column 1080
 * wide, which stays centred on the screen.
 */
#include "liveops/tournament/look/LeaderboardLook.h"

#include "engine/ui/SafeArea.h"
#include "liveops/look/BelowTop.h"
#include "liveops/look/EventPanels.h"
#include "liveops/look/SoftPicture.h"
#include "liveops/views/RowInSight.h"

namespace LiveOps::Tournament::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr Color StadiumGround = Color::Hex(0x114e7e), StadiumNight = Color::Hex(0x14204e);
constexpr Color RowShade = Color::Hex(0x0a1840, 0.5f);

// In the drawing's measures, down from the top of the column.
Place OnColumn(Vector2 size, Vector2 middle) {
  // Here x runs from the column's left edge, while BelowTop gets it from the middle: 540 becomes 0
  // and 345 becomes -195.
  return LiveOps::Look::BelowTop(size, middle.x - 540, middle.y);
}

void AddFallingConfetti(Parent column) {
  ParticleEmitter& confetti =
      AddBurst(AddWidget<Rectangle>(column, "Confetti", OnColumn({}, {540, -60})), Burst::Confetti);
  // Turns a single burst into a steady fall: the preset bursts go, and looping at a fixed rate
  // takes their place.
  confetti.bursts.clear();
  confetti.loops = true;
  confetti.rate = 5;
  confetti.shape = ParticleEmitter::Shape::Box;
  confetti.extent = {900, 10};
  confetti.direction = -90;
  confetti.spread = 40;
  confetti.speed = {110, 190};
  // Without gravity or drag the pieces keep their speed, so they travel between 110 x 2.4 = 264
  // and 190 x 3 = 570 units before they vanish.
  confetti.gravity = confetti.drag = 0;
  confetti.life = {2.4f, 3};
  confetti.size = {22, 30};
  confetti.spin = {-160, 160};
}

void AddPodium(Parent column) {
  Picture& drawing =
      LiveOps::Look::AddSoftPicture(column, "tournament/stadium", OnColumn({1600, 960}, {540, 240}), 250);
  Drift(AddPart(drawing, "fan-left"), {0, 6}, 0.8f);
  Drift(AddPart(drawing, "fan-right"), {0, -6}, 1);
  AddPart(drawing, "podium");
  AddPart(drawing, "trophy");
  for (const char* sparkle : {"sparkle-1", "sparkle-2"})
    Breathe(AddPart(drawing, sparkle)).swell = 0.35f;

  // The 2 and the 3 stand 195 to the left and right of the 1, and lower, to match the steps in the
  // drawing.
  const auto number = [&](const char* text, float size, Vector2 middle) {
    AddLabel(
        column,
        {.text = text, .size = size, .color = Ink, .oneLine = true, .place = OnColumn({120, 120}, middle)});
  };
  number("1", 90, {540, 446});
  number("2", 66, {345, 486});
  number("3", 54, {735, 504});
  AddFallingConfetti(column);
}

void AddRankBadges(TournamentLeaderboardEntry& row, Parent content) {
  // The medals and the plain disc share one centre, so the row has to choose which to show. The
  // wreath reaches from 78 - 60 = 18 to 138, which leaves it clear of the name, starting at 154.
  const Place place{{0, 0.5f}, {0, 0.5f}, {0.5f, 0.5f}, {78, 0}, {76, 76}};
  for (std::size_t i = 0; i < row.top3Ranks.size(); ++i) {
    const std::string rank = std::to_string(i + 1);
    Place wreath = place;
    wreath.size = {120, 96};
    Picture& medal = AddIcon(content, "tournament/medals#medal-" + rank, wreath);
    AddLabel(medal,
             {.text = rank, .size = 44, .color = Ink, .oneLine = true, .place = Place::Fill(0, 6, 0, 0)});
    row.top3Ranks[i] = medal.Object();
  }
  Solid& disc = AddBox(content, "Rank", {.color = RowShade, .radius = 38, .side = 0, .rim = 0}, place);
  row.universalRank = disc.Object();
  row.universalRankText = AddLabel(disc, {.size = 42, .oneLine = true});
}

void AddGiftAndScore(TournamentLeaderboardEntry& row, Parent content) {
  auto& gift = AddWidget<Button>(content, "Gift", Place::At({1, 0.5f}, {120, 112}, {-236, 0}));
  row.gift = gift.Add<TournamentGiftButton>();
  row.giftImage = AddIcon(gift, GiftOfRank(1), Place::Center({108, 104}, {0, 3}));
  gift.target = row.giftImage;
  // Index 0 holds the gift of rank 1, so a lookup by a rank from 1 has to subtract one.
  row.giftSprites = {GiftOfRank(1).Picture(), GiftOfRank(2).Picture(), GiftOfRank(3).Picture(),
                     GiftOfRank(4).Picture()};

  Solid& pill = AddBox(content, "Score", {.color = RowShade, .radius = 33, .side = 0, .rim = 0},
                       Place::At({1, 0.5f}, {178, 66}, {-22, 0}));
  AddIcon(pill, "star", Place::At({0, 0.5f}, {78, 78}, {-28, 2}));
  row.tokensHeld = AddLabel(pill, {.size = 44, .oneLine = true, .place = Place::Fill(52, 0, 14, 0)});
}

// Builds one empty row and hands its parts to TournamentLeaderboardEntry. The visible parts hang
// under Content, which gives RowInSight a single body apart from the root.
void BuildRow(SceneObject& root) {
  auto& row = root.Add<TournamentLeaderboardEntry>();
  row.rectTransform = root.GetOrAdd<Rectangle>();
  row.mainContent = AddWidget<Rectangle>(root, "Content", Place::Fill());
  auto& inSight = root.Add<RowInSight>();
  inSight.body = row.mainContent->Object();
  inSight.overhang = TournamentWebView::RowGap;
  const Parent content = *row.mainContent;
  row.rim = AddBox(content, "Rim",
                   {.color = White, .radius = 34, .side = 9, .sideColor = Color::Hex(0x4a5280), .rim = 0},
                   Place::Fill());
  // Inset by 5 on each side, so that the rim behind it shows as a border.
  row.gradient =
      AddBox(content, "Face", {.color = White, .radius = 30, .side = 0, .rim = 0}, Place::Fill(5, 5, 5, 5));
  // The colours are stored rather than painted, because a row does not know at this point whose it
  // will be. Pooled rows can also change between the player and a bot.
  row.top3Rims = {Color::Hex(0xf5bf52), Color::Hex(0xc3cfed), Color::Hex(0xe5a779)};
  row.player1 = Go;
  row.player2 = Color::Hex(0x268a40);
  row.playerRim = Color::Hex(0xaee5b9);
  row.nonPlayer1 = Color::Hex(0x5280c3);
  row.nonPlayer2 = Color::Hex(0x3a68ad);
  row.nonPlayerRim = Color::Hex(0x6c93cc);

  AddRankBadges(row, content);
  // The 360 kept free on the right holds the gift and the score: the gift's offset of 236 and its
  // width of 120 make 356.
  row.nameButton = AddWidget<Button>(content, "Name", Place::Fill(154, 0, 360, 0));
  row.playerName =
      AddLabel(*row.nameButton, {.size = 50, .align = TextAlign::Left, .oneLine = true, .shadow = 4});
  row.playerName->markup = false;  // players write these
  AddGiftAndScore(row, content);
}

TournamentTooltip& AddPrizeTooltip(Parent parent) {
  RewardBox& box = LiveOps::Look::AddRewardBox(parent);
  auto& tooltip = box.Add<TournamentTooltip>();
  tooltip.bubble = box;
  box.closingSeconds = 0.1f;
  // Creates the icon and its amount label in the reward box, and returns both, so that the tooltip
  // can fill them for the row's prize.
  const auto holder = [&](const char* icon) {
    const Reward amount = AddAmount(*box.rewardsParent, {.icon = icon}, Place::Center(box.rewardSize));
    return TournamentTooltip::Holder{amount.box->Object(), amount.label};
  };
  tooltip.coins = holder("coins");
  tooltip.powerUp1 = holder("tile_magnet");
  tooltip.unlimited = holder("heart_infinite");
  tooltip.powerUp3 = holder("tile_hammer");
  tooltip.powerUp2 = holder("tile_bomb");
  tooltip.booster1 = holder("tile_bolt");
  tooltip.extraTime = holder("tile_clock");
  // Goes through pointers, so that the marks land in the tooltip's own holders and not in copies.
  for (auto* both : {&tooltip.booster1, &tooltip.extraTime}) {
    both->unlimitedMark =
        AddIcon(*both->object, "items/unlimited", Place::At({1, 1}, {66, 54}, {2, 8})).Object();
  }
  return tooltip;
}

}  // namespace

const ObjectTemplate RowTemplate("TournamentRow", BuildRow);

// Counts ranks from 1, unlike Bot::rank and RewardsOf: rank 1 gives chests/tournament_1.
Icon GiftOfRank(int rank) {
  return "chests/tournament_" + std::to_string(rank);
}

Stadium AddStadium(Parent screen) {
  auto& ground = AddWidget<Picture>(screen, "Ground", Place::Fill());
  ground.color = StadiumGround;
  auto& safe = AddWidget<SafeArea>(screen, "Safe", Place::Fill());
  // Reaches 300 beyond the safe area at the sides and the bottom, so the colour carries on to the
  // screen's edges. Its upper colour equals the ground, which hides the seam 720 below the top.
  auto& dusk = AddWidget<Picture>(safe, "Dusk", Place::Fill(-300, -300, -300, 720));
  dusk.color = StadiumGround;
  dusk.lowerColor = StadiumNight;

  Stadium stadium;
  // Stretches with the height but keeps its width of 1080, on which OnColumn relies.
  stadium.column = AddWidget<Rectangle>(safe, "Column", {{0.5f, 0}, {0.5f, 1}, {0.5f, 0.5f}, {}, {1080, 0}});
  AddPodium(*stadium.column);
  stadium.panel = AddPanel(*stadium.column, {.close = false, .place = Place::Fill(32, 44, 32, 600)}).box;
  AddRibbon(
      *stadium.panel,
      {.key = TitleKey, .color = Cool, .tails = true, .place = Place::At({0.5f, 1}, {600, 128}, {0, 60})});
  stadium.time = AddTimer(*stadium.panel, Place::At({0.5f, 1}, {260, 60}, {0, -98})).label;
  return stadium;
}

// Uses the panel from AddStadium. The caller's roomBelow is added to the bottom margin, so 100
// leaves 128 free there, while the 172 at the top keeps the list away from the timer.
Solid& AddListWell(const Stadium& stadium, float roomBelow) {
  return AddWell(*stadium.panel, Place::Fill(28, 28 + roomBelow, 28, 172));
}

TournamentWebView& AddLeaderboard(Parent parent) {
  using View = TournamentWebView;
  auto& view = AddWidget<Rectangle>(parent, "Leaderboard", Place::Fill()).Add<View>();
  view.scrollRect = AddWidget<ScrollView>(view, "List", Place::Fill(0, 4, 0, 4));
  view.scrollRect->content = AddWidget<Rectangle>(*view.scrollRect, "Rows", Place::Top(0));
  // Both bars hang on the list beside Rows, not inside it, so scrolling the content does not carry
  // them along.
  view.topBar = AddWidget<Rectangle>(*view.scrollRect, "Top", View::PlaceOfRow(true, 0));
  view.botBar = AddWidget<Rectangle>(*view.scrollRect, "Bottom", View::PlaceOfRow(false, 4));
  // UpdateBotEntryWithData passes this tooltip to the rows, so it has to exist before the first
  // UpdateView.
  view.tournamentTooltip = AddPrizeTooltip(view);
  return view;
}

}  // namespace LiveOps::Tournament::Look
