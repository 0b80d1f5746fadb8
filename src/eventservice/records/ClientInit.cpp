/*
 * Collects the facts about the device in a fresh record and sends it once the slower answers are
 * in. Fill starts a detached coroutine and returns at once; the coroutine owns its record and the
 * send function, so the caller may drop its own record meanwhile.
 */
#include "eventservice/records/ClientInit.h"

#include "engine/flow/Waits.h"
#include "eventservice/sessions/TervaskDefaults.h"

namespace EventService {

namespace {

constexpr int DeviceIdTries = 3;
constexpr double SecondsBetweenDeviceIdTries = 1;

}  // namespace

void ClientInit::Fill(Send send) {
  FillAnotherAndSend(std::move(send)).Detach();
}

// The caller's record is gone before the answers come, and holds nothing that a new one would lack.
Engine::Task<void> ClientInit::FillAnotherAndSend(Send send) {
  ClientInit record;
  record.FillFacts();
  record.AdvertisingTrackingEnabled = co_await TervaskDefaults::AdvertisingTrackingEnabled();
  std::string deviceId = co_await TervaskDefaults::DeviceId();
  // The first request counts as a try, so there are at most three requests with two pauses of one
  // second between them.
  for (int tries = 1; deviceId.empty() && tries < DeviceIdTries; ++tries) {
    co_await Engine::RealSeconds(SecondsBetweenDeviceIdTries);
    deviceId = co_await TervaskDefaults::DeviceId();
  }
  // Setting an empty text would only log an error. The record is sent even without the id, and as
  // EventRecord::Fill is bypassed, no warning about it follows.
  if (!deviceId.empty()) record.DeviceId = deviceId;
  send(record.Serialize());
}

// Needs no waiting. An empty text leaves its field unset, and for a required field also logs an
// error.
void ClientInit::FillFacts() {
  BundleId = TervaskDefaults::BundleId();
  ClientGameVersion = TervaskDefaults::ClientGameVersion();
  ClientModuleVersion = TervaskDefaults::ClientModuleVersion();
  DeviceArchitecture = TervaskDefaults::DeviceArchitecture();
  DeviceDisplayHeight = TervaskDefaults::DeviceDisplayHeight();
  DeviceDisplayWidth = TervaskDefaults::DeviceDisplayWidth();
  DeviceLanguage = TervaskDefaults::DeviceLanguage();
  DeviceName = TervaskDefaults::DeviceName();
  DeviceNrCores = TervaskDefaults::DeviceNrCores();
  DeviceRam = TervaskDefaults::DeviceRam();
  OsVersion = TervaskDefaults::OsVersion();
  Platform = TervaskDefaults::Platform();
  Timezone = TervaskDefaults::Timezone();
  VendorId = TervaskDefaults::VendorId();
}

}  // namespace EventService
