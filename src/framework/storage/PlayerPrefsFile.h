#pragma once

#include <cstdint>
#include <string>

namespace Quillon {

// The file that holds the preferences: an XML document whose root has one element a key.
class PlayerPrefsFile {
 public:
  static std::string Path();
  static std::int64_t Size();                         // in bytes; -1 when there is no file
  static std::string Contents();                      // "<map/>" when there is no file
  static int CountKeys(const std::string& contents);  // throws FormatError
  // The largest entries by name and size, never their values. Throws FormatError.
  static std::string OversizeReport(const std::string& contents, const std::string& keyCount,
                                    const std::string& fileSize, int entries);
};

}  // namespace Quillon
