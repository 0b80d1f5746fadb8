#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"

namespace Screens {

// After giving up: once more, or home.
class LevelFailedLivesPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::Button> tryAgainButton, closeButton;

  void OnCreate() override;
  void Show(bool hasUnlimitedLives, int currentLivesAmount, Engine::Callback<> onPlayLevel,
            Engine::Callback<> onReturnToHome);

 private:
  void TryAgain();

  Engine::Callback<> _onPlayLevel, _onReturnToHome;
};

}  // namespace Screens
