#pragma once

#include <vector>

#include "engine/storage/Record.h"
#include "screens/settings/entries/SettingsEntryAbstract.h"

namespace Screens {

// A designer record: the rows of the settings, from the top.
struct SettingsEntries {
  std::vector<Engine::Record<SettingsEntryAbstract>> entries;
};
BOOST_DESCRIBE_STRUCT(SettingsEntries, (), (entries))

}  // namespace Screens
