/*
 * Declares the component of one ladder rung: the parts it drives, its three states and the colours
 * of its connecting line. Setup derives the state with StateOf and applies it with SetState; it
 * also calls ReleaseResources, so a rung can be set up again without being cleared first.
 */
#pragma once

#include <array>

#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "liveops/weekly/WeeklyChallengesProperties.h"

namespace LiveOps {

// One rung of the ladder.
class WeeklyRewardContent final : public Engine::Component {
 public:
  // The values index backgrounds and numberBackgrounds, so a new state needs an entry in both.
  enum class RewardState { Inactive = 0, Highlight = 1, Claimed = 2 };
  static constexpr Engine::Color LineAhead = Engine::Color::Hex(0x4b5271);
  static constexpr Engine::Color LineBehind = Engine::Color::Hex(0xbdeabe);

  Engine::Ref<Engine::Rectangle> rewardParent;
  Engine::Ref<Engine::Group> rewardParentCanvasGroup;
  Engine::Ref<Engine::Label> numberText, amountText;
  std::array<Engine::Ref<Engine::SceneObject>, 3> backgrounds, numberBackgrounds;  // by state
  Engine::Ref<Engine::Picture> lineTop, lineBottom;
  Engine::Ref<Engine::Picture> collectableImage;  // on the highlighted background

  // `number` counts from 1, the tier from 0.
  void Setup(int number, const WeeklyChallengeReward& reward, int rewardsCount, int currentRewardTier);
  // With current tier 2, tier 1 is Claimed, 2 is Highlight and 3 is Inactive.
  static RewardState StateOf(int tier, int currentRewardTier);
  void SetState(RewardState state);
  void ReleaseResources();
};

}  // namespace LiveOps
