#pragma once

#include <compare>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Quillon {

// A version of the app: two to four whole numbers. 1.2 is below 1.2.0.
class AppVersion {
 public:
  AppVersion() : AppVersion(0, 0) {}
  AppVersion(int major, int minor) : _parts{major, minor} {}
  AppVersion(int major, int minor, int build) : _parts{major, minor, build} {}

  static std::optional<AppVersion> TryParse(std::string_view text);
  static AppVersion Parse(std::string_view text);  // throws FormatError

  std::string ToString() const;
  auto operator<=>(const AppVersion&) const = default;

  int Major() const { return _parts[0]; }
  int Minor() const { return _parts[1]; }
  int Build() const { return _parts.size() > 2 ? _parts[2] : -1; }  // -1: it has none

 private:
  std::vector<int> _parts;
};

}  // namespace Quillon
