#pragma once

#include <exception>

#include "cloudsave/record/CloudDataJsonSerializer.h"
#include "engine/base/Callback.h"

namespace Brisoka::CloudData {

using SharedSerializer = std::shared_ptr<const ICloudDataSerializer>;

// The record on this device. Failures are logged, never thrown.
class ILocalDataProvider {
 public:
  virtual ~ILocalDataProvider() = default;

  virtual CloudDataDictionary GetData() = 0;  // empty when there is none
  virtual void SaveData(const CloudDataDictionary& cloudDataDictionary) = 0;
  virtual void ClearData() = 0;
};

// The record that follows the player. Failures are logged, never thrown.
class IRemoteDataProvider {
 public:
  using DataCallback = Engine::Callback<CloudDataDictionary>;

  virtual ~IRemoteDataProvider() = default;

  // What is stored could not be read; with its text, if it is one.
  Engine::CallbackList<std::exception_ptr, const std::string&> OnExceptionRaised;

  virtual bool IsInitialized() const = 0;
  virtual void Initialize(Engine::Callback<bool> onInitialize) = 0;  // signs in
  // An empty dictionary when there is none; no answer at all when the store can't be reached.
  virtual void GetData(DataCallback dataCallback) = 0;
  virtual void SaveData(const CloudDataDictionary& cloudDataDictionary) = 0;
  virtual void ClearData(Engine::Callback<> OnSuccess, Engine::Callback<> OnFail) = 0;
  virtual bool IsAuthenticated() const = 0;
};

struct LocalDataProviderFactory {
  static std::unique_ptr<ILocalDataProvider> Create(SharedSerializer serializer);
};

struct RemoteDataProviderFactory {
  static std::unique_ptr<IRemoteDataProvider> Create(SharedSerializer serializer);  // that of this platform
};

}  // namespace Brisoka::CloudData
