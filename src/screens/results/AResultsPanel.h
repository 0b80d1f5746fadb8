#pragma once

#include <vector>

#include "engine/flow/Task.h"
#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"

namespace Metagame {
struct BaseReward;
}
namespace Play {
class LevelRuntimeData;
}

namespace Screens {

// Follows every won level.
// LATER(results): becomes the abstract base of the two results screens
class AResultsPanel : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  bool supportsChallengeButtons = false;
  Engine::Ref<Engine::Button> continueButton;

  void OnCreate() override;
  virtual void Show(const Play::LevelRuntimeData& levelRuntimeData, Engine::Callback<> onResultsPanelClose);
  virtual Engine::Task<void> OnReceiveRewardAnimation(std::vector<Metagame::BaseReward> rewards);
  void ForceCloseResults() { HidePanel(); }

 protected:
  Engine::Callback<> ResultsPanelClose;
};

}  // namespace Screens
