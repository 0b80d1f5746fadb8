/*
 * Turns setup, a change of user, match calls and the application's pauses into events for the
 * delegate. Setup has to come first: it stores the delegate, starts the client and listens to the
 * application. A new session gets its id before its events go out, and a stretch in the foreground
 * closes with EndMicroSession, which reports a running match ahead of the session. Three
 * stopwatches carry the state: the background one tells a return from a launch, and the match one
 * alone decides whether a match is running.
 */
#include "eventservice/sessions/TervaskBusinessLayer.h"

#include <fmt/format.h>

#include "core/corelib/ApplicationEvents.h"
#include "engine/base/Run.h"
#include "engine/data/Guid.h"
#include "eventservice/client/Tervask.h"
#include "eventservice/client/TervaskLogger.h"

namespace EventService {

namespace {

void LayerSays(const std::string& line) {
  Logger().Info("Business Layer: " + line);
}

void LayerWarns(const std::string& line) {
  Logger().Warning("Business Layer: " + line);
}

std::int64_t WholeSeconds(std::int64_t milliseconds) {
  return Engine::RoundToWhole<std::int64_t>(static_cast<double>(milliseconds) / 1000);
}

}  // namespace

TervaskBusinessLayer& TervaskBusinessLayer::Instance() {
  static Engine::RunLocal<TervaskBusinessLayer> instance;
  return *instance;
}

void TervaskBusinessLayer::Setup(EnvironmentProperties environment, Delegate layerDelegate,
                                 const std::string& userId) {
  Tervask& client = Tervask::Instance();
  SetDelegate(std::move(layerDelegate));
  client.Setup(std::move(environment));
  // The delegate and environment are replaced by now. Leaving here keeps the client from a second
  // Start and the handlers from being added twice.
  if (_isSetup) {
    LayerWarns(
        "Setup called when business layer was already setup. Will replace current setup with the given "
        "parameters");
    if (!userId.empty()) SetUserId(userId);
    return;
  }
  // Goes straight to the client, because SetUserId turns calls away while _isSetup is still false.
  if (!userId.empty()) client.SetUserId(userId);
  client.Start();
  // Asks the client and not the argument, so an id that the client already holds opens a session
  // too.
  if (!client.UserId().empty()) StartNewSession();
  const auto application = Corvanto::Core::ApplicationEvents::Instance();
  application->Paused.Add(this, &TervaskBusinessLayer::OnApplicationPause);
  application->Quitting.Add(this, &TervaskBusinessLayer::OnApplicationQuit);
  _isSetup = true;
}

bool TervaskBusinessLayer::RequireSetup(const char* operation) const {
  if (!_isSetup)
    LayerWarns(fmt::format("{} called when business layer was not setup. Ignoring call.", operation));
  return _isSetup;
}

// --- the player ---

void TervaskBusinessLayer::SetUserId(const std::string& userId) {
  if (!RequireSetup("SetUserId")) return;
  if (userId == Tervask::Instance().UserId()) {
    LayerSays("SetUserId was called but it does not change the current userId. Ignoring call");
    return;
  }
  if (IsMatchRunning())
    LayerWarns("Switching user while a match is running. A match will start in the new user.");
  // The old user's stretch and match are reported before the id changes, while the client still
  // has the old one.
  if (_sessionTimer.IsRunning()) EndMicroSession();
  Tervask::Instance().SetUserId(userId);
  if (!userId.empty()) StartNewSession();
}

void TervaskBusinessLayer::StartWithoutUserID() {
  SetUserId(Tervask::PendingUserIdTag);
}

// --- sessions ---

void TervaskBusinessLayer::StartNewSession() {
  const std::string sessionId = Engine::NewGuid();
  Tervask::Instance().SetSessionId(sessionId);
  NewSessionId(sessionId);
  _delegate->ReportInitEvent();
  _delegate->ReportClientInitEvent();
  StartNewMicroSession();
}

void TervaskBusinessLayer::StartNewMicroSession() {
  _sessionTimer.Start();
  // EndMicroSession stops the match timer but leaves the match id, so a match cut by a pause goes
  // on under the same id, timed from zero again.
  if (_currentMatchId) _matchTimer.Start();
}

void TervaskBusinessLayer::EndMicroSession() {
  const std::int64_t milliseconds = _sessionTimer.ReadAndReset();
  if (IsMatchRunning()) ReportMatch();
  _delegate->ReportSessionEvent(WholeSeconds(milliseconds));
}

// --- matches ---

void TervaskBusinessLayer::SetCurrentMatchId(std::optional<std::string> matchId) {
  _currentMatchId = matchId;
  if (matchId) NewMatchId(*matchId);
}

void TervaskBusinessLayer::OnMatchStart(std::optional<std::string> clientMatchId) {
  if (!RequireSetup("OnMatchStart")) return;
  if (IsMatchRunning()) {
    LayerWarns("OnMatchStart called when a match was already underway. Ignoring second call.");
    return;
  }
  LayerSays("OnMatchStart called.");
  // The timer runs before the id is announced, so IsMatchRunning is already true for NewMatchId's
  // listeners.
  _matchTimer.Start();
  SetCurrentMatchId(clientMatchId ? std::move(clientMatchId) : Engine::NewGuid());
}

void TervaskBusinessLayer::OnMatchEnd() {
  if (!RequireSetup("OnMatchEnd")) return;
  if (!IsMatchRunning()) {
    LayerWarns("OnMatchEnd was called without a matching OnMatchStart call. No event will be reported.");
    return;
  }
  LayerSays("OnMatchEnd called.");
  ReportMatch();
  _currentMatchId.reset();
}

void TervaskBusinessLayer::ReportMatch() {
  const std::int64_t milliseconds = _matchTimer.ReadAndReset();
  // One reading feeds both lengths: 89,740 ms goes out as 90 and as 89.74.
  _delegate->ReportMatchEvent(_currentMatchId.value_or(""), WholeSeconds(milliseconds),
                              Engine::Round(static_cast<double>(milliseconds) / 1000, 2));
}

// --- the application ---

void TervaskBusinessLayer::OnApplicationPause(bool paused) {
  if (paused) {
    LayerSays("going away into background");
    // The closing events are handed over before the client stops; on the way back the client
    // starts before new ones are made.
    OnApplicationIntoBackground();
    Tervask::Instance().Stop();
  } else {
    LayerSays("coming into foreground");
    Tervask::Instance().Start();
    OnApplicationIntoForeground();
  }
}

void TervaskBusinessLayer::OnApplicationIntoBackground() {
  if (_backgroundTimer.IsRunning()) {
    LayerWarns(
        "Application already triggered into background event, ignoring repeated "
        "OnApplicationIntoBackground.");
    return;
  }
  _backgroundTimer.Start();
  EndMicroSession();
}

void TervaskBusinessLayer::OnApplicationIntoForeground() {
  if (_backgroundTimer.IsRunning()) {
    // A stay of exactly 120,000 ms still continues the session; 120,001 ms begins a new one with a
    // new id.
    _backgroundTimer.ReadAndReset() > LongestBackgroundStayMs ? StartNewSession() : StartNewMicroSession();
  } else if (_sessionTimer.IsRunning()) {
    LayerWarns(
        "Application already triggered into foreground event, ignoring repeated "
        "OnApplicationIntoForeground.");
  } else {
    LayerSays("Application was launched.");
    StartNewSession();
  }
}

// On a desktop no pause comes before the end.
void TervaskBusinessLayer::OnApplicationQuit() {
  LayerSays("application quitting");
  // In the background the stretch has been reported already, and a second call would send one more
  // session event.
  if (!_backgroundTimer.IsRunning()) EndMicroSession();
  Tervask::Instance().Stop();
}

}  // namespace EventService
