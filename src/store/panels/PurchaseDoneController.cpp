#include "store/panels/PurchaseDoneController.h"

#include <utility>

#include "presentation/audio/LwkAudioManager.h"

namespace Store {

void PurchaseDoneController::OnCreate() {
  PanelWithBackground::OnCreate();
  ok_button_success->onClick.Add(this, &PurchaseDoneController::Hide);
  ok_button_fail->onClick.Add(this, &PurchaseDoneController::Hide);
}

void PurchaseDoneController::Show(bool isSuccess) {
  Presentation::LwkAudioManager::Get()->PopupOpenButtonPressed();
  success_popup->SetActive(isSuccess);
  fail_popup->SetActive(!isSuccess);
  ShowPanel();
  _ban.Add();
}

void PurchaseDoneController::Show(Engine::Callback<> callbackOnHide, bool isSuccess) {
  Show(isSuccess);
  _callbackOnHideAction = std::move(callbackOnHide);
}

void PurchaseDoneController::Hide() {
  Presentation::LwkAudioManager::Get()->CloseButtonPressed();
  HidePanel(std::exchange(_callbackOnHideAction, {}));
  _ban.Remove();
}

}  // namespace Store
