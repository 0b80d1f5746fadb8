/*
 * Declares the reward panel as a chain of taps and animation events: ShowChest, AllowTapToClaim,
 * OpenChest, OnOpenChest, HideRewardsPanel. Each On or Allow step arms the claim button for the
 * step that follows it.
 */
#pragma once

#include "engine/motion/Animator.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

// A plain chest that one tap opens and the next puts away. Its animator's clips call AllowTapToClaim and
// OnOpenChest.
class ChestRewardPanel final : public Engine::Component {
 public:
  // The animator's rules are built from these same three constants.
  static constexpr const char* ShowChestTrigger = "ShowChest";
  static constexpr const char* OpenChestTrigger = "OpenChest";
  static constexpr const char* RewardsIdle = "RewardsIdle";

  Engine::Ref<Engine::Animator> animator;
  Engine::Ref<Engine::Picture> chestImage;
  Engine::Ref<Engine::Button> claimButton;
  Engine::Ref<Engine::SceneObject> rewardViewsParent;
  Engine::ObjectTemplate rewardViewPrefab;

  void ShowChest(Engine::Image sprite, Metagame::Rewards rewards, Engine::Callback<> onClaim);
  void AllowTapToClaim() { AwaitTap(&ChestRewardPanel::OpenChest); }
  void OpenChest();
  // Runs when the opening animation has ended, not when the chest is tapped; that is OpenChest.
  void OnOpenChest() { AwaitTap(&ChestRewardPanel::HideRewardsPanel); }
  void HideRewardsPanel();
  // A player who quits with the panel still open gets the claim callback all the same.
  void OnApplicationQuit() override { Claim(); }

 private:
  void AwaitTap(void (ChestRewardPanel::*step)());
  void Claim();

  Engine::Callback<> _onClaimRewards;
};

}  // namespace LiveOps
