#pragma once

#include "engine/objects/Component.h"
#include "engine/ui/Picture.h"

namespace Screens {
class ButtonScreenManager;
}

namespace LiveOps {

// Base of an event's button on the home or the results screen. It says whether it wants to be seen; whether
// there is room for it is up to its column.
// LATER(liveops): the controller, Initialise, lock, connection, time and amount texts, OnClick
class ChallengeShowButton : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> buttonIcon;
  int ButtonPriority = 0;
  bool IShouldBeActiveNow = false;

  virtual int GetViewPriority() const { return ButtonPriority; }  // the smaller first
  Engine::Image GetButtonIcon() const { return buttonIcon->image; }
  virtual void EnableOnScreen(bool ignoreRestrictions = false);
  void DisableOnScreen(bool ignoreRestrictions = false);

 protected:
  Engine::Ref<Screens::ButtonScreenManager> _buttonScreenManager;
};

}  // namespace LiveOps
