/*
 * Shows how another device's safe area and frame would lie over the game. LoadDatabase must come
 * first, since the selection methods look up devicesList. Choosing a device then copies it into
 * currentDevice, from which the safe area and the overlay are derived, while Update follows the
 * showOverlay switch and Paint draws the outline.
 */
#include "framework/screen/SafeAreaTool.h"

#include <utility>

#include "core/utilities/RectExtensions.h"
#include "engine/draw/Screen.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/Json.h"
#include "engine/ui/Canvas.h"

namespace Quillon {

namespace {

constexpr const char* AndroidDatabase = "Quillon/Utilities/SafeArea/AndroidDatabase.json";
constexpr const char* AndroidOverlays = "Quillon/Utilities/SafeArea/Overlays/Android/";
constexpr int PreviewLayer = 100;  // above the interface

}  // namespace

void SafeAreaTool::OnCreate() {
  Engine::KeepAcrossScenes(Object());
}

void SafeAreaTool::OnEnable() {
  Engine::Screen::AddLayer(PreviewLayer, {this, &SafeAreaTool::Paint});
}

void SafeAreaTool::OnDisable() {
  Engine::Screen::RemoveLayer({this, &SafeAreaTool::Paint});
}

void SafeAreaTool::Update() {
  // Swaps in the new value and compares it with the old one, so the work below runs only when the
  // switch has changed.
  if (std::exchange(_prevShowOverlay, showOverlay) == showOverlay) return;
  if (showOverlay) LoadOverlay();
  overlay->Object().SetActive(showOverlay);
}

void SafeAreaTool::Paint(Engine::Painter& painter) {
  if (!showSafeArea) return;
  QuillonCore::Utilities::Extensions::RectExtensions::OutlineRect(painter, safeArea, lineColor,
                                                                  lineThickness);
}

void SafeAreaTool::LoadDatabase() {
  devicesList =
      Engine::Json::Read<Devices>(Engine::Files::ReadAll(Engine::Assets::Path(AndroidDatabase))).devices;
  // Put in front so that index 0 is the entry DefaultNoneDevice looks up; the names are built
  // afterwards and so share the same indexes.
  devicesList.insert(devicesList.begin(), CreateEmptyDevice());
  deviceNames.clear();
  for (const Device& device : devicesList)
    deviceNames.push_back(device.deviceName);
}

SafeAreaTool::Device SafeAreaTool::CreateEmptyDevice() {
  return {.deviceName = "None", .dpi = 160, .safeArea = {{"Portrait"}, {"Landscape"}}};
}

const SafeAreaTool::Device& SafeAreaTool::DeviceAt(int index) const {
  if (index < 0 || index >= std::ssize(devicesList)) throw Engine::OutOfRangeError("deviceChoice");
  return devicesList[index];
}

Engine::Rect SafeAreaTool::DefaultNoneDevice() {
  prevDeviceChoice = deviceChoice;
  currentDevice = DeviceAt(0);
  isLandscape = showSafeArea = showOverlay = false;
  overlay->image = {};
  overlay->Object().SetActive(false);
  const Engine::Vector2 screen = Engine::Screen::Size();
  // The full screen is only returned; safeArea keeps its former value.
  return {0, 0, screen.x, screen.y};
}

Engine::Rect SafeAreaTool::DeviceWithSafeArea() {
  prevDeviceChoice = deviceChoice;
  safeArea = SetSafeArea();
  LoadOverlay();
  return safeArea;
}

Engine::Rect SafeAreaTool::SetSafeArea() {
  currentDevice = DeviceAt(deviceChoice);
  // at() throws when a device lists fewer orientations than needed, instead of reading past the
  // end.
  const Orientation& area = currentDevice.safeArea.at(isLandscape ? 1 : 0);
  return {float(area.x), float(area.y), float(area.w), float(area.h)};
}

void SafeAreaTool::LoadOverlay() {
  if (currentDevice.overlayPath.empty()) return;
  overlay->image = Engine::Image::FromFile(Engine::Assets::Path(AndroidOverlays + currentDevice.overlayPath));
  SetOverlayRotation();
}

void SafeAreaTool::SetOverlayRotation() {
  if (Engine::Canvas* canvas = Engine::Canvas::Of(overlay->Object())) {
    // Width and height stay as listed in landscape too; the picture is turned by 90 degrees
    // instead.
    canvas->referenceSize = {float(currentDevice.width), float(currentDevice.height)};
  }
  overlay->Object().SetAngle(isLandscape ? 90 : 0);
  overlay->SetNativeSize();
}

}  // namespace Quillon
