#pragma once

#include <string>

#include "framework/native/Native.h"

namespace Store {

// The links below every offer of VIP.
struct VipPopupsCommonFunctionality {
  std::string termsLink, privacyLink;

  void OpenTerms() const { Quillon::Native::OpenUrl(termsLink); }
  void OpenPrivacyPolicy() const { Quillon::Native::OpenUrl(privacyLink); }
};

}  // namespace Store
