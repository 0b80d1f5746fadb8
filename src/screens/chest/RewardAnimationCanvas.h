#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "metagame/rewards/AnimationOrigin.h"
#include "metagame/rewards/BaseReward.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "screens/chest/RewardAnimationCanvasActions.h"
#include "screens/chest/RewardCanvasBase.h"

namespace Screens {

class ChestArmature;
struct RewardAnimationProperties;

// A chest comes in, the player taps or watches a video, and its rewards jump out. They were granted by the
// caller; the canvas grants only what it adds to them. Reached through LoomwickView::ShowChestAnimation.
class RewardAnimationCanvas final : public RewardCanvasBase {
 public:
  static constexpr float NormalSpacing = 80, FourRewardsSpacing = 45;
  using Box = Engine::Ref<Engine::Rectangle>;

  std::vector<Engine::Record<Metagame::InventoryItemId>> boostersAndPowerUpsItemIds;  // others are left out
  Engine::Ref<Engine::SceneObject> fullscreenInputParent, doubleCoinsInputParent;
  Engine::Ref<Engine::Button> fullscreenInputButton, doubleCoinsButton, simpleOpenChestButton;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> fullscreenUserInputText;
  Engine::Ref<ChestArmature> chestArmature, giftArmature, premiumChestArmature;
  Engine::Ref<Engine::Graphic> halo;  // takes the colour of the chest
  Box rewardStartPosition, iconParent;
  std::vector<Box> targetPositions;  // four in the lower row, four in the upper; each in a container
  Engine::Ref<Engine::HorizontalLayout> horizontalLayoutGroupBelow, horizontalLayoutGroupAbove;
  Engine::Ref<Engine::VerticalLayout> verticalLayoutGroupParent;
  float jumpDuration = 0.65f;
  Engine::Easing xCurve, yCurve;
  float starChestJumpPower = -150, levelChestJumpPower = -150;  // below 0 the arc bends downwards

  RewardAnimationCanvas() : RewardCanvasBase("Reward Animation Canvas") {}
  void OnCreate() override;

  // Gives the lines as the player got them: grouped, with what was added and doubled; nothing for an origin
  // without properties. Star and level chests fly in from their icon, when there is one.
  Engine::Task<std::optional<Metagame::Rewards>> ShowChestAnimation(
      Metagame::AnimationOrigin origin, Metagame::Rewards rewards, Box chestIconTransform = {},
      RewardAnimationCanvasActions actions = {});

 private:
  using Properties = RewardAnimationProperties;

  // --- the steps and the input (RewardAnimationCanvas.cpp) ---
  void StopAll() override;
  ChestArmature& ArmatureOf(Metagame::AnimationOrigin origin) const;
  Engine::Task<void> Appear(const Properties& properties, Box icon);
  void FlyIconIn(Engine::Rectangle& icon, float jumpPower, float seconds);
  Engine::Task<void> Open(const Properties& properties, std::vector<Engine::Tween> jumps);
  Engine::Task<void> RunAction(RewardAnimationCanvasAction action);
  void ShowInput(const std::string& textKey, bool withOffer);
  void HideInput();
  void EnableOffer(bool enabled);
  void OnUserInput();
  void OnShowRewardedVideo();
  void OnRewardUser();
  void OnAdCanceled();

  // --- the rewards (RewardAnimationCanvasRewards.cpp) ---
  void AddCoinsToRewards(Metagame::Rewards& lines) const;
  bool IsDoubled(const Metagame::BaseReward& reward) const;
  std::vector<Engine::Tween> PrepareJumps(Metagame::Rewards& lines);  // paused; doubles the lines
  std::vector<Box> AdjustHorizontalLayoutGroup(std::size_t count);
  Engine::Tween CreateRewardSequence(Box slot, const Metagame::BaseReward& reward);
  void HideSlots();

  bool _giveDoubleRewards = false;
};

}  // namespace Screens
