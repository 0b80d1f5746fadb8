#pragma once

#include <string>

namespace Analytics {

// Cuts texts to the lengths that the hosted analytics accepts, and reports each cut.
class FirebaseDataTruncator {
 public:
  static std::string TruncateEventName(std::string name);
  static std::string TruncateParameterName(std::string name);
  static std::string TruncateParameterValue(std::string value);
  static std::string TruncatePropertyName(std::string name);
  static std::string TruncatePropertyValue(std::string value);
};

}  // namespace Analytics
