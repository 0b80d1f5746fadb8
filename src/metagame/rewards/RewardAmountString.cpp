#include "metagame/rewards/RewardAmountString.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/ui/Label.h"
#include "presentation/localization/LocalizationController.h"

namespace Metagame {

Engine::Tween RewardAmountString::UpdateRewardStringAnimation(Engine::Label& target, int prevAmount,
                                                              int newAmount, float duration) const {
  const auto write = [this](long long amount) { return RewardString(static_cast<int>(amount)); };
  return Engine::Count(target, prevAmount, newAmount, duration, write).Ease(Engine::Ease::Linear).Pause();
}

std::string UnlimitedRewardString::RewardString(int amount) const {
  using Words = Brisoka::Localization::Core::LocalizationController;
  if (amount < 60) return std::to_string(amount) + " " + Words::Get("lc_date_minute_short2", "min");

  const std::string hours = std::to_string(amount / 60) + Words::Get("lc_date_hour_short", "h");
  if (amount % 60 == 0) return hours;
  return hours + " " + std::to_string(amount % 60) + Words::Get("lc_date_minute_short", "m");
}

Engine::Tween UnlimitedRewardString::UpdateRewardStringAnimation(Engine::Label& target, int prevAmount,
                                                                 int newAmount, float duration) const {
  target.text = RewardString(prevAmount);
  const Engine::Vector3 scale = target.Object().LocalScale();
  return Engine::Scale(target.Object(), scale * 1.1f, duration / 2)
      .OnComplete(&target, [label = &target, text = RewardString(newAmount), scale, duration] {
        label->text = text;
        Engine::Scale(label->Object(), scale, duration / 2);
      });
}

}  // namespace Metagame
