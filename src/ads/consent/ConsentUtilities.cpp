/*
 * Sorts the device's country code into consent regions by looking it up in fixed lists. Each call
 * reads the code anew.
 */
#include "ads/consent/ConsentUtilities.h"

#include <algorithm>
#include <span>

#include "framework/native/Native.h"

namespace Ads {

static bool DeviceIsIn(std::span<const std::string_view> countries) {
  return std::find(countries.begin(), countries.end(), Quillon::Native::CountryCode()) != countries.end();
}

bool ConsentUtilities::IsEuropeanUser() {
  return DeviceIsIn(EuropeanEconomicAreaCountries) || DeviceIsIn(ExtraEeaCountries);
}

// Europeans are not included: for FR this is false and IsEuropeanUser is true.
bool ConsentUtilities::IsOptInUser() {
  return DeviceIsIn(OptInCountries);
}

bool ConsentUtilities::IsAmericanUser() {
  return Quillon::Native::CountryCode() == UsaCountryCode;
}

}  // namespace Ads
