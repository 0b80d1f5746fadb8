#pragma once

#include <exception>
#include <functional>
#include <string>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "framework/IModuleStatus.h"

namespace Quillon {

// One registered module: how it is made and started, and how far it is.
class ModuleInfo {
 public:
  std::string Name;
  Engine::Ref<Engine::Component> Instance;  // set by CreateInstance
  std::function<Engine::Ref<Engine::Component>()>
      CreateInstance;  // only for modules made ahead of their turn
  std::function<void()> Initialize;
  std::function<Engine::Ref<IModuleStatus>()>
      StatusProvider;                                  // where the live status comes from; may be empty
  std::function<std::string()> ModuleMessageProvider;  // a short note for the debug page; may be empty
  std::exception_ptr InitializingException;            // what put it into Error

  ModuleStatus InitializingStatus() const { return _status; }
  void SetInitializingStatus(ModuleStatus status);  // also tells the module, unless it keeps its own account
  ModuleStatus GetStatus() const;                   // the module's own, or else the one recorded here

 private:
  ModuleStatus _status = ModuleStatus::WaitingInitialization;
};

}  // namespace Quillon
