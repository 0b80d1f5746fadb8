/*
 * Keeps small texts by id on this device and brings them into line with a cloud provider. The
 * cache has two parts: CloudContent, what the provider is known to hold, and SendToCloudQueue,
 * what was saved here since. Revisions decide between them, and the higher one wins. SaveString
 * just queues; Sync first takes in what the provider has, then sends what is still newer and
 * empties the queue. One routine repeats the sync while another trims the queue, and a change of
 * account may drop the whole cache.
 */
#include "cloudsave/datacloud/DataCloud.h"

#include <algorithm>
#include <map>

#include "cloudsave/datacloud/LocalCloud.h"
#include "debug/diagnostics/NativeLogger.h"
#include "engine/flow/Waits.h"
#include "framework/AppDeclinationManager.h"
#include "framework/Debug.h"
#include "framework/native/Native.h"
#include "framework/storage/DataCacheLite.h"

namespace Quillon::DataCloudSystem {
namespace {

// Does nothing without a logger, so that the cloud can work before there is one or without it.
template <class... Values>
void LogNatively(std::string_view format, const Values&... values) {
  if (NativeLogger::Instance()) NativeLogger::Info(Engine::Text::Format(format, values...));
}

}  // namespace

bool DataCloud::NativeCloudEnabled() {
  const auto* app = AppDeclinationManager::Android();
  return Native::IsAndroid() && app && app->GoogleDriveEnabled;
}

void DataCloud::Initialize() {
  // The provider doubles as the mark of a finished start: a second call would otherwise subscribe
  // again and run two more loops.
  if (_cloud) return;

  Debug::LogBreadcrumb(*this, "Initialize");
  _cache = DataCacheLite::LoadData<CachedData>(CacheSaveKey).value_or(CachedData());
  _cloud = std::make_unique<LocalCloud>();
  // Both handlers are attached before the provider starts, so that nothing it reports during its
  // own Initialize is missed.
  _cloud->AccountChanged.Add(this, &DataCloud::CloudOnAccountChanged);
  _cloud->DataUpdated.Add(this,
                          [this](const std::vector<std::string>& ids) { UpdateCloudContent(ids, true); });
  _cloud->Initialize();
  StartRoutine(SyncLoop());
  StartRoutine(TrimLoop());
}

ICloudProvider& DataCloud::Provider() const {
  if (!_cloud) throw Engine::InvalidOperationError("The data cloud has not been initialized yet.");
  return *_cloud;
}

Engine::Routine DataCloud::SyncLoop() {
  for (;;) {
    co_await Engine::Until([this] { return IsCloudAvailable(); });
    Sync();
    co_await Engine::RealSeconds(SyncWithCloudFrequencyInSeconds);
  }
}

Engine::Routine DataCloud::TrimLoop() {
  for (;;) {
    // Waits first, unlike SyncLoop. It doesn't ask for the cloud, so the queue stays short while
    // the provider is away.
    co_await Engine::RealSeconds(SyncWithCloudFrequencyInSeconds);
    ClearDataQueue();
  }
}

// --- on this device ---

const DataInfo* DataCloud::GetLatestData(const std::string& id) const {
  const auto content = std::ranges::find(_cache.CloudContent, id, &DataInfo::Id);
  const DataInfo* latest = content == _cache.CloudContent.end() ? nullptr : &*content;
  for (const DataInfo& queued : _cache.SendToCloudQueue) {
    // A queued value must be strictly higher to win; at the same revision the provider's entry
    // stays. Send relies on this.
    if (queued.Id == id && (!latest || queued.Revision > latest->Revision)) latest = &queued;
  }
  return latest;
}

DataInfo* DataCloud::ContentOf(const std::string& id) {
  const auto content = std::ranges::find(_cache.CloudContent, id, &DataInfo::Id);
  return content == _cache.CloudContent.end() ? nullptr : &*content;
}

void DataCloud::SaveString(const std::string& id, const std::string& data) {
  const DataInfo* latest = GetLatestData(id);
  if (latest && latest->Data == data) return;
  // The new revision is one above the highest known, in the content or the queue: with 3 in the
  // cloud and 4 queued it becomes 5. An unknown id begins at 0. The latest pointer may lead into
  // the queue, so it must not be used after this push.
  _cache.SendToCloudQueue.push_back({id, data, latest ? latest->Revision + 1 : 0});
  SaveCache();
}

std::optional<std::string> DataCloud::LoadString(const std::string& id) const {
  const DataInfo* latest = GetLatestData(id);
  return latest ? std::optional(latest->Data) : std::nullopt;
}

void DataCloud::DeleteData(const std::string& id) {
  const auto hasId = [&](const DataInfo& info) { return info.Id == id; };
  std::erase_if(_cache.CloudContent, hasId);
  // Both parts have to go: an entry left in the queue would be sent again by the next Sync.
  std::erase_if(_cache.SendToCloudQueue, hasId);
  SaveCache();
  Provider().RemoveData(id);
}

void DataCloud::ClearDataQueue() {
  Debug::LogBreadcrumb(*this, "ClearDataQueue");
  std::map<std::string, int> highest;
  // A new map entry starts at 0, which is also the lowest revision SaveString gives. With a at 3
  // and 4 and b at 0 in the queue, just a at 3 is removed.
  for (const DataInfo& queued : _cache.SendToCloudQueue)
    highest[queued.Id] = std::max(highest[queued.Id], queued.Revision);
  const auto isSuperseded = [&](const DataInfo& queued) { return queued.Revision < highest[queued.Id]; };
  if (std::erase_if(_cache.SendToCloudQueue, isSuperseded) > 0) SaveCache();
}

void DataCloud::SaveCache() const {
  DataCacheLite::SaveData(CacheSaveKey, _cache);
}

// --- with the provider ---

void DataCloud::Sync() {
  if (!IsCloudAvailable()) return;

  Debug::LogBreadcrumb(*this, "Sync");
  LogNatively("Sync");
  // Fetching comes first, so that Send compares with what the provider holds now. If revision 5
  // arrives while 4 is queued, 4 is not sent and goes with the queue. The cache isn't saved here,
  // as that happens once at the end.
  UpdateCloudContent(_cloud->GetAllIds(), false);
  for (const DataInfo& queued : _cache.SendToCloudQueue)
    Send(queued.Id);
  // Not before the loop is through, since Send finds the value to send in this queue.
  _cache.SendToCloudQueue.clear();
  SaveCache();
}

// Nothing when the provider has that revision already, or a higher one.
void DataCloud::Send(const std::string& id) {
  const DataInfo* latest = GetLatestData(id);
  DataInfo* remote = ContentOf(id);
  // Compares addresses, not values: they are equal when GetLatestData chose the content entry
  // itself. So an id queued twice, at 3 and 4, is sent once: the first pass sends 4 and copies it
  // to the content, which then wins the tie.
  if (latest == remote) return;

  _cloud->SetData(id, DataCacheLite::SerializeAndEncode(*latest, false));
  if (remote) {
    *remote = *latest;
  } else {
    _cache.CloudContent.push_back(*latest);
  }
}

void DataCloud::UpdateCloudContent(const std::vector<std::string>& ids, bool saveCache) {
  Debug::LogBreadcrumb(*this, "UpdateCloudContent");
  std::vector<std::string> updated;
  for (const std::string& id : ids) {
    if (const auto fetched = Fetch(id); fetched && TakeIfNewer(*fetched)) updated.push_back(id);
  }
  if (updated.empty()) return;
  // Saved before the listeners hear of it, so what they react to is already stored.
  if (saveCache) SaveCache();
  DataUpdated(updated);
}

std::optional<DataInfo> DataCloud::Fetch(const std::string& id) const {
  try {
    const auto encoded = _cloud->GetData(id);
    LogNatively("UpdateCloudContent {0} - {1}", id, encoded.value_or("NULL"));
    const auto fetched = DataCacheLite::DecodeAndDeserialize<DataInfo>(encoded.value_or(""));
    if (!fetched) Debug::LogErrorFormat("REMOTE {0} is NULL", {id});
    // Thrown for the catch below, which turns it into an empty result. One unreadable id is thus
    // skipped and the others are still taken.
    if (!fetched || fetched->Id != id) throw Engine::ArgumentError("It holds no value of this id.");
    LogNatively("Remote id {0}, revision {1}, data {2}", id, fetched->Revision, fetched->Data);
    return fetched;
  } catch (const Engine::Error& error) {
    LogNatively("Can't parse data of the id {0} - Error: {1}", id, error.what());
    return std::nullopt;
  }
}

bool DataCloud::TakeIfNewer(const DataInfo& fetched) {
  DataInfo* known = ContentOf(fetched.Id);
  if (!known) {
    _cache.CloudContent.push_back(fetched);
    LogNatively("Set New Item");
    return true;
  }
  // An equal revision changes nothing, even if the data differs, and the id is then not reported
  // as updated.
  if (known->Revision >= fetched.Revision) {
    LogNatively(
        "Didn't Update Current Item: Revision is lower or the same on the remote: local - {0}, remote - {1}",
        known->Revision, fetched.Revision);
    return false;
  }
  *known = fetched;
  LogNatively("Update Current Item");
  return true;
}

void DataCloud::CloudOnAccountChanged(AccountStatus status) {
  Debug::LogBreadcrumb(*this, "CloudOnAccountChanged");
  if (status != AccountStatus::Unknown && status != AccountStatus::LoggedIn) {
    // Drops the unsent queue too. After a switch to another account the Sync below would otherwise
    // send the former account's values there.
    _cache = {};
    SaveCache();
  }
  if (status == AccountStatus::LoggedIn || status == AccountStatus::LoggedInAnotherAccount) Sync();
  // Comes last, so that listeners find the cache already cleared or synced.
  AccountStatusChanged(status);
}

}  // namespace Quillon::DataCloudSystem
