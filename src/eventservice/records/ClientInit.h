/*
 * Declares the record that describes the device and a second one for the A/B test group. The
 * fields register their slots in the base while the record is being built, and the base's Queue
 * and TransmitWithResponse reach the private Fill through the virtual call. ClientInit replaces
 * the base's checks with its own waiting, whereas ClientInitExtended is set by the caller and goes
 * out through the plain base Fill.
 */
#pragma once

#include "engine/flow/Task.h"
#include "eventservice/records/EventRecord.h"

// The two records that both libraries have alike.
namespace EventService {

// Describes the device. It fills itself, and reaches the client once the platform has answered.
class ClientInit final : public EventRecord {
 public:
  ClientInit() : EventRecord("client_init") {}

 private:
  // Returns before anything is sent, so send must not refer to this record.
  void Fill(Send send) override;
  // Static, so that it cannot touch the caller's record after a wait.
  static Engine::Task<void> FillAnotherAndSend(Send send);
  void FillFacts();

  Flag AdvertisingTrackingEnabled = Optional("AdvertisingTrackingEnabled", "advertising_tracking_enabled");
  Text BundleId = Required("BundleId", "bundle_id");
  Text ClientGameVersion = Optional("ClientGameVersion", "client_game_version");
  Text ClientModuleVersion = Required("ClientModuleVersion", "client_module_version");
  Text DeviceArchitecture = Optional("DeviceArchitecture", "device_architecture");
  Double DeviceDisplayHeight = Optional("DeviceDisplayHeight", "device_display_height");
  Double DeviceDisplayWidth = Optional("DeviceDisplayWidth", "device_display_width");
  // Stays unset if the platform gives no id in the tries allowed.
  Text DeviceId = Required("DeviceId", "device_id");
  Text DeviceLanguage = Optional("DeviceLanguage", "device_language");
  Text DeviceName = Optional("DeviceName", "device_name");
  Int DeviceNrCores = Optional("DeviceNrCores", "device_nr_cores");
  Long DeviceRam = Optional("DeviceRam", "device_ram");
  Text OsVersion = Optional("OsVersion", "os_version");
  Text Platform = Required("Platform", "platform");
  Text Timezone = Required("Timezone", "timezone");
  Text VendorId = Optional("VendorId", "vendor_id");
};

// A text of more than 50 units is logged as too big but still sent whole.
struct ClientInitExtended final : EventRecord {
  ClientInitExtended() : EventRecord("client_init_extended") {}
  Text AbTest = Required("AbTest", "ab_test", 50);
  Text AbTestGroup = Required("AbTestGroup", "ab_test_group", 50);
};

}  // namespace EventService
