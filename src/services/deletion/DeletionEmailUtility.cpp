/*
 * Builds the mail that asks for an account's deletion, sends it over SMTP and reports the result
 * through one of three callbacks. The public entry starts a detached task and returns at once, so
 * callers learn the outcome from the callbacks alone. SendEmail can also be used directly and then
 * hands its task to the caller. Account, password and recipient are deciphered from the settings
 * when they are needed.
 */
#include "services/deletion/DeletionEmailUtility.h"

#include "engine/flow/Waits.h"
#include "framework/AppDeclinationManager.h"
#include "framework/Debug.h"
#include "platform/mail/SmtpMail.h"
#include "services/deletion/DeleteAccountSettings.h"
#include "services/deletion/EncryptionUtility.h"

namespace Quillon::Modules::DeleteAccount {

namespace {

// Without a server there is nothing to decipher.
std::string Deciphered(const std::string& setting) {
  const auto& settings = DeleteAccountSettings::Get();
  if (settings.GmailSmtpHost.empty()) return {};
  // Key and initialisation vector are stored as Base64 and must be decoded to bytes first.
  return Encryption::EncryptionUtility(Engine::FromBase64(settings.Data.K),
                                       Engine::FromBase64(settings.Data.V))
      .Decrypt(setting);
}

// The parameters are taken by value because the task is detached and goes on after the caller's
// own strings may be gone.
Engine::Task<void> RequestDeletion(std::string accountId, Engine::Callback<> onSuccess,
                                   Engine::Callback<> onFail, Engine::Callback<> onCancel) {
  // Starts as success and is replaced in the handlers. Calling it once, after the try block, means
  // that one callback runs and that an exception thrown by it isn't mistaken for a failed mail.
  Engine::Callback<> outcome = onSuccess;
  try {
    // A bundle id of "com.example.game" gives the subject "[com.example.game] account deletion
    // request".
    const std::string app = "[" + AppDeclinationManager::AppDeclination()->BundleId + "]";
    const Engine::Task<void> sending = DeletionEmailUtility::SendEmail(
        Deciphered(DeleteAccountSettings::Get().MailData.E), app + " account deletion request",
        "Hello,\nPlease delete this account from " + app + "\n-------------\n" + accountId);
    // Bounds the wait, so that a silent server ends in onFail and the popup doesn't stay on its
    // loading screen.
    if (!co_await Engine::Within(DeletionEmailUtility::PatienceSeconds, [sending] { return sending.Done(); }))
      throw Engine::IoError("The mail server doesn't answer.");
    // Done says just that the task has ended; reading the result brings an error from the sending
    // into the handlers below.
    sending.Result();
  } catch (const Engine::CancelledError&) {
    // This handler must stand before the general one, since handlers are tried in order.
    outcome = onCancel;
  } catch (const std::exception& error) {
    Debug::LogError(error.what());
    outcome = onFail;
  }
  outcome();
}

}  // namespace

void DeletionEmailUtility::SendAccountDeletionEmail(const std::string& accountToDeletePlayerId,
                                                    Engine::Callback<> onSuccess, Engine::Callback<> onFail,
                                                    Engine::Callback<> onCancel) {
  RequestDeletion(accountToDeletePlayerId, std::move(onSuccess), std::move(onFail), std::move(onCancel))
      .Detach();
}

Engine::Task<void> DeletionEmailUtility::SendEmail(std::string receiverEmail, std::string subject,
                                                   std::string body,
                                                   std::optional<Platform::Mail::File> attachment) {
  const auto& settings = DeleteAccountSettings::Get();
  // Used twice, as the mail's sender and as the login, so it is copied into the mail and not
  // moved.
  const std::string account = Deciphered(settings.MailData.A);
  Platform::Mail mail{DisplayName,        account,         std::move(receiverEmail),
                      std::move(subject), std::move(body), std::move(attachment)};
  // This is an ordinary function and not a coroutine: an error while deciphering is thrown
  // straight at the caller, not through the returned task.
  return Platform::SmtpMail({.host = settings.GmailSmtpHost,
                             .port = settings.GmailSmtpPort,
                             .account = account,
                             .password = Deciphered(settings.MailData.C),
                             .trustedCertificates = settings.TrustedCertificates})
      .Send(std::move(mail));
}

}  // namespace Quillon::Modules::DeleteAccount
