/*
 * Reads, writes and deletes the player's record through the saved games client, in coroutines that
 * the callers do not wait for. Signing in, fetching and clearing each go from an entry method to
 * one that catches errors and calls back, and from there to one that makes the attempts. Saves run
 * one after the other: each waits for the one before and sends whatever record
 * _cloudDataDictionary holds by then. Clearing empties that member, which ends an upload at its
 * next check.
 */
#include "cloudsave/stores/AndroidRemoteDataProvider.h"

#include "cloudsave/record/ObjectSerializationExtension.h"
#include "engine/base/EnumName.h"
#include "engine/flow/Waits.h"
#include "framework/Debug.h"

namespace Brisoka::CloudData {

using Engine::EnumName;
using Engine::RealSeconds;
using Engine::Task;
using Platform::SavedGames;
using Quillon::Debug;

namespace {

void LogStep(const char* text, const Engine::Text::Argument& value = {}) {
  Debug::Log(std::string("[GoogleSaveGames] ") + text + value.ToString());
}

void LogFailure(const char* text, const std::exception& error) {
  Debug::LogError(std::string("[GoogleSaveGames] ") + text + error.what());
}

// The unmerged version wins, but an empty one does not wipe the record: with 120 bytes in the
// current version and 0 in the unmerged one, the 120 bytes are kept under the unmerged metadata.
SavedGames::Version TakeUnmerged(const SavedGames::Version& current, const SavedGames::Version& unmerged) {
  Debug::LogWarning("[GoogleSaveGames] Conflict happened");
  return {unmerged.metadata, unmerged.data.empty() ? current.data : unmerged.data};
}

}  // namespace

// --- signing in ---

void AndroidRemoteDataProvider::Initialize(Engine::Callback<bool> onInitialize) {
  InitializeAsync(std::move(onInitialize)).Detach();
}

// The callback is taken by value, because the coroutine goes on after the call that started it has
// returned.
Task<void> AndroidRemoteDataProvider::InitializeAsync(Engine::Callback<bool> onInitialize) {
  try {
    _isInitialized = co_await SignIn();
  } catch (const std::exception& error) {
    LogFailure("Initialize failed, error: ", error);
    _isInitialized = false;
  }
  // Stands outside the try, so that an exception from the callback is not taken for a failed
  // sign-in.
  onInitialize(_isInitialized);
}

Task<bool> AndroidRemoteDataProvider::SignIn() {
  _client.Activate();
  for (int attempt = 1; attempt <= AUTHENTICATE_ATTEMPTS; ++attempt) {
    LogStep("Auth attempt number: ", attempt);
    const bool signedIn = co_await _client.Authenticate();
    LogStep("Google play activated with status: ", signedIn ? "Success" : "Failure");
    if (signedIn) co_return true;
    co_await RealSeconds(AUTHENTICATE_ATTEMPT_DELAY_SECONDS);
  }
  co_return false;
}

// --- fetching ---

void AndroidRemoteDataProvider::GetData(DataCallback dataCallback) {
  GetDataAsync(std::move(dataCallback)).Detach();
}

// A failure is not answered: an empty record in its place would have the player's real one overwritten.
Task<void> AndroidRemoteDataProvider::GetDataAsync(DataCallback dataCallback) {
  std::optional<CloudDataDictionary> fetched;
  try {
    fetched = co_await Download();
  } catch (const std::exception& error) {
    LogFailure("Get data error: ", error);
  }
  if (fetched) dataCallback(*fetched);
}

Task<std::optional<CloudDataDictionary>> AndroidRemoteDataProvider::Download() {
  SavedGames::OperationResult opened;
  for (int attempt = 1; attempt <= READING_ATTEMPTS; ++attempt) {
    LogStep("Get data attempt number: ", attempt);
    // An open that has succeeded is kept for the later attempts; after a failed read only the
    // reading is repeated.
    if (!opened.Succeeded()) {
      opened = co_await _client.OpenWithManualConflictResolution(FILE_NAME, TakeUnmerged);
      LogStep("Open completed with status: ", EnumName(opened.status));
    }
    if (opened.Succeeded()) {
      const auto read = co_await _client.ReadBinaryData(opened.metadata);
      LogStep("Read completed with status: ", EnumName(read.status));
      if (read.Succeeded()) co_return Parse(read.data);
    }
    co_await RealSeconds(READING_ATTEMPT_DELAY_SECONDS);
  }
  co_return std::nullopt;
}

// A damaged record is reported and becomes an empty one, which does reach the caller and may be
// overwritten. A newer one is reported and thrown on through Download, so the caller gets no
// answer.
CloudDataDictionary AndroidRemoteDataProvider::Parse(Engine::ByteView bytes) {
  LogStep("Get data successfully");
  try {
    return ObjectSerializationExtension::Deserialize(bytes).value_or(CloudDataDictionary());
  } catch (const NewerRecordError&) {
    OnExceptionRaised(std::current_exception(), "");
    throw;  // it is sound, and stays until this device has the new release, too
  } catch (const Engine::Error& error) {
    Debug::LogException(error);
    OnExceptionRaised(std::current_exception(), "");
    return {};
  }
}

// --- saving ---

void AndroidRemoteDataProvider::SaveData(const CloudDataDictionary& cloudDataDictionary) {
  // Must be set before the task starts, since Upload reads the member and not a parameter. With A
  // uploading and B and C handed over meanwhile, both waiting saves send C.
  _cloudDataDictionary = cloudDataDictionary;
  _currentSavingTask = SaveDataAsync(_currentSavingTask);
}

// Errors end here, so that a failed save does not also stop the next one, which awaits this task.
Task<void> AndroidRemoteDataProvider::SaveDataAsync(Task<void> previous) {
  if (previous) co_await previous;
  try {
    co_await Upload();
  } catch (const std::exception& error) {
    LogFailure("Save data error: ", error);
  }
}

Task<void> AndroidRemoteDataProvider::Upload() {
  SavedGames::OperationResult opened;
  for (int attempt = 1; attempt <= SAVING_ATTEMPTS && _cloudDataDictionary; ++attempt) {
    LogStep("Save data attempt number: ", attempt);
    if (!opened.Succeeded()) opened = co_await _client.OpenWithLastKnownGood(FILE_NAME);
    // ClearData may have emptied the member while the open was awaited, and the lines below
    // dereference it.
    if (!_cloudDataDictionary) break;
    if (opened.Succeeded()) {
      // The record is read from the member at each attempt, so a retry sends a newer one that has
      // come in during the delay.
      const auto committed = co_await _client.CommitUpdate(
          opened.metadata, std::to_string(_cloudDataDictionary->LastModified()),
          ObjectSerializationExtension::SerializeToByteArray(*_cloudDataDictionary));
      LogStep("Save data with status:", EnumName(committed.status));
      if (committed.Succeeded()) co_return Debug::Log("[CloudData] Cloud data saved");
    }
    co_await RealSeconds(SAVING_ATTEMPT_DELAY_SECONDS);
  }
}

// --- clearing ---

void AndroidRemoteDataProvider::ClearData(Engine::Callback<> OnSuccess, Engine::Callback<> OnFail) {
  _cloudDataDictionary.reset();  // an upload that is still trying would bring the record back
  ClearDataAsync(std::move(OnSuccess), std::move(OnFail)).Detach();
}

Task<void> AndroidRemoteDataProvider::ClearDataAsync(Engine::Callback<> OnSuccess,
                                                     Engine::Callback<> OnFail) {
  bool deleted = false;
  try {
    deleted = co_await Delete();
  } catch (const std::exception& error) {
    LogFailure("Clear data error: ", error);
  }
  deleted ? OnSuccess() : OnFail();
}

// True means that the saved game could be opened and its deletion was requested.
Task<bool> AndroidRemoteDataProvider::Delete() {
  for (int attempt = 1; attempt <= DELETING_ATTEMPTS; ++attempt) {
    LogStep("Delete data attempt number: ", attempt);
    const auto opened = co_await _client.OpenWithLastKnownGood(FILE_NAME);
    if (opened.Succeeded()) {
      _client.Delete(opened.metadata);
      Debug::Log("[CloudData] Clear data success");
      co_return true;
    }
    co_await RealSeconds(DELETING_ATTEMPT_DELAY_SECONDS);
  }
  co_return false;
}

}  // namespace Brisoka::CloudData
