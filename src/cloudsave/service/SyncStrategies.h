#pragma once

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"

namespace Brisoka::CloudData {

enum class CloudSyncStrategy { SyncOnce = 0, SyncAlways = 1 };

// Whether a fetched record may still replace the one of this device.
class ICloudSyncStrategy {
 public:
  virtual ~ICloudSyncStrategy() = default;

  virtual bool ShouldSync() const = 0;
  virtual void OnSync() = 0;  // after each merge at which it might have
};

// Up to the first merge of an installation; from then on the device only uploads.
class CloudDataSyncOnceStrategy final : public ICloudSyncStrategy {
 public:
  static constexpr const char* OneTimeSyncKey = "OneTimeSync";

  bool ShouldSync() const override { return !Engine::Preferences::Has(OneTimeSyncKey); }
  void OnSync() override {
    Engine::Preferences::SetInt(OneTimeSyncKey, 1);
    QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  }
};

class CloudDataSyncAlwaysStrategy final : public ICloudSyncStrategy {
 public:
  bool ShouldSync() const override { return true; }
  void OnSync() override {}
};

}  // namespace Brisoka::CloudData
