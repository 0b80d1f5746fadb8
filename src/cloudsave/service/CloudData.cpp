/*
 * Keeps the live dictionary and brings it into line with a local and a remote store. Initialize
 * loads and migrates the local data, then starts the remote store, whose answer leads through
 * OnDataProviderInitialize to the merge in OnGetRemoteData. PushToCloud changes the live
 * dictionary, saves it locally and compares it with a fresh remote copy before saving there. As
 * long as the sync strategy allows it, a better remote record is adopted and announced; after that
 * it is left alone in the cloud. The methods share the status, which also decides whether a new
 * sign-in may start.
 */
#include "cloudsave/service/CloudData.h"

#include "cloudsave/service/Helpers.h"
#include "core/utilities/TypeNames.h"
#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "framework/Debug.h"

namespace Brisoka::CloudData {

using Engine::Preferences;
using Quillon::Debug;

CloudData& CloudData::Instance() {
  static Engine::RunLocal<CloudData> instance;
  return *instance;
}

// --- launch ---

void CloudData::Initialize(CloudSyncStrategy syncStrategy,
                           std::unique_ptr<IConflictResolutionStrategy> conflictResolutionStrategy,
                           std::unique_ptr<VersionableConverter> converter, SharedSerializer serializer,
                           std::shared_ptr<IAnalyticsHandler> retriever) {
  // Syncing always is the default; only SyncOnce replaces it.
  std::unique_ptr<ICloudSyncStrategy> strategy = std::make_unique<CloudDataSyncAlwaysStrategy>();
  if (syncStrategy == CloudSyncStrategy::SyncOnce) strategy = std::make_unique<CloudDataSyncOnceStrategy>();
  Initialize(std::move(strategy), std::move(conflictResolutionStrategy), std::move(converter),
             std::move(serializer), std::move(retriever));
}

void CloudData::Initialize(std::unique_ptr<ICloudSyncStrategy> syncStrategy,
                           std::unique_ptr<IConflictResolutionStrategy> conflictResolutionStrategy,
                           std::unique_ptr<VersionableConverter> converter, SharedSerializer serializer,
                           std::shared_ptr<IAnalyticsHandler> retriever) {
  if (IsInUse()) return;  // the stores' routines are running

  _status = Status::Initializing;
  _syncStrategy = std::move(syncStrategy);
  _converter = std::move(converter);
  _latestCloudDataVersionKey = _converter->LatestVersionKey();
  if (retriever) {
    // The method is copied out before the handler is moved away. Both are set together, so EndSync
    // needs to test only one of them.
    _analyticsCall = retriever->AnalyticsSendingMethod;
    _analyticsData = std::move(retriever);
  }
  // Without a strategy nothing could be compared, so this stops before any store is created or
  // read.
  if (!conflictResolutionStrategy) {
    Debug::LogError("[DataCloud] Null conflict resolution strategy passed");
    _status = Status::Error;
    return;
  }
  _conflictResolutionStrategy = std::move(conflictResolutionStrategy);

  if (!serializer) serializer = std::make_shared<CloudDataJsonSerializer>();
  _remoteDataProvider = RemoteDataProviderFactory::Create(serializer);
  _localDataProvider = LocalDataProviderFactory::Create(serializer);
  // Listeners are told of unreadable remote data, and the flag makes IsSyncUnderWay false, so that
  // nobody goes on waiting for a merge.
  _remoteDataProvider->OnExceptionRaised.Add([this](std::exception_ptr error, const std::string& text) {
    _isRemoteUnreadable = true;
    _status = Status::Ready;
    OnExceptionRaisedEvent(error, text);
  });
  _localCloudDataDictionary = _localDataProvider->GetData();
  // Local data must be loaded and migrated before the remote store is started, since the answer is
  // compared with it under the latest key.
  _converter->MigrateCloudDataIfRequired(_localCloudDataDictionary);
  _wasDataUpdateMissed = Preferences::Has(PendingKey);
  // The network state is taken before the request. If it started offline and failed after the
  // network came back, OnDataProviderInitialize would count that as a refusal; clearing the flag
  // lets PushToCloud try to sign in again.
  const auto onAnswer = [this, hadNetwork = Engine::Device::HasNetwork()](bool success) {
    OnDataProviderInitialize(success);
    if (!hadNetwork) _isRefused = false;
  };
  _remoteDataProvider->Initialize({this, onAnswer});
}

void CloudData::OnDataProviderInitialize(bool success) {
  if (!success) {
    Debug::Log("[DataCloud] Remote data provider failed to initialize");
    _status = Status::Warning;
    // A failure with a network counts as a refusal, after which PushToCloud no longer retries by
    // itself. SignInAgain can still be called directly.
    _isRefused = Engine::Device::HasNetwork();
    return;
  }
  Debug::Log("[DataCloud] Remote data provider initialized successfully");
  _remoteDataProvider->GetData({this, &CloudData::OnGetRemoteData});
}

void CloudData::SignInAgain(Engine::Callback<> then) {
  if (_status != Status::Warning || !Engine::Device::HasNetwork()) return;
  // Leaving Warning at once keeps a second call from starting another sign-in while this one is
  // open.
  _status = Status::Initializing;
  const auto onAnswer = [this, then = std::move(then)](bool success) {
    OnDataProviderInitialize(success);
    if (success) then();
  };
  _remoteDataProvider->Initialize({this, onAnswer});
}

void CloudData::OnGetRemoteData(CloudDataDictionary remote) {
  Debug::LogFormat("[DataCloud] Got remote data. Contains {0} data keys.", {remote.size()});
  // An answer that comes without a network is dropped, and the sync is not spent on it.
  if (!Engine::Device::HasNetwork()) return;

  const bool migrated = _converter->MigrateCloudDataIfRequired(remote);
  // Changed means that the remote side won. The later call with the sides swapped asks whether the
  // local record is strictly better, so a draw uploads nothing.
  auto [result, changed] = _conflictResolutionStrategy->Resolve(_localCloudDataDictionary, remote);
  // Before the game's first commit there is nothing to compare with: that commit decides.
  const bool awaitsCommit = ShouldSync() && !_localCloudDataDictionary.HoldsValue(_latestCloudDataVersionKey);
  if (changed && !awaitsCommit) {
    // A strategy may return a dictionary without a time stamp, so it gets a new one before it is
    // kept.
    result.StampWithNow();
    if (ShouldSync()) Adopt(result);
    // The cloud still has the older version at this point; saving the result replaces it with the
    // converted one.
    if (migrated) _remoteDataProvider->SaveData(result);
  } else if ((ShouldSync() || remote.DoesKeyExistAndHasValidData(_latestCloudDataVersionKey)) &&
             _conflictResolutionStrategy->Resolve(remote, _localCloudDataDictionary).dataHasChanged) {
    // Won without a network. After the first merge an empty cloud stays so: the account may have been
    // deleted.
    _remoteDataProvider->SaveData(_localCloudDataDictionary);
  }
  // The sync is spent even if nothing changed. While the first commit is awaited it stays open,
  // and CheckDataBeforeSaving ends it.
  if (ShouldSync() && !awaitsCommit) EndSync();
  _status = Status::Ready;
}

bool CloudData::IsSyncUnderWay() const {
  // False as soon as no merge can be expected: after a failed sign-in, with unreadable remote data
  // or without a network.
  return IsInUse() && ShouldSync() && _status != Status::Warning && !_isRemoteUnreadable &&
         Engine::Device::HasNetwork();
}

// --- saving ---

void CloudData::PushToCloud(const std::string& key, CloudValue value) {
  if (key.empty()) return Debug::Log("[DataCloud] Can't save data from null key");
  if (!IsInUse()) return;

  // A value pushed before Initialize is dropped, because the live dictionary is about to be
  // replaced by the stored one.
  _localCloudDataDictionary[key] = std::move(value);
  Debug::Log("[DataCloud] Save data called");
  _localCloudDataDictionary.StampWithNow();
  // The local save comes first and needs no network, so the change is kept even if the remote
  // steps never run.
  _localDataProvider->SaveData(_localCloudDataDictionary);
  // After a failed sign-in the save runs once the retry succeeds. The direct call below serves a
  // store that is already initialized and otherwise does nothing.
  if (!_isRefused) SignInAgain({this, &CloudData::SaveRemotely});
  SaveRemotely();
}

void CloudData::SaveRemotely() {
  if (_remoteDataProvider->IsInitialized() && Engine::Device::HasNetwork())
    _remoteDataProvider->GetData({this, &CloudData::CheckDataBeforeSaving});
}

// A better record that may no longer be adopted is not overwritten either.
void CloudData::CheckDataBeforeSaving(CloudDataDictionary remote) {
  if (_localCloudDataDictionary.empty()) return;  // cleared since the save was asked for

  // An older remote version must be converted first, or the strategy would find nothing under the
  // latest key and let the local record overwrite it.
  _converter->MigrateCloudDataIfRequired(remote);
  const auto [result, changed] = _conflictResolutionStrategy->Resolve(_localCloudDataDictionary, remote);
  // A draw is saved as well, so that other keys and the new time stamp reach the cloud.
  if (!changed) _remoteDataProvider->SaveData(_localCloudDataDictionary);
  if (!ShouldSync()) return;
  // Adopting comes before EndSync, which reports the live dictionary to analytics and should see
  // the record that won.
  if (changed) Adopt(result);
  EndSync();
}

// --- adopting ---

// The sync is spent now, but the game may end before it gets to apply the record: so that is kept, and
// marked.
void CloudData::Adopt(const CloudDataDictionary& record) {
  _localCloudDataDictionary = record;
  Preferences::SetInt(PendingKey, 1);
  _localDataProvider->SaveData(record);
  // Read before the event is raised: without a listener nobody applies the record now, and the
  // flag tells of it later.
  _wasDataUpdateMissed = OnLocalDataUpdateRequired.Empty();
  OnLocalDataUpdateRequired();
}

void CloudData::EndSync() {
  // Analytics data is gathered before the strategy learns that the sync has happened.
  if (_analyticsCall) _analyticsCall(_analyticsData->GetAnalyticsData(_localCloudDataDictionary));
  _syncStrategy->OnSync();
}

void CloudData::OnDataUpdateApplied() {
  // Initialize takes a remaining key as a missed update, so it is removed and the preferences are
  // saved once the record has been applied.
  Preferences::Delete(PendingKey);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

// --- the live record ---

const CloudValue* CloudData::Find(const std::string& key) const {
  if (!key.empty()) return _localCloudDataDictionary.Find(key);
  Debug::LogError("[DataCloud] Can't get data from null key");
  return nullptr;
}

void CloudData::ReportWrongType(const std::type_info& wanted, const CloudValue& value) {
  Debug::LogErrorFormat("[DataCloud] Can't convert to type {0} value {1}",
                        {QuillonCore::Utilities::ShortTypeName(wanted), TextOf(value)});
}

bool CloudData::Delete(const std::string& key) {
  // Only the live dictionary changes here; the local store follows with the next PushToCloud.
  // False means that the key was not there.
  if (!key.empty()) return _localCloudDataDictionary.erase(key) > 0;
  Debug::LogError("[DataCloud] Can't delete data from null key");
  return false;
}

void CloudData::Clear(bool local, bool remote, Engine::Callback<> OnSuccessfullRemote,
                      Engine::Callback<> OnFailRemote) {
  Debug::Log("[DataCloud] Clear data called");
  // The live dictionary is emptied whichever stores are chosen.
  _localCloudDataDictionary.clear();
  if (local && IsInUse()) {
    // With the local record gone there is no update left to apply at the next launch.
    Preferences::Delete(PendingKey);
    _localDataProvider->ClearData();
  }
  // One callback runs at once if the remote store is not involved: success when it was not asked
  // for, failure when it was but is not in use.
  if (!remote) return OnSuccessfullRemote();
  if (!IsInUse()) return OnFailRemote();
  _remoteDataProvider->ClearData(std::move(OnSuccessfullRemote), std::move(OnFailRemote));
}

}  // namespace Brisoka::CloudData
