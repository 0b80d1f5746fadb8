/*
 * Animates the change of an amount's text: by default it counts through the numbers, while
 * unlimited time swaps its text at the peak of a swell.
 */
#include "metagame/rewards/RewardAmountString.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/ui/Label.h"
#include "presentation/localization/CountdownText.h"

namespace Metagame {

Engine::Tween RewardAmountString::UpdateRewardStringAnimation(Engine::Label& target, int prevAmount,
                                                              int newAmount, float duration) const {
  // The tween calls back into this record, which must outlive it.
  const auto write = [this](long long amount) { return RewardString(static_cast<int>(amount)); };
  return Engine::Count(target, prevAmount, newAmount, duration, write).Ease(Engine::Ease::Linear).Pause();
}

std::string UnlimitedRewardString::RewardString(int amount) const {
  using namespace Brisoka::Localization::Helpers;
  return CountdownText::Of(Engine::TimeSpan::FromMinutes(amount), CountdownStyle::AmountInLongWords);
}

Engine::Tween UnlimitedRewardString::UpdateRewardStringAnimation(Engine::Label& target, int prevAmount,
                                                                 int newAmount, float duration) const {
  target.text = RewardString(prevAmount);
  const Engine::Vector3 scale = target.Object().LocalScale();
  // Grows to 1.1 times the size in half the duration. The returned tween ends there, and the
  // shrinking starts as a separate one: 0.4 seconds make 0.2 and 0.2.
  return Engine::Scale(target.Object(), scale * 1.1f, duration / 2)
      .OnComplete(&target, [label = &target, text = RewardString(newAmount), scale, duration] {
        label->text = text;
        Engine::Scale(label->Object(), scale, duration / 2);
      });
}

}  // namespace Metagame
