#pragma once

#include <string>

#include "engine/objects/Ref.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "metagame/time/IConnectable.h"
#include "screens/home/SideButton.h"

namespace Screens {
class ButtonScreenManager;
}

namespace LiveOps {

class BaseChallengeController;

// Base of an event's button on the home or the results screen. One that stands in no column overrides
// EnableOnScreen and DisableOnScreen.
class ChallengeShowButton : public Screens::SideButton, public Metagame::IConnectable {
 public:
  Engine::Ref<Engine::Button> openButton;
  // These may be absent.
  Engine::Ref<Engine::Label> timeRemainingText, amountObtainedText;
  Engine::Ref<Engine::SceneObject> lockIcon, noWifi, attentionIcon;
  Engine::Ref<Engine::Button> lockIconButton;  // takes the taps while the event is locked

  Engine::Ref<BaseChallengeController> ChallengeController;

  virtual void Initialise(BaseChallengeController& controller,
                          Screens::ButtonScreenManager& buttonScreenManager, int buttonPriority);
  void OnEnable() override;
  void OnDestroy() override;

  template <class T>
  T& Controller() const {
    return dynamic_cast<T&>(*ChallengeController);
  }
  virtual void EnableOnScreen(bool ignoreRestrictions = false);
  virtual void DisableOnScreen(bool ignoreRestrictions = false);
  void LayOutColumn();  // after a change of its priority

  void ChangeConnectivityStatus(bool status) final;
  virtual void HasInternetConnection(bool isConnected);
  bool CanButtonAction() const;
  virtual void OnClick();

  virtual void UpdateTimeRemaining(const std::string& text);
  void UpdateTokensText(int tokens);  // on a badge that hides at 0
  void ChangeTokensHeld(int tokens) { UpdateTokensText(tokens); }

 protected:
  void ShowLock();

  Engine::Ref<Screens::ButtonScreenManager> _buttonScreenManager;
};

}  // namespace LiveOps
