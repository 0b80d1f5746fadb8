#pragma once

#include <vector>

#include "engine/flow/Task.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "presentation/common/PanelWithBackground.h"

namespace Metagame {
struct BaseReward;
}

namespace Screens {

// The screen from which every level starts.
class HomeScreenPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::Button> playButton;
  Engine::Ref<Engine::Label> lives, coins;

  void Initialize();
  void EnablePanel();
  void ForceOpenPanel(Engine::Callback<> onBeforeOpen);
  void ForceClosePanel(Engine::Callback<> onBeforeClose, Engine::Callback<> onAfterClose, float hideSpeed);
  void OnClickMoreLivesPopup();
  void UpdateTopHudCoinsAndLives();
  Engine::Task<void> OnReceiveRewardAnimation(std::vector<Metagame::BaseReward> rewardsEarned,
                                              bool handleInput);
};

}  // namespace Screens
