/*
 * Animates one reward icon in two steps that the caller awaits in turn: Appear swells it from
 * nothing, and Move takes it to its target, where it sounds and destroys itself. The icon mustn't
 * be used after Move has ended.
 */
#include "screens/flights/RewardAnimationComponent.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/ui/Group.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Screens {

using namespace Engine;

Task<void> RewardAnimationComponent::Appear(AnimationTimingProperties appearProperties,
                                            ObjectTemplate particlesPrefab) {
  SceneObject& icon = Object();
  // Set before the icon is activated, so it isn't seen at full size first.
  icon.SetLocalScale(0);
  icon.SetActive(true);
  Instantiate(particlesPrefab, &icon).MoveFirst();
  co_await Scale(icon, 1.35f, appearProperties.duration).Ease(appearProperties.ease).Delay(0.1f).Ended();
}

Task<void> RewardAnimationComponent::Move(Way way, int indexForAudioToPlay, Callback<> onCloseToEnd) {
  SceneObject& icon = Object();
  const float hop = way.reverseDestination ? -way.moveUpValue : way.moveUpValue;
  const float up = way.moveUp.duration, down = way.moveDown.duration;

  // The hop is relative and in local units; the second leg goes to an absolute height in the
  // scene.
  const Tween flight = Sequence()
                           .Append(MoveLocalY(icon, icon.LocalPosition().y + hop, up).Ease(way.moveUp.ease))
                           .Append(MoveY(icon, way.target.y, down).Ease(way.moveDown.ease));
  // Covers the second half of the last leg: with 0.4 up and 0.6 down, it runs from 0.7 to 1.0.
  if (way.fadeOut) flight.Insert(up + down / 2, Fade(icon.GetOrAdd<Group>(), 0, down / 2));
  if (onCloseToEnd) flight.InsertCallback(0.7f * (up + down), onCloseToEnd);
  co_await flight.OnComplete(this, [this, indexForAudioToPlay] { Land(indexForAudioToPlay); }).Ended();
}

void RewardAnimationComponent::Land(int soundIndex) {
  if (const auto sounds = Presentation::LwkAudioManager::Get()) sounds->ItemLandsOnPlayButton(soundIndex);
  Destroy(&Object());
}

}  // namespace Screens
