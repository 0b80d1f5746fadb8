/*
 * Keeps a universal clock that starts from the device's time and is replaced when a fetch through
 * OnlineTimeManager brings a better one. Initialise detaches the loop GetOnlineTime, which asks,
 * tells the listeners of OnConnectionStatusChanged and waits before it asks again.
 * RefreshOnlineTimeOnAppFocus ends that wait early through the shared flag _skipDelay.
 */
#include "metagame/time/OnlineAppTime.h"

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/flow/Waits.h"
#include "engine/objects/Ref.h"
#include "engine/storage/Records.h"
#include "framework/Debug.h"
#include "framework/firebase/Firebase.h"
#include "metagame/time/OnlineTimeManager.h"

namespace Metagame {
namespace {

void LogOnlineTime(const std::string& message) {
  Quillon::Debug::Log("[AppTime] " + message);
}

}  // namespace

OnlineAppTime::OnlineAppTime() = default;
OnlineAppTime::~OnlineAppTime() = default;

void OnlineAppTime::Initialise() {
  // A second call must not start a second loop that writes the same fields.
  if (_manager) return;
  _universalTime = Engine::DateTime::UtcNow();
  _realTime.Restart();
  _manager = std::make_unique<OnlineTimeManager>(*Engine::Records::GetOrDefault<OnlineTimeSettings>());
  GetOnlineTime().Detach([](std::exception_ptr error) {
    Quillon::Debug::LogException(error);
    Quillon::Firebase::Crashlytics().LogExceptionAsync(error);
  });
}

Engine::Task<void> OnlineAppTime::GetOnlineTime() {
  const Engine::Ref<OnlineAppTime> self(this);  // an answer may outlast it
  while (true) {
    LogOnlineTime("New Request");
    const FetchedTimeInformation fetched = co_await _manager->ForceFetchTime();
    if (!self) co_return;
    _gotOnlineTime = fetched.Time.has_value();
    _universalTime = fetched.Time.value_or(Engine::DateTime::UtcNow()).ToUniversalTime();
    // Goes with each new base time: seconds that passed before it would otherwise be added on top
    // by the next UpdateTime.
    _realTime.Restart();
    _fetchedURL = fetched.Source;
    if (_gotOnlineTime) LogOnlineTime("Connected");
    // Set before the listeners are called, so that they already find HasTried() true.
    _hasTried = true;
    OnConnectionStatusChanged(IsConnected());
    if (_gotOnlineTime) break;

    // Drops a request made during the fetch; only one that comes from here on cuts the wait short.
    _skipDelay = false;
    co_await Engine::Within(RetrySeconds, [self] { return !self || self->_skipDelay; });
    if (!self) co_return;
  }
  ReportTime(OnlineTimeKeyName, CurrentTime());
}

void OnlineAppTime::RefreshOnlineTimeOnAppFocus() {
  if (_gotOnlineTime) {
    LogOnlineTime("Refresh requested while Connected: True");
    return;
  }
  LogOnlineTime("On Application Focus will retry to get online time immediately");
  _skipDelay = true;
}

void OnlineAppTime::DebugInternetOff(bool off) {
  if (std::exchange(_debugInternetOff, off) != off) OnConnectionStatusChanged(!off);
}

void OnlineAppTime::ReportTime(const std::string& key, Engine::DateTime time) {
  if (auto bus = QuillonCore::MediatorLocator::CoreMediator()) {
    bus->Raise(
        QuillonCore::CustomKey{key, time.ToString("dd-MM-yyyy--HH-mm-ss", Engine::Culture::Invariant())});
  }
}

}  // namespace Metagame
