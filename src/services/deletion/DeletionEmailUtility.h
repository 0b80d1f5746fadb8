#pragma once

#include "engine/base/Callback.h"
#include "platform/mail/MailService.h"

namespace Quillon::Modules::DeleteAccount {

// Asks the makers by mail to delete what their servers know of the player.
class DeletionEmailUtility {
 public:
  static constexpr double PatienceSeconds = 30;
  static constexpr const char* DisplayName = "QZ Delete Account Bot";

  // Exactly one of the three is called.
  static void SendAccountDeletionEmail(const std::string& accountToDeletePlayerId,
                                       Engine::Callback<> onSuccess, Engine::Callback<> onFail,
                                       Engine::Callback<> onCancel);
  static Engine::Task<void> SendEmail(std::string receiverEmail, std::string subject, std::string body,
                                      std::optional<Platform::Mail::File> attachment = {});
};

}  // namespace Quillon::Modules::DeleteAccount
