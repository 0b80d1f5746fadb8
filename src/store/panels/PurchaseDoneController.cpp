/*
 * Shows how a purchase ended on one of four pages that share a panel. Each public way in leads to
 * ShowPage, which plays the sound, picks the page, opens the panel and adds the banner ban. The OK
 * buttons and the back key lead to Hide, which lifts the ban again.
 */
#include "store/panels/PurchaseDoneController.h"

#include <utility>

#include "presentation/audio/LwkAudioManager.h"

namespace Store {

void PurchaseDoneController::OnCreate() {
  PanelWithBackground::OnCreate();
  for (const auto& button : {ok_button_success, ok_button_fail, ok_button_restore, ok_button_pending})
    button->onClick.Add(this, &PurchaseDoneController::Hide);
}

void PurchaseDoneController::Show(bool isSuccess) {
  ShowPage(isSuccess ? *success_popup : *fail_popup);
}

void PurchaseDoneController::ShowRestored() {
  ShowPage(*restore_popup);
}

void PurchaseDoneController::ShowPending() {
  ShowPage(*pending_popup);
}

void PurchaseDoneController::ShowPage(const Engine::SceneObject& page) {
  Presentation::LwkAudioManager::Get()->PopupOpenButtonPressed();
  for (const auto& one : {success_popup, fail_popup, restore_popup, pending_popup})
    one->SetActive(one.Get() == &page);
  ShowPanel();
  _ban.Add();
}

void PurchaseDoneController::Show(Engine::Callback<> callbackOnHide, bool isSuccess) {
  Show(isSuccess);
  _callbackOnHideAction = std::move(callbackOnHide);
}

void PurchaseDoneController::Hide() {
  Presentation::LwkAudioManager::Get()->CloseButtonPressed();
  // The exchange leaves the field empty, so the callback goes with this closing only and a later
  // result shown without one does not get it.
  HidePanel(std::exchange(_callbackOnHideAction, {}));
  _ban.Remove();
}

}  // namespace Store
