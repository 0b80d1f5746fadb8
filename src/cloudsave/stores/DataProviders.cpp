/*
 * Picks the stores at run time: the local one is the same everywhere, the remote one depends on
 * the platform. Anywhere but on iOS and Android a mock is made, so the caller does not have to
 * expect nullptr.
 */
#include "cloudsave/stores/DataProviders.h"

#include "cloudsave/service/Helpers.h"
#include "cloudsave/stores/AndroidRemoteDataProvider.h"
#include "cloudsave/stores/IosRemoteDataProvider.h"
#include "cloudsave/stores/MockRemoteDataProvider.h"
#include "cloudsave/stores/PlayerPrefsLocalDataProvider.h"

namespace Brisoka::CloudData {

std::unique_ptr<ILocalDataProvider> LocalDataProviderFactory::Create(SharedSerializer serializer) {
  return std::make_unique<PlayerPrefsLocalDataProvider>(std::move(serializer));
}

std::unique_ptr<IRemoteDataProvider> RemoteDataProviderFactory::Create(SharedSerializer serializer) {
  if (Helpers::IsRunOnIos()) return std::make_unique<IosRemoteDataProvider>(std::move(serializer));
  // This store is not given the serializer, unlike the one for iOS.
  if (Helpers::IsRunOnAndroid())
    return std::make_unique<AndroidRemoteDataProvider>(Platform::SavedGames::Current());
  return std::make_unique<MockRemoteDataProvider>();
}

}  // namespace Brisoka::CloudData
