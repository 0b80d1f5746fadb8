/*
 * Keeps the list of promoted games: a resource provider supplies the entries, a sorting provider
 * orders them, and NextEntry deals them out in turn. Start puts the module together through the
 * Builder, at once and after each fetch, with new providers each time.
 */
#include "services/crosspromotion/CrossPromo.h"

#include "framework/Debug.h"
#include "framework/IRemoteConfig.h"
#include "framework/QuillonConfig.h"

namespace Quillon::CrossPromotion {

CrossPromo::Builder& CrossPromo::Builder::SetResourceProvider(std::shared_ptr<IResourceProvider> provider) {
  _resourceProvider = std::move(provider);
  return *this;
}

CrossPromo::Builder& CrossPromo::Builder::SetSortingProvider(std::shared_ptr<ISortingProvider> provider) {
  _sortingProvider = std::move(provider);
  return *this;
}

CrossPromo& CrossPromo::Builder::Initialize() {
  CrossPromo& module = CreateInstance();
  module.Initialize(_resourceProvider, _sortingProvider);
  return module;
}

void CrossPromo::Start(IRemoteConfig& remoteConfig) {
  if (!QuillonConfig::Instance()) throw Engine::InvalidOperationError("The framework's record is missing.");
  // Holds `remoteConfig` by reference and also runs on later fetches, so the configuration must
  // outlive the subscription.
  const auto build = [&remoteConfig] {
    Builder()
        .SetResourceProvider(std::make_shared<LocalAssetResourceProvider>(*QuillonConfig::Instance()))
        .SetSortingProvider(std::make_shared<RemoteConfigSortingProvider>(remoteConfig))
        .Initialize();
  };
  build();
  remoteConfig.OnConfigFetched.Add(Instance().Get(), build);
}

void CrossPromo::Initialize(std::shared_ptr<IResourceProvider> resourceProvider,
                            std::shared_ptr<ISortingProvider> sortingProvider) {
  _resourceProvider = std::move(resourceProvider);
  _sortingProvider = std::move(sortingProvider);
  SetStatus(ModuleStatus::Initializing);
  // A CrossPromoException becomes a warning and the Error status, and `_entries` keeps its former
  // content because the assignment is not reached. Other exceptions pass through to the caller.
  try {
    _entries = _sortingProvider->Sort(_resourceProvider->Entries());
    SetStatus(ModuleStatus::Ready);
  } catch (const CrossPromoException& error) {
    Debug::LogWarning(error.what());
    SetStatus(ModuleStatus::Error);
  }
}

SharedEntry CrossPromo::NextEntry() {
  // The counter only grows and the remainder wraps it: with 3 entries, counts 0, 1, 2, 3 give
  // positions 0, 1, 2, 0. The test for an empty list also prevents a division by zero.
  return _entries.empty() ? nullptr : _entries[_counter++ % _entries.size()];
}

}  // namespace Quillon::CrossPromotion
