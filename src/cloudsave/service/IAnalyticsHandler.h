#pragma once

#include <vector>

#include "cloudsave/record/CloudDataDictionary.h"
#include "engine/base/Callback.h"

namespace Brisoka::CloudData {

// For a game that wants to report its merges: picks values from the record that was kept, and sends them.
class IAnalyticsHandler {
 public:
  using Data = std::vector<CloudValue>;

  virtual ~IAnalyticsHandler() = default;

  Engine::Callback<const Data&> AnalyticsSendingMethod;

  virtual Data GetAnalyticsData(const CloudDataDictionary& dictionary) const = 0;
};

class EmptyAnalyticsRetriever final : public IAnalyticsHandler {
 public:
  Data GetAnalyticsData(const CloudDataDictionary&) const override { return {}; }
};

}  // namespace Brisoka::CloudData
