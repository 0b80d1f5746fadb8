#include "framework/storage/DataCacheSaver.h"

#include "engine/base/Run.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Scenes.h"
#include "framework/storage/DataCache.h"

namespace Quillon {

void DataCacheSaver::CreateOrIgnore() {
  static Engine::RunLocal<Engine::Ref<DataCacheSaver>> instance;
  if (*instance) return;
  auto& object = Engine::SceneObject::Make("DataCachePlayerPrefsSaver");
  *instance = &object.Add<DataCacheSaver>();
  Engine::KeepAcrossScenes(object);
}

void DataCacheSaver::OnApplicationFocus(bool focus) {
  if (!focus) DataCache::Storage().Save();
}

}  // namespace Quillon
