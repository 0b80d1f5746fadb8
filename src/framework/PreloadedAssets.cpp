#include "framework/PreloadedAssets.h"

#include "engine/storage/Records.h"
#include "framework/Debug.h"
#include "framework/QuillonConfig.h"
#include "framework/RemoteConfigDefaultsConverter.h"

namespace Quillon {

namespace {

template <class T>
void LoadOne() {
  try {
    Engine::Records::Get<T>()->OnEnable();
  } catch (const Engine::RecordError& error) {
    Debug::LogException(error);
  }
}

}  // namespace

void PreloadedAssets::Load() {
  LoadOne<QuillonConfig>();
  LoadOne<RemoteConfigDefaults>();
}

}  // namespace Quillon
