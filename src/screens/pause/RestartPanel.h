#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"

namespace Play {
class LevelRuntimeData;
}

namespace Screens {

// Asks before the level begins anew.
class RestartPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::Button> restartButton, closeButton;

  void OnCreate() override;
  void Show(const Play::LevelRuntimeData& levelData, Engine::Callback<> onContinueLevel,
            Engine::Callback<> onRestartLevel, bool skipFirstPage);

 private:
  Engine::Callback<> _onContinueLevel, _onRestartLevel;
};

}  // namespace Screens
