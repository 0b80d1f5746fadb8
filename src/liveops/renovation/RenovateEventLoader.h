#pragma once

#include <string>

#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/base/Callback.h"
#include "liveops/renovation/RenovateEventContent.h"

namespace LiveOps {

// Fetches the content of a theme, on a later frame; it sits beside the controller.
class RenovateEventLoader final
    : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<RenovateEventLoader> {
 public:
  Engine::CallbackList<> OnContentLoaded;

  void LoadAssetsForEvent(const std::string& reference);
  bool IsLoading() const { return _loading.IsRunning(); }
  bool DidDoFirstLoad() const { return _didDoFirstLoad; }  // of what was asked for last
  bool Holds(const std::string& reference) const { return _didDoFirstLoad && reference == _loadedReference; }
  // After a load that has failed, the earlier one or none.
  const Engine::Record<RenovateEventContent>& EventContent() const { return _eventContent; }

 private:
  Engine::Routine Load(std::string reference);

  Engine::Record<RenovateEventContent> _eventContent;
  std::string _loadedReference;
  Engine::RoutineHandle _loading;
  bool _didDoFirstLoad = false;
};

}  // namespace LiveOps
