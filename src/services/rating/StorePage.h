#pragma once

#include "core/threading/ThreadManager.h"
#include "framework/AppDeclinationManager.h"
#include "framework/apps/PackageManager.h"

namespace Quillon::Modules::Rating {

// The game's own, where it can be rated. From any thread.
inline void OpenStorePage() {
  QuillonCore::ThreadManager::RunOnMainThread(Engine::Callback<>(
      [] { PackageManager::LaunchStoreForApp(AppDeclinationManager::AppDeclination()->BundleId); }));
}

}  // namespace Quillon::Modules::Rating
