#pragma once

#include "cloudsave/stores/DataProviders.h"

namespace Brisoka::CloudData {

// For a platform without saved games: it is signed in, keeps nothing and never answers.
class MockRemoteDataProvider final : public IRemoteDataProvider {
 public:
  bool IsInitialized() const override { return true; }
  void Initialize(Engine::Callback<bool> onInitialize) override { onInitialize(true); }
  void GetData(DataCallback) override {}
  void SaveData(const CloudDataDictionary&) override {}
  void ClearData(Engine::Callback<>, Engine::Callback<>) override {}
  bool IsAuthenticated() const override { return true; }
};

}  // namespace Brisoka::CloudData
