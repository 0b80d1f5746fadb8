/*
 * Builds the pop-up of a multiplier as a tween: the label drops 10 units into place and fades in
 * during the first half.
 */
#include "screens/economy/MultipliedRewardsAnimation.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"

namespace Screens {

Engine::Tween MultipliedRewardsAnimation::PlayAnimation(int multiplier, float duration) {
  multipliedText->text = "X" + std::to_string(multiplier);
  Engine::SceneObject& label = multipliedText->Object();
  const Engine::Vector3 rest = label.LocalPosition();
  // Keeps the label's own alpha as the goal of the fade before clearing it for the start.
  const float alpha = std::exchange(multipliedText->color.a, 0.f);
  label.SetLocalPosition(rest + Engine::Vector3{0, 10, 0});
  return Engine::Sequence()
      .AppendCallback(this,
                      [this] {
                        Object().SetActive(true);
                        uiParticle->Play();
                      })
      .Append(Engine::MoveLocalY(label, rest.y, duration))
      .Insert(0, Engine::Fade(*multipliedText, alpha, duration / 2));
}

}  // namespace Screens
