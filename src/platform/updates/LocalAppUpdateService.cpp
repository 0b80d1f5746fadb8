/*
 * Plays an app update through without a store: it offers the version its settings give, asks the
 * player, counts the download off in frames and shows a notice for the installation. StartUpdate
 * hands out a request at once while Update goes on by itself, so the caller follows the request's
 * status, progress and isDone. Download sets `downloaded`; CompleteUpdate takes it back and clears
 * `version`, after which GetAppUpdateInfo has nothing to offer.
 */
#include "platform/updates/LocalAppUpdateService.h"

#include "engine/base/Application.h"
#include "engine/base/Time.h"
#include "engine/flow/Waits.h"
#include "engine/storage/JsonValue.h"
#include "platform/Say.h"
#include "platform/popups/AlertPanel.h"

namespace Platform {

namespace {

Engine::Task<bool> AskWhetherToUpdate() {
  const std::string& game = Engine::Application::Current().productName;
  const bool isGerman = SpeaksGerman();
  const Engine::TaskSource<bool> agreed;
  AlertPanel::Show({.title = "Update",
                    .message = isGerman ? "Es gibt eine neue Version von " + game + "."
                                        : "A new version of " + game + " is available.",
                    .positive = isGerman ? "Aktualisieren" : "Update now",
                    .negative = isGerman ? "Nein danke" : "No thanks"},
                   [agreed](AlertPanel::Button button, const std::string&) {
                     // The lambda has its own copy of the source, since the answer may come long
                     // after this function has returned. Any button but the positive one is a
                     // refusal.
                     agreed.Succeed(button == AlertPanel::Button::Positive);
                   });
  return agreed.Get();
}

}  // namespace

AppUpdateService& AppUpdateService::Current() {
  return LocalAppUpdateService::Instance();
}

LocalAppUpdateService& LocalAppUpdateService::Instance() {
  static Engine::RunLocal<LocalAppUpdateService> instance;
  return *instance;
}

LocalAppUpdateService::LocalAppUpdateService() : StandIn("Updates") {
  if (const auto* given = Setting("version")) version = int(given->AsInteger());
  if (const auto* given = Setting("priority")) priority = int(given->AsInteger());
  if (const auto* given = Setting("downloadSeconds")) downloadSeconds = given->AsDouble();
  if (const auto* given = Setting("downloaded")) downloaded = given->AsBool();
}

// The store's app answers from what it knows, also without a network.
Engine::Task<AppUpdateInfo> LocalAppUpdateService::GetAppUpdateInfo() {
  using enum UpdateAvailability;
  co_await Answer("GetAppUpdateInfo");
  // Checked first, so with version 0 a `downloaded` of true is not reported.
  if (version == 0) co_return AppUpdateInfo{UpdateNotAvailable};
  co_return AppUpdateInfo{downloaded ? DeveloperTriggeredUpdateInProgress : UpdateAvailable, version,
                          priority};
}

std::shared_ptr<const AppUpdateRequest> LocalAppUpdateService::StartUpdate(AppUpdateType type) {
  const auto request = std::make_shared<AppUpdateRequest>();
  Update(request, type).Detach();
  return request;
}

// The request is taken by value, so the detached coroutine keeps it alive even if the caller drops
// it.
Engine::Task<void> LocalAppUpdateService::Update(std::shared_ptr<AppUpdateRequest> request,
                                                 AppUpdateType type) {
  const bool agreed = co_await AskWhetherToUpdate();
  request->status = agreed ? AppUpdateStatus::Pending : AppUpdateStatus::Canceled;
  try {
    if (agreed) co_await Download(request);
    // Any other type ends as Downloaded; installing then waits for a separate call of
    // CompleteUpdate.
    if (agreed && type == AppUpdateType::Immediate) {
      request->status = AppUpdateStatus::Installing;
      co_await CompleteUpdate();
      request->status = AppUpdateStatus::Installed;
    }
  } catch (const Engine::IoError&) {
    request->status = AppUpdateStatus::Failed;
  }
  // Set last, so that whoever waits for it finds the final status.
  request->isDone = true;
}

Engine::Task<void> LocalAppUpdateService::Download(std::shared_ptr<AppUpdateRequest> request) {
  co_await AnswerOnline("Download");
  request->status = AppUpdateStatus::Downloading;
  for (double passed = 0; passed < downloadSeconds; passed += Engine::Time::UnscaledDelta()) {
    // 2 of 5 seconds give 0.4. A downloadSeconds of 0 skips the loop, so nothing is divided by
    // zero.
    request->downloadProgress = float(passed / downloadSeconds);
    co_await Engine::NextFrame();
  }
  downloaded = true;
  request->downloadProgress = 1;
  request->status = AppUpdateStatus::Downloaded;
}

Engine::Task<void> LocalAppUpdateService::CompleteUpdate() {
  co_await Answer("CompleteUpdate");
  // The exchange uses the download up: a second call without a new one throws, which Update turns
  // into Failed.
  if (!std::exchange(downloaded, false)) throw Engine::IoError("ErrorDownloadNotPresent");
  version = 0;
  AlertPanel::Show(
      {.title = "Update",
       .message = SpeaksGerman() ? "Die neue Version ist installiert." : "The new version is installed.",
       .positive = "OK"},
      nullptr);
}

}  // namespace Platform
