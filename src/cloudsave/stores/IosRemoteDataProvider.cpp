/*
 * Keeps the record in the iCloud keychain and moves one found under the legacy key to the current
 * key. Reading, saving and clearing run on workers, but in a single chain, so each sees what the
 * one before has left. Each step yields its error as a value, which the coroutines here turn into
 * an event or a failure callback. Signing in and its check ask the keychain directly.
 */
#include "cloudsave/stores/IosRemoteDataProvider.h"

#include "cloudsave/record/ObjectSerializationExtension.h"
#include "cloudsave/stores/Keychain.h"
#include "engine/flow/Workers.h"
#include "engine/values/Text.h"
#include "framework/Debug.h"

namespace Brisoka::CloudData {

using Engine::Task;
using Quillon::Debug;
using IosStore = IosRemoteDataProvider;

namespace {

struct KeychainReading {
  std::string text;
  // Starts as an empty dictionary, so that a missing or damaged entry is answered as no record.
  std::optional<CloudDataDictionary> record = CloudDataDictionary();  // none: a newer release has saved it
};

void LogKeychainFailure(const std::string& what, const std::exception& error) {
  Debug::LogException(error);
  Debug::LogError("[Keychain] " + what + ": " + error.what());
}

// A refusal becomes an exception, so that the chain logs it like other failures.
void WriteToKeychain(const CloudDataDictionary& record) {
  if (!Keychain::SaveStringToICloud(IosStore::DataKey,
                                    ObjectSerializationExtension::SerializeToBase64(record)))
    throw Engine::IoError("The keychain has refused the record.");
}

// Fills a reading of the caller's instead of returning one, because the text has to survive a
// throw: it is reported along with the error.
void ReadFromKeychain(KeychainReading& reading, const ICloudDataSerializer& migrator) {
  const bool isLegacy = !Keychain::HasInICloud(IosStore::DataKey);
  reading.text =
      Keychain::GetStringFromICloud(isLegacy ? IosStore::LegacyDataKey : IosStore::DataKey).value_or("");
  if (reading.text.empty()) return;

  try {
    reading.record = isLegacy ? migrator.DeserializeLegacy(reading.text)
                              : ObjectSerializationExtension::DeserializeBase64(reading.text);
  } catch (const NewerRecordError&) {
    reading.record.reset();  // it is sound, and stays until this device has the new release, too
    throw;
  }
  if (!isLegacy) return;
  // Written before the legacy entry is deleted: if the write throws, that entry is still there and
  // the next read migrates it again.
  WriteToKeychain(*reading.record);
  Keychain::DeleteFromICloud(IosStore::LegacyDataKey);
}

}  // namespace

void IosStore::Initialize(Engine::Callback<bool> onInitialize) {
  try {
    _isInitialized = Keychain::IsLoggedInICloud();
    Debug::LogFormat("[Keychain] Initialize complete successfully: {0}", {_isInitialized});
  } catch (const std::exception& error) {
    LogKeychainFailure("Initialize failed", error);
    _isInitialized = false;
  }
  onInitialize(_isInitialized);
}

bool IosStore::IsAuthenticated() const {
  return Keychain::IsLoggedInICloud();
}

IosStore::Turn IosStore::Enqueue(const char* name, std::function<void()> work) {
  return _latest = RunAfter(_latest, name, std::move(work));
}

IosStore::Turn IosStore::RunAfter(Turn previous, const char* name, std::function<void()> work) {
  // Awaiting a failed turn does not throw, as its error was returned as a value; otherwise one
  // failed save would stop the work queued behind it.
  if (previous) co_await previous;
  try {
    co_await Engine::Workers::Start(std::move(work));
  } catch (const std::exception& error) {
    LogKeychainFailure(std::string(name) + " data error", error);
    co_return std::current_exception();
  }
  co_return nullptr;
}

void IosStore::GetData(DataCallback dataCallback) {
  GetDataAsync(std::move(dataCallback)).Detach();
}

Task<void> IosStore::GetDataAsync(DataCallback dataCallback) {
  const auto reading = std::make_shared<KeychainReading>();
  // The worker shares the reading and has its own copy of the migrator, so it does not touch this
  // object. The reading is looked at only after the turn has ended.
  const Turn turn =
      Enqueue("Get", [reading, migrator = _migrator] { ReadFromKeychain(*reading, *migrator); });
  if (const std::exception_ptr error = co_await turn) OnExceptionRaised(error, reading->text);
  if (reading->record) dataCallback(*reading->record);
}

void IosStore::SaveData(const CloudDataDictionary& cloudDataDictionary) {
  // The record is copied, since the caller's may change or be gone before the worker gets to it.
  Enqueue("Save", [cloudDataDictionary] { WriteToKeychain(cloudDataDictionary); });
}

void IosStore::ClearData(Engine::Callback<> OnSuccess, Engine::Callback<> OnFail) {
  ClearDataAsync(std::move(OnSuccess), std::move(OnFail)).Detach();
}

Task<void> IosStore::ClearDataAsync(Engine::Callback<> OnSuccess, Engine::Callback<> OnFail) {
  const Turn turn = Enqueue("Clear", [] {
    // A legacy entry left behind would be migrated by the next read and bring the record back.
    for (const char* key : {DataKey, LegacyDataKey})
      Debug::LogFormat("[Keychain] Deleted {0}: {1}", {key, Keychain::DeleteFromICloud(key)});
  });
  const std::exception_ptr error = co_await turn;
  error ? OnFail() : OnSuccess();
}

}  // namespace Brisoka::CloudData
