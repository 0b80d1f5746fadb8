/*
 * Builds the list of the ladder, its first row with the limit bar, and the templates for the rows
 * that follow. Each row builder adds the row's component to a given object, creates the children
 * and stores them in the component's public references. Tier and bonus rows share the body and the
 * basic card, and the columns of a tier add the reward to it. AddPassLadder has to run before code
 * that reads firstElement, such as the building of the tutorial.
 */
#include "liveops/pass/look/LadderLook.h"

#include "engine/objects/Templates.h"
#include "kit/ButtonPaint.h"
#include "liveops/pass/MonthlyPassBonusPrizeView.h"
#include "liveops/pass/MonthlyPassLimitBar.h"
#include "liveops/pass/MonthlyPassTierView.h"
#include "liveops/views/RowInSight.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

// The card centres lie 293 either side of the middle. With half a card being 203, the inner edges
// are 90 away, which leaves 28 beside the diamond's half width of 62.
constexpr float PassRowHeight = 216, PassCardAway = 293;
constexpr Vector2 PassCardSize{406, 156};

// The root keeps the row's place and height in the list, while the visible parts hang on the body
// that RowInSight is given.
Rectangle& AddPassRowBody(SceneObject& root, float height) {
  root.GetOrAdd<Rectangle>().Put(Place::Top(height));
  auto& body = AddWidget<Rectangle>(root, "Body", Place::Fill());
  root.Add<RowInSight>().body = body.Object();
  return body;
}

struct PassCardOptions {
  std::string name, picture;  // the picture of one that is not reached ends in "_far"
  Place place;
  Place claimPlace = Place::Center({190, 84}, {88, 6});
  // Without it lockImage is left unset, as on the free card.
  bool lock = true;
};

MonthlyPassRewardCard& AddPassCard(Parent row, const PassCardOptions& options) {
  auto& card = AddWidget<Rectangle>(row, options.name, options.place).Add<MonthlyPassRewardCard>();
  card.backgroundImage = AddWidget<Picture>(card, "Face", Place::Fill(0, -12, 0, 0));
  card.backgroundImage->blocksTouches = false;
  card.activeSprite = Image::Load(options.picture);
  // Both pictures have to exist: "pass/card_vip" also needs "pass/card_vip_far".
  card.inactiveSprite = Image::Load(options.picture + "_far");
  card.starActiveColor = White.WithAlpha(0.75f);
  card.starInactiveColor = White.WithAlpha(0.2f);
  for (const Place& place : {Place::At({0, 0}, {24, 24}, {20, 20}), Place::At({1, 0}, {28, 28}, {-24, 20}),
                             Place::At({0, 1}, {18, 18}, {24, -26})})
    card.stars.emplace_back(AddIcon(card, "pass/star", place));

  card.claimButton =
      AddButton(card, {.key = "lwk_mp_claim", .place = options.claimPlace, .textSize = 44, .name = "Claim"});
  card.claimButton->Need<ButtonPaint>().greys = false;
  card.claimButtonAnimation = card.claimButton->Add<Presentation::ButtonClickScaleAnimation>();
  // Tick and lock share this corner and would cover each other if both were shown.
  const Place corner = Place::At({1, 1}, {76, 76}, {18, 14});
  card.claimedImage = AddIcon(card, "tick_badge", corner).Object();
  if (options.lock) card.lockImage = AddIcon(card, "pass/lock", corner).Object();
  return card;
}

// The two columns mirror each other: vip puts the card at x 293 with a lock, free at -293 without
// one.
MonthlyPassRewardCard& AddPassColumn(Parent row, bool vip) {
  MonthlyPassRewardCard& card =
      AddPassCard(row, {.name = vip ? "Vip" : "Free",
                        .picture = vip ? "pass/card_vip" : "pass/card_free",
                        .place = Place::Center(PassCardSize, {vip ? PassCardAway : -PassCardAway, 2}),
                        .lock = vip});
  card.rewardButton = AddWidget<Button>(card, "Reward", Place::Fill());
  // Moves the reward button, which fills the card, from the end to the claim button's index. On
  // the VIP card the face is 0, the stars are 1 to 3 and the claim button is 4; the reward button
  // takes 4 and the claim button moves to 5, so it stays on top and gets its own taps.
  card.rewardButton->Object().SetSiblingIndex(card.claimButton->Object().SiblingIndex());
  card.rewardParent = AddWidget<Rectangle>(*card.rewardButton, "Item", Place::Center({148, 148}));
  card.chestRewardViewPrefab = Templates::Get("ChestRewardView");
  card.iconX = -94;
  card.amountBeside = {Place::Center({96, 48}, {222, 14}), 2.35f, -10};
  card.amountBelow = {Place::Center({116, 48}, {0, -50}), 1.7f, 0};
  return card;
}

