#pragma once

#include "presentation/localization/LocalizationController.h"

namespace Brisoka::Localization::Helpers {

// The shortest way from a key to its text: _("lwk_play").
template <class... Rest>
std::string _(const std::string& key, const Rest&... rest) {
  return Core::LocalizationController::Get(key, rest...);
}

}  // namespace Brisoka::Localization::Helpers
