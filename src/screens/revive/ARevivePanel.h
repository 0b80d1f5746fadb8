/*
 * Declares the abstract panel that turns the player's choice into one of two callbacks supplied by
 * the caller of Show. Derived panels must wire their buttons in SetupButtons and may hook into the
 * steps before and after showing.
 */
#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "presentation/common/PanelWithBackground.h"
#include "store/StoreOpenOrigin.h"

namespace Metagame {
class LevelRuntimeData;
}

namespace Screens {

// After a loss: play on, or give up.
class ARevivePanel : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  static constexpr float AnimationDuration = 0.25f;

  void OnStart() override;

  void Show(const Metagame::LevelRuntimeData& levelData, Engine::Callback<bool, bool> onRevive,
            Engine::Callback<> onAbandon);
  // Runs the callback from the latest Show, so it must not be called before the first one.
  void Revive(bool usingCoins, bool userInitiallyPressedCloseOnRevive) const {
    OnRevive(usingCoins, userInitiallyPressedCloseOnRevive);
  }
  virtual void AddPageToWhatYouLoseBox(const Engine::ObjectTemplate& /*pagePrefab*/) {}

 protected:
  virtual void OnShowAnalytic();
  // Passes a copy of OnAbandon, so the member stays intact.
  virtual void ClosePanelAndAbandonLevel() { Leave(OnAbandon); }
  virtual void OnAfterShowPanelCallback() {}
  virtual void OnBeforeShowPanel(const Metagame::LevelRuntimeData& /*levelData*/) {}
  virtual void SetupButtons() = 0;

  // Takes the panel and its advertisement away.
  virtual void Leave(Engine::Callback<> then);

  // None until Show derives it from the reason for the loss.
  Store::StoreOpenOrigin ReviveStoreOpenOrigin = Store::StoreOpenOrigin::None;
  Engine::Callback<bool, bool> OnRevive;
  Engine::Callback<> OnAbandon;
};

}  // namespace Screens
