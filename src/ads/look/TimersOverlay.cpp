/*
 * Lays a see-through ground with small text over part of the screen and gives the label to
 * TimerDebugger, which is added to the root.
 */
#include "ads/look/TimersOverlay.h"

#include "ads/pages/TimerDebugger.h"
#include "debug/look/Plain.h"
#include "kit/Panels.h"

namespace Ads::Look {

void BuildTimersOverlay(Engine::SceneObject& root) {
  using Engine::Place;
  // The overlay must not take touches from the game under it.
  Kit::AddCanvas(root, DebugMenu::Look::OverlayOrder).touchable = false;
  auto& ground = Engine::AddWidget<Engine::Picture>(root, "Ground", Place::Fill(300, 200, 0, 170));
  ground.color = DebugMenu::Look::Ground.WithAlpha(0.7f);
  root.Add<TimerDebugger>().text = Kit::AddLabel(
      ground, {.size = 26, .align = Engine::TextAlign::TopLeft, .place = Place::Fill(16, 16, 16, 16)});
}

}  // namespace Ads::Look
