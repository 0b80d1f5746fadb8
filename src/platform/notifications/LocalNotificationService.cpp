/*
 * Keeps the notifications and the permission in one state, and tells shown from scheduled ones by
 * comparing their time with the clock. A change marks the state and posts a save to the main
 * thread, which hands the text to a background writer and then tells the desktop when the next
 * notification is due. The desktop hears a time only while the game lacks the focus and the
 * permission is granted. A clicked reminder comes back through a file of its own, read at the
 * start and when the focus returns.
 */
#include "platform/notifications/LocalNotificationService.h"

#include <algorithm>
#include <ranges>

#include "engine/base/Application.h"
#include "engine/base/Log.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Files.h"
#include "engine/storage/Json.h"
#include "platform/Say.h"
#include "platform/bridge/LocalBridge.h"
#include "platform/notifications/DesktopReminders.h"
#include "platform/popups/AlertPanel.h"

namespace Platform {

using Engine::DateTime;
using Engine::Files;

namespace {

// A time equal to now counts as shown, so at one moment a notification is either shown or
// scheduled, not both.
bool IsShown(const SystemNotification& notification) {
  return notification.fireTime <= DateTime::UtcNow();
}

struct SavedIntent final : LocalObject {
  explicit SavedIntent(SystemNotification of) : LocalObject("SavedIntent"), notification(std::move(of)) {}

  BridgeValue Answer(const std::string& field, const BridgeValues&) override {
    if (field == "Id") return notification.id;
    if (field == "Title") return notification.title;
    if (field == "Body") return notification.text;
    if (field != "FireTime") throw BridgeError("A saved notification has no " + field);
    // Milliseconds since 1970 in UTC: a fire time of 00:01:30 on the first day gives 90000.
    return static_cast<std::int64_t>((notification.fireTime - DateTime::UnixEpoch()).TotalMilliseconds());
  }

