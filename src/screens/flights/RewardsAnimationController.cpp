/*
 * Flies reward icons between two rows and a destination such as the play button. A run has three
 * stages: the icons are lined up in the rows by layouts, pop up together, and then leave one after
 * another with the layouts switched off. In the reverse direction the rows are first moved to the
 * button and put back afterwards. Destinations must be registered with their rows beforehand; for
 * an unknown one, an error is logged and nothing flies.
 */
#include "screens/flights/RewardsAnimationController.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/flow/Waits.h"
#include "engine/objects/Scenes.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/economy/RewardView.h"
#include "screens/flights/RewardsTargetAnimation.h"
#include "screens/home/APlayButton.h"

namespace Screens {

using namespace Engine;

void RewardsAnimationController::AddAnimationTarget(SceneObject& destination,
                                                    RewardsTargetAnimation& targetAnimation) {
  if (TargetOf(destination))
    throw ArgumentError("'" + destination.Name() + "' has a target for rewards already.");
  _animationReferences.emplace_back(destination, targetAnimation);
}

RewardsTargetAnimation* RewardsAnimationController::TargetOf(SceneObject& destination) const {
  for (const auto& [known, target] : _animationReferences) {
    // Compared by identity, so two objects of the same name stay distinct.
    if (known == &destination) return target;
  }
  return nullptr;
}

Task<void> RewardsAnimationController::TravelRewardsToDestination(SceneObject& destination,
                                                                  Metagame::Rewards rewards,
                                                                  bool fadeOutRewards,
                                                                  bool reverseDestination) {
  const Ref<RewardsTargetAnimation> target = TargetOf(destination);
  if (!target) {
    Log::Error("Target animation not found for " + Name());
    co_return;
  }
  // Copied before the first wait; the destination itself isn't used after that.
  const Vector3 button = destination.Position();
  RewardAnimationComponent::Way way{moveUpTimings, moveDownTimings, moveUpValue,
                                    button,        fadeOutRewards,  reverseDestination};
  if (reverseDestination) {
    Rectangle& above = *target->startPositionAbove;
    // Must be read before the row is moved below, as its old place is where the icons are to end.
    way.target = above.Object().Position();
    target->startPositionBelow->Object().SetPosition(button);
    above.Object().SetPosition(button + Vector3{0, above.WorldBounds().height});
  }
  // Runs however the task is left, and checks the target again because it may have gone during the
  // waits.
  const Finally putBack([target, reverseDestination] {
    if (target && reverseDestination) target->ResetPosition();
  });

  const Icons icons = LineUp(rewards, *target);
  co_await PopUp(icons);
  target->EnableLayouts(false);
  co_await Drop(icons, way);
}

RewardsAnimationController::Icons RewardsAnimationController::LineUp(const Metagame::Rewards& rewards,
                                                                     RewardsTargetAnimation& target) {
  target.EnableLayouts(true);
  // Up to four icons share the lower row. From five on it takes three, and the rest go above: five
  // become 3 and 2.
  const std::size_t below = rewards.size() <= 4 ? 4 : 3;
  Icons icons;
  for (const Metagame::BaseReward& reward : rewards) {
    const Rectangle& row = icons.size() < below ? *target.startPositionBelow : *target.startPositionAbove;
    auto& view = RewardView::Show(reward, row.Object());
    // Leaves room for the swelling to 1.35: in a row 160 high the icon starts at 100 and ends at
    // 135.
    view.RectTransform()->Put(Place::Center({row.Height() / 1.6f, row.Height() / 1.6f}));  // it will swell
    icons.emplace_back(view.Add<RewardAnimationComponent>());
  }
  // Places the icons at once, so they pop up where they belong.
  RebuildLayoutNow(*target.startPositionBelow);
  RebuildLayoutNow(*target.startPositionAbove);
  return icons;
}

Task<void> RewardsAnimationController::PopUp(Icons icons) {
  if (const auto sounds = Presentation::LwkAudioManager::Get()) sounds->ItemsAppearAbovePlayButton();
  std::vector<Task<void>> appearing;
  for (const auto& icon : icons)
    appearing.push_back(icon->Appear(appearTimings, appearParticles));
  // The icons appear together, and the task ends with the last of them.
  return All(std::move(appearing));
}

Task<void> RewardsAnimationController::Drop(Icons icons, RewardAnimationComponent::Way way) {
  const Ref<ParticleEmitter> greeting = GreetingFor(icons.size());
  // Holds copies, as it runs later, when the first icon is 70% through its flight.
  const Callback<> greet = [greeting, at = way.target] {
    if (!greeting) return;
    greeting->Object().SetPosition(at);
    greeting->Play();
  };

  std::vector<Task<void>> moves;
  for (int i = 0; i < static_cast<int>(icons.size()); ++i) {
    // Only the first icon brings the greeting. Sounds go 0, 1, 2 and stay at 2 for the icons after
    // that.
    moves.push_back(icons[i]->Move(way, std::min(i, 2), i == 0 ? greet : Callback<>()));
    // The third icon ends the lower row when there are five or more, so a longer pause comes
    // before the upper one. Times are in milliseconds.
    if (i == 2 && icons.size() >= 5) co_await RealSeconds(timeBetweenRows / 1000.0);
    co_await RealSeconds(timeBetweenItems / 1000.0);
  }
  co_await All(std::move(moves));
  co_await RealSeconds(timeBetweenItems / 1000.0);
  if (greeting) greeting->Stop();
}

ParticleEmitter* RewardsAnimationController::GreetingFor(std::size_t iconCount) const {
  // The effect grows with the number of icons: one takes the first, two the second, three or more
  // the third. With fewer effects the last one serves, and with no icons or effects there is none.
  const std::size_t size = std::min({iconCount, finalParticles.size(), std::size_t{3}});
  return size == 0 ? nullptr : finalParticles[size - 1].Get();
}

void RewardsAnimationController::TestRewardsOnHome() {
  // Does nothing on a screen without a play button.
  if (const APlayButton* play = Scenes::Find<APlayButton>()) {
    TravelRewardsToDestination(play->RewardAnimationParticles(), debugRewards, false, false).Detach();
  }
}

}  // namespace Screens
