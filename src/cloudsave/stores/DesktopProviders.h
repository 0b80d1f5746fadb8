#pragma once

#include "cloudsave/stores/DataProviders.h"

// Remote stores for trying a record out at a developer's machine. The game itself makes none of them.
namespace Brisoka::CloudData {

// Two files on the desktop, where a person can look at them. A run without a data folder keeps them in
// memory.
struct DesktopSaver {
  static std::string DesktopBinaryPath();
  static std::string DesktopJsonPath();
};

class DeveloperRemoteProvider : public IRemoteDataProvider {
 public:
  explicit DeveloperRemoteProvider(SharedSerializer serializer) : _serializer(std::move(serializer)) {}

  bool IsInitialized() const final { return _isInitialized; }
  void Initialize(Engine::Callback<bool> onInitialize) final { onInitialize(_isInitialized = true); }
  bool IsAuthenticated() const final { return true; }

 protected:
  SharedSerializer _serializer;

 private:
  bool _isInitialized = false;
};

class PlayerPrefsRemoteProvider final : public DeveloperRemoteProvider {
 public:
  static constexpr const char* DATA_CLOUD_KEY = "remote_data_cloud";

  using DeveloperRemoteProvider::DeveloperRemoteProvider;

  void GetData(DataCallback dataCallback) override;
  void SaveData(const CloudDataDictionary& cloudDataDictionary) override;  // also as JSON, on the desktop
  void ClearData(Engine::Callback<> OnSuccess, Engine::Callback<> OnFail) override;
};

class DesktopFileRemoteProvider final : public DeveloperRemoteProvider {
 public:
  DesktopFileRemoteProvider(SharedSerializer serializer, bool shouldSaveInBinary)
      : DeveloperRemoteProvider(std::move(serializer)), _shouldSaveInBinary(shouldSaveInBinary) {}

  void GetData(DataCallback dataCallback) override;
  void SaveData(const CloudDataDictionary& cloudDataDictionary) override;
  void ClearData(Engine::Callback<> OnSuccess, Engine::Callback<> OnFail) override;

 private:
  std::string Path() const;

  bool _shouldSaveInBinary;
};

}  // namespace Brisoka::CloudData
