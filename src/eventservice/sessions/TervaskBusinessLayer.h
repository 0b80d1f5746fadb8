#pragma once

#include <memory>

#include "engine/base/Callback.h"
#include "eventservice/client/Event.h"
#include "eventservice/sessions/ITervaskBusinessLayerDelegate.h"
#include "eventservice/sessions/Stopwatch.h"

namespace EventService {

// Follows the application's life: it starts and stops the client, and names and times sessions and matches.
// A session outlasts a short stay in the background; each of its stretches in the foreground, a
// micro-session, is reported with its own length.
class TervaskBusinessLayer {
 public:
  static constexpr std::int64_t LongestBackgroundStayMs = 120'000;
  using Delegate = std::shared_ptr<ITervaskBusinessLayerDelegate>;

  static TervaskBusinessLayer& Instance();

  Engine::CallbackList<const std::string&> NewMatchId, NewSessionId;

  // With a user id the first session begins at once.
  void Setup(EnvironmentProperties environment, Delegate layerDelegate, const std::string& userId);
  void SetDelegate(Delegate layerDelegate) { _delegate = std::move(layerDelegate); }
  void SetUserId(const std::string& userId);
  void StartWithoutUserID();

  void OnMatchStart(std::optional<std::string> clientMatchId = {});
  void OnMatchEnd();
  bool IsMatchRunning() const { return _matchTimer.IsRunning(); }
  const std::optional<std::string>& CurrentMatchId() const { return _currentMatchId; }
  void SetCurrentMatchId(std::optional<std::string> matchId);

 private:
  bool RequireSetup(const char* operation) const;
  void StartNewSession();
  void StartNewMicroSession();
  void EndMicroSession();
  void ReportMatch();
  void OnApplicationPause(bool paused);
  void OnApplicationIntoBackground();
  void OnApplicationIntoForeground();
  void OnApplicationQuit();

  Delegate _delegate;
  Stopwatch _sessionTimer, _matchTimer;
  Stopwatch _backgroundTimer{true};  // a night of the laptop's sleep is a long stay
  std::optional<std::string> _currentMatchId;
  bool _isSetup = false;
};

}  // namespace EventService
