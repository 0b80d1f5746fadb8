#pragma once

#include <optional>
#include <string>

#include "ads/AdVisibilityBan.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "liveops/BaseChallengeController.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/shared/IPopup.h"

namespace LiveOps {

// What an event's three panels share. While one is on screen it is the active popup and keeps banners away;
// when it has closed it hands the controller's cached rewards to the popup queue, once.
class ChallengePanel : public LoomwickCommon::Panels::PanelWithBackground, public Presentation::IPopup {
 public:
  // All may be absent. Both buttons close the panel; so does the back key while one of them can be pressed.
  Engine::Ref<Engine::Label> timeRemainingText;
  Engine::Ref<Engine::Button> closeButton, continueButton;
  Engine::Ref<BaseChallengeController> challengeController;

  virtual void Initialise(BaseChallengeController& controller);
  void Show() override;
  // Nothing happens to one that is closed or closing, unless forced: that is how a panel that is never drawn
  // gives its turn in the queue back.
  void Close(bool instant = false, bool force = false);
  bool IsOnScreen() const { return _phase != Phase::Closed; }  // also while it arrives and leaves

  template <class T>
  T& Controller() const {
    return dynamic_cast<T&>(*challengeController);
  }

  void Update() override;
  void OnBackButtonPressed() override;

 protected:
  virtual const char* BanSuffix() const = 0;
  virtual float OpeningSeconds() const { return -1; }
  virtual float ClosingSeconds() const { return 0.3f; }

  virtual void OnBeforeShow() {}
  virtual void OnAfterShow() {}
  virtual void OnBeforeClose() {}
  virtual void OnAfterClose() {}
  virtual void Refresh();                      // every frame on screen, also while the game is paused
  virtual void OnClosePanelDefaultCallback();  // lifts the ban, hands over, calls OnAfterClose

  void BanAds(bool ban);

 private:
  enum class Phase { Closed, Shown, Closing };

  std::optional<Ads::AdVisibilityBan> _popupOnScreenBan;
  Phase _phase = Phase::Closed;
};

}  // namespace LiveOps
