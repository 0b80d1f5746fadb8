/*
 * Keeps one instance of a module type per run, together with the status that start-up reads. By
 * default start-up sets that status from outside; a module that overrides UseInternalStatus moves
 * it through SetStatus instead.
 */
#pragma once

#include "core/utilities/TypeNames.h"
#include "engine/base/Run.h"
#include "engine/objects/Component.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"
#include "framework/IModuleStatus.h"
#include "framework/IModuleStatusSetter.h"

namespace Quillon {

// Base of the framework's modules, one component each that lives for the whole run:
//   class Inventory : public Module<Inventory> { ... };
template <class T>
class Module : public Engine::Component, public IModuleStatus, public IModuleStatusSetter {
 public:
  // Absent until CreateInstance.
  static Engine::Ref<T> Instance() { return *_instance; }
  // The instance is stored before OnInstanceCreated runs, so that hook can already use Instance().
  static T& CreateInstance() {
    if (!*_instance) {
      *_instance = Engine::MakeKept<T>("Quillon - " + QuillonCore::Utilities::ShortTypeName<T>());
      (*_instance)->OnInstanceCreated();
    }
    return **_instance;
  }

  ModuleStatus Status() const override { return _status; }
  bool UseInternalStatus() const override { return false; }
  // Ask UseInternalStatus first, as ModuleInfo does, because a module that keeps its own account
  // throws here.
  void SetStatusFromOutside(ModuleStatus status) override {
    if (UseInternalStatus()) {
      throw Engine::InvalidOperationError("Cannot do SetStatusFromOutside. Module " +
                                          QuillonCore::Utilities::ShortTypeName<T>() +
                                          " uses UseInternal Status");
    }
    _status = status;
  }
  virtual void OnInstanceCreated() {}

  bool CanStartInitializeProcess() const { return Status() == ModuleStatus::WaitingInitialization; }
  // A module with a Warning is usable too, though AssertReadyStatus accepts only Ready.
  bool Ready() const { return Status() == ModuleStatus::Ready || Status() == ModuleStatus::Warning; }
  // Relies on the order of the enum: Error and Disabled also lie above Initializing, so a failed
  // module counts as finished.
  bool InitializationFinished() const { return Status() > ModuleStatus::Initializing; }

 protected:
  void SetStatus(ModuleStatus status) { _status = status; }

 private:
  static inline Engine::RunLocal<Engine::Ref<T>> _instance;
  ModuleStatus _status = ModuleStatus::WaitingInitialization;
};

}  // namespace Quillon
