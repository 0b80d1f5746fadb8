#pragma once

#include <vector>

#include "engine/storage/BackgroundWriter.h"
#include "platform/StandIn.h"
#include "platform/notifications/NotificationService.h"
#include "platform/notifications/PermissionService.h"

namespace Platform {

class LocalBridge;

// The stand-in of notifications and of their permission. Both are kept in a file beside the game's data, as
// they are the system's. A notification whose time has come counts as shown. Who plays in a window gets them
// on the desktop while the game is closed or another window has the focus.
class LocalNotificationService final : public NotificationService, public PermissionService, public StandIn {
 public:
  enum class Permission { NotAsked, Granted, Denied };
  struct State {
    Permission permission = Permission::NotAsked;
    int lastId = 0;
    std::vector<SystemNotification> notifications;

    std::optional<SystemNotification> LatestShown() const;
    std::optional<SystemNotification> Next() const;
  };

  static LocalNotificationService& Instance();
  LocalNotificationService();  // through Instance
  static void AnswerOn(LocalBridge& bridge);
  static std::string FilePath();

  // Hears when the next one is to be shown, or that none is. Empty off screen.
  Engine::Callback<std::optional<Engine::DateTime>> desktop;

  void SetPermission(Permission permission);  // as in the system's settings
  std::vector<SystemNotification> Scheduled() const;
  // The player taps the latest one that is shown; false when there is none.
  bool TapLatest();

  void RegisterChannel(const NotificationChannel& channel) override { Take("RegisterChannel " + channel.id); }
  int Send(SystemNotification notification, const std::string& channelId) override;
  void CancelAllScheduled() override;
  void CancelAllShown() override;
  std::optional<SystemNotification> Opener() const override { return _opener; }

  bool IsGranted(const std::string&) const override { return Answer() == Permission::Granted; }
  void Request(const std::string& permission, Engine::Callback<Reply> onReply) override;
  void Forget(const std::string&) override { SetPermission(Permission::NotAsked); }

 private:
  Engine::Task<void> Ask(std::string permission, Engine::Callback<Reply> onReply);
  Permission Answer() const { return _canBeShown ? _state.permission : Permission::Denied; }
  void FindDesktop();
  void TellDesktop();
  void Load();
  void LoadOpener();
  void SaveSoon();  // a schedule comes in many calls, and is written once
  void Save();      // and tells the desktop

  State _state;
  std::optional<SystemNotification> _opener;
  std::optional<Engine::DateTime> _told;  // the desktop
  bool _canBeShown = true, _isChanged = false;
  Engine::BackgroundWriter _writer;
  Engine::BackgroundWriter _toldInBackground;  // a busy service manager may take seconds to answer
};
BOOST_DESCRIBE_ENUM(LocalNotificationService::Permission, NotAsked, Granted, Denied)
BOOST_DESCRIBE_STRUCT(LocalNotificationService::State, (), (permission, lastId, notifications))

}  // namespace Platform
