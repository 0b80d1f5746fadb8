/*
 * Answers Firebase calls from plain members; the interface's Current() is defined here, so linking
 * this file makes LocalFirebaseService the implementation that callers get.
 */
#include "platform/firebase/LocalFirebaseService.h"

#include "engine/base/Run.h"

namespace Platform {

FirebaseService& FirebaseService::Current() {
  return LocalFirebaseService::Instance();
}

LocalFirebaseService& LocalFirebaseService::Instance() {
  static Engine::RunLocal<LocalFirebaseService> instance;
  return *instance;
}

Engine::Task<DependencyStatus> LocalFirebaseService::CheckAndFixDependencies() {
  co_await Answer("CheckAndFixDependencies");
  co_return dependencies;
}

// The flag is ignored: a forced refresh gets the same token, read after the wait, so a change made
// meanwhile counts.
Engine::Task<std::string> LocalFirebaseService::GetInstallationToken(bool) {
  co_await AnswerOnline("GetInstallationToken");
  co_return token;
}

Engine::Task<std::string> LocalFirebaseService::GetInstallationId() {
  co_await Answer("GetInstallationId");
  co_return id;
}

}  // namespace Platform
