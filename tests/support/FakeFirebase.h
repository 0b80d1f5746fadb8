#pragma once

#include <map>

#include "framework/firebase/IFirebaseAnalytics.h"
#include "framework/firebase/IFirebaseCore.h"
#include "framework/firebase/IFirebaseCrashlytics.h"
#include "framework/firebase/IFirebaseInstallations.h"

namespace Quillon {

// In place of the start-up chain on a stage that doesn't start the game: ready at once unless told otherwise.
// Crash reports go to the crash-reporting port, the rest is recorded here.
class FakeFirebase final : public IFirebaseCore,
                           public IFirebaseCrashlytics,
                           public IFirebaseAnalytics,
                           public IFirebaseInstallations {
 public:
  static FakeFirebase& Instance();
  static void Install();

  struct Event {
    std::string name;
    std::vector<Parameter> parameters;
  };
  bool ready = true, gateOpen = true;
  std::vector<Event> events;  // the latest few thousand
  std::map<std::string, std::string> userProperties;

  bool IsReady() const override { return ready; }
  bool CanProceedToGameplay() const override { return gateOpen; }
  // Remote configuration gets its defaults and is fetched; the installation's id is made up and announced.
  Engine::Task<void> InitializeAsync() override;

  Engine::Task<void> InitializeAsync(IFirebaseCore& firebaseCore) override;
  Engine::Task<void> LogAsync(std::string message) override;
  Engine::Task<void> LogExceptionAsync(std::exception_ptr exception) override;
  Engine::Task<void> SetUserIdAsync(std::string identifier) override;

  Engine::Task<void> Initialize(IFirebaseCore& firebaseCore) override;
  void LogEvent(const std::string& eventName, const std::vector<Parameter>& parameters) override;
  Engine::Task<void> LogEventAsync(std::string eventName, std::vector<Parameter> parameters) override;
  Engine::Task<void> SetAnalyticsCollectionEnabledAsync(bool) override { return UntilReady(); }
  Engine::Task<void> SetUserPropertyAsync(std::string name, std::string property) override;
  Engine::Task<void> SetSessionTimeoutDurationAsync(Engine::TimeSpan) override { return UntilReady(); }
  Engine::Task<std::string> GetAnalyticsInstanceIdAsync() override;

  Engine::Task<void> InitializeAsync(QuillonCore::Mediator<QuillonCore::ICoreEvent>& mediator) override;
  const std::string& Token() const override { return _token; }
  const std::string& Id() const override { return _id; }

 private:
  Engine::Task<void> UntilReady();
  std::string _token, _id;
};

}  // namespace Quillon
