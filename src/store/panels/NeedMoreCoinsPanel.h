#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "metagame/config/ScriptableValues.h"
#include "metagame/rewards/BaseReward.h"
#include "presentation/common/PanelWithBackground.h"
#include "store/StoreOpenOrigin.h"
#include "store/panels/BannerBan.h"
#include "store/panels/CoinVideoAllowance.h"

namespace Store {

// Offers coins for a video to whoever leaves the full-screen store.
class NeedMoreCoinsPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  static constexpr const char* OriginForAnalytics = "exit_store";

  Engine::Ref<Engine::Button> closeButton, claimNowButton;
  Engine::Ref<Engine::Label> coinsAmountTMP;
  Engine::Record<Metagame::ScriptableIntValue> needMoreCoinsRewardAmount;
  Engine::Ref<Engine::SceneObject>
      coinsRewardViewParent;                     // rises from the origin of its parent after a video
  Engine::Ref<Engine::Label> coinsRewardAmount;  // on it

  void OnCreate() override;
  void OnBackButtonPressed() override { closeButton->Click(); }

  // Nothing happens offline, or when the videos of this period are used up.
  void EnablePanel(StoreOpenOrigin origin);

 private:
  void ShowRewardedVideo();
  Engine::Routine Reward();
  void SetButtonsInteractable(bool interactable);
  void OnClosePanel();
  void AnimateCachedRewards();

  BannerBan _ban{"Need More Coins Popup"};
  CoinVideoAllowance _allowance;
  Metagame::Rewards _cachedRewards;  // granted since it opened
  StoreOpenOrigin _origin = StoreOpenOrigin::Menu;
};

}  // namespace Store
