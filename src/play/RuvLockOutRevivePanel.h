#pragma once

#include "ads/AdVisibilityBan.h"
#include "engine/ui/Button.h"
#include "play/ILockOutPanel.h"
#include "presentation/common/PanelWithBackground.h"

namespace Screens {
class DailyRewardVideoNotFoundController;
}

namespace Play {

// The offer when gates have shut the exits: a video opens them all, or the level begins anew. A board that
// is stuck without gates can only begin anew.
class RuvLockOutRevivePanel final : public LoomwickCommon::Panels::PanelWithBackground, public ILockOutPanel {
 public:
  Engine::Ref<Engine::Picture> blur;
  Engine::Ref<Engine::Button> closeButton, rewardedButton, restartButton;
  Engine::Ref<Screens::DailyRewardVideoNotFoundController> notFoundPopupController;
  Engine::Ref<Engine::SceneObject> videoIcon, searchingIcon;
  Engine::Ref<Engine::SceneObject> gatesOffer, noGatesNotice;  // one of them shows

  void OnCreate() override;

  void Show(Engine::Callback<> onReviveCallback, Engine::Callback<> onRestartCallback, bool showCloseButton,
            Engine::Callback<> onCloseCallback) override;
  void ClosePopup() override;

 private:
  void ShowRewardedVideo();
  void OnRewardedWatched();
  void OnNoRewarded();
  Engine::Routine CheckForRewarded();
  void OnRestart();
  void OnClose();
  void ToggleSearching(bool status);
  void AddVisibilityBan();
  void RemoveVisibilityBan();

  const Ads::AdVisibilityBan _popupOnScreenBan{"Locked Out Metal Bars Revive Panel"};
  Engine::Callback<> _onReviveCallback, _onRestartCallback, _onCloseCallback;
  Engine::RoutineHandle _search;
  bool _isShown = false;
};

}  // namespace Play
