/*
 * Takes a player's message from the contact form, or from an opinion raised on the message bus, to
 * the tickets kept by LocalHelpDesk. The first tests play the whole game with its settings, form
 * and keyboard. The fixture further down leaves the screens out and calls ZendeskSupportProvider
 * directly, turning its callbacks into return values. Every ticket passes through the same desk,
 * so its list of tickets and its log of requests show the order in which things were filed.
 */
#include <gmock/gmock.h>

#include "ads/AdVisibilityBanManager.h"
#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Device.h"
#include "engine/draw/Screen.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "platform/helpdesk/LocalHelpDesk.h"
#include "services/support/ZenDeskManager.h"
#include "services/support/ZendeskSupportProvider.h"
#include "services/support/views/ZendeskSupportUIVariant.h"
#include "support/InSettings.h"
#include "support/Photograph.h"
#include "support/TemporaryFolder.h"

namespace {

using namespace Quillon::Support;
using HelpDesk::LocalHelpDesk;
using HelpDesk::Request;
using testing::ElementsAre;
using testing::HasSubstr;

bool SupportBansBanners() {
  // Only the ending is compared, so whatever a reason begins with makes no difference.
  return std::ranges::any_of(Ads::AdVisibilityBanManager::BanReasons(Quillon::QZAdType::Banner),
                             [](const std::string& reason) { return reason.ends_with("Zendesk On Screen"); });
}

void RaiseOpinion(const std::string& text) {
  QuillonCore::MediatorLocator::CoreMediator()->Raise(QuillonCore::ZendeskSendAppRatingMessageEvent{text});
}

TEST(Support, FromAnArticleToTheFormAndBothKindsOfTicket) {
  WholeGame game({.profiles = {R"({"records": {"AppDeclinationAndroid": {"faqIDs": [200]}}})"}, .level = 5});
  TapInSettings(game, "ContactUs");
  game.Play(0.5);
  // The record's faqIDs decide which help is offered: with 200 alone, article 211 can be opened
  // and this question is absent. An empty list leads straight to the form, as the later tests use
  // it.
  EXPECT_FALSE(game.Sees("How do I play?"));
  game.Tap("Article_211");
  EXPECT_TRUE(game.Sees("you are not charged twice"));
  EXPECT_TRUE(SupportBansBanners());

  game.Tap("WriteToUs");
  auto& form = game.Find<ZendeskSupportUIVariant>();
  form.name.field->SetText("Ada");
  form.email.field->SetText("ada@nowhere");
  form.message.field->SetText("It froze.");
  // The form starts on entry 1, which std::exchange returns while it chooses 4. That choice comes
  // back as "Ideas, feedback" in the ticket, and the form is on 1 again once the ticket is done.
  EXPECT_EQ(std::exchange(form.categoryDropdown->value, 4), 1);
  game.Tap("SendTicket");
  EXPECT_TRUE(game.Sees("Please check the address"));
  // Closing keeps the view and its fields, which is why the reference to the form stays usable
  // after it is opened again.
  game.Back();
  game.Tap("WriteToUs");  // all that was written is still there
  form.email.field->SetText("ada@example.com");
  Engine::Files::WriteAtomically("memory:/shot.png", "picture");
  form.Attach("memory:/shot.png");
  // A slow desk leaves time to raise the opinion before the first ticket is filed.
  LocalHelpDesk::Instance().seconds = 0.2;
  game.Tap("SendTicket");
  RaiseOpinion("Too hard");  // while the first is under way
  ASSERT_TRUE(game.WaitFor([] { return LocalHelpDesk::Instance().Tickets().size() == 2; }));
  game.Tap("TicketDone");
  EXPECT_FALSE(SupportBansBanners());
  EXPECT_TRUE(form.message.field->Text().empty() && form.attachmentNames->text.empty()) << "for the next one";
  EXPECT_EQ(form.categoryDropdown->Value(), 1);
  EXPECT_EQ(Engine::Preferences::GetString("zendeskEmail"), "ada@example.com");

  // The opinion was sent second but is filed first, because the form's ticket has to wait until
  // its picture is uploaded.
  const Request opinion = LocalHelpDesk::Instance().Tickets()[0],
                ticket = LocalHelpDesk::Instance().Tickets()[1];
  EXPECT_EQ(ticket.subject, "Tray Away Tray Away Games Android v1.0.0");
  EXPECT_THAT(ticket.tags, ElementsAre("ticket_type_contact_us"));
  EXPECT_THAT(ticket.comments.at(0).body,
              testing::StartsWith("It froze. \n \nCategory: Ideas, feedback\nApp Name: Tray Away\n"));
  EXPECT_EQ(ticket.comments[0].uploads.size(), 1u);
  ASSERT_EQ(ticket.customFields.size(), 23u);
  EXPECT_EQ(ticket.customFields[0].value, "ideas__feedback");
  EXPECT_EQ(ticket.customFields[22].id, 28248629280285);
  EXPECT_THAT(ticket.customFields[22].value, HasSubstr("qn-version: "));
  // An opinion goes out under a fixed address, even though the player has just typed one of their
  // own into the form.
  EXPECT_EQ(opinion.requester.email, "tray@tray.com");
  EXPECT_EQ(opinion.comments.at(0).body, "Too hard");
  EXPECT_TRUE(opinion.comments[0].uploads.empty());
  EXPECT_EQ(opinion.customFields.size(), 22u);
}

TEST(Support, TheFormIsWrittenByKeyboardAndTakesAFileAsItIsNamedElsewhere) {
  WholeGame game({.profiles = {R"({"records": {"AppDeclinationAndroid": {"faqIDs": []}}})"}, .level = 5});
  TapInSettings(game, "ContactUs");
  auto& form = game.Find<ZendeskSupportUIVariant>();
  std::string story;
  for (int line = 1; line <= 12; ++line)
    story += "It froze.\n";
  game.Tap("Name");
  // The texts grow from three letters to a long address and twelve lines, so the check of what the
  // label shows also covers text that may outgrow its field.
  for (const auto& [input, text] : {std::pair(&form.name, std::string("Ada")),
                                    {&form.email, "ada.of.lovelace.and.byron@example.com"},
                                    {&form.message, story}}) {
    Engine::Screen::InjectText(text);
    game.Frames(2);
    EXPECT_EQ(input->field->Text(), text);
    EXPECT_TRUE(Finger::Shows(*input->field->label, text.size())) << text;
    Photograph(game, "form-" + input->field->Name());
    // A tab moves the focus on and is not typed. After the message, the third field, it comes
    // round to the name again, which is checked below the loop.
    Engine::Screen::InjectText("\t");
    game.Frame();
  }
  EXPECT_TRUE(form.name.field->IsFocused());
  game.Back();  // ends the typing, and leaves the form as it is
  EXPECT_FALSE(form.name.field->IsFocused());

  const TemporaryFolder folder;
  folder.Write("my shot.png", "picture");
  // Copied into a string, since setenv may overwrite what getenv points to. The old value is put
  // back after the loop because the environment belongs to the whole process.
  const std::string home = getenv("HOME");
  setenv("HOME", folder.Path().c_str(), 1);
  // The same file is named with a space after it, as a URL with an escaped space, and from the
  // home folder. In the last path the percent sign has no two hex digits after it, and this has to
  // end in the message that the file is missing.
  for (const std::string& path :
       {folder.Path() + "/my shot.png ", "file://" + folder.Path() + "/my%20shot.png",
        std::string("~/my shot.png"), std::string("file:///100%.png")}) {
    SCOPED_TRACE(path);
    game.Tap("Attach");
    game.Play(0.6);
    Engine::Screen::InjectText(path + "\n");
    game.Play(0.5);
    const bool exists = !path.ends_with("%.png");
    EXPECT_EQ(game.Sees("my shot.png"), exists);
    EXPECT_EQ(game.Sees("can’t be found"), !exists);
    // An attachment left in place would keep its name on the screen and spoil the check of the
    // next path.
    if (exists) game.Tap("RemoveAttachments");
  }
  setenv("HOME", home.c_str(), 1);
}

TEST(Support, AfterAStartWithoutNetworkTheFormKeepsItsTextAndTriesAgain) {
  WholeGame game(
      {.profiles = {"offline", R"({"records": {"AppDeclinationAndroid": {"faqIDs": []}}})"}, .level = 5});
  game.Allow("without a network");
  TapInSettings(game, "ContactUs");
  auto& form = game.Find<ZendeskSupportUIVariant>();
  form.name.field->SetText("Ada");
  form.email.field->SetText("ada@example.com");
  form.message.field->SetText("Hello");
  game.Tap("SendTicket");
  game.PlayUntil([&] { return game.Sees("can’t be reached"); });
  // The network comes back without a restart. The second try sends the text that is still in the
  // form, and the single ticket at the end shows that the failed try filed nothing.
  Engine::Device::Current().network = Engine::Device::Network::Local;
  game.Tap("SendTicket");
  game.Tap("TicketDone");
  EXPECT_EQ(LocalHelpDesk::Instance().Tickets().size(), 1u);
}

TEST(Support, KeysFromBeforeTheStartReachTicketsThoughNoneFollows) {
  Stage stage;
  QuillonCore::MediatorLocator::RegisterCoreMediator();
  // From here on keys are collected, although there is no form to open until Initialise has run.
  // The second value replaces the first, so the ticket's last field reads "early: 2".
  ZenDeskManager::AfterAssembliesLoaded();
  for (const char* value : {"1", "2"})
    QuillonCore::MediatorLocator::CoreMediator()->Raise(QuillonCore::CustomKey{"early", value});
  EXPECT_FALSE(ZenDeskManager::Instance().OpenContactForm());
  ZenDeskManager::Initialise();
  EXPECT_THAT(stage.Find<ZendeskSupportProvider>().AddIdentifierCustomFields().back().value,
              HasSubstr("early: 2\n"));
}

class SupportProvider : public testing::Test {
 protected:
  // The limit of 4 bytes is inclusive: "four" just fits and "large", with 5, is refused.
  SupportProvider() { provider.Initialize({.contactUsTags = {"game"}, .maxAttachmentSize = 4}); }

