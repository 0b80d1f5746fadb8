#pragma once

#include <string>

#include "engine/ui/Label.h"
#include "liveops/common/MiniGameRewardCalculator.h"
#include "liveops/views/RewardBox.h"

namespace LiveOps::Tournament {

// What the gift of a rank holds. Any press closes it.
class TournamentTooltip final : public Engine::Component {
 public:
  struct Holder {
    Engine::Ref<Engine::SceneObject> object;
    Engine::Ref<Engine::Label> text;
    Engine::Ref<Engine::SceneObject> unlimitedMark;  // of an item that comes in both forms

    void Show(bool has, const std::string& amount, bool isUnlimited = false) const;
  };

  Engine::Ref<RewardBox> bubble;
  Holder coins, powerUp1, unlimited, powerUp3, powerUp2, booster1, extraTime;

  void Update() override;
  void ShowTooltip(const Engine::Rectangle& gift, const TooltipDescriptions& rewards);
  void HideTooltip() { bubble->Hide(); }
  static std::string DurationText(const std::string& minutes);  // what is no number counts as 0
};

}  // namespace LiveOps::Tournament
