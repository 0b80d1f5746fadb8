/*
 * Resolves the key at each conversion, so the text isn't stored; the key itself serves as
 * fallback.
 */
#include "presentation/localization/LocalizedString.h"

#include "presentation/localization/LocalizationController.h"

namespace Brisoka::Localization::Components {

LocalizedString::operator std::string() const {
  return Core::LocalizationController::Get(localizationKey, localizationKey);
}

}  // namespace Brisoka::Localization::Components
