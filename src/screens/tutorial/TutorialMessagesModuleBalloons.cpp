/*
 * Places the balloons and the arrow around a target. Both balloon methods look up how the balloon
 * is held, set the texts and leave the placing to HangBalloon, which also shows it. Goals are
 * created on showing and destroyed on hiding, whereas the balloons themselves are just switched on
 * and off.
 */
#include <array>

#include "engine/ui/Layout.h"
#include "presentation/common/TransformExtensions.h"
#include "screens/tutorial/TutorialMessagesModule.h"

namespace Screens {

using namespace Engine;

namespace {

// The goal balloon has pivots of its own: its tail sits nearer to the corner, at 0.1 of the width
// instead of 0.2.
struct BalloonHold {
  Vector2 pivot, goalsPivot;
  float side;  // 1: above its target
};
// One row for each BalloonPivot, in the order of the enum. A pivot height of 1 is the top edge, so
// it goes with side -1, and 0 goes with side 1; a mismatch would lay the balloon over its target.
constexpr std::array<BalloonHold, 7> BalloonHolds{{{{0.2f, 1}, {0.1f, 1}, -1},
                                                   {{0.5f, 1}, {0.5f, 1}, -1},
                                                   {{0.8f, 1}, {0.9f, 1}, -1},
                                                   {{0.2f, 0}, {0.1f, 0}, 1},
                                                   {{0.5f, 0}, {0.5f, 0}, 1},
                                                   {{0.8f, 0}, {0.9f, 0}, 1},
                                                   {{0.5f, 0.5f}, {0.5f, 0.5f}, 0}}};
constexpr std::array<float, 4> BalloonDistances{40, 80, 160, 0};
// Indexed by ArrowDirection, like the angles below, so a change to the enum's order must be made
// in both.
constexpr std::array<Vector2, 4> ArrowSides{{{0, 1}, {0, -1}, {-1, 0}, {1, 0}}};
constexpr std::array<float, 4> ArrowAngles{0, -180, -270, -90};

// The pivot is set first because the anchored position places that point. With TOP_CENTER and
// MEDIUM, the middle of the top edge lands 80 below the target and the balloon hangs down from
// there.
void HangBalloon(Rectangle& balloon, Rectangle& tail, Vector2 pivot, float side, Vector2 target,
                 TutorialMessagesModule::Distance distance) {
  balloon.SetPivot(pivot);
  balloon.SetAnchoredPosition(target + Vector2{0, side * BalloonDistances.at(std::size_t(distance))});
  // Anchoring the tail at the balloon's pivot keeps it at the point that faces the target,
  // whatever size the text gives the balloon.
  tail.SetAnchors(pivot, pivot);
  // A centred balloon covers its target and has no side to point from, so it shows no tail; its
  // distance has no effect either.
  tail.Object().SetActive(side != 0);
  balloon.Object().SetActive(true);
}

}  // namespace

void TutorialMessagesModule::ShowBalloonMessage(const std::string& key, const SceneObject& target,
                                                BalloonPivot pivot, Distance distance, const Camera* camera) {
  const BalloonHold& hold = BalloonHolds.at(std::size_t(pivot));
  balloonText->SetLocalizationKey(key);
  HangBalloon(*balloonParent, *balloonTail, hold.pivot, hold.side, OnCanvas(target, camera), distance);
}

void TutorialMessagesModule::ShowBalloonWithGoalsMessage(
    const std::string& keyAbove, const std::string& keyBelow,
    const std::vector<GoalReferences>& goalReferencesList, const SceneObject& target, BalloonPivot pivot,
    Distance distance, const Camera* camera) {
  const BalloonHold& hold = BalloonHolds.at(std::size_t(pivot));
  goalsBalloonTextAbove->SetLocalizationKey(keyAbove);
  goalsBalloonTextBelow->SetLocalizationKey(keyBelow);
  for (const auto& [icon, background] : goalReferencesList) {
    Instantiate<TutorialGoalView>(goalPrefab, &goalsParent->Object()).Setup(icon, background);
  }
  HangBalloon(*goalsBalloonParent, *goalsBalloonTail, hold.goalsPivot, hold.side, OnCanvas(target, camera),
              distance);
  // Comes last, when the goals exist and the balloon is active, so that the layout takes them in
  // at once.
  RebuildLayoutNow(*goalsParent);
}

void TutorialMessagesModule::HideBalloonMessage() {
  for (const Localized& text : {balloonText, goalsBalloonTextAbove, goalsBalloonTextBelow}) {
    text->SetLocalizationKey("");
    text->UpdateComponentText("");
  }
  balloonParent->Object().SetActive(false);
  goalsBalloonParent->Object().SetActive(false);
  // Clears the goals so that the next goal balloon starts with an empty row.
  LoomwickCommon::Extensions::TransformExtensions::DestroyChildren(goalsParent->Object());
}

void TutorialMessagesModule::ShowArrow(const SceneObject& target, ArrowDirection direction,
                                       Distance distance) {
  // LEFT with SHORT gives (-1, 0) * 40, so the arrow stands 40 to the left of the target.
  const Vector2 away = ArrowSides.at(std::size_t(direction)) * BalloonDistances.at(std::size_t(distance));
  arrow->SetAnchoredPosition(OnCanvas(target, nullptr) + away);
  arrow->Object().SetAngle(ArrowAngles.at(std::size_t(direction)));
  arrow->Object().SetActive(true);
}

}  // namespace Screens
