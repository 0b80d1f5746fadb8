/*
 * Fills two side columns with events' buttons and slides them in on the results screen. Initialize
 * comes first, as it stores the play button for the overlap test and the resting positions for the
 * slide. PopulateRightAndLeftSide only collects buttons; RefreshSideViews and TryToEnableDisabled
 * then lay columns out through EnableSortedButtons.
 */
#include "screens/home/ButtonScreenManager.h"

#include <algorithm>

#include "engine/motion/Views.h"
#include "engine/ui/Layout.h"
#include "screens/home/APlayButton.h"
#include "screens/home/SideButton.h"

namespace Screens {

using namespace Engine;
using Presentation::ChallengeHomeButtonPlacement;
using Presentation::ChallengeResultsButtonPlacement;

namespace {

constexpr float ColumnSlideSeconds = 0.3f;

// Without its parents' scales: the play button keeps its room while it is shrunk away, waiting to appear.
Rect BoundsIn(const SceneObject& screen, const Rectangle& box) {
  // Only the box's own scale counts; after that the local positions are added up to, but not
  // including, the screen. An area from -50 to 50 with scale 2, at 300 inside a parent at 100,
  // ends up from 300 to 500.
  const Vector2 scale = box.Object().LocalScale().XY();
  Vector2 min = box.Area().Min() * scale, max = box.Area().Max() * scale;
  for (const SceneObject* object = &box.Object(); object && object != &screen; object = object->Parent()) {
    min += object->LocalPosition().XY();
    max += object->LocalPosition().XY();
  }
  return {min.x, min.y, max.x - min.x, max.y - min.y};
}

}  // namespace

// Call this while the columns are at rest, since whatever position they have now is where the
// slide will end.
void ButtonScreenManager::Initialize(APlayButton& playButton) {
  _playButton = playButton;
  _leftSideScreenPosition = leftSide->AnchoredPosition();
  _rightSideScreenPosition = rightSide->AnchoredPosition();
}

void ButtonScreenManager::PopulateRightAndLeftSide(SideButton& button,
                                                   ChallengeHomeButtonPlacement placement) {
  if (placement == ChallengeHomeButtonPlacement::Left) _leftSideButtons.emplace_back(button);
  if (placement == ChallengeHomeButtonPlacement::Right) _rightSideButtons.emplace_back(button);
}

void ButtonScreenManager::PopulateRightAndLeftSide(SideButton& button,
                                                   ChallengeResultsButtonPlacement placement) {
  if (placement == ChallengeResultsButtonPlacement::Left) _leftSideButtons.emplace_back(button);
  if (placement == ChallengeResultsButtonPlacement::Right) _rightSideButtons.emplace_back(button);
}

// The whole column is laid out again, not just this button, because its priority may push another
// one out.
void ButtonScreenManager::TryToEnableDisabled(SideButton& button) {
  auto holds = [&](const Buttons& side) {
    return std::find(side.begin(), side.end(), &button) != side.end();
  };
  if (holds(_leftSideButtons)) return EnableSortedButtons(*leftSide, _leftSideButtons);
  if (holds(_rightSideButtons)) return EnableSortedButtons(*rightSide, _rightSideButtons);
  throw InvalidOperationError("The button: " + button.Name() + " does not belong on home screen");
}

void ButtonScreenManager::RefreshSideViews() {
  EnableSortedButtons(*leftSide, _leftSideButtons);
  EnableSortedButtons(*rightSide, _rightSideButtons);
}

void ButtonScreenManager::EnableSortedButtons(Rectangle& side, const Buttons& buttons) {
  Buttons wanted = buttons;
  std::erase_if(wanted, [](const auto& button) { return !button || !button->IShouldBeActiveNow; });
  // Lower numbers come first, and the stable sort keeps buttons of equal priority in the order
  // they were added.
  std::stable_sort(wanted.begin(), wanted.end(),
                   [](const auto& a, const auto& b) { return a->GetViewPriority() < b->GetViewPriority(); });
  // All go off first, so that the column is measured from empty and grows by one button at a time.
  for (int place = 0; const auto& button : wanted) {
    button->Object().SetActive(false);
    button->Object().SetSiblingIndex(place++);
  }
  for (const auto& button : wanted) {
    button->Object().SetActive(true);
    // The overlap test reads the column's size, so the layout has to be up to date at once and not
    // later in the frame.
    RebuildLayoutNow(side);
    if (OverlapsPlayButton(side)) {
      button->Object().SetActive(false);
      // The first button that doesn't fit ends the search, even if a smaller one would follow:
      // when the third of four reaches a boundary, the first two stay and the fourth is never
      // tried.
      break;
    }
  }
  // Closes up the room of a button that was just switched off; it also covers an empty list, for
  // which the loop never ran.
  RebuildLayoutNow(side);
}

bool ButtonScreenManager::OverlapsPlayButton(const Rectangle& side) const {
  const SceneObject& screen = Object().Root();
  const Rect column = BoundsIn(screen, side);
  return std::ranges::any_of(_playButton->Boundaries(), [&](const Ref<Rectangle>& boundary) {
    return column.Overlaps(BoundsIn(screen, *boundary));
  });
}

// Moves each column outwards by its own width. It starts from the stored position and not the
// current one, so a second call doesn't push further: resting at 20 with a width of 200, the left
// one goes to -180.
void ButtonScreenManager::SetupBeforeResultsAppear() {
  leftSide->SetAnchoredPosition(_leftSideScreenPosition - Vector2{leftSide->Width(), 0});
  rightSide->SetAnchoredPosition(_rightSideScreenPosition + Vector2{rightSide->Width(), 0});
}

Task<void> ButtonScreenManager::ResultsAppearAnimation() {
  RefreshSideViews();
  co_await Sequence()
      .Append(MoveAnchored(*leftSide, _leftSideScreenPosition, ColumnSlideSeconds))
      .Join(MoveAnchored(*rightSide, _rightSideScreenPosition, ColumnSlideSeconds))
      .Ended();
}

}  // namespace Screens