void BuildPassTierRow(SceneObject& root) {
  auto& row = root.Add<MonthlyPassTierView>();
  Rectangle& body = AddPassRowBody(root, PassRowHeight);
  // Neighbours overlap a little, or a seam would show between them.
  Picture& track = AddPassArea(body, Place::Center({32, PassRowHeight + 2}), Deep);
  // Inset by 7 on the left and right, so the coloured part is 18 wide within the track's 32.
  row.fillImage = AddPassArea(track, Place::Fill(7, 0, 7, 0), PassYellow).Box();
  row.baseCard = AddPassColumn(body, false);
  row.vipCard = AddPassColumn(body, true);
  row.tierIndexTmp = AddPassDiamond(body, row.diamondImage, Place::Center({124, 124}));
  row.reachedSprite = Image::Load("pass/diamond");
  row.unreachedSprite = Image::Load("pass/diamond_far");
}

void BuildPassBonusRow(SceneObject& root) {
  auto& row = root.Add<MonthlyPassBonusPrizeView>();
  Rectangle& body = AddPassRowBody(root, 290);
  // Only the parts common to all cards are set here; rewardButton, rewardParent and the amount
  // places are filled by AddPassColumn alone.
  row.card = AddPassCard(body, {.name = "Prize",
                                .picture = "pass/card_bonus",
                                .place = Place::At({0.5f, 1}, {992, 220}, {0, -14}),
                                .claimPlace = Place::Center({300, 80}, {170, -42})});
  AddIcon(*row.card, "pass/bonus_coins", Place::Center({330, 150}, {-280, -14}));
  AddIcon(*row.card, "chests/premium_4", Place::Center({236, 228}, {-280, 18}));
  AddLabel(*row.card, {.key = "lwk_mp_bonus_title",
                       .size = 66,
                       .color = PassYellow,
                       .oneLine = true,
                       .shadow = 4,
                       .place = Place::Center({520, 90}, {170, 50})});
  // Lies on nearly the same spot as the claim button, (170, -38) against (170, -42), so the two
  // are meant to take turns.
  row.hint = AddLabel(*row.card, {.key = "lwk_mp_bonus_hint",
                                  .size = SmallSize,
                                  .color = Color::Hex(0xeadcff),
                                  .place = Place::Center({540, 96}, {170, -38})})
                 .Object();
}

MonthlyPassLimitBar& AddPassLimitBar(Parent parent) {
  // Has no height, so the lines and the button are centred on the top edge of the parent.
  auto& box = AddWidget<Rectangle>(parent, "LimitBar", Place::Top(0));
  auto& bar = box.Add<MonthlyPassLimitBar>();
  bar.rectTransform = box;
  // Each line covers half the width. The left one fills from its right end and the right one from
  // its left end, so both grow outwards from the button.
  const auto addLine = [&](float from, Picture::Fill way) -> Picture& {
    Picture& line =
        AddPassArea(box, {{from, 0.5f}, {from + 0.5f, 0.5f}, {0.5f, 0.5f}, {}, {0, 10}}, PassYellow);
    line.fill = way;
    return line;
  };
  bar.leftLine = addLine(0, Picture::Fill::FromRight);
  bar.rightLine = addLine(0.5f, Picture::Fill::FromLeft);
  bar.button = AddWidget<Button>(box, "Limit", Place::Center({92, 92}));
  bar.circleRectTransform = bar.button->Box();
  AddIcon(*bar.button, "pass/limit", Place::Fill());
  return bar;
}

}  // namespace

Picture& AddPassArea(Parent parent, const Place& place, Color color, std::optional<Color> lowerColor) {
  auto& area = AddWidget<Picture>(parent, "Area", place);
  area.color = color;
  area.lowerColor = lowerColor;
  area.blocksTouches = false;
  return area;
}

Label& AddPassDiamond(Parent parent, Ref<Picture>& diamond, const Place& place) {
  diamond = AddIcon(parent, "pass/diamond_far", place);
  // The number takes about a third of the diamond's height: 124 gives 42 and 108 gives 37. The
  // place therefore needs a fixed height, as a stretched one would have no useful size.y.
  return AddLabel(*diamond, {.size = std::round(place.size.y * 0.34f), .oneLine = true, .shadow = 4});
}

void AddPassLadder(MonthlyPassViewMain& view, Parent parent) {
  view.scrollRect = AddWidget<ScrollView>(parent, "Ladder", Place::Fill());
  view.scrollRectTransform = view.scrollRect->Box();
  // Starts with no height; it has to grow as rows are laid out, or there is nothing to scroll.
  view.content = view.scrollRect->content = AddWidget<Rectangle>(*view.scrollRect, "Content", Place::Top(0));
  SceneObject& first = view.content->Object().AddChild("Tier0");
  // Built in place by the same function as the template, so the first row and the later ones have
  // the same parts.
  BuildPassTierRow(first);
  view.firstElement = first.Need<MonthlyPassTierView>();
  view.limitBar = AddPassLimitBar(first);
  view.tierViewPrefab = {"Tier", BuildPassTierRow};
  view.bonusViewPrefab = {"Bonus", BuildPassBonusRow};
}

}  // namespace LiveOps::Look
