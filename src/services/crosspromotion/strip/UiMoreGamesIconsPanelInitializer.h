#pragma once

#include "engine/flow/Task.h"
#include "services/crosspromotion/strip/UiMoreGamesAppIconButton.h"

namespace Quillon::CrossPromotion {

// Fills the strip once, as soon as the list of games is ready.
class UiMoreGamesIconsPanelInitializer final : public Engine::Component {
 public:
  using ClickOperationType = UiMoreGamesAppIconButton::ClickOperationType;

  bool iconsWithShadow = true;
  ClickOperationType defaultOperationType = ClickOperationType::MiniStore;  // for games that aren't installed
  Engine::CallbackList<> OnInitialize;

  void OnStart() override { Initialize().Detach(); }

  Engine::Task<void> Initialize();
  bool IsInitialized() const { return _isInitialized; }
  void UpdateView();

 private:
  bool _isInitialized = false;
};

}  // namespace Quillon::CrossPromotion
