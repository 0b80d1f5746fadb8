/*
 * Adds a debug-menu page that shows the Firebase installation id and a token, and lets a tester
 * copy, mail or log them. The mail and the log entry share the same subject and body builders and
 * differ only in the token passed in.
 */
#include "analytics/pages/AskingPage.h"
#include "analytics/pages/Pages.h"
#include "debug/pages/InstallationToken.h"
#include "engine/base/Application.h"
#include "engine/draw/Clipboard.h"
#include "framework/Debug.h"
#include "framework/firebase/Firebase.h"
#include "framework/native/Native.h"

namespace Analytics {

namespace {

using DebugMenu::TokenForTesters;

class FirebaseInstallationsDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Firebase Installations"; }

  void OnStart() override {
    AddLongText("Token", TokenForTesters);
    AddText("Id", Id);
    AddButton("Copy Token", [] { Engine::Clipboard::SetText(TokenForTesters()); });
    // The id is asked for again at each press, so the copy doesn't depend on what the page showed
    // earlier.
    AddButton("Copy Id", [] { Engine::Clipboard::SetText(Id()); });
    AddButton<&MailBothEntries>("Send both via mail");
    // Logs travel with reports and mails, so the token stays out of them.
    AddButton("Log Tokens",
              [] { Quillon::Debug::Log(MailSubject() + "\n" + MailBody(DebugMenu::HiddenToken)); });
  }

 private:
  static std::string Id() { return Quillon::Firebase::Installations().Id(); }

  static std::string MailSubject() {
    const Engine::Application& application = Engine::Application::Current();
    return "Firebase Token data for " + application.productName + " v" + application.version;
  }

  // The caller chooses the token: the mail passes the one for testers, the log a placeholder. The
  // id is included in both.
  static std::string MailBody(const std::string& token) { return "Token:\n" + token + "\n\nId:\n" + Id(); }

  static void MailBothEntries() {
    // A false result means that no composer opened, and the tester is told so.
    if (!Quillon::Native::OpenNativeEmailComposer("", MailSubject(), MailBody(TokenForTesters())))
      DebugMenu::NotifyOfMissingComposer();
  }
};

}  // namespace

void AddFirebaseInstallationsDebugPage() {
  DebugPages::Add<FirebaseInstallationsDebugPage>();
}

}  // namespace Analytics
