#include "eventservice/Register.h"

#include "debug/menu/DebugPages.h"
#include "engine/storage/Records.h"
#include "eventservice/TervaskDebugPage.h"
#include "eventservice/TervaskEndpoints.h"

namespace EventService {

void Register() {
  Engine::Records::Register<TervaskEndpoints>();
  QuillonCore::DebugSystem::DebugPages::Add<TervaskDebugPage>();
}

}  // namespace EventService
