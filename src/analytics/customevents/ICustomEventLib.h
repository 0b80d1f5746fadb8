#pragma once

#include <cstdint>

#include "engine/base/Describe.h"
#include "engine/objects/Ref.h"

namespace Quillon::CustomEvents {

enum class CustomEventTrigger { StartGame, EndGame, Interstitial, StartSession, DailySession, SecondsPlayed };
BOOST_DESCRIBE_ENUM(CustomEventTrigger, StartGame, EndGame, Interstitial, StartSession, DailySession,
                    SecondsPlayed)

// The figures about advertisements that the library does not count itself.
class ICustomEventLibDataProvider {
 public:
  virtual ~ICustomEventLibDataProvider() = default;
  virtual float InterstitialRatio() const = 0;  // shown of those that were wanted
  virtual float AllAdsRatio() const = 0;
  virtual std::int64_t CumulativeLtv() const = 0;  // earned so far, in millionths
};

// How much this player has played since the installation.
class ICustomEventLib : public ICustomEventLibDataProvider {
 public:
  // The running game's; absent until the framework has made its modules.
  static Engine::Ref<ICustomEventLib> Current();

  virtual int NumDaysSinceInstallation() const = 0;
  virtual std::int64_t TotalDailySessions() const = 0;  // days with a launch
  virtual std::int64_t TotalMinutesPlayed() const = 0;
  virtual std::int64_t NumSessionsPlayedSinceInstallation() const = 0;
  virtual std::int64_t TotalStartGame() const = 0;
  virtual std::int64_t TotalEndGame() const = 0;
};

}  // namespace Quillon::CustomEvents
