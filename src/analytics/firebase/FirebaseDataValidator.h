#pragma once

#include <string>

namespace Analytics {

// What the hosted analytics accepts. Each check that answers false has reported why. Lengths count 16-bit
// units.
class FirebaseDataValidator {
 public:
  static constexpr std::size_t MaxEventNameLength = 40, MaxParameterNameLength = 40,
                               MaxParameterValueLength = 100;
  static constexpr std::size_t MaxPropertyNameLength = 24, MaxPropertyValueLength = 36;
  static constexpr std::size_t MaxParameters = 25;

  static bool ValidateEventName(const std::string& eventName);
  static bool ValidateParametersLength(const std::string& eventName, std::size_t count);
  static bool ValidateParameterName(const std::string& eventName, const std::string& parameterName);
  static bool ValidateParameterValue(const std::string& eventName, const std::string& parameterName,
                                     const std::string& parameterValue);
  static bool ValidatePropertyData(const std::string& propertyName, const std::string& propertyValue);

  static bool IsStringAllowed(const std::string& text);  // it has none of the reserved beginnings
  static bool IsEventNameReserved(const std::string& name);
  static bool IsPropertyNameReserved(const std::string& name);
};

}  // namespace Analytics
