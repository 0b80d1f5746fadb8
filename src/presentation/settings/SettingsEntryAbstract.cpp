/*
 * Works out the text that a row shows as its title.
 */
#include "presentation/settings/SettingsEntryAbstract.h"

#include "presentation/localization/LocalizationController.h"

namespace Presentation {

std::string SettingsEntryAbstract::Title() const {
  // The record's name also serves as the localization key when title is empty.
  const std::string& text = title.empty() ? recordName : title;
  return useLocalization ? Brisoka::Localization::Core::LocalizationController::Get(text) : text;
}

}  // namespace Presentation
