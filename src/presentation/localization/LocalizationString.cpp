/*
 * Asks the controller at every conversion and stores nothing, so the text follows the current
 * language.
 */
#include "presentation/localization/LocalizationString.h"

#include "presentation/localization/LocalizationController.h"

namespace Quillon {

LocalizationString::operator std::string() const {
  return Brisoka::Localization::Core::LocalizationController::Get(LocalizationId);
}

}  // namespace Quillon
