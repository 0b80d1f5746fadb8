#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/Device.h"
#include "framework/native/INativeUtils.h"
#include "framework/native/INativeUtilsSupplier.h"

namespace Quillon {

// Facts about the device, and the ways to the browser and the mail program.
class Native {
 public:
  static INativeUtils& Utils();

  static bool IsIos();
  static bool IsAndroid();
  static bool IsEditor();
  static bool IsPhone() { return Utils().IsPhone(); }
  static bool IsTablet() { return Utils().IsTablet(); }  // the smaller side is above 600 dp

  static std::string PlatformName() { return Utils().PlatformName(); }
  static std::string CountryCode() { return Utils().CountryCode(); }  // two letters, upper case
  static std::string DeviceModel() { return Utils().DeviceModel(); }
  static bool IsNetworkAvailable() { return Engine::Device::HasNetwork(); }

  // Density-independent pixels. The factor of each conversion is taken at its first use and then stays, also
  // when the device is turned.
  static float ScreenWidthInDp() { return Utils().ScreenWidthInDp(); }
  static float ScreenHeightInDp() { return Utils().ScreenHeightInDp(); }
  static float ConvertDpToPixels(float valueInDp);
  static float ConvertPixelsToDp(float valueInPixels);

  // Of the footer's banner.
  static float AdDefaultHeightInDp();
  static float AdDefaultHeightInPx() { return ConvertDpToPixels(AdDefaultHeightInDp()); }
  static void InjectSupplier(std::shared_ptr<INativeUtilsSupplier> supplier);

  static bool OpenNativeEmailComposer(const std::string& recipient, const std::string& subject,
                                      const std::string& body);
  static void OpenUrl(const std::string& url, const std::optional<std::string>& title = {});
  static std::string EscapeURL(const std::string& text);
};

}  // namespace Quillon
