#include "engine/base/Device.h"

#include <unistd.h>

#include <algorithm>
#include <fstream>

#include "engine/data/Encoding.h"
#include "engine/data/Hash.h"
#include "engine/draw/Screen.h"

namespace Engine {

// The machine's own id stays here: no other program's makers could match what is derived from it.
const std::string& Device::IdentifierOfThisMachine() {
  static const std::string identifier = [] {
    std::string machine;
    std::ifstream("/etc/machine-id") >> machine;
    if (machine.empty()) machine = std::to_string(gethostid());
    return ToHex(HmacSha256(machine, "tray-away")).substr(0, 32);
  }();
  return identifier;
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
