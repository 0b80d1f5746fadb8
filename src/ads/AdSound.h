#pragma once

namespace Ads {

// The game's own sound around a full-screen advertisement.
class AdSound {
 public:
  static void RememberMusic();
  static void Mute();
  static void Restore();  // and the music goes on where it was
};

}  // namespace Ads
