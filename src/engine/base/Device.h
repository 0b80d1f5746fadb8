#pragma once

#include <string>

#include "engine/base/Run.h"

namespace Engine {

// Facts about the machine that the game runs on, settable by tests and by the platform.
struct Device {
  static Device& Current() {
    static RunLocal<Device> current;
    return *current;
  }

  enum class Platform { Android, Ios, Editor };
  enum class Network { None, Carrier, Local };
  enum class Orientation { Portrait = 1, PortraitUpsideDown, LandscapeLeft, LandscapeRight };
  // How far notches, rounded corners and system bars reach into the screen, in pixels.
  struct Insets {
    float left = 0, top = 0, right = 0, bottom = 0;
    bool operator==(const Insets&) const = default;
  };

  Platform platform = Platform::Android;  // this is the phone build
  std::string model = "Linux";
  std::string uniqueIdentifier = IdentifierOfThisPlayer();  // what outside services know the player by
  std::string language = "en", country = "US";              // ISO codes
  std::string formats;  // whose numbers and dates the player is used to; empty: those of the country
  Network network = Network::Local;

  float pixelsPerDp = DensityOfTheWindow();
  Insets insets;

  static bool HasNetwork() { return Current().network != Network::None; }
  static Orientation CurrentOrientation();  // follows the screen's shape
  bool IsMobile() const { return platform != Platform::Editor; }

  // Made once and then kept with the saved game.
  static std::string IdentifierOfThisPlayer();
  // The same for all users. Players of earlier versions have it, and keep it.
  static std::string IdentifierOfThisMachine();
  // Where the machine stands; empty when its time zone has no country, as UTC.
  static std::string CountryOfTheTimeZone();
  static float DensityOfTheWindow();  // at which it holds a small phone, 360 x 640 dp
};

}  // namespace Engine
