/*
 * Turns a text into its index for storing and back into a text for loading. As only the index is
 * kept, reordering the options changes what an already stored choice means.
 */
#include "presentation/settings/SettingsStringListEntry.h"

#include <algorithm>

#include "framework/Debug.h"

namespace Presentation {

int SettingsStringListEntry::IndexOf(const std::string& option) const {
  const auto found = std::ranges::find(options, option);
  return found == options.end() ? -1 : static_cast<int>(found - options.begin());
}

void SettingsStringListEntry::SaveValueAbstract(std::string value) {
  if (const int index = IndexOf(value); index >= 0) return Store(index);
  Quillon::Debug::LogException(Engine::Error("Trying to save setting " + recordName + ", " + value +
                                             " not found in supplied options, setting to first entry"));
  Store(0);
}

std::string SettingsStringListEntry::LoadValue() {
  if (options.empty()) return {};
  // A default that is no option gives -1, which becomes a huge unsigned number and so fails the
  // range check below, like any negative index, and the first option is returned.
  const auto index = static_cast<std::size_t>(Stored(IndexOf(defaultValue)));
  return options[index < options.size() ? index : 0];
}

}  // namespace Presentation
