/*
 * Shows and removes the popup, keeping the visibility ban on ads paired with it. Both of the
 * view's exits end in Hide, which lifts the ban.
 */
#include "ads/reminder/ViewHandler.h"

#include <utility>

#include "ads/Ads.h"
#include "ads/reminder/DefaultPopupView.h"

namespace Ads::Reminder {

void ViewHandler::ShowPopup() {
  Ads::AddVisibilityBanOnAds(_adVisibilityBan);
  _popupView = Engine::Instantiate<DefaultPopupView>(_popup);
  Engine::KeepAcrossScenes(_popupView->Object());  // gone with a scene, it would leave its ban behind
  _popupView->SetAppInfo(_appIcon, _appName);
  _popupView->OnGoToSettingsClicked.Add(this, &ViewHandler::OpenSettings);
  _popupView->OnExitClicked.Add(this, &ViewHandler::Hide);
}

void ViewHandler::Hide() {
  Ads::RemoveVisibilityBanOnAds(_adVisibilityBan);
  // The reference is cleared before the object is destroyed, and a call without a view destroys
  // nothing.
  if (const auto view = std::exchange(_popupView, nullptr)) Engine::Destroy(&view->Object());
}

void ViewHandler::OpenSettings() {
  _sendClickedAnalyticEvent();
  Hide();
  _openSettings();
}

}  // namespace Ads::Reminder
