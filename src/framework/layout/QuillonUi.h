#pragma once

#include <map>
#include <string>

#include "engine/objects/ObjectTemplate.h"
#include "framework/Module.h"

namespace Quillon {

// Keeps templates of the framework's own windows by name.
class QuillonUi final : public Module<QuillonUi> {
 private:
  std::map<std::string, Engine::ObjectTemplate> _cache;
};

}  // namespace Quillon
