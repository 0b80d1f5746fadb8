/*
 * Connects analytics to the rest of the application: one call adds the debug menus and pages, two
 * others add the modules. A module is handed over as functions, so adding it initializes nothing
 * yet, and the services it needs are fetched only when the framework runs them.
 */
#include "analytics/Register.h"

#include "analytics/Analytics.h"
#include "analytics/attribution/AppsFlyerManager.h"
#include "analytics/customevents/CustomEventLib.h"
#include "analytics/customevents/CustomEventsDataProvider.h"
#include "analytics/facebook/FacebookManager.h"
#include "analytics/pages/Pages.h"
#include "framework/EventManager.h"
#include "framework/QuillonInitializer.h"
#include "framework/RemoteConfig.h"
#include "framework/firebase/Firebase.h"

namespace Analytics {

using Quillon::CustomEvents::CustomEventLib;

void Register() {
  AddAnalyticsDebugMenu();
  AddVendorAnalyticsDebugPage();
  AddCustomEventLibDebugMenu();
  AddFirebaseInstallationsDebugPage();
  AddFirebaseCrashlyticsDebugPage();
  AddFirebaseAnalyticsDebugPage();
  AddAppsFlyerEventsDebugPage();
}

void AddAnalyticsModule(Quillon::QuillonInitializer& framework) {
  // The last function asks for the status on every call. Before Initialize the provider is null,
  // so a pointer fetched while the module is being added would stay null.
  framework.AddModule(
      "Analytics",
      [] {
        Analytics::Initialize(Quillon::RemoteConfig::Instance(), Quillon::Firebase::Analytics(),
                              FacebookManager::Instance(), AppsFlyerManager::Instance());
      },
      [] { return Engine::Ref<Quillon::IModuleStatus>(Analytics::ModuleStatusProvider()); });
}

void AddCustomEventsModule(Quillon::QuillonInitializer& framework) {
  framework.AddModuleWithInstance(
      "CustomEventLib", [] { return Engine::Ref<Engine::Component>(CustomEventLib::CreateInstance()); },
      [] {
        // Works on the instance that the function above has created, so that one must have run
        // first.
        CustomEventLib::Instance()->Initialize(
            Quillon::RemoteConfig::Instance(), std::make_shared<Quillon::CustomEventsDataProvider>(),
            Quillon::EventManager::Instance(), Quillon::Firebase::Analytics(), FacebookManager::Instance(),
            AppsFlyerManager::Instance());
      });
}

}  // namespace Analytics
