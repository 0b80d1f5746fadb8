#pragma once

#include "framework/Module.h"
#include "services/crosspromotion/ResourceProviders.h"
#include "services/crosspromotion/SortingProviders.h"

namespace Quillon::CrossPromotion {

// The maker's other games, in the order in which they are promoted.
class CrossPromo final : public Module<CrossPromo> {
 public:
  class Builder {
   public:
    Builder& SetResourceProvider(std::shared_ptr<IResourceProvider> provider);
    Builder& SetSortingProvider(std::shared_ptr<ISortingProvider> provider);
    CrossPromo& Initialize();

   private:
    std::shared_ptr<IResourceProvider> _resourceProvider;
    std::shared_ptr<ISortingProvider> _sortingProvider;
  };

  // The module's start-up: builds the list now and after every fetch.
  static void Start(IRemoteConfig& remoteConfig);
  static bool IsReady() { return Instance() && Instance()->Ready(); }
  static bool HasEntries() { return IsReady() && !Instance()->Entries().empty(); }

  void Initialize(std::shared_ptr<IResourceProvider> resourceProvider,
                  std::shared_ptr<ISortingProvider> sortingProvider);
  const GameEntries& Entries() const { return _entries; }
  SharedEntry NextEntry();  // round and round; absent when there are none

 private:
  friend class CrossPromoDebugMenu;

  std::shared_ptr<IResourceProvider> _resourceProvider;
  std::shared_ptr<ISortingProvider> _sortingProvider;
  GameEntries _entries;
  std::size_t _counter = 0;
};

}  // namespace Quillon::CrossPromotion
