#pragma once

#include "engine/flow/Task.h"
#include "engine/objects/Component.h"

namespace Quillon::CrossPromotion {

// Fills the mini store once, as soon as there are games to promote.
class UiMiniStoreIconsPanelInitializer final : public Engine::Component {
 public:
  static constexpr std::size_t MaxApps = 6;  // on an upright screen

  Engine::CallbackList<> OnInitialize;

  void OnStart() override { Initialize().Detach(); }

  Engine::Task<void> Initialize();
  bool IsInitialized() const { return _isInitialized; }
  static bool AreResourcesReady();

 private:
  bool _isInitialized = false;
};

}  // namespace Quillon::CrossPromotion
