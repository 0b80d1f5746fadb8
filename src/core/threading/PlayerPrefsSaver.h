#pragma once

namespace QuillonCore::PlayerPrefs {

// Asks that the preferences go on their way to the disk at the end of the frame. Setting or deleting one does
// that by itself; whoever asks as well gets a try also in the second after a failed one.
class PlayerPrefsSaver {
 public:
  static void Save();
};

}  // namespace QuillonCore::PlayerPrefs
