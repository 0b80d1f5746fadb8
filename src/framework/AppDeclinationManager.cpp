/*
 * Loads the app's record when it is first asked for and keeps the result, so callers share one
 * read-only copy.
 */
#include "framework/AppDeclinationManager.h"

#include "engine/base/Run.h"
#include "engine/storage/Records.h"
#include "framework/Debug.h"

namespace Quillon {

namespace {

struct Loaded {
  std::shared_ptr<const AppDeclinationAndroid> record;

  // After a RecordError the pointer stays null, which AppDeclination() passes on.
  Loaded() {
    try {
      record = Engine::Records::Get<AppDeclinationAndroid>("Android");
    } catch (const Engine::RecordError& error) {
      Debug::LogException(error);
    }
  }
};

}  // namespace

const AppDeclinationAndroid* AppDeclinationManager::AppDeclination() {
  static Engine::RunLocal<Loaded> loaded;
  return loaded->record.get();
}

}  // namespace Quillon
