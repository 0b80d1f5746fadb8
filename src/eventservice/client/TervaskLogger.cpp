/*
 * Drops a line whose level is switched off, takes the secrets and receipts out of the others, and
 * gives the same cleaned text to the engine's log and to the listeners. Hide has to be called
 * before a secret can turn up in a message.
 */
#include "eventservice/client/TervaskLogger.h"

#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/values/Text.h"

namespace EventService {

namespace {

constexpr const char* LogTag = "Tervask";
constexpr std::string_view Hidden = "(hidden)";

// A receipt holds the store's token for the purchase.
void HideReceipts(std::string& message) {
  constexpr std::string_view opening = "receipt\":\"";
  // The search goes on from the replaced value, so several receipts in one message are all found.
  for (std::size_t at = message.find(opening); at != message.npos; at = message.find(opening, at)) {
    at += opening.size();
    std::size_t end = at;
    while (end < message.size() && message[end] != '"') {
      // A backslash takes the next character with it, so in a\"b" the value ends at the last quote
      // and not at the escaped one.
      end += message[end] == '\\' ? 2 : 1;
    }
    // After a trailing backslash the end may lie one past the text; replace cuts the length to
    // what is there.
    message.replace(at, end - at, Hidden);
  }
}

}  // namespace

TervaskLogger& Logger() {
  static Engine::RunLocal<TervaskLogger> logger;
  return *logger;
}

void TervaskLogger::Info(const std::string& message, bool verbose) {
  // Checked first, so a suppressed line costs no replacing and does not reach the listeners
  // either.
  if (!LogInfo || (verbose && !ShowVerboseLogs)) return;
  const std::string line = WithoutSecrets(message);
  if (UseOstrelLog) Engine::Log::Info(line, LogTag);
  OnLogInfoReceived(line);
}

void TervaskLogger::Warning(const std::string& message) {
  if (!LogWarnings) return;
  const std::string line = WithoutSecrets(message);
  if (UseOstrelLog) Engine::Log::Warning(line, LogTag);
  OnLogWarningReceived(line);
}

void TervaskLogger::Error(const std::string& message) {
  if (!LogErrors) return;
  const std::string line = WithoutSecrets(message);
  if (UseOstrelLog) Engine::Log::Error(line, LogTag);
  OnLogErrorReceived(line);
}

void TervaskLogger::Hide(const std::string& secret) {
  if (!secret.empty()) _secrets.insert(secret);
}

std::string TervaskLogger::WithoutSecrets(std::string message) const {
  for (const std::string& secret : _secrets) {
    message = Engine::Text::Replace(message, secret, Hidden);
  }
  HideReceipts(message);
  return message;
}

}  // namespace EventService
