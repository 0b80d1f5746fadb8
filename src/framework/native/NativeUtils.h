/*
 * Binds the device interface to Android, with a constant platform name and the other answers
 * fetched on demand. The class has no fields, so its objects are interchangeable and hold nothing
 * that could become outdated.
 */
#pragma once

#include "framework/native/INativeUtils.h"

namespace Quillon {

// The Android implementation.
class NativeUtils final : public INativeUtils {
 public:
  std::string PlatformName() const override { return "Android"; }
  std::string CountryCode() const override;
  std::string DeviceModel() const override;
  float ScreenWidthInDp() const override;
  float ScreenHeightInDp() const override;
  int FooterAdDefaultHeightInDp() const override;
  // Derived from the other answer, so a device is always exactly one of the two.
  bool IsPhone() const override { return !IsTablet(); }
  bool IsTablet() const override;
  // True without knowing whether a mail program took it.
  bool OpenEmailComposer(const std::string& recipient, const std::string& subject, const std::string& body,
                         const EscapeUrl& escapeUrl) override;
  void OpenUrl(const std::string& url, const std::optional<std::string>& title) override;
};

}  // namespace Quillon
