#include "metagame/DataManager.h"

#include "engine/base/Run.h"

namespace Metagame {

DataManager& DataManager::Get() {
  static Engine::RunLocal<DataManager> manager;
  return *manager;
}

}  // namespace Metagame
