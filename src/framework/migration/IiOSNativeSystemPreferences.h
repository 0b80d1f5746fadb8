#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Quillon {

// The preferences of the earlier app, for players who update from it.
class IiOSNativeSystemPreferences {
 public:
  virtual ~IiOSNativeSystemPreferences() = default;
  virtual bool HasKey(const std::string& key) const = 0;
  virtual void RemoveKey(const std::string& key) = 0;
  virtual std::optional<double> GetPreferenceDouble(const std::string& key) const = 0;
  virtual std::optional<std::int32_t> GetPreferenceInt(const std::string& key) const = 0;
  virtual std::optional<bool> GetPreferenceBool(const std::string& key) const = 0;
  virtual std::optional<std::string> GetPreferenceString(const std::string& key) const = 0;
  // Names of the conversion events that the earlier app has sent.
  virtual std::optional<std::vector<std::string>> GetDispatchedCustomEvents() const = 0;
};

}  // namespace Quillon
