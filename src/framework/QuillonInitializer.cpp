/*
 * Starts the framework's modules and reports how that went. Initialize makes the instances and
 * starts two independent routines. One waits for Firebase, starts the ordinary modules, raises
 * OnInitialized, then starts the asynchronous ones, raises OnAsyncInitialized and publishes the
 * version and the modules that aren't ready. The other waits for the consent answer and then asks
 * for the tracking pop-up. The module list must be set before modules are collected, since a
 * successful collection isn't repeated.
 */
#include "framework/QuillonInitializer.h"

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "core/utilities/TypeNames.h"
#include "engine/base/EnumName.h"
#include "engine/base/Log.h"
#include "engine/flow/Waits.h"
#include "engine/values/Format.h"
#include "framework/AppDeclinationManager.h"
#include "framework/Debug.h"
#include "framework/IConsentGate.h"
#include "framework/ModuleExceptions.h"
#include "framework/QuillonConfig.h"
#include "framework/ServiceLocator.h"
#include "framework/Version.h"
#include "framework/firebase/Firebase.h"

namespace Quillon {

using Engine::Application;
using Engine::Routine;
using Engine::Text::Format;
using QuillonCore::CustomKey;
using QuillonCore::MediatorLocator;

namespace {

// Looks the gate up afresh on each call, so one that registers late counts from then on.
bool IsConsentAnswered() {
  const auto consent = ServiceLocator<IConsentGate>::Instance();
  return !consent || consent->CanProceedToGameplay();
}

void LogFailure(std::exception_ptr error) {
  Debug::LogException(error, "QuillonInitializer");
}

std::string TypeOf(std::exception_ptr error) {
  try {
    std::rethrow_exception(error);
  } catch (const std::exception& known) {
    return QuillonCore::Utilities::FullTypeName(typeid(known));
  } catch (...) {
    return "unknown";
  }
}

}  // namespace

void QuillonInitializer::OnAwake() {
  Application& application = Application::Current();
  application.targetFrameRate = 60;
  if (!QuillonConfig::Instance()) Debug::LogError("No config file for Quillon was found in Resources");
  // Added before the early return below, so memory events are handled even when the modules aren't
  // started from here.
  application.lowMemory.Add(this, &QuillonInitializer::OnLowMemory);
  application.memoryUsageChanged.Add(this, &QuillonInitializer::OnMemoryUsageChanged);
  if (!InitializeOnAwake) return;
  // Must come before Initialize, whose CreateInstances sees only the modules already collected.
  CollectModules();
  Initialize();
  Debug::LogBreadcrumb(*this, "OnAwake");
}

// Held for the run and not in an initializer, so the list doesn't depend on any one object.
static Engine::RunLocal<std::function<void(QuillonInitializer&)>> moduleList;

void QuillonInitializer::SetModuleList(std::function<void(QuillonInitializer&)> addModules) {
  *moduleList = std::move(addModules);
}

void QuillonInitializer::CollectModules() {
  // InitializeRoutine calls this again after its wait; the flag makes that call do nothing if
  // OnAwake has already collected.
  if (_modulesCollected) return;
  try {
    // An attempt that threw may have left some modules behind, so a new one starts from empty
    // maps.
    _modules.clear();
    _asynchronousModules.clear();
    if (*moduleList) (*moduleList)(*this);
    _modulesCollected = true;
    Debug::LogBreadcrumb(*this, "CollectModules");
  } catch (const std::exception& error) {
    // Kept as well as thrown on: when collecting fails in OnAwake, Initialize isn't reached.
    _exception = std::current_exception();
    Debug::LogException(error);
    throw;
  }
}

void QuillonInitializer::Initialize() {
  // The instances are made before either routine starts, so modules can be found while Firebase is
  // still awaited.
  CreateInstances();
  StartRoutine(InitializeRoutine());
  StartRoutine(InitializeAtt());
}

bool QuillonInitializer::CanProceedToGameplay() const {
  return Firebase::Core().IsReady() && Firebase::Core().CanProceedToGameplay() && IsConsentAnswered();
}

QuillonInitializer::ModuleMap QuillonInitializer::AllModules() const {
  ModuleMap all = _modules;
  // An insert leaves an existing key alone, so if both maps hold a name, the ordinary module is
  // the one returned.
  for (const auto& entry : _asynchronousModules)
    all.insert(entry);
  return all;
}

void QuillonInitializer::AddModule(const std::string& moduleName, std::function<void()> init,
                                   std::function<Engine::Ref<IModuleStatus>()> statusProvider,
                                   std::function<std::string()> moduleMessageProvider, bool asynchronous) {
  ModuleInfo& module =
      CreateModule(moduleName, std::move(init), std::move(moduleMessageProvider), asynchronous);
  // Set only now because CreateModule resets the whole entry.
  module.StatusProvider = std::move(statusProvider);
}

void QuillonInitializer::AddModuleWithInstance(const std::string& moduleName,
                                               std::function<Engine::Ref<Engine::Component>()> createInstance,
                                               std::function<void()> init,
                                               std::function<std::string()> moduleMessageProvider,
                                               bool asynchronous) {
  ModuleInfo& module =
      CreateModule(moduleName, std::move(init), std::move(moduleMessageProvider), asynchronous);
  // No status provider is given here; InitializeModule takes one from the instance if that has a
  // status.
  module.CreateInstance = std::move(createInstance);
}

ModuleInfo& QuillonInitializer::CreateModule(const std::string& moduleName, std::function<void()> init,
                                             std::function<std::string()> moduleMessageProvider,
                                             bool asynchronous) {
  const auto* app = AppDeclinationManager::AppDeclination();
  // The caller's wish isn't enough: without an app declination, or with its switch off, an
  // asynchronous module starts among the ordinary ones.
  const bool later = asynchronous && app && app->EnableAsynchronousInitialization;
  ModuleInfo& module = (later ? _asynchronousModules : _modules)[moduleName];
  // Adding a name again to the same map replaces the old entry entirely, including its instance
  // and status.
  module = {};
  module.Name = moduleName;
  module.Initialize = std::move(init);
  module.ModuleMessageProvider = std::move(moduleMessageProvider);
  return module;
}

void QuillonInitializer::CreateInstances() {
  for (ModuleMap* modules : {&_modules, &_asynchronousModules}) {
    for (auto& [name, module] : *modules) {
      // Skips instances that exist, so a repeated Initialize doesn't make them twice.
      if (!module.CreateInstance || module.Instance) continue;
      try {
        module.Instance = module.CreateInstance();
      } catch (const std::exception&) {
        // One failure doesn't stop the others from being made. InitializeModule passes over only
        // Ready and Disabled, so a module marked Error here still gets its turn.
        SetModuleException(module, std::current_exception());
      }
    }
  }
}

Routine QuillonInitializer::InitializeRoutine() {
  // Ends a routine that is started after the ordinary modules have had their turn.
  if (_initialized) co_return;
  co_await Engine::Until([] { return Firebase::Core().IsReady(); });
  CollectModules();
  for (auto& [name, module] : _modules)
    InitializeModule(module);
  // Set before the event is raised, so listeners already find the flag true.
  _initialized = true;
  OnInitialized.RaiseGuarded(LogFailure);
  // Nothing is awaited from the collection to the end, so these modules merely come after
  // OnInitialized, within the same step of the routine.
  for (auto& [name, module] : _asynchronousModules)
    InitializeModule(module);
  _asyncInitialized = true;
  OnAsyncInitialized.RaiseGuarded(LogFailure);
  Debug::LogBreadcrumb(*this, "InitializeRoutine");
  PublishVersionAndErrors();
}

Routine QuillonInitializer::InitializeAtt() {
  co_await Engine::Until([] { return IsConsentAnswered(); });
  // Looked up again because the wait also ends when no gate is registered.
  if (const auto consent = ServiceLocator<IConsentGate>::Instance()) consent->TryShowTrackingPopup();
}

void QuillonInitializer::InitializeModule(ModuleInfo& module) {
  const ModuleStatus before = module.GetStatus();
  if (before == ModuleStatus::Ready || before == ModuleStatus::Disabled) return;
  module.SetInitializingStatus(ModuleStatus::Initializing);
  Debug::Log("InitializeModule " + module.Name);
  try {
    // A module added with an instance gets its live status source only here. The Initializing mark
    // above therefore reached just the record, and the module's own status can still read
    // WaitingInitialization while Initialize runs.
    auto* status = dynamic_cast<IModuleStatus*>(module.Instance.Get());
    if (status && !module.StatusProvider) {
      module.StatusProvider = [instance = Engine::Ref<IModuleStatus>(status)] { return instance; };
    }
    module.Initialize();
    // Returning without an exception counts as success. A module that keeps its own account isn't
    // told, and GetStatus goes on reporting what it says itself.
    module.SetInitializingStatus(ModuleStatus::Ready);
  } catch (const DisableModuleException&) {
    module.SetInitializingStatus(ModuleStatus::Disabled);
    module.SetInitializingStatus(ModuleStatus::Ready);
  } catch (const std::exception&) {
    SetModuleException(module, std::current_exception());
  }
}

// Serves failures both in making an instance and in starting a module; either way the caller's
// loop goes on with the next one.
void QuillonInitializer::SetModuleException(ModuleInfo& module, std::exception_ptr error) {
  module.SetInitializingStatus(ModuleStatus::Error);
  module.InitializingException = error;
  Debug::LogError(Format("{0} initialization error: {1} \n StackTrace {2}", module.Name,
                         Engine::TextOf(error), TypeOf(error)));
  Debug::LogException(error);
  // This report names the module but not the cause, which goes to Debug::LogException above.
  // Making the HandledException also writes its text to the error log.
  const auto report = std::make_exception_ptr(InitializeModuleException(module.Name + " initialization"));
  Firebase::Crashlytics().LogExceptionAsync(std::make_exception_ptr(HandledException(report, "")));
}

void QuillonInitializer::PublishVersionAndErrors() {
  const std::string version = Version::Get();
  Firebase::Crashlytics().LogAsync("QN v" + version);
  auto bus = MediatorLocator::CoreMediator();
  bus->Raise(CustomKey{VersionKey, version});

  std::string errors;
  // Runs after both groups have had their turn, so it sees the asynchronous modules' results too.
  for (const auto& [name, module] : AllModules()) {
    const ModuleStatus status = module.GetStatus();
    // Anything but Ready is listed, including a Warning and a module still busy under its own
    // account.
    if (status == ModuleStatus::Ready) continue;
    // The separator goes before each entry but the first, as in "Ads: Error, Shop: Warning".
    errors += Format("{0}{1}: {2}", errors.empty() ? "" : ", ", name, Engine::EnumName(status));
  }
  if (!errors.empty()) bus->Raise(CustomKey{ModulesKey, errors});
}

void QuillonInitializer::OnLowMemory() {
  const std::string warning = "[MEM] Low memory warning received!";
  Debug::LogWarning(warning);
  Firebase::Crashlytics().LogAsync(warning);
}

void QuillonInitializer::OnMemoryUsageChanged(Engine::MemoryUsage usage) {
  const std::string level = Engine::EnumName(usage);
  Debug::LogWarning("[MEM] Memory usage changed to " + level);
  Firebase::Crashlytics().LogAsync("[MEM] Memory usage changed: " + level);
  // This can be called before the modules have started, so a missing bus is passed over; the log
  // entries are written either way.
  if (auto bus = MediatorLocator::CoreMediator()) bus->Raise(CustomKey{MemoryUsageKey, level});
}

}  // namespace Quillon
