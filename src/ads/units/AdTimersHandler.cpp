/*
 * Records how a unit's loading goes and builds the timers that make it load again. Requests
 * announced by the reporter and answers from the current client go through Enter, which notes the
 * state and its time; ToString turns all of it into readable text. The unit passes each new client
 * to SetClient before loading. The client is held weakly, so this handler never keeps it alive.
 */
#include "ads/units/AdTimersHandler.h"

#include "core/utilities/TypeNames.h"
#include "engine/base/EnumName.h"
#include "engine/values/Format.h"
#include "engine/values/Period.h"

namespace Ads {

using Engine::Text::Format;

AdTimersHandler::AdTimersHandler(std::string name, const std::shared_ptr<IAdClientCallbacks>& client,
                                 IAdTimesReporter& adTimesReporter)
    : _name(std::move(name)), _adTimesReporter(adTimesReporter) {
  SetClient(client);
  _adTimesReporter.OnAdRequested.Add(this, &AdTimersHandler::OnRequested);
  // Asks the reporter for its periods right away, so a unit that owns this handler needs them set
  // before the handler is built.
  CreateTimers();
}

void AdTimersHandler::SetClient(const std::shared_ptr<IAdClientCallbacks>& client) {
  // An expired client needs no removal. One that still lives must be let go, or its late answer
  // would change the state of the new load.
  if (const auto previous = _client.lock()) {
    previous->OnAdLoaded.Remove(this, &AdTimersHandler::OnLoaded);
    previous->OnAdFailedToLoad.Remove(this, &AdTimersHandler::OnFailed);
  }
  _client = client;
  if (!client) return;
  client->OnAdLoaded.Add(this, &AdTimersHandler::OnLoaded);
  client->OnAdFailedToLoad.Add(this, &AdTimersHandler::OnFailed);
}

void AdTimersHandler::CreateTimers() {
  // Takes the action from the old timers before they are replaced.
  CleanupTimers();
  RefreshTimer = MakeTimer(_adTimesReporter.RefreshTimeInSeconds(), "_RefreshTimer");
  TryAgainTimer = MakeTimer(_adTimesReporter.TryAgainTimeInSeconds(), "_TryAgainTimer");
}

std::unique_ptr<AdTimer> AdTimersHandler::MakeTimer(float seconds, const char* suffix) {
  // Written as a negation so that NaN gives no timer either, just like the 0 of APreloadedUnit and
  // the -1 of AEmptyUnit.
  if (!(seconds > 0)) return nullptr;
  return std::make_unique<AdTimer>(
      seconds, [this] { _adTimesReporter.RequestAd(); }, _name + suffix);
}

void AdTimersHandler::CleanupTimers() {
  // The timers lose their action but stay in place, so code that tests the pointers can still call
  // Stop on them.
  for (AdTimer* timer : {RefreshTimer.get(), TryAgainTimer.get()}) {
    if (timer) timer->DestroyTimer();
  }
}

void AdTimersHandler::Dispose() {
  SetClient(nullptr);
  _adTimesReporter.OnAdRequested.Remove(this, &AdTimersHandler::OnRequested);
}

void AdTimersHandler::OnRequested() {
  Enter(LoadingState::Requested);
  // A new request clears both durations, so the text never shows those of an earlier load.
  _successLoadingDurationTime = _failureLoadingDurationTime = 0;
}

void AdTimersHandler::OnLoaded(std::int64_t loadingTime, const std::string&) {
  Enter(LoadingState::Loaded);
  _successLoadingDurationTime = loadingTime;
}

void AdTimersHandler::OnFailed(const std::string&, std::int64_t loadingTime, bool) {
  Enter(LoadingState::Failed);
  _failureLoadingDurationTime = loadingTime;
}

void AdTimersHandler::Enter(::Ads::LoadingState state) {
  _state = state;
  _lastTimes[state] = Engine::DateTime::UtcNow();
}

double AdTimersHandler::SecondsLeft(::Ads::LoadingState since, double period) const {
  // The map has no entry for None, and at throws for it. For a state entered 12 seconds ago and a
  // period of 30, 18 seconds are left.
  return Engine::Period::Seconds(_lastTimes.at(since), period)
      .Left(Engine::DateTime::UtcNow())
      .TotalSeconds();
}

std::string AdTimersHandler::DateText(::Ads::LoadingState state) const {
  const Engine::DateTime last = _lastTimes.at(state);
  // A default date is the initial value in the map and means that the state was never entered.
  if (last == Engine::DateTime()) return "Never";
  return Format(":{0:0}s", (Engine::DateTime::UtcNow() - last).TotalSeconds());
}

std::string AdTimersHandler::LoadTimeText() const {
  if (_state == LoadingState::Requested) return "Currently loading...";
  if (_state == LoadingState::Failed) return "Last request failed";
  // Also reached before the first request, when it shows 0.0. A load of 2300 milliseconds shows as
  // 2.3.
  return Format("(Max-Only) Loading Time: {0:F1}", _successLoadingDurationTime / 1000.0);
}

std::string AdTimersHandler::ToString() const {
  // The shared pointer is held to the end of the method, so the plain pointer stays valid while
  // typeid reads the client's real type.
  const auto held = _client.lock();
  const IAdClientCallbacks* client = held.get();
  std::string text = Format("Handler Name: <b>{0}</b> ({1})\n", _name,
                            client ? QuillonCore::Utilities::ShortTypeName(typeid(*client)) : "No client");
  text += "Last Load request: " + DateText(LoadingState::Requested) + "\n";
  text += "Last Loaded: " + DateText(LoadingState::Loaded) + "\n" + LoadTimeText() + "\n";
  text += "Last Failed: " + DateText(LoadingState::Failed) + "\n";
  text +=
      Format("(Max-only) Duration of last failed request: {0:F1}\n", _failureLoadingDurationTime / 1000.0);
  text += Format("Loading State: {0}\n", Engine::EnumName(_state));
  text += (RefreshTimer ? RefreshTimer->ToString() : "Refresh Timer is disabled.") + "\n";
  return text + (TryAgainTimer ? TryAgainTimer->ToString() : "Try Again Timer is disabled.");
}

}  // namespace Ads
