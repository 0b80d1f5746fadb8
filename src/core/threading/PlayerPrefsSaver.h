#pragma once

namespace QuillonCore::PlayerPrefs {

// Sends the preferences on their way to the disk at the end of a frame in which somebody asked for it, once.
class PlayerPrefsSaver {
 public:
  static void Save();
};

}  // namespace QuillonCore::PlayerPrefs
