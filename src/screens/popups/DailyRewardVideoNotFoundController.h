#pragma once

#include "engine/objects/Ref.h"
#include "engine/ui/Button.h"
#include "framework/native/IBackButtonListener.h"

namespace Screens {

// Says that a rewarded video is being looked for, and after a while that none was found.
class DailyRewardVideoNotFoundController final : public Engine::Component,
                                                 public Quillon::IBackButtonListener {
 public:
  static constexpr float SecondsOfSearching = 10;

  Engine::Ref<Engine::SceneObject> searching, notFound;
  Engine::Ref<Engine::Button> closeButton, okButton;

  void Show();
  void Hide();
  bool IsPopupOpen() const { return _isOpen; }

  void OnCreate() override;
  void OnDisable() override;
  void OnBackButtonPressed() override { Hide(); }

 private:
  Engine::Routine GiveUpLater();

  Engine::RoutineHandle _delayForNotFound;
  bool _isOpen = false;
};

}  // namespace Screens
