/*
 * Runs the deletion of an account as a chain of states: confirmation, cloud data, mail, end.
 * SwitchState is the hub: it sets the screens for a state and starts that state's work, and the
 * work calls SwitchState again with the next state or with Fail. The cloud is cleared before the
 * mail is requested, and the game is taken down after the mail has succeeded. While the cloud or
 * mail step runs, the back button does nothing.
 */
#include "services/deletion/DeleteAccountPopup.h"

#include "ads/VipHelper.h"
#include "cloudsave/service/CloudData.h"
#include "engine/base/Device.h"
#include "engine/flow/Waits.h"
#include "engine/motion/Views.h"
#include "engine/objects/Scenes.h"
#include "engine/ui/Group.h"
#include "eventservice/client/Tervask.h"
#include "framework/Debug.h"
#include "framework/native/BackButtonController.h"
#include "framework/native/Native.h"
#include "framework/storage/Inventory.h"
#include "platform/notifications/PermissionService.h"
#include "presentation/localization/LocalizationController.h"
#include "services/deletion/DeleteAccountSettings.h"
#include "services/deletion/DeletionEmailUtility.h"
#include "services/deletion/QuitAppHelper.h"
#include "services/notifications/AndroidLocalNotificationUtils.h"
#include "services/notifications/LocalNotifications.h"

