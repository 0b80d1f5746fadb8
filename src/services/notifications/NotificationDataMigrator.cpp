/*
 * Loads the notification data and converts a record found under the old key. Such a record is read
 * in full if possible, else without its planned messages, else replaced by defaults. The result is
 * saved in the present form and the old key is removed, so that later loads go straight to the
 * present record.
 */
#include "services/notifications/NotificationDataMigrator.h"

#include "framework/firebase/Firebase.h"
#include "framework/storage/DataCache.h"

namespace Quillon::Modules::LocalNotifications {

namespace {

struct NotificationRef {
  int messageId = 0;
  Engine::DateTime time;
};
BOOST_DESCRIBE_STRUCT(NotificationRef, (), (messageId, time))

struct OldData {
  Engine::OrderedMap<int, int> AppOpenedHourCounter;
  std::vector<NotificationRef> scheduledNotifications;
  int targetMessageId = -1, countOfOpenAppByNotification = 0;
};
BOOST_DESCRIBE_STRUCT(OldData, (),
                      (AppOpenedHourCounter, scheduledNotifications, targetMessageId,
                       countOfOpenAppByNotification))

// The old record without its list, whose dates are what can't always be read.
struct PartialData {
  Engine::OrderedMap<int, int> AppOpenedHourCounter;
  int TargetMessageId = -1, CountOfOpenAppByNotification = 0;
};
BOOST_DESCRIBE_STRUCT(PartialData, (), (AppOpenedHourCounter, TargetMessageId, CountOfOpenAppByNotification))

template <class T>
std::optional<T> ReadOldRecord(const std::string& json, const char* failure) {
  // An Engine::Error becomes an empty result and a Crashlytics message, which lets the caller try
  // a simpler shape next.
  try {
    return DataCache::Deserialize<T>(json);
  } catch (const Engine::Error&) {
    Firebase::Crashlytics().LogAsync(failure);
    return std::nullopt;
  }
}

Data FromOldRecord(const std::string& json) {
  if (const auto old = ReadOldRecord<OldData>(json, "LN data fixed when deserializing")) {
    Data data{old->AppOpenedHourCounter, {}, old->targetMessageId, old->countOfOpenAppByNotification};
    // The new record keeps each planned time as the number that ToBinary gives, not as a DateTime.
    for (const NotificationRef& planned : old->scheduledNotifications)
      data.ScheduledNotifications.push_back({planned.messageId, planned.time.ToBinary()});
    return data;
  }
  // This second attempt saves the hour counts, the target message and the open count; the list of
  // planned messages stays empty.
  const auto part = ReadOldRecord<PartialData>(json, "LN data fixed when fix after deserializing");
  if (!part) return {};
  return {part->AppOpenedHourCounter, {}, part->TargetMessageId, part->CountOfOpenAppByNotification};
}

}  // namespace

Data NotificationDataMigrator::LoadData() {
  // The old key is checked first, so while it exists it wins over a record under the new key.
  if (!DataCache::HasData(OldDataSaveId)) return DataCache::LoadData<Data>(Data::DataSaveId).value_or(Data());

  const Data data = FromOldRecord(DataCache::LoadString(OldDataSaveId).value_or(""));
  DataCache::RemoveData(OldDataSaveId);
  data.Save();  // in the same flush, so that there is always one of the two
  return data;
}

}  // namespace Quillon::Modules::LocalNotifications
