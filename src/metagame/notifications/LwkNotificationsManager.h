#pragma once

#include <string>

#include "engine/flow/Task.h"
#include "engine/values/TimeSpan.h"
#include "presentation/common/SingletonMonoBehaviourWithGet.h"

namespace Metagame {

// Reminds the player of full lives, and of whatever else a feature asks. What is asked before the service is
// ready waits for it.
class LwkNotificationsManager final
    : public Presentation::SingletonMonoBehaviourWithGet<LwkNotificationsManager> {
 public:
  static constexpr const char* RefilledLivesNotificationKey = "local_notification_lives_refilled";
  static constexpr int RefilledLivesNotificationId = 100;

  void OnCreate() override;
  void OnStart() override { StartRoutine(StartWhenReady()); }

  void OnLivesChanged(int currentAmount);
  void ScheduleRefilledLivesNotification(int livesCount, Engine::TimeSpan livesTimerTimeRemaining);
  void ScheduleCustomNotification(const std::string& localizationKey, int notificationId,
                                  Engine::TimeSpan delay);
  void ClearCustomScheduledNotificationWithId(int notificationId);
  static void ClearCustomScheduledNotifications();

 private:
  Engine::Routine StartWhenReady();
  void WhenInitialized(Engine::Callback<> request);

  Engine::CallbackList<> _waiting;
  bool _initialized = false;
};

}  // namespace Metagame
