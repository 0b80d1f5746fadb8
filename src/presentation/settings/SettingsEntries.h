#pragma once

#include <vector>

#include "engine/storage/Record.h"
#include "presentation/settings/SettingsEntryAbstract.h"

namespace Presentation {

// A designer record: the rows of the settings, from the top.
struct SettingsEntries {
  std::vector<Engine::Record<SettingsEntryAbstract>> entries;
};
BOOST_DESCRIBE_STRUCT(SettingsEntries, (), (entries))

}  // namespace Presentation
