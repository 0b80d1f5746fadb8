#pragma once

#include "cloudsave/record/VersionableConverter.h"
#include "cloudsave/service/ConflictResolutionStrategies.h"
#include "cloudsave/service/IAnalyticsHandler.h"
#include "cloudsave/service/SyncStrategies.h"
#include "cloudsave/stores/DataProviders.h"
#include "engine/base/Describe.h"

namespace Brisoka::CloudData {

enum class Status {
  Initializing = 0,  // also for the whole run, when the first fetch is never answered
  Warning = 1,       // the player could not be signed in
  Error = 2,
  Ready = 3,
};
BOOST_DESCRIBE_ENUM(Status, Initializing, Warning, Error, Ready)

// Holds the live record between the game and its two stores. At launch and at every save the remote record is
// fetched and merged with it; one that wins is adopted, and the game's controller is told to apply it.
class CloudData {
 public:
  static constexpr const char* PendingKey = "data_cloud_pending";  // the local store holds an adopted record

  static CloudData& Instance();

  Engine::CallbackList<> OnLocalDataUpdateRequired;
  Engine::CallbackList<std::exception_ptr, const std::string&> OnExceptionRaisedEvent;

  // Once a run.
  void Initialize(CloudSyncStrategy syncStrategy,
                  std::unique_ptr<IConflictResolutionStrategy> conflictResolutionStrategy,
                  std::unique_ptr<VersionableConverter> converter, SharedSerializer serializer = {},
                  std::shared_ptr<IAnalyticsHandler> retriever = {});
  void Initialize(std::unique_ptr<ICloudSyncStrategy> syncStrategy,
                  std::unique_ptr<IConflictResolutionStrategy> conflictResolutionStrategy,
                  std::unique_ptr<VersionableConverter> converter, SharedSerializer serializer = {},
                  std::shared_ptr<IAnalyticsHandler> retriever = {});

  bool IsInUse() const { return _localDataProvider != nullptr; }  // false in a game without cloud save
  Brisoka::CloudData::Status Status() const { return _status; }
  const std::string& LatestCloudDataVersionKey() const { return _latestCloudDataVersionKey; }
  bool ShouldSync() const { return _syncStrategy && _syncStrategy->ShouldSync(); }
  // If that has failed, as at a start without a network, and there is one now. `then` follows a success.
  void SignInAgain(Engine::Callback<> then = {});
  bool IsSyncUnderWay() const;  // a merge that may adopt is still to be expected

  // Told once: a record was adopted while nobody listened, or in an earlier run that ended before applying
  // it.
  bool WasDataUpdateMissed() { return std::exchange(_wasDataUpdateMissed, false); }
  // In the frame in which the game saves what it has taken from the record.
  void OnDataUpdateApplied();

  // Absent when the key is; another value under it is also logged.
  template <class T>
  std::shared_ptr<const T> Get(const std::string& key) const {
    const CloudValue* value = Find(key);
    auto record = value ? RecordIn<T>(*value) : nullptr;
    if (value && !record) ReportWrongType(typeid(T), *value);
    return record;
  }
  bool Delete(const std::string& key);  // is not saved
  // Empties the live record, and the stores that are named. Later saves write it again.
  void Clear(bool local, bool remote, Engine::Callback<> OnSuccessfullRemote = {},
             Engine::Callback<> OnFailRemote = {});

  // --- for testers; the last two are nullptr while it is not in use ---
  const CloudDataDictionary& LocalCloudDataDictionary() const { return _localCloudDataDictionary; }
  const IConflictResolutionStrategy* ConflictResolutionStrategy() const {
    return _conflictResolutionStrategy.get();
  }
  const IRemoteDataProvider* RemoteDataProvider() const { return _remoteDataProvider.get(); }

 private:
  friend class CloudDataController;

  void PushToCloud(const std::string& key, CloudValue value);
  void SaveRemotely();
  void OnDataProviderInitialize(bool success);
  void OnGetRemoteData(CloudDataDictionary remote);
  void CheckDataBeforeSaving(CloudDataDictionary remote);
  void Adopt(const CloudDataDictionary& record);
  void EndSync();
  const CloudValue* Find(const std::string& key) const;
  static void ReportWrongType(const std::type_info& wanted, const CloudValue& value);

  Brisoka::CloudData::Status _status = Brisoka::CloudData::Status::Initializing;
  std::string _latestCloudDataVersionKey;
  CloudDataDictionary _localCloudDataDictionary;
  bool _wasDataUpdateMissed = false;
  bool _isRefused = false;           // the player's signing in, by a service that could be reached
  bool _isRemoteUnreadable = false;  // nothing of it is going to be adopted
  std::unique_ptr<ICloudSyncStrategy> _syncStrategy;
  std::unique_ptr<IConflictResolutionStrategy> _conflictResolutionStrategy;
  std::unique_ptr<VersionableConverter> _converter;
  std::unique_ptr<IRemoteDataProvider> _remoteDataProvider;
  std::unique_ptr<ILocalDataProvider> _localDataProvider;
  std::shared_ptr<IAnalyticsHandler> _analyticsData = std::make_shared<EmptyAnalyticsRetriever>();
  Engine::Callback<const IAnalyticsHandler::Data&> _analyticsCall;
};

}  // namespace Brisoka::CloudData
