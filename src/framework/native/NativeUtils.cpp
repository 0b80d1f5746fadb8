/*
 * Answers the device interface on Android, mostly by passing questions on to NativeAndroid, which
 * also does the remembering. The model comes from the engine instead, and mail goes out as a
 * mailto link.
 */
#include "framework/native/NativeUtils.h"

#include "engine/base/Device.h"
#include "framework/native/NativeAndroid.h"
#include "platform/links/Links.h"

namespace Quillon {

std::string NativeUtils::CountryCode() const {
  return NativeAndroid::GetCountryCode();
}
std::string NativeUtils::DeviceModel() const {
  return Engine::Device::Current().model;
}
float NativeUtils::ScreenWidthInDp() const {
  return NativeAndroid::GetScreenWidthInDP();
}
float NativeUtils::ScreenHeightInDp() const {
  return NativeAndroid::GetScreenHeightInDP();
}
int NativeUtils::FooterAdDefaultHeightInDp() const {
  return NativeAndroid::GetFooterAdDefaultHeightInDp();
}
bool NativeUtils::IsTablet() const {
  return NativeAndroid::IsTablet();
}

bool NativeUtils::OpenEmailComposer(const std::string& recipient, const std::string& subject,
                                    const std::string& body, const EscapeUrl& escapeUrl) {
  // Each part is escaped by itself, so that an & in a text isn't read as the start of the next
  // field: with percent codes, "A & B" travels as A%20%26%20B.
  Platform::Links::Open("mailto:" + escapeUrl(recipient) + "?subject=" + escapeUrl(subject) +
                        "&body=" + escapeUrl(body));
  return true;
}

void NativeUtils::OpenUrl(const std::string& url, const std::optional<std::string>& title) {
  NativeAndroid::OpenUrl(url, title);
}

}  // namespace Quillon
