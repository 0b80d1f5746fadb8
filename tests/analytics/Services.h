#pragma once

#include <gmock/gmock.h>

#include "ads/consent/ConsentManager.h"
#include "platform/attribution/LocalAttributionService.h"
#include "platform/crashes/LocalCrashReports.h"
#include "platform/facebook/LocalFacebookService.h"
#include "platform/firebase/LocalAnalyticsService.h"
#include "support/WholeGame.h"

inline auto& Hosted() {
  return Platform::LocalAnalyticsService::Instance();
}
inline auto& Attribution() {
  return Platform::LocalAttributionService::Instance();
}
inline auto& Social() {
  return Platform::LocalFacebookService::Instance();
}
inline auto& Crashes() {
  return Platform::LocalCrashReports::Instance();
}

// What a service has got since the last look, an event a line.
inline std::vector<std::string> TakeEvents(Platform::EventStandIn& service) {
  std::vector<std::string> lines;
  for (const auto& event : std::exchange(service.events, {}))
    lines.push_back(event.ToString());
  return lines;
}

// The framework and its services in front of a scene that reports nothing and asks for no consent.
class ServicesAlone : public WholeGame {
 public:
  explicit ServicesAlone(Setup how = {}) : WholeGame(WithoutTheGame(std::move(how))) {}

  void Agree() {
    Ads::ConsentManager::Instance().AcceptTermsAndTargetedAds();
    Settle();
  }
  void Settle() { Frames(15); }
  void Wait(int seconds) {
    while (seconds-- > 0)
      Frame(1);
  }
  void Relaunch(double daysLater = 0) {
    Quit();
    PassDays(daysLater);
    Start();
    Settle();
  }

 private:
  static Setup WithoutTheGame(Setup how) {
    how.scene = "Hello";
    return how;
  }
};
