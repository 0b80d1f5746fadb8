/*
 * Runs the client's life and takes in events. Setup must come before Start; from then on a
 * countdown fetches packages from the queue and hands them to Transmit. Each event is stamped on
 * creation with the global parameters and keys of that moment, then either goes out at once or
 * waits in the queue. Whether sending is allowed hangs on two flags, the pending user id and the
 * hold, and a change to either goes through the countdown.
 */
#include "eventservice/client/Tervask.h"

#include <fmt/format.h>

#include "core/corelib/EventDispatcher.h"
#include "core/corelib/Json.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "eventservice/client/TervaskLogger.h"
#include "eventservice/client/TextMember.h"
#include "eventservice/metrics/TervaskDatadogReporter.h"

namespace EventService {

using Engine::JsonValue;

namespace {

constexpr const char* FirstRunKey = "TervaskFR";

bool IsVipEvent(const std::string& type) {
  return type == "init" || type == "client_init";
}

}  // namespace

Tervask& Tervask::Instance() {
  static Engine::RunLocal<Tervask> instance;
  return *instance;
}

// The flag is written in the same step that reads it, so this member stays true for the rest of
// the first run while later runs find 1.
Tervask::Tervask() : _firstRunOnCurrentDevice(Engine::Preferences::GetInt(FirstRunKey) == 0) {
  if (!_firstRunOnCurrentDevice) return;
  Engine::Preferences::SetInt(FirstRunKey, 1);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

void Tervask::SetUserId(std::string userId) {
  _globalParameters.UserId = std::move(userId);
  // Only the placeholder counts as pending; an empty id does not.
  _isPendingUserId = UserId() == PendingUserIdTag;
  MaybeResumeTransmissionTimer();
  // There is no persistence yet when the id is set before Setup, as the three-argument Setup does.
  if (_serverContentPersistence) _serverContentPersistence->OnUserIdChanged();
}

// --- life ---

void Tervask::Setup(EnvironmentProperties environment) {
  // Replaced before the check below, so a repeated call changes the keys without subscribing a
  // second time. Events already made keep the keys they were stamped with.
  _environment = std::move(environment);
  Logger().Hide(_environment.ApiKey);
  Logger().Hide(_environment.HmacKey);
  if (IsSetup()) return;
  TervaskDatadogReporter::SendCounterMetric("tech_init", SampleRate::TenPercent);
  // This also makes IsSetup true.
  _serverContentPersistence.emplace(Engine::Files::PersistentFolder());
  Corvanto::Core::EventDispatcher<>::GlobalInstance().AddSubscriber("analytics_event",
                                                                    {this, &Tervask::OnAnalyticsEvent});
  Logger().Info("Registered for Ad Analytics Events");
}

void Tervask::Setup(EnvironmentProperties environment, std::string userId, std::string sessionId) {
  // The ids go in before the subscription is made, so analytics events that arrive through it
  // already carry them.
  SetUserId(std::move(userId));
  SetSessionId(std::move(sessionId));
  Setup(std::move(environment));
}

void Tervask::Start() {
  if (!IsSetup() || GetURI(_environment.ApiKey).empty()) {
    Logger().Error("Tervask not initialized, cannot start");
    return;
  }
  Logger().Info("Tervask starting");
  if (_started) {
    Logger().Warning("Tervask was already started, exiting");
    return;
  }
  _events.Resume(_environment, _firstRunOnCurrentDevice);
  // Must be set before the next call, which starts no countdown while it is false.
  _started = true;
  MaybeResumeTransmissionTimer();
  Logger().Info("Tervask started");
}

void Tervask::Stop() {
  Logger().Info("Tervask stopping");
  if (!_started) {
    Logger().Warning("Tervask was already stopped, exiting");
    return;
  }
  _started = false;
  // Cancelled before the queue is suspended, so the countdown takes no further package out of it.
  _timer.Cancel();
  _events.Suspend();
  Logger().Info("Tervask stopped");
}

// Leaves _started alone, so LetGo can take up the countdown again. A package already being posted
// is not called back.
void Tervask::HoldBack() {
  _isHeldBack = true;
  _timer.Cancel();
}

void Tervask::LetGo() {
  // Only a call that really ends a hold restarts the countdown; a repeated one does not push the
  // next package further away.
  if (std::exchange(_isHeldBack, false)) MaybeResumeTransmissionTimer();
}

// The countdown begins anew.
void Tervask::MaybeResumeTransmissionTimer() {
  // The old loop is cancelled first, so that two never run side by side. The new one needs a fresh
  // source, because a cancelled one stays cancelled.
  _timer.Cancel();
  if (!_started || !MaySend()) return;
  _timer = Engine::CancellationSource();
  RunTimer(_timer.Token()).Detach();
}

// The loop has no exit of its own and ends through the token. Transmit does not wait for the
// answer, so a slow service does not delay the next countdown.
Engine::Task<void> Tervask::RunTimer(Engine::CancellationToken token) {
  while (true) {
    co_await Engine::RealSeconds(TransmissionSeconds, token);
    Logger().Verbose("Timer expired, transmitting");
    if (const auto package = _events.ExtractPackage(EventsPerPackage)) {
      Transmit(*package);
    } else {
      Logger().Verbose("There are no events to transmit");
    }
  }
}

// --- taking events ---

std::optional<Event> Tervask::CreateEvent(const std::string& type, const std::string& json) const {
  // A missing session id or HMAC key is only counted, and the event is still made; without an API
  // key there is no event.
  if (SessionId().empty()) TervaskDatadogReporter::CountMissingKey("session_id");
  if (_environment.HmacKey.empty()) TervaskDatadogReporter::CountMissingKey("hmac_key");
  if (_environment.ApiKey.empty()) {
    TervaskDatadogReporter::CountMissingKey("api_key");
    Logger().Error("Failed to create event " + type + ". Api key was not set");
    return std::nullopt;
  }
  // CloseWithMembersOf splices from the first brace on and needs one to be there. The rest of the
  // text is not parsed here.
  if (json.find('{') == std::string::npos) {
    Logger().Error("Failed to create event " + type + ". The event does not contain a JSON object");
    return std::nullopt;
  }
  return Event{_globalParameters.Serialize(), type, json, _environment, Engine::Clock::Current().UtcTicks()};
}

bool Tervask::Queue(const std::string& eventType, const std::string& json) {
  Logger().Info(fmt::format("Posting event {} {} to the queue", eventType, json));
  auto event = CreateEvent(eventType, json);
  if (!event) {
    Logger().Error(fmt::format("Failed to create event {} {}! Queue failed", eventType, json));
    return false;
  }
  // These types skip the wait for the countdown, but while sending is not allowed they queue like
  // the others. True means that the event was accepted, not that it has arrived.
  if (IsVipEvent(eventType) && MaySend()) {
    Transmit(_events.PassTheQueue(std::move(*event)));
    return true;
  }
  _events.Add(std::move(*event));
  Logger().Verbose("Event queued");
  return true;
}

bool Tervask::MaybeQueue(const std::string& eventType, const std::string& json, unsigned queuePercentage) {
  // With a percentage of 25, the draws 0 to 24 out of 0 to 99 pass; 0 lets nothing through and 100
  // everything.
  if (!ShouldQueue(queuePercentage)) return false;
  Queue(eventType, json);
  return true;
}

void Tervask::TransmitWithResponse(const std::string& eventType, const std::string& json,
                                   TransmitResponseCallback callback) {
  Logger().Verbose(fmt::format("Preparing to transmit event {} {}", eventType, json));
  auto event = CreateEvent(eventType, json);
  if (!event) {
    Logger().Error(fmt::format("Failed to create event {} {}! TransmitWithResponse failed", eventType, json));
    if (callback) callback({TransmitResponseError::FailedToCreateEventBeforeTransmitting});
    return;
  }
  if (MaySend()) {
    Transmit(_events.PassTheQueue(std::move(*event)), std::move(callback));
    return;
  }
  const char* reason = _isHeldBack ? "Nothing may be sent yet" : "User id is pending";
  Logger().Info(fmt::format("{}, going to queue instead of transmit {} {}.", reason, eventType, json));
  // The event is kept and goes out later although the callback hears of an error, so a caller that
  // sends it again would send it twice.
  _events.Add(std::move(*event));
  if (callback) callback({TransmitResponseError::FailedToTransmitPendingUserId});
}

// The first argument is a JsonValue: {"event_name": "..", "payload": {..}}.
void Tervask::OnAnalyticsEvent(const std::string&, const std::vector<std::any>& arguments) {
  // The pointer form of any_cast gives null for another type instead of throwing, so a wrong
  // argument ends in the error below.
  const auto* event = arguments.empty() ? nullptr : std::any_cast<JsonValue>(&arguments.front());
  if (!event || !event->Is<JsonValue::Object>()) {
    Logger().Error("The analytics payload is null!");
    return;
  }
  // A missing name, one that is not text and an empty one all become the same case.
  const std::string type = TextMember(*event, "event_name").value_or("");
  if (type.empty()) {
    Logger().Error("The event type is null or empty!");
    return;
  }
  const JsonValue* payload = event->Find("payload");
  if (!payload || payload->IsNull()) {
    Logger().Error("The event contents are null or empty!");
    return;
  }
  // A payload that is not an object, such as 5, serializes without a brace and is turned down in
  // CreateEvent.
  const std::string json = Corvanto::Core::Json::Serialize(*payload);
  Logger().Info(fmt::format("Queuing event: {} of type {}", json, type));
  Queue(type, json);
}

}  // namespace EventService
