#pragma once

#include <string>

namespace Analytics {

// Where in the game a crash happened, as keys of its report.
class FirebaseCustomKeys {
 public:
  static constexpr const char* GlobalLevelIndexKey = "global_level_index";
  static constexpr const char* RefLevelIndexKey = "ref_level_index";
  static constexpr const char* LwkStateKey = "LWKState";

  static void SetGlobalLevelIndexValue(const std::string& value) { Set(GlobalLevelIndexKey, value); }
  static void SetRefLevelIndexValue(const std::string& value) { Set(RefLevelIndexKey, value); }
  static void SetLwkStateValue(const std::string& value) { Set(LwkStateKey, value); }

 private:
  static void Set(const char* key, const std::string& value);
};

}  // namespace Analytics
