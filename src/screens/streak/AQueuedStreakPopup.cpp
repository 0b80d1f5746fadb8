/*
 * Keeps the popup's place in PopupManager's queue, with _joined as the guard against joining
 * twice.
 */
#include "screens/streak/AQueuedStreakPopup.h"

#include <utility>

#include "metagame/popups/PopupManager.h"

namespace Screens {

void AQueuedStreakPopup::SendMyselfToPopup() {
  if (!std::exchange(_joined, true)) Metagame::PopupManager::Instance().AddPopupHandler(this);
}

void AQueuedStreakPopup::RemoveMyselfFromPopup() {
  _joined = false;
  Metagame::PopupManager::Instance().RemovePopupHandler(this);
}

void AQueuedStreakPopup::LeaveQueue() {
  // Without this a second call would report a closed popup again.
  if (!_joined) return;
  RemoveMyselfFromPopup();
  Metagame::PopupManager::Instance().OnPopupClosed();
}

}  // namespace Screens
