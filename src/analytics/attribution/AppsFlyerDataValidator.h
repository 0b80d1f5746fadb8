#pragma once

#include "platform/attribution/AdRevenueData.h"

namespace Analytics {

// The attribution service's rules for names and values. Each breach is reported.
class AppsFlyerDataValidator {
 public:
  static constexpr int MaxEventNameLength = 100, MaxParameterNameLength = 50, MaxParameterValueLength = 1000;

  // False for a bad event name. Bad parameters are taken out.
  static bool ValidateEvent(const std::string& eventName, Platform::TextMap& parameters);
};

}  // namespace Analytics
