#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/ui/Picture.h"

namespace Engine {
class Painter;
}

namespace Quillon {

// A designer's preview of another device: its safe area as an outline, and its frame over the game.
class SafeAreaTool final : public Engine::Component {
 public:
  struct Orientation {
    std::string orientation;         // "Portrait" or "Landscape"
    int x = 0, y = 0, w = 0, h = 0;  // pixels from the lower left
  };
  struct Device {
    std::string deviceName, overlayPath;
    int width = 0, height = 0, dpi = 0;
    std::vector<Orientation> safeArea;  // portrait, then landscape
  };
  struct Devices {
    std::vector<Device> devices;
  };

  Engine::Rect safeArea;
  bool showSafeArea = false, showOverlay = false, isLandscape = false;
  Device currentDevice;
  int deviceChoice = 0, prevDeviceChoice = 0;  // in `devicesList`
  Engine::Color lineColor{1, 0, 1, 1};
  float lineThickness = 8;
  Engine::Ref<Engine::Picture> overlay;
  std::vector<Device> devicesList;  // "None" comes first
  std::vector<std::string> deviceNames;

  void LoadDatabase();
  // Both answer the rectangle to show.
  Engine::Rect DefaultNoneDevice();
  Engine::Rect DeviceWithSafeArea();

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void Update() override;

 private:
  static Device CreateEmptyDevice();
  const Device& DeviceAt(int index) const;
  Engine::Rect SetSafeArea();
  void LoadOverlay();
  void SetOverlayRotation();
  void Paint(Engine::Painter& painter);

  bool _prevShowOverlay = false;
};
BOOST_DESCRIBE_STRUCT(SafeAreaTool::Orientation, (), (orientation, x, y, w, h))
BOOST_DESCRIBE_STRUCT(SafeAreaTool::Device, (), (deviceName, overlayPath, width, height, dpi, safeArea))
BOOST_DESCRIBE_STRUCT(SafeAreaTool::Devices, (), (devices))

}  // namespace Quillon
