/*
 * Declares the panel for purchase results, with one page and one OK button for each of four
 * outcomes. The pages and buttons must be assigned before OnCreate, which dereferences the
 * buttons, and before any Show call, which switches all the pages.
 */
#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"
#include "store/panels/BannerBan.h"

namespace Store {

// Tells how a purchase ended. Everybody opens it through the hub's two purchase-result events.
class PurchaseDoneController final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::SceneObject> success_popup, fail_popup, restore_popup, pending_popup;
  Engine::Ref<Engine::Button> ok_button_success, ok_button_fail, ok_button_restore, ok_button_pending;

  void OnCreate() override;
  void OnBackButtonPressed() override { Hide(); }

  void Show(bool isSuccess);
  void Show(Engine::Callback<> callbackOnHide, bool isSuccess);
  void ShowRestored();
  void ShowPending();

 private:
  void ShowPage(const Engine::SceneObject& page);
  void Hide();

  BannerBan _ban{"PurchaseDone"};
  // Set only by the two-argument Show, and emptied by Hide.
  Engine::Callback<> _callbackOnHideAction;
};

}  // namespace Store
