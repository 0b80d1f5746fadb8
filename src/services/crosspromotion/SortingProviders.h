#pragma once

#include "engine/base/OrderedMap.h"
#include "services/crosspromotion/CrossPromoAssetDatabase.h"

namespace Quillon {
class IRemoteConfig;
}

namespace Quillon::CrossPromotion {

class ISortingProvider {
 public:
  virtual ~ISortingProvider() = default;
  virtual GameEntries Sort(const GameEntries& entries) const = 0;
};

class AsIsSortingProvider final : public ISortingProvider {
 public:
  GameEntries Sort(const GameEntries& entries) const override { return entries; }
};

// Games that the player has already come last; this game is left out.
class InstalledAppsSortingProvider : public ISortingProvider {
 public:
  GameEntries Sort(const GameEntries& entries) const override;
};

// Before that, remote configuration chooses the games and their order.
class RemoteConfigSortingProvider final : public InstalledAppsSortingProvider {
 public:
  using ConfigData = Engine::OrderedMap<std::string, bool>;  // by package: whether it is promoted

  explicit RemoteConfigSortingProvider(const IRemoteConfig& remoteConfig);
  GameEntries Sort(const GameEntries& entries) const override;

 private:
  GameEntries PrepareGameEntries(const GameEntries& entries) const;

  ConfigData _config;
};

}  // namespace Quillon::CrossPromotion
