/*
 * Runs the contact form and files its tickets. Send checks the inputs, locks the form and builds a
 * request, which File passes to the support provider once main is initialized; OnSent then unlocks
 * the form and shows thanks or an error. Ratings go through File too, but without touching the
 * form. The form's interactable flag doubles as the sign that a message is on its way, and
 * _attachmentPaths holds the files for the next ticket.
 */
#include "services/support/views/ZendeskSupportUIVariant.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/base/Device.h"
#include "engine/base/Errors.h"
#include "engine/data/Encoding.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"
#include "framework/AppDeclinationManager.h"
#include "framework/Debug.h"
#include "framework/popups/NativePopups.h"
#include "presentation/localization/LocalizationController.h"
#include "services/support/ZenDeskManager.h"
#include "services/support/ZendeskMainVariant.h"
#include "services/support/ZendeskSupportProvider.h"

namespace Quillon::Support {

using Brisoka::Localization::Core::LocalizationController;
using Engine::Preferences;
using HelpDesk::Request;
namespace Text = Engine::Text;

namespace {

constexpr auto InputBorder = Engine::Color::Hex(0xD8DCDE), InputErrorBorder = Engine::Color::Hex(0xCC3340);

// A rough check, not a full parse: exactly one @, something before it, no spaces, and a dot inside
// the part after it. "a@b" fails for want of a dot, and "a@b@c" because it splits into three
// parts.
bool LooksLikeAddress(std::string_view text) {
  const auto parts = Text::Split(text, '@');
  return parts.size() == 2 && !parts[0].empty() && !Text::Contains(text, " ") &&
         Text::Contains(parts[1], ".") && !parts[1].starts_with('.') && !parts[1].ends_with('.');
}

// Written by hand, or as a file manager copies it: "file:///home/ada/my%20shot.png".
std::string PathFrom(std::string_view written) {
  constexpr std::string_view address = "file://";
  std::string path(Text::Trim(written));
  if (path.starts_with(address)) {
    const std::size_t root = std::min(path.find('/', address.size()), path.size());
    try {
      path = Engine::FromPercentCodes(std::string_view(path).substr(root));
    } catch (const Engine::FormatError&) {  // it leads to no file
    }
  }
  const char* home = std::getenv("HOME");
  // Replaces just the tilde and keeps the slash: with HOME as "/home/ada", "~/a.png" becomes
  // "/home/ada/a.png". Without HOME the path stays as written.
  if (home && path.starts_with("~/")) path.replace(0, 1, home);
  return path;
}

std::string InLowerCase(std::string_view text) {
  return Text::ToLower(text, Engine::Culture::Invariant());
}

}  // namespace

// Sets the border and the hint together, and passes the verdict through so that callers can mark
// and test in one expression.
bool ZendeskSupportUIVariant::Input::Mark(bool valid) const {
  border->color = valid ? InputBorder : InputErrorBorder;
  validation->SetActive(!valid);
  return valid;
}

void ZendeskSupportUIVariant::OnCreate() {
  sendButton->onClick.Add(this, &ZendeskSupportUIVariant::Send);
  attachmentButton->onClick.Add(this, &ZendeskSupportUIVariant::AskForAttachment);
  removeAttachments->onClick.Add(this, [this] { SetAttachments({}); });
  name.field->SetText(Preferences::GetString(NameKey));
  email.field->SetText(Preferences::GetString(EmailKey));
  // Brings the label and the remove button in line with the empty list.
  SetAttachments({});
}

void ZendeskSupportUIVariant::InitCreateRequestPanel() {
  // Leaving early also keeps the page's texts and options as they were until OnSent unlocks the
  // form.
  if (!form->interactable) return;  // the last message is still on its way
  form->Object().SetActive(true);
  const bool hasReaders = HelpDesk::HelpDeskService::Current().HasReaders();
  feedbackToast->text = hasReaders ? "" : LocalizationController::Get("usdk_nobody_reads");
  thanks->SetLocalizationKey(hasReaders ? "usdk_sent_message" : "usdk_kept_message", "");
  feedbackPanel->SetActive(false);
  // Removes the error marks of an earlier attempt; the texts in the fields stay.
  for (const Input* input : {&name, &email, &message})
    input->Mark(true);
  // Rebuilt at each opening, so the options follow the current language and don't pile up.
  categoryDropdown->options.clear();
  for (const std::string& key : ZendeskConfig::Get().categories)
    categoryDropdown->options.push_back(LocalizationController::Get(key));
}

// --- attachments ---

void ZendeskSupportUIVariant::AskForAttachment() {
  const auto text = [](const char* key) { return LocalizationController::Get(key); };
  NativePopups::Input(text("usdk_attach"), text("usdk_attach_message"), "", text("qz_button_ok"),
                      {this, &ZendeskSupportUIVariant::Attach}, text("qz_button_cancel"), {});
}

void ZendeskSupportUIVariant::Attach(const std::string& written) {
  const std::string path = PathFrom(written);
  const bool exists = Engine::Files::Size(path).has_value();
  feedbackToast->text = exists ? "" : LocalizationController::Get("usdk_file_not_found");
  // A path already in the list is ignored, though the message of an earlier failed attempt has
  // been cleared by then. Paths are compared as text, so two spellings of one file count as two.
  if (!exists || std::ranges::count(_attachmentPaths, path) > 0) return;
  _attachmentPaths.push_back(path);
  // The parameter is taken by value, so SetAttachments moves from a copy and not from the member
  // it assigns to.
  SetAttachments(_attachmentPaths);
}

void ZendeskSupportUIVariant::SetAttachments(std::vector<std::string> paths) {
  _attachmentPaths = std::move(paths);
  std::vector<std::string> names;
  // Only the file names are shown; the full paths stay in _attachmentPaths for sending.
  for (const std::string& path : _attachmentPaths)
    names.push_back(std::filesystem::path(path).filename().string());
  attachmentNames->text = Text::Join(", ", names);
  removeAttachments->Object().SetActive(!names.empty());
}

// --- tickets ---

void ZendeskSupportUIVariant::Send() {
  const std::string userName(Text::Trim(name.field->Text())), address(Text::Trim(email.field->Text()));
  // Both marks are made before the test below, and the message is marked first within it.
  // Short-circuiting therefore can't skip one, and all three inputs show their state after a
  // single press.
  const bool hasName = name.Mark(!userName.empty()), hasAddress = email.Mark(LooksLikeAddress(address));
  if (!message.Mark(!Text::IsBlank(message.field->Text())) || !hasName || !hasAddress) return;
  // Blocks a second press and makes InitCreateRequestPanel leave the form alone until OnSent.
  form->interactable = false;
  feedbackToast->text.clear();
  File(CreateRequestWrapperObject(userName, address, message.field->Text()), _attachmentPaths,
       {this, &ZendeskSupportUIVariant::OnSent})
      .Detach();
}

void ZendeskSupportUIVariant::OnSent(const ZendeskResponse<Request>& response) {
  form->interactable = true;
  // On an error the form stays with its text and attachments, so the player can send again; on
  // success the feedback panel takes its place.
  form->Object().SetActive(response.IsError());
  feedbackPanel->SetActive(!response.IsError());
  if (response.IsError()) {
    // Without a network, the localized text replaces the error that came with the response.
    feedbackToast->text =
        Engine::Device::HasNetwork() ? response.error : LocalizationController::Get("usdk_no_connection");
  } else {
    message.field->SetText({});
    categoryDropdown->SetValue(1);
    SetAttachments({});
  }
}

void ZendeskSupportUIVariant::SendAppRatingRequest(const std::string& opinion) {
  // The callback does nothing, so a rating that fails leaves its trace only in the log line
  // written by File.
  File(CreateRequestWrapperForRatingFakePopup(opinion), {}, [](const ZendeskResponse<Request>&) {}).Detach();
}

// The arguments are taken by value because the coroutine suspends before using them, when the
// caller's own objects may be gone.
Engine::Task<void> ZendeskSupportUIVariant::File(Request request, std::vector<std::string> attachmentPaths,
                                                 ZendeskCallback<Request> callback) {
  co_await main->InitImmediate();
  // main is tested again because it may have been destroyed during the wait.
  if (!main) co_return;
  auto& desk = HelpDesk::HelpDeskService::Current();
  // The form and the rating view file under different requesters, so the previous identity is
  // dropped before this ticket's is set.
  desk.DeleteUserInfo();
  desk.SetAnonymousIdentity(request.requester);
  // Added to the fields the request already has, such as the form's category. This must come
  // before the request is moved away below.
  std::ranges::move(main->supportProvider->AddIdentifierCustomFields(),
                    std::back_inserter(request.customFields));
  const auto onAnswer = [callback](const ZendeskResponse<Request>& response) {
    if (response.IsError()) Debug::LogWarning("The ticket was not filed: " + response.error);
    callback(response);
  };
  main->supportProvider->CreateRequest(onAnswer, std::move(request), std::move(attachmentPaths));
}

Request ZendeskSupportUIVariant::CreateRequestWrapperObject(const std::string& userName,
                                                            const std::string& address,
                                                            const std::string& text) const {
  // Stored before sending, so the fields are filled in next time even if this ticket fails.
  Preferences::SetString(NameKey, userName);
  Preferences::SetString(EmailKey, address);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  const std::string& category =
      categoryDropdown->options.at(static_cast<std::size_t>(categoryDropdown->Value()));
  // Spaces and commas each become an underscore: "Lost items, purchases" gives
  // "lost_items__purchases". The invariant culture keeps the lower-casing independent of the
  // device's language.
  const std::string tag = InLowerCase(Text::Replace(Text::Replace(category, " ", "_"), ",", "_"));
  return {
      .subject = ZenDeskManager::GetZendeskSubject(),
      .requester = {userName, address},
      .tags = {"ticket_type_contact_us"},
      .customFields = {ZendeskConfig::Get().Field("CATEGORY_FIELD", tag)},
      .comments = {{.body = text + " \n \nCategory: " + category + "\n" + ZenDeskManager::GetZenDeskBody()}}};
}

Request ZendeskSupportUIVariant::CreateRequestWrapperForRatingFakePopup(const std::string& opinion) {
  // The player gives no contact details here, so the requester's address is built from the game's
  // short code, used on both sides of the @.
  const std::string code = InLowerCase(AppDeclinationManager::AppDeclination()->GameShortCode);
  return {.subject = ZenDeskManager::GetZendeskSubjectForAppRating(),
          .requester = {"App Rating User", code + "@" + code + ".com"},
          .tags = {"ticket_type_app_rating"},
          .comments = {{.body = opinion}}};
}

}  // namespace Quillon::Support
