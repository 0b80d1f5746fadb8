/*
 * Makes cross promotion known to the engine: its database record, its debug page and its
 * templates.
 */
#include "services/crosspromotion/Register.h"

#include "debug/menu/DebugPages.h"
#include "engine/storage/Records.h"
#include "services/crosspromotion/CrossPromoAssetDatabase.h"
#include "services/crosspromotion/CrossPromoDebugMenu.h"
#include "services/crosspromotion/look/CrossPromoLook.h"

namespace Quillon::CrossPromotion {

void Register() {
  // Needed before OfThisPlatform asks the records for a database.
  Engine::Records::Register<CrossPromoAssetDatabase>();
  QuillonCore::DebugSystem::DebugPages::Add<CrossPromoDebugMenu>();
  Look::RegisterTemplates();
}

}  // namespace Quillon::CrossPromotion
