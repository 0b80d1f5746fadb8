/*
 * Implements the preferences interface over a plain Data value, so that migrators can run without
 * an earlier app on the device. A new object starts with the sample data; InjectData puts other
 * content in its place, and later lookups and removals by key work on that.
 */
#pragma once

#include <map>

#include "framework/migration/IiOSNativeSystemPreferences.h"

namespace Quillon {

// What a player of the earlier app would bring along, to try migrators with.
class MockiOSPrefsSystem final : public IiOSNativeSystemPreferences {
 public:
  // Nothing links the maps: a key may stand in several of them, once for each type.
  struct Data {
    static constexpr const char* CustomEventsKey = "QZCEsDE";

    std::vector<std::string> CustomEventsValues;
    std::map<std::string, std::int32_t> Integers;
    std::map<std::string, std::string> Strings;
    std::map<std::string, bool> Booleans;
    std::map<std::string, double> Doubles;
  };

  MockiOSPrefsSystem();
  // Replaces everything and merges nothing, so keys removed before are back if the new data has
  // them.
  void InjectData(Data data) { _data = std::move(data); }

  bool HasKey(const std::string& key) const override;
  void RemoveKey(const std::string& key) override;
  std::optional<double> GetPreferenceDouble(const std::string& key) const override;
  std::optional<std::int32_t> GetPreferenceInt(const std::string& key) const override;
  std::optional<bool> GetPreferenceBool(const std::string& key) const override;
  std::optional<std::string> GetPreferenceString(const std::string& key) const override;
  // Always the same, whatever was injected.
  std::optional<std::vector<std::string>> GetDispatchedCustomEvents() const override;

 private:
  Data _data;
};

}  // namespace Quillon
