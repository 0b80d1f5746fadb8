/*
 * Loads a theme's record in a routine, remembers whether the latest request succeeded and then
 * tells the listeners.
 */
#include "liveops/renovation/RenovateEventLoader.h"

#include "engine/storage/LoadLater.h"
#include "framework/Debug.h"

namespace LiveOps {

void RenovateEventLoader::LoadAssetsForEvent(const std::string& reference) {
  if (reference.empty() || (reference == _loadedReference && IsLoading())) return;
  _loadedReference = reference;
  _didDoFirstLoad = false;
  // Stops the older load, which could otherwise finish later and put its content in place of the
  // newer request.
  StopRoutine(_loading);
  _loading = StartRoutine(Load(reference));
}

Engine::Routine RenovateEventLoader::Load(std::string reference) {
  try {
    _eventContent = co_await Engine::LoadLater<Engine::Record<RenovateEventContent>>(reference);
    _didDoFirstLoad = true;
  } catch (const Engine::Error& error) {
    Quillon::Debug::LogException(error);
  }
  if (_didDoFirstLoad) OnContentLoaded();
}

}  // namespace LiveOps
