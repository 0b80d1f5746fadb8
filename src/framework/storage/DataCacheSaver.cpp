/*
 * Saves the data cache's storage whenever the application loses focus, through one component that
 * the first call creates and later calls in the run reuse.
 */
#include "framework/storage/DataCacheSaver.h"

#include "engine/base/Run.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"
#include "framework/storage/DataCache.h"

namespace Quillon {

void DataCacheSaver::CreateOrIgnore() {
  static Engine::RunLocal<Engine::Ref<DataCacheSaver>> instance;
  if (!*instance) *instance = Engine::MakeKept<DataCacheSaver>("DataCachePlayerPrefsSaver");
}

void DataCacheSaver::OnApplicationFocus(bool focus) {
  if (!focus) DataCache::Storage().Save();
}

}  // namespace Quillon
