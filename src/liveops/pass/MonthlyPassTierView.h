#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "liveops/pass/MonthlyPassRewardCard.h"

namespace LiveOps {

class MonthlyPassController;
class MonthlyPassViewMain;

// A row of the ladder: the tier's number on the spine, between its two rewards.
class MonthlyPassTierView final : public Engine::Component {
 public:
  static constexpr const char* VipOpenOriginAnalytics = "monthly_pass_vip_reward";

  Engine::Ref<MonthlyPassRewardCard> baseCard, vipCard;
  Engine::Ref<Engine::Rectangle> fillImage;  // its piece of the spine, which grows downwards
  Engine::Ref<Engine::Label> tierIndexTmp;
  Engine::Ref<Engine::Picture> diamondImage;
  Engine::Image unreachedSprite, reachedSprite;

  void Initialise(int tierIndex, const MonthlyPassTier& tier, MonthlyPassViewMain& view);
  Engine::Tween UpdateView(bool animate);  // an empty tween when there is nothing to wait for
  Engine::Tween RemoveLockAnimation();
  void ShowVip() { ShowLook(_reached); }  // or its lock
  void UpdateAmounts();

 private:
  MonthlyPassController& Pass() const;
  void ShowLook(bool reached);
  void SetFill(float share) { fillImage->SetAnchorMin({0, 1 - share}); }
  void OnVipRewardTapped();

  Engine::Ref<MonthlyPassViewMain> _view;
  int _tierIndex = 0;
  bool _reached = false;  // as it is shown
};

}  // namespace LiveOps
