#pragma once

#include "framework/AppDeclination.h"

namespace EventService {

// Decides whether the event service runs, with which keys and which library of records.
class TervaskQuillonInitializer {
 public:
  // What the last fetch of TervaskData has left in the data cache, as 1 or 0.
  static constexpr const char* ShouldInitializeKey = "TervaskInitializeKey";
  static constexpr const char* EnvironmentKey = "TervaskEnvironmentKey";  // 1: production

  // Start-up steps: code loaded, and after the first scene.
  static void AfterAssembliesLoaded();
  static void AfterSceneLoad();

  static bool IsInitialized();
  static Quillon::TervaskEnvironment Environment();
};

}  // namespace EventService
