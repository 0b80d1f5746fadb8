/*
 * Keeps one reminder for the moment the lives are full, and passes other reminders on to the
 * service. Requests that come too early wait in a list until the start routine finds both the
 * service and the inventory. After that, a change in the lives, their unlimited state or the
 * level's activity works the lives reminder out anew.
 */
#include "metagame/notifications/LwkNotificationsManager.h"

#include "engine/flow/Waits.h"
#include "engine/objects/ObjectTemplate.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/inventory/LivesInventoryItem.h"
#include "metagame/notifications/IReminderService.h"
#include "metagame/time/BaseTimerController.h"

namespace Metagame {
namespace {

LivesInventoryItem& LivesItem() {
  return InventoryManager::Current()->Lives();
}

}  // namespace

void LwkNotificationsManager::OnCreate() {
  if (Get() != this) Engine::Destroy(&Object());
}

Engine::Routine LwkNotificationsManager::StartWhenReady() {
  co_await Engine::Until([] { return IReminderService::Current() && InventoryManager::Current(); });
  // Must come before the waiting requests run, or it would wipe the reminders they add.
  ClearCustomScheduledNotifications();  // those of the last run are rebuilt from what is true now
  _initialized = true;
  _waiting.Take()();
  Listen(LivesItem().OnItemAmountChanged, this, &LwkNotificationsManager::OnLivesChanged);
  const auto update = [this](bool) { OnLivesChanged(LivesItem().Amount()); };
  Listen(LivesItem().OnItemUnlimitedStateChanged, this, update);
  if (const auto hub = LoomwickEventsManager::Get()) hub->OnLevelActiveChangedEvent.Add(this, update);
  OnLivesChanged(LivesItem().Amount());
}

void LwkNotificationsManager::WhenInitialized(Engine::Callback<> request) {
  _initialized ? request() : _waiting.Add(std::move(request));
}

void LwkNotificationsManager::OnLivesChanged(int currentAmount) {
  if (!GameFeatures::LivesEnabled()) return;
  // Adding replaces nothing, so the old reminder has to go first. Without a running timer none
  // takes its place.
  ClearCustomScheduledNotificationWithId(RefilledLivesNotificationId);
  if (const auto& timer = LivesItem().RefreshLivesTimer; timer->IsRunning()) {
    const auto player = DataManager::Get();
    // During a level one life counts as already lost unless IsOn() holds: 3 lives are reckoned as
    // 2, and the reminder comes one interval later.
    const bool oneIsAtStake = player && player->LevelIsActive() && !LivesItem().IsOn();
    ScheduleRefilledLivesNotification(currentAmount - oneIsAtStake, timer->TimeRemaining());
  }
}

void LwkNotificationsManager::ScheduleRefilledLivesNotification(int livesCount,
                                                                Engine::TimeSpan livesTimerTimeRemaining) {
  // The running timer brings one life, hence the - 1. If the maximum were 5, then 2 lives, 30
  // minutes a life and 10 minutes left would give 2 more intervals: 10 + 60 = 70 minutes.
  const int livesAfterNext = ConstantsLWK::MAX_LIVES - 1 - livesCount;
  const auto rest = Engine::TimeSpan::FromMinutes(LivesItem().GetMinutesForRefreshTimer()) * livesAfterNext;
  ScheduleCustomNotification(RefilledLivesNotificationKey, RefilledLivesNotificationId,
                             livesTimerTimeRemaining + rest);
}

void LwkNotificationsManager::ScheduleCustomNotification(const std::string& localizationKey,
                                                         int notificationId, Engine::TimeSpan delay) {
  // Captures copies, since the request may run after the caller's string is gone.
  WhenInitialized([=] { IReminderService::Current()->AddReminder(notificationId, localizationKey, delay); });
}

void LwkNotificationsManager::ClearCustomScheduledNotificationWithId(int notificationId) {
  WhenInitialized([=] { IReminderService::Current()->RemoveReminders(notificationId); });
}

void LwkNotificationsManager::ClearCustomScheduledNotifications() {
  // Requests that still wait for the service are not dropped by this.
  if (IReminderService::Current()) IReminderService::Current()->RemoveAllReminders();
}

}  // namespace Metagame
