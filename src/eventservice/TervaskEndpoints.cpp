#include "eventservice/TervaskEndpoints.h"

#include "engine/storage/Records.h"

namespace EventService {

const TervaskEndpoints& TervaskEndpoints::Get() {
  return *Engine::Records::GetOrDefault<TervaskEndpoints>();
}

}  // namespace EventService
