#pragma once

#include <array>
#include <string_view>

namespace Ads {

// Which rules of consent hold where the device is. Codes are compared exactly.
class ConsentUtilities {
 public:
  static constexpr auto EuropeanEconomicAreaCountries = std::to_array<std::string_view>(
      {"AT", "BE", "BG", "HR", "CY", "CZ", "DK", "EE", "FI", "FR", "DE", "GR", "HU", "IE", "IT",
       "LV", "LT", "LU", "MT", "NL", "PL", "PT", "RO", "SK", "SI", "ES", "SE", "IS", "LI", "NO"});
  static constexpr auto ExtraEeaCountries = std::to_array<std::string_view>({"GB", "CH"});
  static constexpr auto OptInCountries = std::to_array<std::string_view>({"BR", "CA"});
  static constexpr std::string_view UsaCountryCode = "US";

  static bool IsEuropeanUser();
  static bool IsOptInUser();
  static bool IsAmericanUser();
};

}  // namespace Ads
