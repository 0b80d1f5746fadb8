#pragma once

#include "engine/objects/Component.h"
#include "presentation/shared/IPopupHandler.h"

namespace Screens {

// Tells the player once that nothing reaches the disk, and once that all is well again. It waits for its turn
// among the popups, so it never lies over a running level.
class SavingNotice final : public Engine::Component,
                           public Presentation::IPopupHandler,
                           public Presentation::IPopup {
 public:
  void OnCreate() override { SendMyselfToPopup(); }

  Presentation::SequencePriority SequencePriority() const override {
    return Presentation::SequencePriority::BeforeChest;
  }
  int Priority() const override { return -2; }  // before any other
  void SendMyselfToPopup() override;
  Presentation::IPopup* HandlePopupToShow() override;
  void Show() override;

 private:
  bool _saysSaved = true;  // what the player believes
};

}  // namespace Screens
