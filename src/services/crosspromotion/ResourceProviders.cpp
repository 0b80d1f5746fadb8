/*
 * Builds the list of promoted games from one remote config record, in the record's order; no
 * record gives an empty list.
 */
#include "services/crosspromotion/ResourceProviders.h"

#include "engine/storage/AssetForms.h"
#include "framework/DeserializedRemoteConfigExtensions.h"

namespace Quillon::CrossPromotion {

RemoteConfigResourceProvider::RemoteConfigResourceProvider(const IRemoteConfig& remoteConfig) {
  try {
    const auto data =
        DeserializedRemoteConfigExtensions::Deserialize<ResourceData>(remoteConfig, "CPv2", "CP_RES")
            .value_or(ResourceData());
    for (GameEntry entry : data.Entries) {
      // One entry without a path fails the constructor, so the games before it are lost too.
      if (data.ResourcesPath.empty() || entry.IconName.empty())
        throw Engine::ArgumentError("An icon has no path.");
      const std::string icon = data.ResourcesPath + "/" + entry.IconName;
      // An unknown picture isn't an error: the game stays, with an empty image.
      entry.Icon = Engine::Image::Exists(icon) ? Engine::Image::Load(icon) : Engine::Image();
      _entries.push_back(std::make_shared<const GameEntry>(std::move(entry)));
    }
  } catch (const std::exception&) {
    std::throw_with_nested(CrossPromoException("Error initializing RemoteConfigResourceProvider"));
  }
}

}  // namespace Quillon::CrossPromotion
