/*
 * Runs one shared connection attempt to the help desk. Callers get the same task while it is
 * pending or once it has succeeded; a new attempt starts only when the last one ended and the
 * provider has no settings. Failures are logged here and go no further.
 */
#include "services/support/ZendeskMainVariant.h"

#include "engine/flow/Waits.h"
#include "framework/Debug.h"
#include "presentation/localization/LocalizationController.h"
#include "services/support/ZendeskSupportProvider.h"

namespace Quillon::Support {

using Brisoka::Localization::Core::LocalizationController;

Engine::Task<void> ZendeskMainVariant::InitImmediate() {
  if (!_connecting || (_connecting.Done() && !supportProvider->IsInitialized())) _connecting = Connect();
  return _connecting;
}

bool ZendeskMainVariant::IsUserAuthenticatedBefore() {
  HelpDesk::HelpDeskService::Current().DeleteUserInfo();
  return false;
}

std::string ZendeskMainVariant::Locale() {
  return LocalizationController::CurrentLanguageCode();
}

Engine::Task<void> ZendeskMainVariant::Connect() {
  // Called for its effect: the stored user info is deleted before each attempt.
  IsUserAuthenticatedBefore();
  try {
    const Engine::Task<HelpDesk::Settings> answer =
        HelpDesk::HelpDeskService::Current().Connect(ZendeskConfig::Get().account, Locale());
    // The lambda holds its own copy of the task, so it can be polled until the limit of 10
    // seconds.
    if (!co_await Engine::Within(PatienceSeconds, [answer] { return answer.Done(); }))
      throw Engine::IoError("It doesn't answer.");
    if (supportProvider) supportProvider->Initialize(answer.Result());
  } catch (const std::exception& error) {
    Debug::Log(std::string("The help desk can't be reached: ") + error.what());
  }
}

}  // namespace Quillon::Support
