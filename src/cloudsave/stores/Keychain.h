/*
 * Offers the keychain as pairs of static methods, one for this device and one for the cloud, for
 * texts, ints, doubles and bools. The public methods only fix the place and forward to private
 * ones that take it as an argument, so both places share the same checks and conversions. Values
 * are kept as text whatever their type, so a number saved as an int can also be read as a string.
 * The class holds no state of its own.
 */
#pragma once

#include <optional>
#include <string>

namespace Brisoka::CloudData {

// Texts, numbers and flags in the keychain, on this device or in the cloud. An empty key and a text that does
// not parse are logged, and give false or none.
class Keychain {
 public:
  using Key = const std::string&;

  // The cloud methods below do not ask this first; a caller to whom it matters has to check it.
  static bool IsLoggedInICloud();

  // --- on this device ---
  static bool HasInLocalStorage(Key key) { return Has(key, Place::Local); }
  // False for an empty key, and otherwise the storage's answer, which tells whether the key was
  // there.
  static bool DeleteFromLocalStorage(Key key) { return Delete(key, Place::Local); }
  // An empty string that was stored is a value and differs from none.
  static std::optional<std::string> GetStringFromLocalStorage(Key key) {
    return GetString(key, Place::Local);
  }
  static bool SaveStringToLocalStorage(Key key, const std::string& value) {
    return SaveString(key, value, Place::Local);
  }
  // None stands for a missing key, an empty key or a text that is no int, so HasInLocalStorage can
  // be true while this gives none.
  static std::optional<int> GetIntFromLocalStorage(Key key) { return GetInt(key, Place::Local); }
  static bool SaveIntToLocalStorage(Key key, int value) { return SaveInt(key, value, Place::Local); }
  static std::optional<double> GetDoubleFromLocalStorage(Key key) { return GetDouble(key, Place::Local); }
  static bool SaveDoubleToLocalStorage(Key key, double value) { return SaveDouble(key, value, Place::Local); }
  static std::optional<bool> GetBoolFromLocalStorage(Key key) { return GetBool(key, Place::Local); }
  static bool SaveBoolToLocalStorage(Key key, bool value) { return SaveBool(key, value, Place::Local); }

  // --- in the cloud ---
  static bool HasInICloud(Key key) { return Has(key, Place::Cloud); }
  static bool DeleteFromICloud(Key key) { return Delete(key, Place::Cloud); }
  static std::optional<std::string> GetStringFromICloud(Key key) { return GetString(key, Place::Cloud); }
  static bool SaveStringToICloud(Key key, const std::string& value) {
    return SaveString(key, value, Place::Cloud);
  }
  static std::optional<int> GetIntFromICloud(Key key) { return GetInt(key, Place::Cloud); }
  static bool SaveIntToICloud(Key key, int value) { return SaveInt(key, value, Place::Cloud); }
  static std::optional<double> GetDoubleFromICloud(Key key) { return GetDouble(key, Place::Cloud); }
  static bool SaveDoubleToICloud(Key key, double value) { return SaveDouble(key, value, Place::Cloud); }
  static std::optional<bool> GetBoolFromICloud(Key key) { return GetBool(key, Place::Cloud); }
  static bool SaveBoolToICloud(Key key, bool value) { return SaveBool(key, value, Place::Cloud); }

 private:
  // Private, so that callers pick the place by the method's name and cannot pass a wrong one.
  enum class Place { Local, Cloud };

  static bool Has(Key key, Place place);
  static bool Delete(Key key, Place place);
  // The typed getters read through this too and pass their own noKey, so that the log names the
  // type that was asked for.
  static std::optional<std::string> GetString(
      Key key, Place place, const char* noKey = "Can't get string with null key from keychain");
  static std::optional<int> GetInt(Key key, Place place);
  static std::optional<double> GetDouble(Key key, Place place);
  static std::optional<bool> GetBool(Key key, Place place);
  // The typed savers end here with their value already as text; noKey may hold {0} for that text.
  static bool Save(Key key, const std::string& text, Place place, const char* noKey);
  static bool SaveString(Key key, const std::string& value, Place place);
  static bool SaveInt(Key key, int value, Place place);
  static bool SaveDouble(Key key, double value, Place place);
  static bool SaveBool(Key key, bool value, Place place);
};

}  // namespace Brisoka::CloudData
