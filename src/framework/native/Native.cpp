/*
 * Forwards questions about the device to the one INativeUtils that the factory made, and adds
 * platform checks, unit conversion and the banner's height. What it remembers sits in one State:
 * the implementation, an optional supplier and two conversion factors that are worked out at first
 * use. A supplier may be injected at any time, as the height is asked for anew on each call.
 */
#include "framework/native/Native.h"

#include "engine/data/Encoding.h"
#include "engine/draw/Screen.h"
#include "framework/native/NativeUtilsFactory.h"

namespace Quillon {

using Engine::Device;

namespace {

struct State {
  std::unique_ptr<INativeUtils> utils = NativeUtilsFactory::CreateImplementation();
  std::shared_ptr<INativeUtilsSupplier> supplier;
  std::optional<float> dpToPxScalingFactor, pxToDpScalingFactor;
};
Engine::RunLocal<State> state;

}  // namespace

INativeUtils& Native::Utils() {
  return *state->utils;
}

bool Native::IsIos() {
  return Device::Current().platform == Device::Platform::Ios;
}
bool Native::IsAndroid() {
  return Device::Current().platform == Device::Platform::Android;
}
bool Native::IsEditor() {
  return Device::Current().platform == Device::Platform::Editor;
}

float Native::ConvertDpToPixels(float valueInDp) {
  auto& factor = state->dpToPxScalingFactor;
  // Pixels per dp, from the width alone: 1080 pixels over 360 dp give 3, so 50 dp become 150
  // pixels.
  if (!factor) factor = Engine::Screen::Size().x / ScreenWidthInDp();
  return valueInDp * *factor;
}

float Native::ConvertPixelsToDp(float valueInPixels) {
  auto& factor = state->pxToDpScalingFactor;
  // The opposite ratio, with its own first use: for the same screen, 150 pixels become 50 dp.
  if (!factor) factor = ScreenWidthInDp() / Engine::Screen::Size().x;
  return valueInPixels * *factor;
}

float Native::AdDefaultHeightInDp() {
  // The supplier goes first; injecting nullptr brings back the platform's own height.
  return state->supplier ? state->supplier->AdDefaultHeightInDp()
                         : static_cast<float>(Utils().FooterAdDefaultHeightInDp());
}

void Native::InjectSupplier(std::shared_ptr<INativeUtilsSupplier> supplier) {
  state->supplier = std::move(supplier);
}

bool Native::OpenNativeEmailComposer(const std::string& recipient, const std::string& subject,
                                     const std::string& body) {
  return Utils().OpenEmailComposer(recipient, subject, body, EscapeURL);
}

void Native::OpenUrl(const std::string& url, const std::optional<std::string>& title) {
  Utils().OpenUrl(url, title);
}

// A space becomes %20: mail programs would show a plus sign.
std::string Native::EscapeURL(const std::string& text) {
  return Engine::ToPercentCodes(text);
}

}  // namespace Quillon
