/*
 * Passes the localized value on unless it equals the key, which is what a failed lookup returns.
 */
#include "presentation/localization/LocalizationTextBase.h"

namespace Quillon {

void LocalizationTextBase::OnLocalizationUpdate() {
  const std::string text = GetLocalizedValue();
  if (text != LocalizedString.LocalizationId) UpdateComponentText(text);
}

}  // namespace Quillon
