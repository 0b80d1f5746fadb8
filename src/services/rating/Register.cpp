/*
 * Connects the rating service to the framework, the debug menu and the gallery. RegisterRating
 * stores the view's builder as a template under a name, and AddRatingModule supplies two
 * callbacks, one to create the module and one to initialize it from the app's settings. Templates
 * are fetched by name, so they have to be registered before a callback asks for them.
 */
#include "services/rating/Register.h"

#include "debug/menu/DebugPages.h"
#include "engine/objects/Templates.h"
#include "framework/AppDeclinationManager.h"
#include "framework/QuillonInitializer.h"
#include "framework/RemoteConfig.h"
#include "framework/storage/Inventory.h"
#include "kit/Gallery.h"
#include "services/rating/AppRatingDebugMenu.h"
#include "services/rating/AppRatingModule.h"
#include "services/rating/AppRatingView.h"
#include "services/rating/look/AppRatingLook.h"

namespace Services {

using namespace Quillon::Modules::Rating;

void RegisterRating() {
  // Being constexpr, it can be named in the gallery's lambda below without a capture.
  constexpr const char* view = "AppRatingView";
  Engine::Templates::Register(view, Quillon::Modules::Rating::Look::BuildAppRatingView);
  QuillonCore::DebugSystem::DebugPages::Add<AppRatingDebugMenu>();
  Kit::Gallery::Add("Rating", [](Engine::Canvas&) {
    Engine::Instantiate<AppRatingView>(Engine::Templates::Get(view)).ShowRatingPopup();
  });
}

void AddRatingModule(Quillon::QuillonInitializer& framework) {
  framework.AddModuleWithInstance(
      "AppRating",
      [] {
        // Publishes the module as AppRating, which the second callback relies on when it calls
        // Initialize through that locator.
        AppRating::SetInstance(&AppRatingModule::CreateInstance());
        return AppRatingModule::Instance().Get();
      },
      [] {
        const auto& app = *Quillon::AppDeclinationManager::AppDeclination();
        AppRating::Instance()->Initialize(app.IsGameHandlingAppRatingManually, Quillon::Inventory::Instance(),
                                          Quillon::RemoteConfig::Instance(),
                                          Engine::Templates::Get(app.AppRatingPopup));
      });
}

}  // namespace Services
