#pragma once

#include <memory>

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "screens/chest/NextWeeklyReward.h"
#include "screens/chest/RewardCanvasBase.h"

namespace Screens {

class RewardView;
struct WeeklyRewardAnimationProperties;

// The reward of a weekly tier flies from its banner to the middle and is claimed; the next one flies back in
// its place. It only shows, and in real time. Reached through LoomwickView::ShowWeeklyAnimation.
class WeeklyRewardAnimationCanvas final : public RewardCanvasBase {
 public:
  static constexpr float TargetMoveUpOffset = 50;
  using View = Engine::Ref<Screens::RewardView>;

  Engine::Ref<Engine::Button> inputButton;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> userInputText;
  Engine::Ref<Engine::Picture> background;
  Engine::Ref<Engine::Group> lights;      // behind the reward; they come and go with the background
  Engine::Ref<Engine::Rectangle> target;  // twice its width is how large any reward is shown
  Engine::Ref<Engine::Group> targetCanvasGroup;

  WeeklyRewardAnimationCanvas() : RewardCanvasBase("Weekly Reward Animation") {}
  void OnCreate() override;

  // `rewardView` goes back to its pool. Gives the view of the next reward, which then stands in its place
  // below `parentObject`; absent when none follows.
  Engine::Task<View> ShowAnimation(View rewardView, Engine::Ref<Engine::SceneObject> parentObject,
                                   NextWeeklyReward nextReward);

 private:
  void StopAll() override;
  void ToggleUserInput(bool shown);
  Engine::Tween Dim(bool on);
  Engine::Task<void> Appear(View view);
  Engine::Task<void> Claim(View view);
  Engine::Task<View> DropIn(Metagame::BaseReward reward, Engine::Vector2 size);
  Engine::Task<void> FlyBack(View view, Engine::Ref<Engine::SceneObject> parentObject,
                             Engine::Vector3 position);

  std::shared_ptr<const WeeklyRewardAnimationProperties> _animationProperties;
  Engine::Vector2 _targetRest;
};

}  // namespace Screens
