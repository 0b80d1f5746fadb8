/*
 * Lifts a claimed reward off its card and fades a layer in and out around it. Present takes the
 * view over and has it destroyed after the fade, so a caller must not keep using it.
 */
#include "liveops/pass/MonthlyPassRewardPanel.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/objects/ObjectTemplate.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

void MonthlyPassRewardPanel::OnCreate() {
  rewardPanel->SetActive(false);
  canvasGroup->alpha = 0;
}

void MonthlyPassRewardPanel::Present(const Metagame::IRewardView& view) {
  constexpr float Rise = 150, RiseSeconds = 0.25f;  // clear of the amount on the card
  Engine::SceneObject& reward = view.Transform();
  view.RectTransform()->Put(Engine::Place::Center(view.RectTransform()->Size()));
  reward.SetParent(&Object());
  reward.SetLocalScale(1.2f);
  Presentation::LwkAudioManager::Get()->ClaimDailyGift();
  Engine::MoveLocalY(reward, reward.LocalPosition().y + Rise, RiseSeconds);
  Animate();
  // Read after Animate has replaced _sequence: three steps of 0.2 seconds and one more make 0.8,
  // so the reward outlasts the fade.
  Engine::Destroy(&reward, _sequence.Duration() + AnimationTiming);
}

void MonthlyPassRewardPanel::Animate() {
  // A claim may come during the fade of the one before, and two sequences would pull at the same
  // alpha.
  _sequence.Kill();
  rewardPanel->SetActive(true);
  _sequence = Engine::Sequence()
                  .Append(Engine::Fade(*canvasGroup, 1, AnimationTiming))
                  .AppendInterval(AnimationTiming)
                  .Append(Engine::Fade(*canvasGroup, 0, AnimationTiming))
                  .OnComplete(this, [this] { rewardPanel->SetActive(false); });
}

}  // namespace LiveOps
