/*
 * Offers the entry's options in a dropdown and saves the text of the chosen one.
 */
#include "screens/settings/views/SettingsStringListEntryGO.h"

#include "presentation/settings/SettingsStringListEntry.h"

namespace Screens {

std::string SettingsStringListEntryGO::GetCurrentValue() const {
  // Without options there is nothing to look up, and at() would throw.
  return dropDown->options.empty() ? "" : dropDown->options.at(static_cast<std::size_t>(dropDown->Value()));
}

void SettingsStringListEntryGO::Setup() {
  dropDown->onChange.Add(this, [this](int) { Save(); });
}

void SettingsStringListEntryGO::RefreshValue() {
  auto& entry = ValueEntry<Presentation::SettingsStringListEntry>();
  dropDown->options = entry.GetOptions();
  // The index counts within the options, so they are filled in first; an empty list selects
  // nothing.
  if (!dropDown->options.empty()) dropDown->SetValue(entry.IndexOf(entry.LoadValue()));
}

}  // namespace Screens
