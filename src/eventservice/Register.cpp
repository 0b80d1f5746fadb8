#include "eventservice/Register.h"

#include "debug/menu/DebugPages.h"
#include "engine/storage/Records.h"
#include "eventservice/TervaskDebugPage.h"
#include "eventservice/TervaskEndpoints.h"
#include "eventservice/records/EnvironmentsDefinition.h"

namespace EventService {

void Register() {
  Engine::Records::Register<TervaskEndpoints>();
  Engine::Records::Register<TervaskEnvironments>();
  QuillonCore::DebugSystem::DebugPages::Add<TervaskDebugPage>();
}

}  // namespace EventService
