/*
 * Dims the icon of a locked button and plays its hint bubble.
 */
#include "screens/home/LockHint.h"

#include "engine/motion/Moves.h"

namespace Screens::LockHint {

void Tint(Engine::Picture& icon, bool unlocked) {
  const float light = unlocked ? 1 : 0.5f;
  icon.color = {light, light, light, 1};
}

void Show(Engine::SceneObject& bubble) {
  // A repeated call starts over from scale 0. One run takes 0.3 + 0.1 + 1 + 0.2 = 1.6 s.
  Engine::KillTweens(bubble);
  bubble.SetLocalScale(0);
  Engine::Sequence()
      .Target(bubble)
      .Append(Engine::Scale(bubble, 1.1f, 0.3f))
      .Append(Engine::Scale(bubble, 1, 0.1f))
      .AppendInterval(1)
      .Append(Engine::Scale(bubble, 0, 0.2f));
}

}  // namespace Screens::LockHint
