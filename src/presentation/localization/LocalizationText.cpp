/*
 * Hands the localized text to the label that Need returns.
 */
#include "presentation/localization/LocalizationText.h"

#include "engine/ui/Label.h"

namespace Quillon {

void LocalizationText::UpdateComponentText(const std::string& text) {
  Need<Engine::Label>().SetText(text);
}

}  // namespace Quillon
