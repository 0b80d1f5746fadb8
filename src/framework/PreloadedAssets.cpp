#include "framework/PreloadedAssets.h"

#include "engine/storage/Records.h"
#include "framework/Debug.h"
#include "framework/QuillonConfig.h"
#include "framework/RemoteConfigDefaultsConverter.h"

namespace Quillon {

namespace {

// Each feature ships the defaults of its keys in a file of its own; the common file takes them all in.
void LoadRemoteDefaults() {
  const auto common = Engine::Records::Get<RemoteConfigDefaults>();
  common->OnEnable();
  for (const auto& own : Engine::Records::All<RemoteConfigDefaults>()) {
    for (const auto& [key, value] : own->Defaults)
      common->Defaults[key] = value;
  }
}

void LoadConfig() {
  Engine::Records::Get<QuillonConfig>()->OnEnable();
}

}  // namespace

void PreloadedAssets::Load() {
  for (auto load : {LoadConfig, LoadRemoteDefaults}) {
    try {
      load();
    } catch (const Engine::RecordError& error) {
      Debug::LogException(error);
    }
  }
}

}  // namespace Quillon
