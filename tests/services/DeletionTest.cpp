/*
 * Follows the deletion of an account from the settings to the farewell scene, and on to the empty
 * disk it must leave. The cloud save goes first, then the mail with the request, and the local
 * data last, so a failure on the way keeps the game playable. LocalMail and LocalSavedGames stand
 * in for the outside world and can be told to fail or to be slow. One test talks to a real SMTP
 * server over TLS instead, and the last one checks how far the removal of files may reach.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/storage/Files.h"
#include "engine/storage/JsonValue.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"
#include "metagame/progress/UserData.h"
#include "platform/mail/LocalMail.h"
#include "platform/mail/SmtpMail.h"
#include "platform/notifications/LocalNotificationService.h"
#include "platform/savedgames/LocalSavedGames.h"
#include "services/SmtpServer.h"
#include "services/deletion/DeleteAccountManager.h"
#include "services/deletion/DeleteLocalDataUtilities.h"
#include "services/deletion/EncryptionUtility.h"
#include "services/notifications/AndroidLocalNotificationUtils.h"
#include "support/InSettings.h"

namespace {

using Engine::Files;
using Platform::LocalMail;
using Quillon::Modules::DeleteAccount::DeleteLocalDataUtilities;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Returns right after the confirmation, while the deletion is still running. Callers have to play
// on until the farewell or the failure screen appears.
void AskForDeletion(WholeGame& game) {
  TapInSettings(game, "Legal");
  game.Tap("DeleteAccount");
  game.Tap("ConfirmDeletion");
}

// Compares the whole list, so it is true only once the other scenes have been unloaded.
bool SaysFarewell() {
  return Engine::Scenes::Loaded() == std::vector<std::string>{"QuitApp"};
}

std::string RequestText() {
  return "Hello,\nPlease delete this account from [com.trayaway.game]\n-------------\n" +
         Engine::Device::Current().uniqueIdentifier;
}

// Each TEST_P of this suite runs twice, with the plain profile "{}" and with "ads".
class DeletingTheAccount : public testing::TestWithParam<const char*> {};
INSTANTIATE_TEST_SUITE_P(InBothStrategies, DeletingTheAccount, testing::Values("{}", "ads"));

TEST_P(DeletingTheAccount, MailsTheRequestAndLeavesNothingBehind) {
  WholeGame game({.profiles = {GetParam()}, .level = 5});
  const auto& cloud = Platform::LocalSavedGames::Instance();
  // Planted by hand, so that the check for an empty disk also covers these files.
  for (const char* name : {"/Tervask.data", "/SCP.data", "/analytics-data.json_unreadable"})
    Files::WriteAtomically(Files::PersistentFolder() + name, "[]");
  AskForDeletion(game);
  ASSERT_TRUE(game.PlayUntil(SaysFarewell));
  ASSERT_EQ(LocalMail::Instance().sent.size(), 1u);
  EXPECT_EQ(LocalMail::Instance().sent[0].body, RequestText());
  EXPECT_FALSE(Files::Exists(cloud.PathOf("saved_games_data")));

  // The farewell screen keeps running, is left and comes back. Anything that still saved on a
  // timer, on leaving or on quitting would put a file back.
  game.Play(20);
  game.Leave(60);
  game.Tap("Quit");
  EXPECT_TRUE(Engine::Application::Current().WantsToQuit());
  // The run has to be closed before the disk is read, otherwise a write during shutdown would go
  // unnoticed.
  Engine::Run::Current().Close();
  EXPECT_THAT(WholeGame::ReadDisk(), IsEmpty());
}

TEST(Deletion, NoEventOutlivesTheAccount) {
  WholeGame game({.profiles = {"ads"}, .level = 70, .events = {"*"}});
  game.Play(3);
  Quillon::Modules::DeleteAccount::DeleteAccountManager::Instance().ShowPopup();
  game.Frame();
  game.Tap("ConfirmDeletion");
  ASSERT_TRUE(game.PlayUntil(SaysFarewell));
  // Eight days, or 691200 seconds, during which running events can end and others begin without
  // writing their state again.
  game.Leave(8 * 24 * 3600);
  game.Play(5);
  game.Tap("Quit");
  Engine::Run::Current().Close();
  EXPECT_THAT(WholeGame::ReadDisk(), IsEmpty());
}

TEST(Deletion, NobodyIsCalledBackAfterwards) {
  WholeGame game({.profiles = {R"({"standIns": {"Notifications": {"permission": "Granted"}}})"}, .level = 5});
  game.Leave(5);
  const auto& device = Platform::LocalNotificationService::Instance();
  // Without this the later check for an empty schedule would also pass if nothing had ever been
  // scheduled.
  ASSERT_THAT(device.Scheduled(), Not(IsEmpty()));
  AskForDeletion(game);
  ASSERT_TRUE(game.PlayUntil(SaysFarewell));
  // Leaving is what schedules reminders, so a service that outlived the account would fill the
  // list again here.
  game.Leave(5);
  EXPECT_THAT(device.Scheduled(), IsEmpty());
  namespace Ln = Quillon::Modules::LocalNotifications;
  EXPECT_EQ(Ln::AndroidLocalNotificationUtils::PermissionStatus(), Ln::PermissionStatus::NotRequested);
}

TEST(Deletion, WorksAfterAStartWithoutANetwork) {
  WholeGame game({.profiles = {"offline"}, .level = 5});
  game.Allow("without a network");
  game.Play(4);
  AskForDeletion(game);
  game.Tap("TryLater");
  // The network returns while the game is running. The second attempt has to work without a
  // restart.
  Engine::Device::Current().network = Engine::Device::Network::Local;
  game.Tap("DeleteAccount");
  game.Tap("ConfirmDeletion");
  EXPECT_TRUE(game.PlayUntil(SaysFarewell));
}

TEST(Deletion, EachFailureEndsOnTheFailureScreenAndKeepsTheGame) {
  WholeGame game({.level = 5});
  auto& cloud = Platform::LocalSavedGames::Instance();
  LocalMail::Instance().fails = true;
  AskForDeletion(game);
  game.Tap("TryLater");
  EXPECT_TRUE(game.Logged("Send"));

  LocalMail::Instance().fails = false;
  // The cloud now answers after 40 seconds, but the failure screen is expected within 31, so the
  // deletion has to give up by itself.
  cloud.seconds = 40;
  game.Tap("DeleteAccount");
  game.Tap("ConfirmDeletion");
  // Back must not dismiss the deletion while it is under way.
  game.Back();
  EXPECT_TRUE(game.Sees("Deleting cloud data"));
  game.Tap("TryLater", 31);
  game.Play(60);  // the late answer goes nowhere
  // Mail works again by now, so the empty outbox shows that no request goes out before the cloud
  // has answered.
  EXPECT_THAT(LocalMail::Instance().sent, IsEmpty());
  // Sets the delay for the run that Restart begins, so the deletion is asked for while the first
  // cloud request is still open.
  game.setup.prepare = [] { Platform::LocalSavedGames::Instance().seconds = 40; };
  game.Restart();
  AskForDeletion(game);  // before the cloud has answered at all
  game.Tap("TryLater");
  // The saved level is still there after three failed attempts.
  EXPECT_EQ(Engine::Preferences::GetInt(Metagame::UserData::Data::GameDataCacheKey), 5);
}

TEST_P(DeletingTheAccount, ReachesARealServerOverTlsFromAPausedLevel) {
  SmtpServer server;
  // Made-up values. The profile carries both in Base64, and the mail settings below are encrypted
  // with the same pair, so the game can decrypt them only if it reads K and V correctly.
  const Engine::Bytes key(32, 7), vector(16, 9);
  const Quillon::Modules::DeleteAccount::Encryption::EncryptionUtility cipher(key, vector);
  Engine::JsonValue profile;
  auto& settings = profile["records"]["DeleteAccountSettings"];
  settings["GmailSmtpHost"] = "127.0.0.1";
  settings["GmailSmtpPort"] = server.Port();
  settings["TrustedCertificates"] = server.CertificateFile();
  settings["Data"]["K"] = Engine::ToBase64(key);
  settings["Data"]["V"] = Engine::ToBase64(vector);
  settings["MailData"]["A"] = cipher.Encrypt(std::string("bot@example.com"));
  settings["MailData"]["C"] = cipher.Encrypt(std::string("open sesame"));
  settings["MailData"]["E"] = cipher.Encrypt(std::string("privacy@example.com"));
  WholeGame game({.profiles = {GetParam(), profile.ToText()}, .level = 5});
  game.OpenLevel();
  game.Tap("PauseButton");
  game.Tap("Settings");
  game.Play(1);
  AskForDeletion(game);
  game.Play(2);
  // A real server answers in its own time, so this uses WaitFor where the tests with LocalMail use
  // PlayUntil.
  ASSERT_TRUE(game.WaitFor(SaysFarewell));

  game.Play(10);
  game.Tap("Quit");

  const auto& heard = server.WhatItHeard();
  // Nothing but the greeting and the request for TLS may travel unencrypted.
  EXPECT_EQ(heard.inTheClear, "EHLO localhost\r\nSTARTTLS\r\n");
  using namespace std::string_literals;
  // The login is one Base64 text with a zero byte before the account and another before the
  // password. The s suffix matters: a plain C string would end at the first zero byte.
  for (const std::string& part :
       {Engine::ToBase64("\0bot@example.com\0open sesame"s), "RCPT TO:<privacy@example.com>"s,
        "From: QZ Delete Account Bot <bot@example.com>\r\n"s, "Message-ID: <"s, "@example.com>\r\nFrom: "s,
        "Subject: [com.trayaway.game] account deletion request\r\n"s})
    EXPECT_THAT(heard.encrypted, HasSubstr(part));
  // The body is sent as Base64 broken into lines, so the line breaks must go before it can be
  // compared in one piece.
  EXPECT_THAT(Engine::Text::Replace(heard.encrypted, "\r\n", ""), HasSubstr(Engine::ToBase64(RequestText())));
  for (const auto& entry : Engine::Log::Current().Entries())
    EXPECT_THAT(entry.text, Not(HasSubstr("open sesame")));
}

TEST(Mail, TellsNothingToAServerWithoutTlsOrWithAnUnknownCertificate) {
  for (const bool offersTls : {false, true}) {
    // The first server offers no TLS; the second does, but its certificate was not given to
    // SmtpMail as a trusted one.
    SmtpServer server(offersTls);
    Stage stage;
    Platform::SmtpMail mail({.host = "127.0.0.1", .port = server.Port(), .account = "a", .password = "b"});
    // A line break in an address would end the command and begin another. Send throws at once, not
    // through the task it returns.
    EXPECT_THROW(mail.Send({.sender = "a@b.c", .recipient = "d@e.f>\r\nRCPT TO:<x@y.z"}),
                 Engine::ArgumentError);
    const auto sending = mail.Send({.sender = "a@b.c", .recipient = "d@e.f"});
    ASSERT_TRUE(stage.WaitFor([&] { return sending.Done(); }));
    EXPECT_THROW(sending.Result(), Engine::IoError);
    const auto& heard = server.WhatItHeard();
    // Both parts are searched, since login and sender must not be sent even after a handshake has
    // begun.
    EXPECT_THAT(heard.inTheClear + heard.encrypted,
                testing::AllOf(Not(HasSubstr("AUTH")), Not(HasSubstr("MAIL"))));
  }
}

TEST(Deletion, TakesOnlyWhatTheGameHasMadeEvenWhenThePreferencesResist) {
  namespace fs = std::filesystem;
  const TemporaryFolder disk;
  // The second path begins with the text of the first, so comparing plain prefixes would take the
  // neighbour for a part of the game's folder.
  const std::string own = disk.Path() + "/game", other = disk.Path() + "/game-other";
  fs::create_directories(other + "/letters");
  // A folder with something in it where the preferences file belongs, so it can't be handled as a
  // file.
  fs::create_directories(own + "/preferences.xml/in-the-way");
  fs::create_directory_symlink(other, own + "/link");
  disk.Write("game/letters/to-ann.new", "precious");
  {
    Stage stage({.dataFolder = own});
    stage.Allow("preferences.xml");
    Files::WriteAtomically(Files::CacheFolder() + "/values.json", "{}");
    // Three ways out of the game's folder: directly, through ".." and through a symbolic link.
    // None of them may remove anything.
    for (const std::string& path : {other, own + "/../game-other", own + "/link/letters"})
      DeleteLocalDataUtilities::DeleteDirectorySafe(path).Result();
    DeleteLocalDataUtilities::DeleteLocalData().Result();
    // Written after the deletion, and yet missing from the list below: data that arrives late
    // leaves nothing behind.
    Files::WriteAtomically(own + "/Tervask.data", "[]");
  }
  EXPECT_THAT(Files::List(own), testing::ElementsAre("letters", "link"));
  EXPECT_TRUE(fs::exists(own + "/letters/to-ann.new"));
  EXPECT_TRUE(fs::exists(other + "/letters"));

  // The block ends with the run. A new start on the same folder can save again.
  Stage next({.dataFolder = own});
  Files::WriteAtomically(own + "/new", "");
  EXPECT_TRUE(fs::exists(own + "/new"));
}

}  // namespace
