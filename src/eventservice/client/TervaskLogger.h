#pragma once

#include <set>
#include <string>

#include "engine/base/Callback.h"

namespace EventService {

// The client's lines, with keys and purchase receipts taken out.
class TervaskLogger {
 public:
  bool LogErrors = true, LogWarnings = true, LogInfo = true;
  bool UseOstrelLog = true;  // lines also go to the engine's log
  bool ShowVerboseLogs = false;
  Engine::CallbackList<const std::string&> OnLogErrorReceived, OnLogWarningReceived, OnLogInfoReceived;

  void Info(const std::string& message, bool verbose = false);
  void Verbose(const std::string& message) { Info(message, true); }
  void Warning(const std::string& message);
  void Error(const std::string& message);

  // Others quote it too: the network library names the host, and a server may echo a header.
  void Hide(const std::string& secret);

 private:
  std::string WithoutSecrets(std::string message) const;

  std::set<std::string> _secrets;
};

// That of the run's client.
TervaskLogger& Logger();

}  // namespace EventService
