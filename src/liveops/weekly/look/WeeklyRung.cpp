/*
 * Builds one rung of the ladder, the prefab that AddWeeklyLadder hands to the main view. Each
 * state gets its own background and number disc, stored under the state's index, and
 * WeeklyRewardContent::SetState later shows one pair and hides the rest. The lines, the number and
 * the reward slot are shared by the states; the lines are added before the discs and the number
 * after them, so that it stays on top.
 */
#include "liveops/weekly/WeeklyRewardContent.h"
#include "liveops/weekly/look/WeeklyLook.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr float RungHeight = 164, RungNumberX = -384;
const Place RungMark = Place::Center({72, 72}, {310, 0});

// Gives the row's plate.
Solid& AddRungState(WeeklyRewardContent& rung, WeeklyRewardContent::RewardState state, BoxArt plate,
                    Color number, Color leaves) {
  const bool lit = state == WeeklyRewardContent::RewardState::Highlight;
  SceneObject& background = AddWidget<Rectangle>(rung, "Background", Place::Fill()).Object();
  // A square of 32 turned by 45 degrees reaches about 22.6 from its centre, so its corner juts
  // some 20 out of the plate, whose left edge is at 82 - 375 = -293.
  AddBox(background, "Pointer", {.color = lit ? White : plate.color, .radius = 5, .side = 0, .rim = 0},
         Place::Center({32, 32}, {-290, 4}))
      .Object()
      .SetAngle(45);
  plate.radius = 40;
  plate.side = 10;
  plate.rim = 6;
  Solid& box = AddBox(background, "Plate", plate, Place::Center({750, lit ? 142.f : 134.f}, {82, 4}));
  AddIcon(box, "weekly/leaves", Place::Center({104, 104}, {-296, -6})).color = leaves;

  const float size = lit ? 110 : 92;
  const BoxArt disc{.color = number,
                    .radius = size / 2,
                    .side = 6,
                    .rim = 6,
                    .rimColor = lit ? std::optional(White) : std::nullopt};
  const auto index = static_cast<std::size_t>(state);
  rung.backgrounds[index] = background;
  // Hangs on the rung, not on the background, so hiding the background does not hide it; hence the
  // second array.
  rung.numberBackgrounds[index] =
      AddBox(rung, "Disc", disc, Place::Center({size, size}, {RungNumberX, 4})).Object();
  return box;
}

Picture& AddRungLine(Parent rung, float side) {
  // Each half is 82 high and centred 41 above or below the middle, so the two together fill the
  // rung's 164 from edge to edge.
  return AddWidget<Picture>(rung, "Line",
                            Place::Center({18, RungHeight / 2}, {RungNumberX, side * RungHeight / 4}));
}

}  // namespace

void BuildWeeklyRung(SceneObject& root) {
  using enum WeeklyRewardContent::RewardState;
  constexpr Color Ahead = Color::Hex(0x286488), Behind = Color::Hex(0x33a066);
  auto& rung = root.Add<WeeklyRewardContent>();
  root.GetOrAdd<Rectangle>().Put(Place::Center({960, RungHeight}));
  rung.lineTop = AddRungLine(root, 1);
  rung.lineBottom = AddRungLine(root, -1);

  AddIcon(AddRungState(rung, Inactive, {.color = Ahead}, Ahead, Color::Hex(0x309490)), "lock", RungMark);
  AddIcon(AddRungState(rung, Claimed, {.color = Behind}, Behind, Color::Hex(0x70c898)), "tick_badge",
          RungMark);
  Solid& lit = AddRungState(
      rung, Highlight, {.color = Color::Hex(0xffcf62), .sideColor = Color::Hex(0xd9761a), .rimColor = White},
      Color::Hex(0xd9761a), Color::Hex(0xe89828));
  rung.collectableImage = AddIcon(lit, PlainWeeklyToken, Place::Center({108, 108}, {300, 2}));
  Breathe(*rung.collectableImage);
  for (const Vector2 at : {Vector2{-196, 30}, Vector2{200, -24}})
    AddIcon(lit, "sparkle", Place::Center({36, 36}, at));

  rung.numberText = AddLabel(
      root, {.size = 46, .oneLine = true, .shadow = 3, .place = Place::Center({70, 70}, {RungNumberX, 4})});
  // The group fades the slot and the amount together, to 0.6 on an inactive rung, and leaves the
  // number opaque.
  auto& reward = AddWidget<Group>(root, "Reward", Place::Center({400, 130}, {82, 4}));
  rung.rewardParentCanvasGroup = reward;
  rung.rewardParent = AddWidget<Rectangle>(reward, "Slot", Place::Center({140, 140}, {-84, -10}));
  rung.amountText = AddLabel(reward, {.size = 62,
                                      .align = TextAlign::Left,
                                      .oneLine = true,
                                      .outline = 7,
                                      .place = Place::Center({210, 90}, {108, 0})});
}

}  // namespace LiveOps::Look
