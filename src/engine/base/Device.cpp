#include "engine/base/Device.h"

#include <unicode/timezone.h>
#include <unistd.h>

#include <algorithm>
#include <fstream>
#include <memory>

#include "engine/data/Encoding.h"
#include "engine/data/Guid.h"
#include "engine/data/Hash.h"
#include "engine/draw/Screen.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"

namespace Engine {

namespace {

std::string FirstWordOf(const char* path) {
  std::string word;
  std::ifstream(path) >> word;
  return word;
}

// The machine's own id stays here: no other program's makers could match what is derived from it.
std::string Derived(const std::string& secret) {
  return ToHex(HmacSha256(secret, "tray-away")).substr(0, 32);
}

// Two users of one computer are two players.
std::string IdentifierOfThisUser() {
  std::string machine = FirstWordOf("/etc/machine-id");
  if (machine.empty()) machine = FirstWordOf("/var/lib/dbus/machine-id");
  if (machine.empty()) machine = NewGuid();
  return Derived(machine + " " + std::to_string(getuid()));
}

}  // namespace

std::string Device::IdentifierOfThisPlayer() {
  constexpr const char* Key = "device_identifier";
  if (const std::string kept = Preferences::GetString(Key); !kept.empty()) return kept;
  const bool hasPlayedBefore = Files::Exists(Preferences::FilePath());
  const std::string identifier = hasPlayedBefore ? IdentifierOfThisMachine() : IdentifierOfThisUser();
  Preferences::SetString(Key, identifier);
  return identifier;
}

std::string Device::IdentifierOfThisMachine() {
  const std::string machine = FirstWordOf("/etc/machine-id");
  return Derived(machine.empty() ? std::to_string(gethostid()) : machine);
}

std::string Device::CountryOfTheTimeZone() {
  icu::UnicodeString zone;
  std::unique_ptr<icu::TimeZone>(icu::TimeZone::detectHostTimeZone())->getID(zone);
  char region[4] = "";
  UErrorCode problem = U_ZERO_ERROR;
  icu::TimeZone::getRegion(zone, region, sizeof region, problem);
  const std::string country = U_SUCCESS(problem) ? region : "";
  if (country == "001") return "";  // the world
  // Where /etc/localtime is a copy, and so has no name, the library takes the first zone with the same hours:
  // Jan Mayen for Berlin, and Aland for Helsinki.
  if (country == "SJ") return "DE";
  return country == "AX" ? "FI" : country;
}

float Device::DensityOfTheWindow() {
  const RunOptions& window = Run::Current().Options();
  return std::min(static_cast<float>(window.width) / 360, static_cast<float>(window.height) / 640);
}

Device::Orientation Device::CurrentOrientation() {
  const Vector2 size = Screen::Size();
  return size.x > size.y ? Orientation::LandscapeLeft : Orientation::Portrait;
}

}  // namespace Engine