namespace Quillon::Modules::DeleteAccount {

using Brisoka::Localization::Core::LocalizationController;
using enum DeleteAccountPopup::DeleteAccountState;

namespace {

// Serves as the time limit: it puts a "no" into the same answer that the cloud's callbacks use.
Engine::Task<void> AnswerNoAfter(double seconds, Engine::TaskSource<bool> answer) {
  co_await Engine::RealSeconds(seconds);
  answer.Succeed(false);
}

// Whether it worked in time. A late answer is heard by nobody.
Engine::Task<bool> ClearCloud() {
  auto& cloud = Brisoka::CloudData::CloudData::Instance();
  // Without cloud storage in use there is nothing to clear, which counts as success.
  if (!cloud.IsInUse()) co_return true;
  // A Warning gets one new sign-in, with up to 30 seconds to leave Initializing. Clearing then has
  // 30 seconds of its own, so the whole step can take about a minute.
  if (cloud.Status() == Brisoka::CloudData::Status::Warning) {
    cloud.SignInAgain();
    co_await Engine::Within(DeleteAccountPopup::CloudTimeLimitSeconds,
                            [&cloud] { return cloud.Status() != Brisoka::CloudData::Status::Initializing; });
  }
  // Also reached when the sign-in ran out of time or ended in another state.
  if (cloud.Status() != Brisoka::CloudData::Status::Ready) co_return false;
  Engine::TaskSource<bool> answer;
  AnswerNoAfter(DeleteAccountPopup::CloudTimeLimitSeconds, answer).Detach();
  // An exception from Clear becomes a "no" at once; otherwise the player would look at the loading
  // screen until the time limit.
  try {
    cloud.Clear(
        true, true, [answer] { answer.Succeed(true); }, [answer] { answer.Succeed(false); });
  } catch (const std::exception& error) {
    Debug::LogException(error);
    answer.Succeed(false);
  }
  co_return co_await answer.Get();
}

}  // namespace

// Both closing buttons lead to Hide, one on the confirmation and one for a failed attempt.
void DeleteAccountPopup::OnCreate() {
  tryAgainLater->onClick.Add(this, &DeleteAccountPopup::Hide);
  confirmationCloseButton->onClick.Add(this, &DeleteAccountPopup::Hide);
  confirmationAcceptButton->onClick.Add(this, &DeleteAccountPopup::DeleteAccount);
  readMoreButton->onClick.Add(this, &DeleteAccountPopup::ReadMore);
}

void DeleteAccountPopup::OnBackButtonPressed() {
  if (!IsBusy()) Hide();
}

void DeleteAccountPopup::Show() {
  Object().MoveLast();
  // Each showing starts again at the confirmation, whatever state the last one ended in.
  SwitchState(Confirmation);
  subscriptionNote->SetActive(Ads::VipHelper::IsVipActive());
  popup->SetActive(true);
  // Unscaled time lets the fade run while the game's time is stopped.
  Engine::Fade(popup->Need<Engine::Group>(), 1, 0.2f).From(0.f).Unscaled();
  BackButtonController::Register(this);
}

void DeleteAccountPopup::Hide() {
  // None matches none of the screens, so they are switched off as well, and IsBusy turns false.
  SwitchState(None);
  popup->SetActive(false);
  BackButtonController::Unregister(this);
}

void DeleteAccountPopup::ReadMore() {
  Native::OpenUrl(DeleteAccountSettings::Get().ReadMoreUrl);
}

void DeleteAccountPopup::DeleteAccount() {
  Debug::LogBreadcrumb("Delete Account request");
  SwitchState(CloudData);
}

void DeleteAccountPopup::SwitchState(DeleteAccountState state) {
  // Must be set before the screens, because IsBusy reads it.
  _state = state;
  confirmationScreen->SetActive(state == Confirmation);
  processFailed->SetActive(state == Fail);
  loadingScreen->SetActive(IsBusy());
  if (state == CloudData) {
    loadingStatus->text =
        LocalizationController::Get("qn_delete_account_loading_cloud", "Deleting Cloud Data");
    // The routine calls SwitchState itself when it ends, so this branch does nothing after
    // starting it.
    StartRoutine(DeleteCloudData());
  } else if (state == Email) {
    loadingStatus->text =
        LocalizationController::Get("qn_delete_account_loading_servers", "Clearing Servers");
    SendCorvantoMail();
  } else if (state == Complete) {
    EventService::Tervask::Instance().HoldBack();  // events that wait would still go out
    if (const auto inventory = Inventory::Instance()) inventory->AddItem("item_no_ads", 1);
    if (const auto reminders = LocalNotifications::LocalNotifications::UnsafeInstance())
      reminders->ClearScheduledNotifications();  // the device would call the player back for weeks
    Platform::PermissionService::Current().Forget(
        LocalNotifications::AndroidLocalNotificationUtils::PermissionPostNotifications);
    // Has to stay last: it destroys the other root objects, after which the services above may be
    // gone.
    DestroyAllAndGoToQuitAppScene();
  }
}

Engine::Routine DeleteAccountPopup::DeleteCloudData() {
  // A failure ends the chain here, before a mail is requested; a new try starts from the
  // confirmation.
  if (!co_await ClearCloud()) {
    Debug::LogWarning("DeleteAccountPopup Cloud Data deletion failed.");
    SwitchState(Fail);
    co_return;
  }
  Debug::Log("DeleteAccountPopup Cloud Data successfully deleted.");
  // On Android the mail step begins two seconds after the cloud step has succeeded.
  if (Native::IsAndroid()) co_await Engine::RealSeconds(SecondsToWaitAfterAndroidCloudDataDelete);
  SwitchState(Email);
}

// Sends the device's identifier as the account to delete. Success leads to Complete, while failure
// and cancelling share the Fail screen. By then the cloud step is already done.
void DeleteAccountPopup::SendCorvantoMail() {
  DeletionEmailUtility::SendAccountDeletionEmail(
      Engine::Device::Current().uniqueIdentifier,
      {this, [this] { EndEmailStep("sent successfully", Complete); }},
      {this, [this] { EndEmailStep("sending failed", Fail); }},
      {this, [this] { EndEmailStep("sending canceled", Fail); }});
}

void DeleteAccountPopup::EndEmailStep(const char* outcome, DeleteAccountState next) {
  Debug::Log(std::string("DeleteAccountPopup Deletion email ") + outcome + ".");
  SwitchState(next);
}

// Also what is kept across scenes: nothing may go on playing, or saving.
void DeleteAccountPopup::DestroyAllAndGoToQuitAppScene() {
  for (Engine::SceneObject* root : Engine::Scenes::AllRoots()) {
    // The popup's own root is spared, since this method is still running on an object below it.
    if (root != &Object().Root()) Engine::Destroy(root);
  }
  Engine::Scenes::Load(QuitAppHelper::SceneName);
}

}  // namespace Quillon::Modules::DeleteAccount
