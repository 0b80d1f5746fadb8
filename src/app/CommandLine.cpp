/*
 * Turns the words of the command line into the options of a run. Read collects them through Take,
 * which checks seconds, size and date at once and throws a FormatError on bad input. ToOptions
 * first tries a given scene or profile in a throwaway run, then layers the settings: what the
 * machine's environment tells, the given profiles, and the window size. End tells after how many
 * seconds the run should stop.
 */
#include "app/CommandLine.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <charconv>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <initializer_list>
#include <regex>

#include "app/Features.h"
#include "engine/base/Device.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/objects/SceneRegistry.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Profile.h"
#include "engine/values/DateTime.h"
#include "engine/values/Text.h"
#include "platform/notifications/DesktopReminders.h"

namespace App {

using Engine::FormatError;
using Engine::Profile;

namespace {

double ReadSeconds(const std::string& text) {
  const auto seconds = Engine::Text::TryParseDouble(text);
  // Refuses "abc", "0" and "-3", and also infinity and NaN, which a parser may accept as numbers.
  if (!seconds || !std::isfinite(*seconds) || *seconds <= 0) {
    throw FormatError("--seconds wants a number above 0, not \"" + text + "\".");
  }
  return *seconds;
}

// Makes a small JSON profile: "800x600" becomes {"screen": {"width": 800, "height": 600}}.
std::string SizeProfile(std::string_view text) {
  const auto side = [&](std::string_view digits) {
    int pixels = 0;
    const char* end = digits.data() + digits.size();
    // Parsing stops at the first character that is no digit, so "80a" doesn't reach the end. For
    // an empty text or a number too large for int, pixels keeps its 0 and fails the lower bound.
    if (std::from_chars(digits.data(), end, pixels).ptr != end || pixels < 1 ||
        pixels > Profile::LargestScreenSide) {
      throw FormatError(fmt::format("--size wants WIDTHxHEIGHT, each 1 to {}, not \"{}\".",
                                    Profile::LargestScreenSide, text));
    }
    return pixels;
  };
  // Without an "x" the whole text is the width and the height is empty, which side refuses. Both
  // caps matter: substr throws std::out_of_range for a start beyond the end.
  const std::size_t cross = std::min(text.find('x'), text.size());
  return fmt::format(R"({{"screen": {{"width": {}, "height": {}}}}})", side(text.substr(0, cross)),
                     side(text.substr(std::min(cross + 1, text.size()))));
}

std::string DateProfile(const std::string& text) {
  // Only checked here; the profile keeps the text as it was typed.
  if (!Engine::DateTime::TryParse(text, Engine::Culture::Invariant()))
    throw FormatError("--date wants one like 2026-03-04T12:00, not \"" + text + "\".");
  Engine::JsonValue profile;
  profile["gallery"]["date"] = text;
  return profile.ToText();
}

// The first of these that is set.
std::string Setting(std::initializer_list<const char*> names) {
  for (const char* name : names) {
    // A variable that is set but empty counts as not set, and the next name is tried.
    if (const char* value = std::getenv(name); value && *value) return value;
  }
  return "";
}

// "de_DE.UTF-8": German, in Germany. "C" and "POSIX" name neither.
struct Locale {
  explicit Locale(const std::string& text) {
    // Group 1 is the language and group 3 the country, so "de_DE.UTF-8" gives "de" and "DE", and
    // "de" alone leaves the country empty. Text that doesn't match leaves both empty.
    static const std::regex form("([a-z]{2,3})(_([A-Z]{2}))?([.@:].*)?");
    if (std::smatch parts; std::regex_match(text, parts, form)) language = parts[1], country = parts[3];
  }
  std::string language, country;
};

// Where the player lives, which decides what they must be asked: many read English in Germany. American
// formats are what a system has that nobody has told, so there its time zone knows better.
std::string CountryOfThePlayer(const std::string& countryOfFormats) {
  if (!countryOfFormats.empty() && countryOfFormats != "US") return countryOfFormats;
  const std::string country = Engine::Device::CountryOfTheTimeZone();
  // If the time zone tells nothing, the country of the formats stands, be it "US" or empty.
  return country.empty() ? countryOfFormats : country;
}

// "tr:de" wishes for German where there are no Turkish texts.
std::string WishedLanguage() {
  const std::vector<std::string> wishes = Engine::Text::Split(Setting({"LANGUAGE"}), ':');
  for (const std::string& wish : wishes) {
    const std::string language = Locale(wish).language;
    std::error_code ignored;
    // With the error code, a folder that can't be examined counts as absent instead of throwing.
    if (!language.empty() &&
        std::filesystem::is_directory(Engine::Assets::Path("texts/" + language), ignored))
      return language;
  }
  // No wish has texts here, so the first one is passed on as it is.
  return Locale(wishes.front()).language;
}

std::string MachineProfile() {
  // The order is the precedence: LC_ALL overrides the specific variable, and LANG is the last
  // resort.
  const Locale words(Setting({"LC_ALL", "LC_MESSAGES", "LANG"}));
  const std::string wished = WishedLanguage();
  const Locale formats(Setting({"LC_ALL", "LC_ADDRESS", "LC_MONETARY", "LANG"}));
  Engine::JsonValue profile(Engine::JsonValue::Object{});
  // LANGUAGE counts only if the locale itself names a language: with LANG=C it is ignored.
  if (!words.language.empty()) profile["device"]["language"] = wished.empty() ? words.language : wished;
  if (const std::string country = CountryOfThePlayer(formats.country); !country.empty()) {
    profile["device"]["country"] = country;
    // They differ only if the time zone decided, which happens when the formats were "US" or
    // unknown. With LANG=en_US.UTF-8 in Berlin, the country becomes DE and the formats stay US.
    if (country != formats.country) profile["device"]["formats"] = "US";
  }
  return profile.ToText();
}

void RequireScene(const std::string& scene) {
  if (Engine::Scenes::IsRegistered(scene)) return;
  throw FormatError(fmt::format("No scene is called \"{}\". There are: {}.", scene,
                                fmt::join(Engine::SceneRegistry::Names(), ", ")));
}

// In a run of its own, so that a slip of the finger doesn't count as a launch of the game.
void TryOut(const std::string& scene, const std::vector<std::string>& profiles) {
  const Engine::RunOptions options = Profile(profiles).Over({});
  Engine::Run run;
  Engine::Log::Current().echo = false;  // what else is wrong is said when the game starts
  RegisterFeatures();
  if (!scene.empty()) RequireScene(scene);
  // The start-up steps run here as well, so one that throws does so before the real run begins.
  for (const Engine::StartStep& step : options.startUp)
    step.action();
}

}  // namespace

const char* const CommandLine::Help =
    "tray_away [options]\n"
    "  --profile NAME     other settings: a name in assets/profiles/ or a file; can be given several times\n"
    "  --off-screen       draw without a window (chosen by itself when there is no display)\n"
    "  --seconds N        end after N seconds\n"
    "  --picture FILE     save the last frame as a PNG; off screen the game ends by itself\n"
    "  --data FOLDER      where saved files go, beside others in a folder of their own; empty: keep nothing\n"
    "  --scene NAME       begin with another scene\n"
    "  --date DATE        for the gallery of an event: 2026-03-04T12:00\n"
    "  --size WxH         size of the window; if not given, it opens as it was left\n"
    "  --remind FILE      for the desktop: show the reminder that is due, and start when it is clicked\n";

CommandLine CommandLine::Read(const std::vector<std::string>& words) {
  CommandLine line;
  for (auto word = words.begin(); word != words.end(); ++word) {
    const std::string& name = *word;
    if (name == "--help") {
      line.help = true;
    } else if (name == "--off-screen") {
      // Flags take no value, so the loop moves on by one word; the branch below uses up two.
      line.offScreen = true;
    } else if (++word != words.end()) {
      line.Take(name, *word);
    } else {
      throw FormatError("\"" + name + "\" is no option, or its value is missing. --help lists them.");
    }
  }
  return line;
}

void CommandLine::Take(const std::string& name, const std::string& value) {
  if (name == "--seconds") {
    seconds = ReadSeconds(value);
  } else if (name == "--size") {
    size = SizeProfile(value);
  } else if (name == "--profile") {
    // Profiles and dates share one list and keep the order in which they were given; for the other
    // options a repeat replaces the earlier value.
    profiles.push_back(value);
  } else if (name == "--date") {
    profiles.push_back(DateProfile(value));
  } else if (name == "--picture") {
    picture = value;
  } else if (name == "--data") {
    data = value;
  } else if (name == "--scene") {
    scene = value;
  } else if (name == Platform::DesktopReminders::Option) {
    remind = value;
  } else {
    throw FormatError("\"" + name + "\" is no option. --help lists them.");
  }
}

Engine::RunOptions CommandLine::ToOptions() const {
  if (!scene.empty() || !profiles.empty()) TryOut(scene, profiles);
  std::vector<std::string> layers = profiles;
  // The machine's settings go in first and the size last, with the given profiles in between.
  layers.insert(layers.begin(), MachineProfile());
  if (!size.empty()) layers.push_back(size);

  Engine::RunOptions options = Profile(layers).Over(Options(scene));
  // For these scenes the data folder is left as the options had it, even if --data was given.
  if (!scene.starts_with("Gallery"))  // it invents its players
    options.dataFolder = data ? DataFolder(*data) : DataFolder();
  options.window = !offScreen;
  options.drawsEveryFrame = true;
  return options;
}

// Off screen nobody could leave, and a picture is saved at the end.
double CommandLine::End() const {
  constexpr double EnoughForAPicture = 4;
  // Without --seconds, an off-screen run with a picture ends after 4 seconds; in all other cases
  // the value is returned as it is.
  return seconds == 0 && offScreen && !picture.empty() ? EnoughForAPicture : seconds;
}

}  // namespace App
