#pragma once

#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "liveops/pass/MonthlyPassProperties.h"
#include "metagame/rewards/IRewardView.h"
#include "presentation/common/ButtonClickScaleAnimation.h"

namespace LiveOps {

// One reward of the ladder: either column of a tier, or the bonus prize. Without a reward it is a bare card.
class MonthlyPassRewardCard final : public Engine::Component {
 public:
  static constexpr float AmountFontSize = 34;

  struct State {
    bool reached = false, collected = false;
    bool locked = false;  // for want of VIP
  };
  struct AmountPose {
    Engine::Place place;
    float scale = 1;
    float iconY = 0;
  };

  Engine::Ref<Engine::Picture> backgroundImage;
  Engine::Image activeSprite, inactiveSprite;
  std::vector<Engine::Ref<Engine::Picture>> stars;
  Engine::Color starActiveColor, starInactiveColor;
  Engine::Ref<Engine::Button> claimButton;
  Engine::Ref<Presentation::ButtonClickScaleAnimation> claimButtonAnimation;
  Engine::Ref<Engine::SceneObject> claimedImage;
  Engine::Ref<Engine::SceneObject> lockImage;  // absent in the free column

  // The bonus prize is drawn into its card and has none of these.
  Engine::Ref<Engine::Button> rewardButton;
  Engine::Ref<Engine::Rectangle> rewardParent;
  Engine::ObjectTemplate chestRewardViewPrefab;
  AmountPose amountBeside, amountBelow;  // the claim button takes the place beside the icon
  float iconX = 0;                       // a chest stands there only beside the claim button

  Engine::CallbackList<> onClaim;  // when the claim button has sprung back

  void Initialise(const MonthlyPassReward& reward);
  void Show(State state);
  void UpdateAmount();
  const MonthlyPassReward& Reward() const { return _reward; }
  Metagame::IRewardView& View() const { return *_view; }

 private:
  bool IsClaimable() const {
    return _state.reached && !_state.collected && !_state.locked && !_reward.IsEmpty();
  }
  void MakeView();
  void PoseView();
  void OnClaimPressed();
  void Claim();

  MonthlyPassReward _reward;
  Engine::Ref<Metagame::IRewardView> _view;
  State _state;
};

}  // namespace LiveOps
