/*
 * Plays the flight of what was won into an event's button and lets its caller wait for the end.
 * AnimateSynchronous takes the stored amount, has FlyIn make a temporary item, and lets a subclass
 * append to the sequence before it waits.
 */
#include "liveops/views/CollectingShowButton.h"

#include <cmath>

#include "engine/draw/Screen.h"

namespace LiveOps {

Engine::Task<void> CollectingShowButton::AnimateSynchronous() {
  if (!WillAnimate()) co_return;
  // Taking the amount also sets it to 0, so a second call finds nothing to show.
  const Engine::Tween sequence = FlyIn(collectableImage, std::exchange(_amountToShow, 0));
  AfterFlight(sequence);
  if (!Object().IsActive()) sequence.Complete();  // its column has no room for it: nobody need wait
  co_await sequence.Ended();
}

Engine::Tween CollectingShowButton::FlyIn(const Engine::Image& picture, int amount, Engine::Vector2 offset) {
  const float side = Object().Position().x > Engine::Screen::Size().x / 2 ? -1 : 1;
  const Engine::Vector2 start = startTarget->AnchoredPosition();
  // Built from the absolute value, so that a repeated flight does not change sides: right of the
  // middle, 80 and -80 both become -80.
  startTarget->SetAnchoredPosition({side * std::abs(start.x), start.y});

  auto& item = Engine::Instantiate<CollectedItemAnimationHomeScreen>(collectedItemAnimationPrefab, &Object());
  item.Setup(picture, {}, startTarget->Object().ToWorld({side * offset.x, offset.y, 0}));
  item.UpdateText(std::to_string(amount));
  return item.Fly(*endTarget, timings).OnKill(&item, [&item] { Engine::Destroy(&item.Object()); });
}

}  // namespace LiveOps
