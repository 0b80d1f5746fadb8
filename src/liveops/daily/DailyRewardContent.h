#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "kit/Sway.h"
#include "liveops/daily/ADailyReward.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// A day of the calendar. Today's can be tapped in place of the claim button.
class DailyRewardContent final : public ADailyReward {
 public:
  static constexpr const char* DayKey = "lwk_daily_gift_day";
  static constexpr const char* CollectAllKey = "lwk_daily_gift_collect_all_gift";
  static constexpr const char* ClaimLastGiftKey = "lwk_daily_gift_claim_last_gift";

  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> title;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> lastRewardMessage;  // may be absent
  Engine::Ref<Engine::SceneObject> unclaimedMarker, claimedMarker;
  Engine::Ref<Engine::Button> claimButton;
  Engine::Ref<Engine::Picture> background;
  Engine::Image highlightBackground, inactiveBackground, claimedBackground;
  Engine::Ref<Kit::Sway> breath;  // of today's cell
  // A reward's slot is the parent of its picture. Rewards beyond the slots aren't shown.
  std::vector<Engine::Ref<Engine::Picture>> itemsImages;
  std::vector<Engine::Ref<Engine::Label>> itemsAmounts;

  void OnCreate() override;
  void Setup(int dayNumber, const Metagame::Rewards& rewards, DailyRewardState state) override;
  void SetState(DailyRewardState state) override;
  void SetRewards(const Metagame::Rewards& rewards) override;

 private:
  void ShowMessage(DailyRewardState state);
};

}  // namespace LiveOps
