#pragma once

#include <map>

#include "engine/base/Errors.h"
#include "platform/StandIn.h"
#include "platform/ads/AdFormat.h"
#include "platform/ads/TestCreative.h"

namespace Platform {

enum class AdBehaviour { Serves, NoFill, FailsToLoad, Hangs, FailsToShow };
BOOST_DESCRIBE_ENUM(AdBehaviour, Serves, NoFill, FailsToLoad, Hangs, FailsToShow)

struct NoFillError : Engine::IoError {
  NoFillError() : IoError("No fill.") {}
};

// The one network behind both mediations. It serves test advertisements after a second. A profile names a
// behaviour for all formats, or for one: {"behaviour": "NoFill", "Rewarded": "Serves"}. It can be silent
// about "Load", about "Show Rewarded", and about each AdEvent.
class LocalAdNetwork final : public StandIn {
 public:
  static constexpr const char* Name = "Local";

  static LocalAdNetwork& Instance();
  LocalAdNetwork();  // through Instance

  AdBehaviour BehaviourOf(AdFormat format) const;
  void Set(AdFormat format, AdBehaviour behaviour) { _behaviours[format] = behaviour; }

  // Fails with an IoError. A request that hangs goes on when the behaviour changes.
  Engine::Task<TestCreative> Serve(AdFormat format, std::string adUnitId);
  static std::int64_t PriceInMicros(AdFormat format);

  // Stands in for the mediations' own tools.
  void ShowReport(const std::string& title) const;

 private:
  std::map<AdFormat, AdBehaviour> _behaviours;
  int _served = 0;
};

}  // namespace Platform
