#pragma once

#include <map>
#include <string>

#include "engine/base/Describe.h"

namespace Ads {

// Lets every N-th request of a name through, counted across launches.
class CustomInterstitialShowEvents {
 public:
  using Counters = std::map<std::string, int>;
  static constexpr const char* DataKey = "CustomInterstitialShowEvents";

  struct Data {
    Counters EventCounters;  // since each last answered yes
  };

  explicit CustomInterstitialShowEvents(Counters targetCounters);

  Counters TargetEventCounters;  // N by name; other names never pass

  const Counters& EventCounters() const { return _data.EventCounters; }
  bool RegisterEvent(const std::string& eventName);
  void LoadData();
  void SaveData() const;

 private:
  Data _data;
};
BOOST_DESCRIBE_STRUCT(CustomInterstitialShowEvents::Data, (), (EventCounters))

}  // namespace Ads
