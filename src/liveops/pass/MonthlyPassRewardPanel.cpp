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
  Engine::SceneObject& copy = Engine::Copy(view.Transform(), &Object());
  copy.Need<Engine::Rectangle>().Put(Engine::Place::Center(view.RectTransform()->Size()));
  copy.SetPosition(view.Transform().Position());
  copy.SetLocalScale(1.2f);
  Presentation::LwkAudioManager::Get()->ClaimDailyGift();
  Engine::MoveLocalY(copy, copy.LocalPosition().y + Rise, RiseSeconds);
  Animate();
  Engine::Destroy(&copy, _sequence.Duration() + AnimationTiming);
}

void MonthlyPassRewardPanel::Animate() {
  _sequence.Kill();
  rewardPanel->SetActive(true);
  _sequence = Engine::Sequence()
                  .Append(Engine::Fade(*canvasGroup, 1, AnimationTiming))
                  .AppendInterval(AnimationTiming)
                  .Append(Engine::Fade(*canvasGroup, 0, AnimationTiming))
                  .OnComplete(this, [this] { rewardPanel->SetActive(false); });
}

}  // namespace LiveOps
