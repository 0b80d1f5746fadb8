/*
 * Answers preference queries from four maps in memory, one for each type of value, which are
 * filled from IosMigrationUtility::GetData when the object is made. A getter looks only in the map
 * of its own type, whereas HasKey and RemoveKey go through all four.
 */
#include "framework/migration/MockiOSPrefsSystem.h"

#include "framework/migration/IosMigrationUtility.h"

namespace Quillon {

namespace {

template <class T>
std::optional<T> Find(const std::map<std::string, T>& values, const std::string& key) {
  auto found = values.find(key);
  // An absent key gives nullopt and not a default, so a saved 0 or false can be told from nothing.
  return found == values.end() ? std::nullopt : std::optional<T>(found->second);
}

}  // namespace

MockiOSPrefsSystem::MockiOSPrefsSystem() : _data(IosMigrationUtility::GetData()) {}

bool MockiOSPrefsSystem::HasKey(const std::string& key) const {
  // The events' key counts as present without a look at the list, and stays so after RemoveKey,
  // which touches only the maps.
  return key == Data::CustomEventsKey || _data.Integers.contains(key) || _data.Strings.contains(key) ||
         _data.Booleans.contains(key) || _data.Doubles.contains(key);
}

void MockiOSPrefsSystem::RemoveKey(const std::string& key) {
  _data.Integers.erase(key);
  _data.Strings.erase(key);
  _data.Booleans.erase(key);
  _data.Doubles.erase(key);
}

std::optional<double> MockiOSPrefsSystem::GetPreferenceDouble(const std::string& key) const {
  return Find(_data.Doubles, key);
}
std::optional<std::int32_t> MockiOSPrefsSystem::GetPreferenceInt(const std::string& key) const {
  return Find(_data.Integers, key);
}
std::optional<bool> MockiOSPrefsSystem::GetPreferenceBool(const std::string& key) const {
  return Find(_data.Booleans, key);
}
std::optional<std::string> MockiOSPrefsSystem::GetPreferenceString(const std::string& key) const {
  return Find(_data.Strings, key);
}

std::optional<std::vector<std::string>> MockiOSPrefsSystem::GetDispatchedCustomEvents() const {
  return IosMigrationUtility::GetData().CustomEventsValues;
}

}  // namespace Quillon
