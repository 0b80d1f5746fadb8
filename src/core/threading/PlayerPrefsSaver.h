#pragma once

namespace QuillonCore::PlayerPrefs {

// Writes the preferences to disk at the end of a frame in which somebody asked for it, once.
class PlayerPrefsSaver {
 public:
  static void Save();
};

}  // namespace QuillonCore::PlayerPrefs
