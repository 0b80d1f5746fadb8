/*
 * Builds the play button's template with its crown, level badge and landing point for rewards. The
 * crown consists of two pictures, added before and after the button, so that the button lies
 * between them. Both go through the same poses and are handed to PlayButtonWithStreakCrown, which
 * shows them or lets them fly. AddLevelBadge also serves other callers and can be put at a point
 * of their choice.
 */
#include "kit/ButtonPaint.h"
#include "kit/Kit.h"
#include "screens/holidays/look/HolidayLook.h"
#include "screens/home/CrownAnimation.h"
#include "screens/home/LevelBadgeView.h"
#include "screens/home/PlayButtonTextWithLevelNo.h"
#include "screens/home/PlayButtonWithStreakCrown.h"
#include "screens/home/look/HomeLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr Vector2 PlayButtonSize{640, 210};
constexpr float PlayButtonHeight = 209;  // of its middle

struct CrownPose {
  Vector2 position;
  float angle;
  // The pivot lies 15% up the crown, 22.5 of its 150, so it tilts about a point near its lower
  // edge.
  Place At() const { return {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.15f}, position, {190, 150}}; }
};
// Measured from the middle of the button, whose half size is 320 x 105. The rest pose is thus 92
// in from the left edge and 13 below the upper one, while the top of the flight is 225 above it.
constexpr CrownPose CrownStart{{-120, 40}, 0}, CrownTop{{-230, 330}, -14}, CrownRest{{-228, 92}, 16};

SceneObject& AddCrownTarget(SceneObject& root, const char* name, const CrownPose& pose) {
  SceneObject& target = AddWidget<Rectangle>(root, name, pose.At()).Object();
  target.SetAngle(pose.angle);
  return target;
}

Picture& AddCrownPart(PlayButtonWithStreakCrown& play, const char* picture) {
  SceneObject& root = play.Object();
  // Already in its rest pose, because a crown without a due flight is just switched on.
  Picture& part = AddIcon(root, picture, CrownRest.At());
  part.Object().SetName("Crown");
  part.Object().SetAngle(CrownRest.angle);
  part.Object().SetActive(false);
  auto& flight = part.Add<CrownAnimation>();
  // The targets hang on the button's root and not on the crown, so they stay put while it moves.
  flight.startTarget = AddCrownTarget(root, "CrownStart", CrownStart);
  flight.middleTarget = AddCrownTarget(root, "CrownTop", CrownTop);
  flight.endTarget = AddCrownTarget(root, "CrownRest", CrownRest);
  flight.animateToMiddleTargetDuration = 0.2f;  // the button waits for it
  flight.animateToEndTargetDuration = 0.15f;
  flight.animateScaleDuration = 0.08f;
  play.crownAnimators.emplace_back(flight);
  return part;
}

Image BadgePill(Color color) {
  // On a badge 64 high, a radius of 31 makes the ends almost half circles.
  return ShapeArt::Box({.color = color, .radius = 31, .side = 0, .rim = 4});
}

Picture& AddSkull(Parent badge, const char* picture) {
  Picture& skull = AddIcon(badge, picture, Place::Center({48, 48}));
  // The badge's line controls the widths of its children, so the skull has to ask for its 48.
  skull.Add<LayoutItem>().preferred = {48, 48};
  return skull;
}

}  // namespace

LevelBadgeView& AddLevelBadge(Parent parent, Vector2 anchor, Vector2 offset) {
  // A point without size: the badge is centred on it and so keeps its middle however wide its text
  // gets.
  auto& view = AddWidget<Rectangle>(parent, "LevelBadge", {anchor, anchor, {0.5f, 0.5f}, offset, {}})
                   .Add<LevelBadgeView>();
  auto& line = AddLine(view, Place::Center({220, 64}), 12);
  line.padding = {.left = 22, .right = 32};
  line.controlWidth = true;
  // Only the width follows the content; the height stays 64.
  line.Add<Fitter>().height = false;
  // Switches off the line but not the view above it, which stays active and can switch the line on
  // again.
  line.Object().SetActive(false);
  view.imgLevelBadge = line.Add<Picture>();
  view.imgLevelBadge->sliced = true;
  // The badge lies on the face of the play button, and touches on it should reach the button.
  view.imgLevelBadge->blocksTouches = false;
  view.sprHardBadge = BadgePill(Danger);
  view.sprExtraHardBadge = BadgePill(Berry);
  view.hardSkullImage = AddSkull(line, "home/skull");
  view.extraHardSkullImage = AddSkull(line, "home/skull_horned");
  Label& text = AddLabel(line, {.size = SmallSize, .oneLine = true, .place = Place::Center({120, 56})});
  text.letterCase = LetterCase::Upper;
  view.txtLevelBadge = AddLocalization(text);
  return view;
}

void BuildPlayButton(SceneObject& root) {
  root.Add<Rectangle>().Put({{0.5f, 0}, {0.5f, 0}, {0.5f, 0.5f}, {0, PlayButtonHeight}, PlayButtonSize});
  auto& play = root.Add<PlayButtonWithStreakCrown>();
  // The columns may hang down beside the button, as far as the lower edge of its page.
  constexpr float Far = 4000;
  // The gap under the button: 209 - 105 = 104.
  const float toTheEdge = PlayButtonHeight - PlayButtonSize.y / 2;
  // The first boundary is the button itself. The floor begins 210 + 104 = 314 below the button's
  // upper edge, which is the lower edge of the page, and reaches far out to both sides and down.
  play.boundaries = {
      AddWidget<Rectangle>(root, "Boundary", Place::Fill()),
      AddWidget<Rectangle>(root, "Floor", Place::Fill(-Far, -Far, -Far, PlayButtonSize.y + toTheEdge))};
  AddHolidaySpot(root, HolidaySpot::HomePlayButtonBack);
  play.streakCrownImageBack = AddCrownPart(play, "home/crown_1_back");

  // The "{0}" is filled by PlayButtonTextWithLevelNo through the localization added below.
  Button& button = AddButton(root, {.text = "Level {0}",
                                    .key = "lwk_home_play_level",
                                    .place = Place::Center(PlayButtonSize),
                                    .textSize = TitleSize,
                                    .name = "PlayButton"});
  auto& paint = button.Need<ButtonPaint>();
  paint.greys = false;
  paint.face->lowerColor = Color::Hex(0xe8f0e8);
  play.playButton = button;
  play.playButtonText = root.Add<PlayButtonTextWithLevelNo>();
  play.playButtonText->playButtonLocalizedText = AddLocalization(LabelOf(button));
  AddHolidaySpot(*button.face, HolidaySpot::HomePlayButtonFront);
  // The middle of the badge sits on the lower edge of the face.
  play.levelBadge = AddLevelBadge(*button.face, {0.5f, 0});

  play.streakCrownImage = AddCrownPart(play, "home/crown_1_front");
  play.mediumParticles = AddBurst(root, Burst::Confetti);
  // The confetti waits for TurnToLevelText, which plays it when the results' text changes.
  play.mediumParticles->playOnEnable = false;
  play.mediumParticles->bursts = {{0, 36}};
  play.mediumParticles->speed = {500, 1200};
  play.rewardAnimationParticles = AddWidget<Rectangle>(root, "RewardsLanding", Place::Center({})).Object();
}

}  // namespace Screens::Look
