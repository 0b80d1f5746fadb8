/*
 * Keeps what is needed to build the popup whenever it is asked for, and the state of the one on
 * screen. The owner only calls ShowPopup; closing is driven by the view's own callbacks.
 */
#pragma once

#include "ads/AdVisibilityBan.h"
#include "engine/base/Callback.h"
#include "engine/draw/Image.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"

namespace Ads::Reminder {

class DefaultPopupView;

// Puts the reminder's popup up, with the banners banned, and takes it away again.
class ViewHandler final : public Engine::Mortal {
 public:
  ViewHandler(Engine::ObjectTemplate popup, Engine::Image appIcon, std::string appName,
              Engine::Callback<> sendClickedAnalyticEvent, Engine::Callback<> openSettings)
      : _popup(std::move(popup)),
        _appIcon(std::move(appIcon)),
        _appName(std::move(appName)),
        _sendClickedAnalyticEvent(std::move(sendClickedAnalyticEvent)),
        _openSettings(std::move(openSettings)) {}

  void ShowPopup();

 private:
  void Hide();
  void OpenSettings();

  Engine::ObjectTemplate _popup;
  Engine::Image _appIcon;
  std::string _appName;
  Engine::Callback<> _sendClickedAnalyticEvent, _openSettings;
  // The same object is added and removed, so it has to live as long as the popup does.
  AdVisibilityBan _adVisibilityBan{"Show Personalized Ads Reminder"};
  // Null while no popup is up.
  Engine::Ref<DefaultPopupView> _popupView;
};

}  // namespace Ads::Reminder
