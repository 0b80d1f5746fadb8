#pragma once

#include <exception>
#include <functional>
#include <string>

#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/base/Application.h"
#include "engine/base/OrderedMap.h"
#include "engine/flow/Routine.h"
#include "framework/ModuleInfo.h"

namespace Quillon {

// Starts the framework's modules one after the other, in a fixed order, once the services that they need are
// there. The splash scene starts it.
class QuillonInitializer
    : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<QuillonInitializer> {
 public:
  using ModuleMap = Engine::OrderedMap<std::string, ModuleInfo>;

  static constexpr const char* VersionKey = "qn-version";
  static constexpr const char* ModulesKey = "qn-errors";
  static constexpr const char* MemoryUsageKey = "qn-memory-usage";

  bool InitializeOnAwake = false;
  Engine::CallbackList<> OnInitialized;       // the synchronous modules are done
  Engine::CallbackList<> OnAsyncInitialized;  // all are

  QuillonInitializer() { DontDestroyOnSceneLoad = true; }
  void OnAwake() override;

  // The app says which modules there are: `addModules` is called when they are collected.
  static void SetModuleList(std::function<void(QuillonInitializer&)> addModules);
  void CollectModules();  // once; throws what went wrong
  void Initialize();
  // The start-up may leave the splash: services ready, remote configuration let through, consent answered.
  bool CanProceedToGameplay() const;

  bool ModulesCollected() const { return _modulesCollected; }
  bool Initialized() const { return _initialized; }
  bool AsyncInitialized() const { return _asyncInitialized; }
  std::exception_ptr Exception() const { return _exception; }
  const ModuleMap& Modules() const { return _modules; }
  const ModuleMap& AsynchronousModules() const { return _asynchronousModules; }
  ModuleMap AllModules() const;

  void AddModule(const std::string& moduleName, std::function<void()> init,
                 std::function<Engine::Ref<IModuleStatus>()> statusProvider = nullptr,
                 std::function<std::string()> moduleMessageProvider = nullptr, bool asynchronous = false);
  // Made ahead of its turn.
  void AddModuleWithInstance(const std::string& moduleName,
                             std::function<Engine::Ref<Engine::Component>()> createInstance,
                             std::function<void()> init,
                             std::function<std::string()> moduleMessageProvider = nullptr,
                             bool asynchronous = false);

 private:
  ModuleInfo& CreateModule(const std::string& moduleName, std::function<void()> init,
                           std::function<std::string()> moduleMessageProvider, bool asynchronous);
  void CreateInstances();
  Engine::Routine InitializeRoutine();
  Engine::Routine InitializeAtt();
  void InitializeModule(ModuleInfo& module);
  void SetModuleException(ModuleInfo& module, std::exception_ptr error);
  void PublishVersionAndErrors();
  void OnLowMemory();
  void OnMemoryUsageChanged(Engine::MemoryUsage usage);

  ModuleMap _modules, _asynchronousModules;
  bool _modulesCollected = false, _initialized = false, _asyncInitialized = false;
  std::exception_ptr _exception;
};

}  // namespace Quillon