  SystemNotification notification;
};

// The system speaks the device's language.
AlertTexts PermissionQuestion() {
  const std::string& game = Engine::Application::Current().productName;
  const bool isGerman = SpeaksGerman();
  return {.title = isGerman ? "Mitteilungen" : "Notifications",
          .message = isGerman ? "Darf " + game + " dir Mitteilungen senden?"
                              : "Allow " + game + " to send you notifications?",
          .positive = isGerman ? "Erlauben" : "Allow",
          .negative = isGerman ? "Nicht erlauben" : "Don't allow",
          .dismissible = true};
}

}  // namespace

NotificationService& NotificationService::Current() {
  return LocalNotificationService::Instance();
}

PermissionService& PermissionService::Current() {
  return LocalNotificationService::Instance();
}

LocalNotificationService& LocalNotificationService::Instance() {
  static Engine::RunLocal<LocalNotificationService> instance;
  return *instance;
}

LocalNotificationService::LocalNotificationService() : StandIn("Notifications") {
  // Loading comes first: the settings below replace what the file says, and a tap needs the loaded
  // notifications. FindDesktop comes last, as it depends on the permission that results.
  Load();
  if (const auto* given = Setting("permission")) Engine::Json::Fill(_state.permission, *given);
  if (const auto* given = Setting("tapped"); given && given->AsBool()) TapLatest();
  // The schedule comes when the player leaves, and then there may be no further frame.
  Engine::Application::Current().focusChanged.Add([this](bool isHere) {
    // Saves on both changes of focus: leaving plans the next reminder, returning takes it back.
    Save();
    if (isHere) LoadOpener();
  });
  Engine::Application::Current().quitting.Add([this] {
    Save();
    // Save may just have queued a plan for the desktop, which would be lost if the process ended
    // first.
    _toldInBackground.WaitUntilWritten();
  });
  FindDesktop();
}

void LocalNotificationService::AnswerOn(LocalBridge& bridge) {
  constexpr const char* helper = "QzLocalNotificationsHelper";
  // Answer also gives Denied when the desktop can't show anything. A permission not yet asked for
  // counts as enabled here.
  const auto isDenied = [] { return Instance().Answer() == Permission::Denied; };
  bridge.SetReaction(helper, "AreNotificationEnabled", [=](const BridgeValues&) { return !isDenied(); });
  bridge.SetReaction(helper, "ShouldShowRequestPermissionRationale",
                     [=](const BridgeValues&) { return isDenied(); });
  bridge.SetReaction(helper, "GetSavedNotificationIntents", [](const BridgeValues&) {
    BridgeValues intents;
    for (const SystemNotification& notification : Instance()._state.notifications)
      intents.emplace_back(BridgeValue::Object(std::make_shared<SavedIntent>(notification)));
    return intents;
  });
}

// --- the desktop ---

void LocalNotificationService::FindDesktop() {
  const Engine::RunOptions& run = Engine::Run::Current().Options();
  // Leaves _canBeShown true, so that Answer goes on giving the stored permission.
  if (!run.window || _state.permission == Permission::Denied) return;
  _canBeShown = !run.dataFolder.empty() && DesktopReminders::ArePossible();
  if (!_canBeShown) return;
  desktop = [this, file = FilePath()](std::optional<DateTime> next) {
    _toldInBackground.Write([file, next] { DesktopReminders::Plan(file, next); });
  };
  // Withdraws what an earlier run has planned. TellDesktop wouldn't: _told starts out empty, so
  // having no next time looks like no change.
  if (Answer() == Permission::Granted) desktop({});
}

// It has nothing to say to a player who is here.
void LocalNotificationService::TellDesktop() {
  const bool isAway = !Engine::Application::Current().HasFocus() && Answer() == Permission::Granted;
  std::optional<DateTime> time;
  if (const auto next = _state.Next(); next && isAway) time = next->fireTime;
  // Only a changed time is passed on: with 18:00 told, adding one for 20:00 sends nothing.
  if (std::exchange(_told, time) != time) desktop(time);
}

// --- the schedule ---

std::optional<SystemNotification> LocalNotificationService::State::LatestShown() const {
  // Needs nothing but the state, since DesktopReminders::Show calls this and Next on one it has
  // read from the file. With times of 10:00, 12:00 and 18:00, at 13:00 this finds 12:00 and Next
  // finds 18:00. Of equal times both take the one sent first.
  auto shown = notifications | std::views::filter(IsShown);
  const auto latest = std::ranges::max_element(shown, {}, &SystemNotification::fireTime);
  return latest == shown.end() ? std::nullopt : std::optional(*latest);
}

std::optional<SystemNotification> LocalNotificationService::State::Next() const {
  auto toCome = notifications | std::views::filter(std::not_fn(IsShown));
  const auto next = std::ranges::min_element(toCome, {}, &SystemNotification::fireTime);
  return next == toCome.end() ? std::nullopt : std::optional(*next);
}

int LocalNotificationService::Send(SystemNotification notification, const std::string& channelId) {
  Take("Send " + channelId);
  // The counter is saved with the state and no cancelling resets it, so a restart doesn't hand out
  // an id again.
  notification.id = ++_state.lastId;
  _state.notifications.push_back(std::move(notification));
  SaveSoon();
  return _state.lastId;
}

std::vector<SystemNotification> LocalNotificationService::Scheduled() const {
  std::vector<SystemNotification> scheduled = _state.notifications;
  std::erase_if(scheduled, IsShown);
  return scheduled;
}

void LocalNotificationService::CancelAllScheduled() {
  Take("CancelAllScheduled");
  if (std::erase_if(_state.notifications, [](const auto& one) { return !IsShown(one); }) > 0) SaveSoon();
}

void LocalNotificationService::CancelAllShown() {
  Take("CancelAllShown");
  if (std::erase_if(_state.notifications, IsShown) > 0) SaveSoon();
}

bool LocalNotificationService::TapLatest() {
  const auto latest = _state.LatestShown();
  // With none shown, an earlier opener stays.
  if (latest) _opener = latest;
  return latest.has_value();
}

// --- the permission ---

void LocalNotificationService::Request(const std::string& permission, Engine::Callback<Reply> onReply) {
  Take("Request " + permission);
  Ask(permission, std::move(onReply)).Detach();
}

Engine::Task<void> LocalNotificationService::Ask(std::string permission, Engine::Callback<Reply> onReply) {
  const auto reply = [this, onReply](Reply given) { Tell("Reply", [=] { onReply(given); }).Detach(); };
  co_await Silence("Request " + permission);
  // Only a granted permission skips the question; after a refusal the player is asked again.
  if (IsGranted(permission)) {
    Engine::Workers::PostToMain([reply] { reply(Reply::Granted); });
    co_return;
  }
  AlertPanel::Show(PermissionQuestion(), [this, reply](AlertPanel::Button button, const std::string&) {
    // Dismissing leaves the stored permission as it was, whatever the reply says.
    if (button == AlertPanel::Button::Dismissed) return reply(Reply::DeniedAndDontAskAgain);
    const bool granted = button == AlertPanel::Button::Positive;
    SetPermission(granted ? Permission::Granted : Permission::Denied);
    reply(granted ? Reply::Granted : Reply::Denied);
  });
}

void LocalNotificationService::SetPermission(Permission permission) {
  if (std::exchange(_state.permission, permission) != permission) SaveSoon();
}

// --- the file ---

std::string LocalNotificationService::FilePath() {
  return Files::Join(Files::FolderBesideTheData("system"), "notifications.json");
}

void LocalNotificationService::Load() {
  try {
    // Without a file the defaults hold, as on a first start. A failed read throws before the
    // assignment and leaves them too.
    if (Files::Exists(FilePath())) _state = Engine::Json::Read<State>(Files::ReadAll(FilePath()));
  } catch (const Engine::Error& error) {
    Engine::Log::Warning(std::string("The system's notifications are lost: ") + error.what(),
                         "Notifications");
  }
  // Guarded apart from the state, so that an unreadable schedule doesn't cost the tapped reminder.
  Engine::Log::Guarded("Notifications", [this] { LoadOpener(); });
}

void LocalNotificationService::LoadOpener() {
  const std::string path = DesktopReminders::TappedFile(FilePath());
  if (!Files::Exists(path)) return;
  const std::string tapped = Files::ReadAll(path);
  // Deleted before it is parsed: a tap counts once, and a broken file can't fail again at the next
  // focus.
  Files::Delete(path);
  _opener = Engine::Json::Read<SystemNotification>(tapped);
}

void LocalNotificationService::SaveSoon() {
  // The first change posts the save and later ones join it: ten calls of Send in a row write once.
  if (!std::exchange(_isChanged, true)) Engine::Workers::PostToMain([] { Instance().Save(); });
}

void LocalNotificationService::Save() {
  if (std::exchange(_isChanged, false)) {
    // Made into text here, so the background writer doesn't touch a state that may change
    // meanwhile.
    const std::string text = Engine::Json::Write(_state, {.indented = true, .enumNames = true});
    _writer.Write([path = FilePath(), text] {
      Engine::Log::Guarded("Notifications", [&] { Files::WriteAtomically(path, text); });
    });
  }
  // Outside the condition, because a change of focus matters to the desktop even when the state is
  // unchanged.
  TellDesktop();
}

}  // namespace Platform
