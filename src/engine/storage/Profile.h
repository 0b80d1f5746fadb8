#pragma once

#include <initializer_list>
#include <string>
#include <vector>

#include "engine/storage/JsonValue.h"

namespace Engine {

struct RunOptions;

// Settings that lie over the shipped ones for one run; assets/profiles/README.md has the form.
class Profile {
 public:
  static constexpr int LargestScreenSide = 8192;

  // Each is a name in assets/profiles/, the path of a file, or the JSON text itself; later ones lie on top.
  // Throws FormatError or IoError.
  explicit Profile(const std::vector<std::string>& layers);

  // The options of a run that begins with this profile:  Stage stage(Profile({"tablet"}).Over({}));
  RunOptions Over(RunOptions options) const;

  // What the run's profile says at a place, as in Find({"standIns", "Store"}); nullptr when nothing.
  static const JsonValue* Find(std::initializer_list<std::string> place);
  // Objects are merged member by member; anything else replaces what was there.
  static void Lay(const JsonValue& top, JsonValue& below);

 private:
  void Add(const std::string& layer);

  JsonValue _settings = JsonValue::Object();
};

}  // namespace Engine
