/*
 * Connects the cloud save with the rest of the game in two separate steps. Register makes its
 * screen, gallery entry and debug page known, while AddDataCloudModule puts the data cloud on the
 * framework's list.
 */
#include "cloudsave/Register.h"

#include "cloudsave/CloudDataDebugPage.h"
#include "cloudsave/datacloud/DataCloud.h"
#include "cloudsave/look/CloudSaveLook.h"
#include "debug/menu/DebugPages.h"
#include "engine/objects/Templates.h"
#include "framework/QuillonInitializer.h"
#include "kit/Gallery.h"

namespace Loomwick::CloudSave {

void Register() {
  Engine::Templates::Register("LoadedCloudDataScreen", Look::BuildLoadedCloudDataScreen);
  // The template is fetched by name when the entry is opened, so the name must match the one
  // registered above.
  Kit::Gallery::Add("CloudLoaded", [](Engine::Canvas&) {
    Engine::Instantiate(Engine::Templates::Get("LoadedCloudDataScreen"));
  });
  QuillonCore::DebugSystem::DebugPages::Add<CloudDataDebugPage>();
}

void AddDataCloudModule(Quillon::QuillonInitializer& framework) {
  using Quillon::DataCloudSystem::DataCloud;
  // The last function gives a remark for the module, not a condition: Initialize runs with the
  // native cloud disabled too.
  framework.AddModule(
      "DataCloud", [] { DataCloud::CreateInstance().Initialize(); },
      [] { return Engine::Ref<Quillon::IModuleStatus>(DataCloud::Instance()); },
      [] { return std::string(DataCloud::NativeCloudEnabled() ? "" : "NativeCloud Disabled"); });
}

}  // namespace Loomwick::CloudSave
