/*
 * Merges the layers of a profile into one JSON object and brings it into a run. Each layer is
 * read, checked and laid over the earlier ones; the screen's size then goes straight into the
 * run's options, while the rest travels in a start-up step that stores it for the run. From that
 * step on Find answers from the stored copy, which is why the steps for the device and the records
 * come after it.
 */
#include "engine/storage/Profile.h"

#include <algorithm>
#include <array>

#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/Records.h"
#include "engine/values/Culture.h"
#include "engine/values/Text.h"

namespace Engine {

BOOST_DESCRIBE_ENUM(Device::Platform, Android, Ios, Editor)
BOOST_DESCRIBE_ENUM(Device::Network, None, Carrier, Local)
BOOST_DESCRIBE_STRUCT(Device::Insets, (), (left, top, right, bottom))
BOOST_DESCRIBE_STRUCT(Device, (),
                      (platform, model, uniqueIdentifier, language, country, formats, network, pixelsPerDp,
                       insets))

namespace {

constexpr std::array ProfileSections{"about",   "screen", "device",   "records",
                                     "replace", "remote", "standIns", "gallery"};

// Null until the start-up step "profile" has filled it; until then Find gives nullptr for any
// named place.
RunLocal<JsonValue> profileOfRun;

std::string ShippedProfiles() {
  std::string names;
  for (const std::string& file : Files::List(Assets::Path("profiles"))) {
    if (file.ends_with(".json")) names += (names.empty() ? "" : ", ") + file.substr(0, file.rfind('.'));
  }
  return names;
}

// Blanks may stand before the brace.
bool IsJsonText(const std::string& layer) {
  return Text::TrimStart(layer).starts_with('{');
}

std::string TextOfLayer(const std::string& layer) {
  // JSON text has to be recognised first, since it may well contain a slash and would then be
  // taken for a path. After that "my/tablet" is a file, and "tablet" is profiles/tablet.json among
  // the assets.
  if (IsJsonText(layer)) return layer;
  if (layer.ends_with(".json") || layer.find('/') != layer.npos) return Files::ReadAll(layer);
  const std::string path = Assets::Path("profiles/" + layer + ".json");
  if (!Files::Exists(path)) {
    throw IoError("No profile is called \"" + layer + "\". There are: " + ShippedProfiles() + ".");
  }
  return Files::ReadAll(path);
}

void CheckSections(const JsonValue& settings) {
  for (const auto& [name, section] : settings.AsObject()) {
    // A misspelt section is refused here, as nothing would ever ask for it and its settings would
    // be lost without a word.
    if (std::find(ProfileSections.begin(), ProfileSections.end(), name) == ProfileSections.end()) {
      throw JsonError("no section is called \"" + name + "\"");
    }
    if (name != "about" && !section.Is<JsonValue::Object>()) throw JsonError("an object is expected", name);
  }
}

void TakeScreenSide(const std::string& side, const JsonValue& pixels, RunOptions& options) {
  if (side != "width" && side != "height") throw FormatError("The screen has no \"" + side + "\".");
  // The range is checked on the double, before the number is narrowed to int, so a huge integer
  // can't wrap into a valid size.
  if (!pixels.IsInteger() || pixels.AsDouble() < 1 || pixels.AsDouble() > Profile::LargestScreenSide) {
    throw FormatError("The screen's " + side + " must be 1 to " + std::to_string(Profile::LargestScreenSide) +
                      " pixels.");
  }
  (side == "width" ? options.width : options.height) = Json::FromValue<int>(pixels);
}

void TakeDeviceFacts() {
  const JsonValue* facts = Profile::Find({"device"});
  if (!facts) return;
  Device& device = Device::Current();
  Json::Faults faults;
  Json::Within("The profile's device", [&] { Json::Fill(device, *facts); });
  if (facts->Find("language") || facts->Find("country") || facts->Find("formats")) {
    // The region for formats goes before the country: "en" with country "US" and formats "DE"
    // gives "en-DE". When the profile names none of the three, the culture stays as it is.
    Culture::SetCurrent(
        Culture::Of(device.language + "-" + (device.formats.empty() ? device.country : device.formats)));
  }
  Json::Faults::RefuseSince(0);
}

}  // namespace

Profile::Profile(const std::vector<std::string>& layers) {
  for (const std::string& layer : layers)
    Add(layer);
}

void Profile::Add(const std::string& layer) {
  try {
    const JsonValue settings = JsonValue::Parse(TextOfLayer(layer));
    // Comes before the laying, so a layer with a wrong section changes nothing in the settings.
    CheckSections(settings);
    Lay(settings, _settings);
  } catch (const JsonError& error) {
    // The text itself is not repeated: it may hold keys.
    throw FormatError("The profile " + (IsJsonText(layer) ? "{...}" : layer) + ": " + error.what());
  }
}

RunOptions Profile::Over(RunOptions options) const {
  if (const JsonValue* screen = _settings.Find("screen")) {
    for (const auto& [side, pixels] : screen->AsObject())
      TakeScreenSide(side, pixels, options);
  }
  // The steps go before those already in the options, and in this order, because the second and
  // third read what the first stores. The first holds its own copy of the settings, so the Profile
  // may be a temporary that is gone when the run starts.
  options.startUp.insert(
      options.startUp.begin(),
      {{StartPhase::CodeLoaded, "profile", [settings = _settings] { *profileOfRun = settings; }},
       {StartPhase::CodeLoaded, "profile's device", TakeDeviceFacts},
       {StartPhase::BeforeFirstScene, "profile's records", Records::CheckProfile}});
  return options;
}

const JsonValue* Profile::Find(std::initializer_list<std::string> place) {
  const JsonValue* found = &*profileOfRun;
  // Once a step is missing the result stays nullptr through the remaining ones.
  for (const std::string& step : place)
    found = found ? found->Find(step) : nullptr;
  return found;
}

void Profile::Lay(const JsonValue& top, JsonValue& below) {
  if (!top.Is<JsonValue::Object>() || !below.Is<JsonValue::Object>()) {
    below = top;
    return;
  }
  // A member that is missing below is made as null, which is no object, and so takes the upper
  // value whole. {"a":{"x":1}} over {"a":{"x":0,"y":2}} gives {"a":{"x":1,"y":2}}; a list or a
  // null on top replaces what was there.
  for (const auto& [name, member] : top.AsObject())
    Lay(member, below[name]);
}

}  // namespace Engine
