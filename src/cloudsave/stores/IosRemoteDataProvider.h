#pragma once

#include <functional>

#include "cloudsave/stores/DataProviders.h"
#include "engine/flow/Task.h"

namespace Brisoka::CloudData {

// The record as a text in the account's keychain. Requests go to a worker one after the other, so that no
// save overtakes a later one, or a clearing.
class IosRemoteDataProvider final : public IRemoteDataProvider {
 public:
  static constexpr const char* DataKey = "keychain_byte_data";
  static constexpr const char* LegacyDataKey = "keychain_data";  // JSON, read once

  explicit IosRemoteDataProvider(SharedSerializer serializer) : _migrator(std::move(serializer)) {}

  bool IsInitialized() const override { return _isInitialized; }
  void Initialize(Engine::Callback<bool> onInitialize) override;
  void GetData(DataCallback dataCallback) override;
  void SaveData(const CloudDataDictionary& cloudDataDictionary) override;
  void ClearData(Engine::Callback<> OnSuccess, Engine::Callback<> OnFail) override;
  bool IsAuthenticated() const override;

 private:
  // Gives what the work has thrown, which is logged by then.
  using Turn = Engine::Task<std::exception_ptr>;
  Turn Enqueue(const char* name, std::function<void()> work);
  static Turn RunAfter(Turn previous, const char* name, std::function<void()> work);

  Engine::Task<void> GetDataAsync(DataCallback dataCallback);
  Engine::Task<void> ClearDataAsync(Engine::Callback<> OnSuccess, Engine::Callback<> OnFail);

  SharedSerializer _migrator;
  bool _isInitialized = false;
  Turn _latest;
};

}  // namespace Brisoka::CloudData
