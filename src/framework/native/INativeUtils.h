/*
 * Separates what the game asks about the device from how a platform answers: Native forwards its
 * questions to an implementation that NativeUtilsFactory makes. Screen sizes and the footer's
 * height are in dp, not in pixels.
 */
#pragma once

#include <functional>
#include <optional>
#include <string>

namespace Quillon {

// What a platform tells about the device, and what it hands to the system.
class INativeUtils {
 public:
  using EscapeUrl = std::function<std::string(const std::string& text)>;

  virtual ~INativeUtils() = default;
  virtual std::string PlatformName() const = 0;
  virtual std::string CountryCode() const = 0;
  virtual std::string DeviceModel() const = 0;
  virtual float ScreenWidthInDp() const = 0;
  virtual float ScreenHeightInDp() const = 0;
  virtual int FooterAdDefaultHeightInDp() const = 0;
  virtual bool IsPhone() const = 0;
  virtual bool IsTablet() const = 0;
  // The caller supplies the escaping, so implementations get the three texts raw and must escape
  // them before building a link.
  virtual bool OpenEmailComposer(const std::string& recipient, const std::string& subject,
                                 const std::string& body, const EscapeUrl& escapeUrl) = 0;
  virtual void OpenUrl(const std::string& url, const std::optional<std::string>& title) = 0;
};

}  // namespace Quillon