  // Makes a plain call of an operation that answers by callback: it starts the operation, plays
  // the stage until the answer is there and returns it. Arguments are deduced apart from
  // Parameters, so a literal such as "More" can still convert. If no answer comes in time, value()
  // throws and the test ends there.
  template <class T, class... Parameters, class... Arguments>
  ZendeskResponse<T> Ask(void (ZendeskSupportProvider::*operation)(ZendeskCallback<T>, Parameters...),
                         Arguments... arguments) {
    std::optional<ZendeskResponse<T>> answer;
    (provider.*operation)([&](const ZendeskResponse<T>& response) { answer = response; }, arguments...);
    stage.WaitFor([&] { return answer.has_value(); });
    return answer.value();
  }

  // The content serves as the file's name too, so it has to be usable as one.
  static std::string FileOf(const std::string& content) {
    Engine::Files::WriteAtomically("memory:/" + content, content);
    return "memory:/" + content;
  }

  using Texts = std::vector<std::string>;
  Stage stage;
  ZendeskSupportProvider& provider = stage.Add<ZendeskSupportProvider>();
  LocalHelpDesk& desk = LocalHelpDesk::Instance();
};

TEST_F(SupportProvider, ATicketWaitsForItsFilesAndIsNotFiledWithOneTooLarge) {
  EXPECT_TRUE(Ask(&ZendeskSupportProvider::CreateRequest, Request(), Texts{FileOf("large")}).IsError());
  // The size is checked before anything is sent, so a file that is too large leaves neither an
  // upload nor a ticket behind.
  EXPECT_TRUE(desk.Requests().empty());
  const auto filed =
      Ask(&ZendeskSupportProvider::CreateRequest, Request(), Texts{FileOf("a"), FileOf("b"), FileOf("four")});
  EXPECT_THAT(desk.Requests(), ElementsAre("Upload", "Upload", "Upload", "CreateRequest"));
  EXPECT_THAT(filed.result->tags, ElementsAre("game"));
  const HelpDesk::Attachment last{filed.result->comments.at(0).uploads.at(2)};
  EXPECT_EQ(Ask(&ZendeskSupportProvider::GetImage, last, true).result, "four");
}

TEST_F(SupportProvider, ATicketThatIsDeletedByHandCostsNoOther) {
  for (int ticket = 1; ticket <= 3; ++ticket) {
    // Two tickets exist when the first is deleted. A number taken from the count of those left
    // would be 2 again and overwrite the second ticket; with a fresh number, tickets 2 and 3
    // remain.
    if (ticket == 3)
      Engine::Files::Delete(Engine::Files::PersistentFolder() + "/help-desk/tickets/00001.json");
    Ask(&ZendeskSupportProvider::CreateRequest, Request(), Texts());
  }
  EXPECT_EQ(desk.Tickets().size(), 2u);
}

TEST_F(SupportProvider, AFileIsSentWhateverItsNameIs) {
  // A path with a drive and backslashes, a name too long for a disk, and an ending too long for
  // one. The token keeps ".png" where the name had it and stays within 255 bytes.
  for (const std::string& name :
       {std::string("C:\\shot.png"), std::string(300, 'x') + ".png", "x." + std::string(300, 'x')}) {
    const auto token = Ask(&ZendeskSupportProvider::Upload, name, FileOf("a"));
    ASSERT_FALSE(token.IsError()) << name;
    EXPECT_EQ(token.result->ends_with(".png"), name.ends_with(".png"));
    EXPECT_LE(token.result->size(), 255u) << "no disk takes longer names";
    EXPECT_EQ(Ask(&ZendeskSupportProvider::GetImage, HelpDesk::Attachment{*token.result}, true).result, "a");
  }
}

TEST_F(SupportProvider, AnswersOfTheDeskAreUnreadUntilMarked) {
  // Without an identity there is nobody to look up tickets for, so the answer is error 1.
  EXPECT_EQ(Ask(&ZendeskSupportProvider::GetRequestUpdates, Texts()).errorCode, 1);
  desk.SetAnonymousIdentity({"Ada", "ada@example.com"});
  const std::string id = Ask(&ZendeskSupportProvider::CreateRequest, Request(), Texts()).result->id;
  EXPECT_EQ(Ask(&ZendeskSupportProvider::AddComment, id, "More", Texts()).result->body, "More");
  desk.UpdateRequest(id, {"We are on it"});
  stage.Frames(2);
  // Only the desk's answer counts as unread; the player's own "More" does not.
  EXPECT_EQ(Ask(&ZendeskSupportProvider::GetRequestUpdates, Texts()).result->at(id), 1);
  // One unknown id makes the result false, yet the known one is marked all the same, as the next
  // line shows.
  EXPECT_EQ(provider.MarkRequestAsRead(Texts{id, "unknown"}).result, false);
  EXPECT_TRUE(Ask(&ZendeskSupportProvider::GetRequestUpdates, Texts()).result->empty());
  // The updates were asked for three times, but the desk was asked only once.
  EXPECT_EQ(desk.CountRequests("GetManyRequests"), 1);
}

}  // namespace
