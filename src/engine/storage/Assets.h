#pragma once

#include <string>
#include <string_view>

namespace Engine {

// Where the game's pictures, sounds, texts and designer records lie.
class Assets {
 public:
  // TRAY_ASSETS_DIR when it is set, else the installed share beside the program, else the source tree's
  // assets/.
  static std::string Folder();
  static std::string Path(std::string_view name);  // "records/shop.json"
};

}  // namespace Engine
