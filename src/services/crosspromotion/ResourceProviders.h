#pragma once

#include "engine/base/Errors.h"
#include "services/crosspromotion/CrossPromoAssetDatabase.h"

namespace Quillon {
class IRemoteConfig;
}

namespace Quillon::CrossPromotion {

// Nested in it is what went wrong.
class CrossPromoException : public Engine::Error {
 public:
  using Engine::Error::Error;
};

// Where the promoted games come from, unsorted.
class IResourceProvider {
 public:
  virtual ~IResourceProvider() = default;
  virtual const GameEntries& Entries() const = 0;
};

class LocalAssetResourceProvider final : public IResourceProvider {
 public:
  explicit LocalAssetResourceProvider(const QuillonConfig& config)
      : _database(CrossPromoAssetDatabase::OfThisPlatform(config)) {}
  const GameEntries& Entries() const override { return _database.Entries(); }

 private:
  const CrossPromoAssetDatabase& _database;
};

// Reads its record once. The icons are pictures that the game has.
class RemoteConfigResourceProvider final : public IResourceProvider {
 public:
  struct ResourceData {
    std::string ResourcesPath;
    std::vector<GameEntry> Entries;
  };

  explicit RemoteConfigResourceProvider(const IRemoteConfig& remoteConfig);  // CrossPromoException
  const GameEntries& Entries() const override { return _entries; }

 private:
  GameEntries _entries;
};
BOOST_DESCRIBE_STRUCT(RemoteConfigResourceProvider::ResourceData, (), (ResourcesPath, Entries))

}  // namespace Quillon::CrossPromotion
