#include "screens/streak/AQueuedStreakPopup.h"

#include <utility>

#include "screens/popups/PopupManager.h"

namespace Screens {

void AQueuedStreakPopup::SendMyselfToPopup() {
  if (!std::exchange(_joined, true)) PopupManager::Instance().AddPopupHandler(this);
}

void AQueuedStreakPopup::RemoveMyselfFromPopup() {
  _joined = false;
  PopupManager::Instance().RemovePopupHandler(this);
}

void AQueuedStreakPopup::LeaveQueue() {
  if (!_joined) return;
  RemoveMyselfFromPopup();
  PopupManager::Instance().OnPopupClosed();
}

}  // namespace Screens
