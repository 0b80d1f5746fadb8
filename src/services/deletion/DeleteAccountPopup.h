#pragma once

#include "engine/objects/Ref.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "framework/native/IBackButtonListener.h"

namespace Quillon::Modules::DeleteAccount {

// Asks, clears the cloud, sends the mail and ends the game. A failure before the mail leaves the game
// running.
class DeleteAccountPopup final : public Engine::Component, public IBackButtonListener {
 public:
  enum class DeleteAccountState {
    None = 0,
    Confirmation = 1,
    CloudData = 2,
    Email = 3,
    Complete = 4,
    Fail = 5
  };

  static constexpr double SecondsToWaitAfterAndroidCloudDataDelete = 2;
  static constexpr double CloudTimeLimitSeconds = 30;  // the mail has a limit of its own

  Engine::Ref<Engine::SceneObject> popup, loadingScreen, confirmationScreen, processFailed, subscriptionNote;
  Engine::Ref<Engine::Label> loadingStatus;
  Engine::Ref<Engine::Button> confirmationCloseButton, confirmationAcceptButton, readMoreButton,
      tryAgainLater;

  void OnCreate() override;
  void OnBackButtonPressed() override;

  void Show();
  void Hide();
  void DeleteAccount();
  void ReadMore();
  void SwitchState(DeleteAccountState state);
  DeleteAccountState State() const { return _state; }

 private:
  bool IsBusy() const {
    return _state == DeleteAccountState::CloudData || _state == DeleteAccountState::Email;
  }
  Engine::Routine DeleteCloudData();
  void SendCorvantoMail();
  void EndEmailStep(const char* outcome, DeleteAccountState next);
  void DestroyAllAndGoToQuitAppScene();

  DeleteAccountState _state = DeleteAccountState::None;
};

}  // namespace Quillon::Modules::DeleteAccount
