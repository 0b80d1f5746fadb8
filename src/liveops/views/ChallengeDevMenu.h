#pragma once

#include "debug/panelmenu/DevMenu.h"
#include "liveops/BaseChallengeController.h"
#include "liveops/BaseChallengeProperties.h"

namespace LiveOps {

// A tester's tools for one event.
class ChallengeDevMenu : public DebugMenu::DevMenu {
 public:
  Engine::Ref<BaseChallengeController> Controller;
  BaseChallengeProperties* ChallengeProperties = nullptr;  // a record: it lives as long as the run

  void Initialise(BaseChallengeController& controller, BaseChallengeProperties& properties);

  // nullptr when it is none.
  template <class T>
  T* GetController() const {
    return dynamic_cast<T*>(Controller.Get());
  }
  template <class T>
  T* GetProperties() const {
    return dynamic_cast<T*>(ChallengeProperties);
  }

 protected:
  void AddResetButton();  // closes the event's panels and forgets its progress
};

}  // namespace LiveOps
