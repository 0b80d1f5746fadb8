#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"

namespace Play {
class LevelRuntimeData;
}

namespace Screens {

// The level stands still: go on, or quit.
class PausePanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::Button> resumeGameButton, quitButton;

  void OnCreate() override;
  void Show(const Play::LevelRuntimeData& levelData, Engine::Callback<> onContinue,
            Engine::Callback<> onAbandoned);

 private:
  Engine::Callback<> _onContinue, _onAbandoned;
};

}  // namespace Screens
