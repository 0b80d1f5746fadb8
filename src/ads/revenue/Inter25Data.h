#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "engine/values/Decimal.h"

namespace Ads::PaidEvents {

// Two numbers in a file of twenty bytes, lowest first: the decimal's four words, then the count. Failures are
// reported and never thrown.
struct Inter25Data {
  static constexpr const char* FileName = "inter25.dat";
  static constexpr const char* OldFileName = "inter25";  // older versions listed every event

  Engine::Decimal Revenue;  // dollars
  int Triggers = 0;         // interstitials

  static Inter25Data LoadData(const std::string& dataPath);  // an old file wins, and goes
  bool SaveData(const std::string& dataPath) const;
};
BOOST_DESCRIBE_STRUCT(Inter25Data, (), (Revenue, Triggers))

}  // namespace Ads::PaidEvents
