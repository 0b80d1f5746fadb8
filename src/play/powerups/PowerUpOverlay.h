#pragma once

#include "engine/ui/Button.h"
#include "framework/native/IBackButtonListener.h"
#include "presentation/localization/ALocalizedTextBase.h"

namespace Play {

// The banner that says what to do with the power-up in hand. Its button and the back key put it back.
class PowerUpOverlay final : public Engine::Component, public Quillon::IBackButtonListener {
 public:
  Engine::Ref<Brisoka::Localization::Components::ALocalizedTextBase> description;
  Engine::Ref<Engine::Button> cancelButton;

  void OnCreate() override;
  void OnBackButtonPressed() override { CancelPowerUpMode(); }

  void EnterPowerUpMode(const std::string& powerUpDescriptionKey, Engine::Callback<> exitPowerUpMode);
  void CancelPowerUpMode();
  void ExitPowerUpMode();

 private:
  Engine::Callback<> _onCancel;
};

}  // namespace Play
