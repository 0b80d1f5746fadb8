/*
 * Moves a scroll view's content until a chosen section is in place, at once or in a glide. Both
 * ways halt first, so that neither an older glide nor the view's own motion works against the new
 * one.
 */
#include "liveops/river/board/RiverAdventureScroll.h"

#include "engine/flow/Waits.h"
#include "engine/motion/Views.h"
#include "liveops/river/RiverBot.h"

namespace LiveOps {

const Engine::Rectangle& RiverAdventureScroll::SectionOf(int islandIndex) const {
  return *sections[RiverSectionOf(islandIndex)];
}

// In the content's own coordinates, which hold while its panel is still scaled down to nothing.
Engine::Vector2 RiverAdventureScroll::GetNewAnchoredPos(const Engine::Rectangle& target) const {
  const Engine::Vector2 place = target.Object().LocalPosition().XY(),
                        now = scrollRect->content->AnchoredPosition();
  // The content moves against the section: one at y 1150 needs the content at -1150. An axis that
  // does not scroll keeps its place.
  return {scrollRect->horizontal ? -place.x : now.x, scrollRect->vertical ? -place.y : now.y};
}

void RiverAdventureScroll::Halt() {
  _glide.Kill();
  scrollRect->StopMovement();
}

void RiverAdventureScroll::SnapTo(const Engine::Rectangle& target) {
  Halt();
  scrollRect->content->SetAnchoredPosition(GetNewAnchoredPos(target));
}

Engine::Routine RiverAdventureScroll::ScrollToSection(int islandIndex, float seconds) {
  Halt();
  co_await Engine::NextFrame();
  const Engine::Vector2 goal = GetNewAnchoredPos(SectionOf(islandIndex));
  // Already there, so the caller does not wait out a glide of no length.
  if ((goal - scrollRect->content->AnchoredPosition()).Length() < 0.01f) co_return;
  _glide = Engine::MoveAnchored(*scrollRect->content, goal, seconds).Ease(Engine::Ease::InOutSine).Unscaled();
  co_await _glide.Ended();
}

}  // namespace LiveOps
