/*
 * Turns the callback calls of the support screens into coroutines on the help desk service. Calls
 * to the desk build a task and hand it to Respond, which waits for a limited time and passes the
 * callback a result or an error text. Tasks that read the settings fail while there are none, and
 * that failure reaches the screen by the same path. Tickets that are created, commented on or
 * refreshed are noted in the local storage, which supplies the unread counts and the ids for
 * anonymous users.
 */
#include "services/support/ZendeskSupportProvider.h"

#include <algorithm>
#include <filesystem>

#include "engine/base/Log.h"
#include "engine/flow/Waits.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Files.h"
#include "engine/values/Text.h"
#include "presentation/localization/LocalizationController.h"

namespace Quillon::Support {

using Brisoka::Localization::Core::LocalizationController;
using Engine::Task;
using HelpDesk::HelpDeskService;
using Provider = ZendeskSupportProvider;

namespace {

Task<std::string> FetchImage(HelpDesk::Attachment attachment, bool useAuthentication) {
  try {
    if (!attachment.contentUrl.empty())
      co_return co_await HelpDeskService::Current().GetImage(attachment.contentUrl, useAuthentication);
  } catch (const std::exception& error) {
    Engine::Log::Info(error.what(), "Support");
  }
  // Reached with an empty address as well as after a failed download. The player gets this general
  // text, while the cause of a failed download goes to the log.
  throw Engine::IoError(LocalizationController::Get("usdk_fail_fetch_attachment"));
}

}  // namespace

const HelpDesk::Settings& Provider::Settings() const {
  // Inside a task this exception ends up as the error text of the response, so the tasks need no
  // check of their own.
  if (!_settings) throw Engine::InvalidOperationError(LocalizationController::Get("usdk_no_connection"));
  return *_settings;
}

// Waits for the work and then answers the callback once. The callback is called after the try
// block, so an exception that it throws is not caught here and can't lead to a second answer. A
// timeout ends the waiting; this function does not cancel the work.
template <class T>
Engine::Routine Provider::Respond(ZendeskCallback<T> callback, Task<T> work, std::size_t attachments) {
  ZendeskResponse<T> response;
  try {
    // The limit grows with the files to send: 15 seconds without any, 15 + 2 * 120 = 255 with two.
    const double patience = PatienceSeconds + PatienceForAnAttachment * static_cast<double>(attachments);
    if (!co_await Engine::Within(patience, [work] { return work.Done(); }))
      throw Engine::IoError(LocalizationController::Get("usdk_no_connection"));
    response.result = work.Result();
  } catch (const std::exception& error) {
    response.error = error.what();
  }
  callback(response);
}

// --- writing ---

void Provider::CreateRequest(ZendeskCallback<Request> callback, Request wrapper, Texts attachmentPaths) {
  // Counted before the call below, because the paths are moved there and the order in which
  // arguments are evaluated is not fixed.
  const std::size_t attachments = attachmentPaths.size();
  StartRoutine(
      Respond(std::move(callback), Create(std::move(wrapper), std::move(attachmentPaths)), attachments));
}

Task<Provider::Request> Provider::Create(Request request, Texts attachmentPaths) {
  // The desk's own tags are added to those that the caller has set.
  std::ranges::copy(Settings().contactUsTags, std::back_inserter(request.tags));
  // The files go up first, since the ticket refers to them by the tokens that come back. If one
  // upload fails, no ticket is created.
  for (const std::string& token : co_await UploadAll(std::move(attachmentPaths))) {
    // Tokens hang on the first comment, so a request without comments gets an empty one to carry
    // them. Without attachments nothing is added.
    if (request.comments.empty()) request.comments.emplace_back();
    request.comments.front().uploads.push_back(token);
  }
  const Request created = co_await HelpDeskService::Current().CreateRequest(std::move(request));
  // Stored as read, so the player's own text does not count as an unread comment.
  _storage.Store(created, true);
  co_return created;
}

void Provider::AddComment(ZendeskCallback<HelpDesk::Comment> callback, std::string requestId,
                          std::string text, Texts attachmentPaths) {
  const std::size_t attachments = attachmentPaths.size();
  StartRoutine(Respond(std::move(callback),
                       Comment(std::move(requestId), std::move(text), std::move(attachmentPaths)),
                       attachments));
}

Task<HelpDesk::Comment> Provider::Comment(std::string requestId, std::string text, Texts attachmentPaths) {
  const Texts tokens = co_await UploadAll(std::move(attachmentPaths));
  const Request request = co_await HelpDeskService::Current().UpdateRequest(requestId, {text, tokens});
  // An answer without comments gives an empty comment and skips the storage, where it would set
  // the ticket's count to 0.
  if (request.comments.empty()) co_return HelpDesk::Comment();
  // This marks the whole ticket as read, including replies that came in before this comment.
  _storage.Store(request, true);
  co_return request.comments.back();
}

void Provider::CustomerSatisfactionRating(ZendeskCallback<HelpDesk::Rating> callback, std::string requestId,
                                          Score score, std::string comment) {
  const HelpDesk::Rating rating{score == Score::Good ? "good" : "bad", std::move(comment)};
  StartRoutine(Respond(std::move(callback), HelpDeskService::Current().Rate(std::move(requestId), rating)));
}

// --- attachments ---

void Provider::Upload(ZendeskCallback<std::string> callback, std::string fileName, std::string filePath) {
  // Counts as one attachment, which gives it 135 seconds.
  StartRoutine(Respond(std::move(callback), UploadFile(std::move(fileName), std::move(filePath)), 1));
}

// Throws when the file is missing or larger than the desk's settings allow; a file of exactly the
// maximum size passes.
void Provider::ValidateFileSize(const std::string& path) const {
  const auto size = Engine::Files::Size(path);
  if (!size) throw Engine::IoError(LocalizationController::Get("usdk_file_not_found"));
  if (*size > Settings().maxAttachmentSize)
    throw Engine::ArgumentError(LocalizationController::Get("usdk_file_exceeds_max_size_20_mb"));
}

Task<std::string> Provider::UploadFile(std::string fileName, std::string filePath) {
  // Checked before reading, so a file that is too large is never loaded into memory.
  ValidateFileSize(filePath);
  // Reading happens in a worker, to keep a large file from holding up the caller. The lambda has
  // its own copy of the path and depends on nothing in this coroutine.
  const auto reading = Engine::Workers::Start([filePath] { return Engine::Files::ReadAll(filePath); });
  co_return co_await HelpDeskService::Current().Upload(std::move(fileName), co_await reading);
}

Task<Provider::Texts> Provider::UploadAll(Texts paths) {
  Texts tokens;
  // Files go up one after another, so the tokens keep the order of the paths and the first failure
  // ends the whole list. The desk sees only the last part of a path: "/a/b/shot.png" is sent as
  // "shot.png".
  for (const std::string& path : paths)
    tokens.push_back(co_await UploadFile(std::filesystem::path(path).filename().string(), path));
  co_return tokens;
}

void Provider::GetImage(ZendeskCallback<std::string> callback, HelpDesk::Attachment attachment,
                        bool useAuthentication) {
  StartRoutine(Respond(std::move(callback), FetchImage(std::move(attachment), useAuthentication)));
}

// --- reading ---

void Provider::GetAllRequests(ZendeskCallback<Requests> callback, std::string status) {
  StartRoutine(Respond(std::move(callback), FetchAll(std::move(status))));
}

Task<Provider::Requests> Provider::FetchAll(std::string status) {
  auto& desk = HelpDeskService::Current();
  // An empty status means the default, which includes closed tickets only when the settings show
  // them.
  if (status.empty())
    status = Settings().showClosedRequests ? ALL_REQUEST_STATUSES : ALL_REQUEST_STATUSES_EXCEPT_FROM_CLOSED;
  if (!Settings().anonymous) co_return co_await desk.GetAllRequests(status, GET_REQUESTS_SIDE_LOAD);
  // For an anonymous user, the tickets stored during this run are the only ones asked for, by id.
  const Texts ids = _storage.Ids();
  // With no ids there is nothing to ask, so the answer is an empty list without a call to the
  // desk.
  if (ids.empty()) co_return Requests();
  co_return co_await desk.GetManyRequests(Engine::Text::Join(",", ids), status, GET_REQUESTS_SIDE_LOAD);
}

void Provider::GetRequest(ZendeskCallback<Request> callback, std::string id) {
  StartRoutine(Respond(std::move(callback), FetchOne(std::move(id))));
}

Task<Provider::Request> Provider::FetchOne(std::string id) {
  if (!Settings().conversations)
    throw Engine::InvalidOperationError(LocalizationController::Get("usdk_conversations_are_not_enabled"));
  co_return co_await HelpDeskService::Current().GetRequest(std::move(id), GET_REQUESTS_SIDE_LOAD);
}

void Provider::GetComments(ZendeskCallback<std::vector<HelpDesk::Comment>> callback, std::string id,
                           std::int64_t since) {
  StartRoutine(Respond(std::move(callback), HelpDeskService::Current().GetComments(std::move(id), since)));
}

void Provider::GetRequestUpdates(ZendeskCallback<RequestUpdates> callback, Texts requestIds) {
  // Answered before the function returns, without a routine. This is the one place here that sets
  // an error code.
  if (!HelpDeskService::Current().IsAuthenticated())
    return callback(ZendeskResponse<RequestUpdates>{.error = "End user not authenticated", .errorCode = 1});
  StartRoutine(Respond(std::move(callback), FetchUpdates(std::move(requestIds))));
}

Task<Provider::RequestUpdates> Provider::FetchUpdates(Texts requestIds) {
  if (!_storage.AreUpdatesValid()) {
    // Stored as unread, so the read counts stay as they were: a ticket seen here for the first
    // time with 3 comments reports 3 unread.
    for (const Request& request : co_await FetchAll({}))
      _storage.Store(request, false);
    // Noted only after the fetch has succeeded; after a failure the next call fetches again.
    _storage.NoteRefresh();
  }
  RequestUpdates wanted;
  for (const auto& update : _storage.Updates()) {
    // An empty list of ids lets the updates of all tickets through.
    if (requestIds.empty() || std::ranges::count(requestIds, update.first) > 0) wanted.insert(update);
  }
  co_return wanted;
}

ZendeskResponse<bool> Provider::MarkRequestAsRead(const std::optional<Texts>& requestIds) {
  const Texts stored = _storage.Ids();
  std::size_t marked = 0;
  for (const std::string& id : stored) {
    // Without a list, every stored ticket is marked. MarkAsRead gives true for a ticket that is
    // found, which adds 1.
    if (!requestIds || std::ranges::count(*requestIds, id) > 0) marked += _storage.MarkAsRead(id);
  }
  // Asked for "a" and "b" with only "a" stored, it marks 1 of 2 and the result is false.
  return {.result = marked == (requestIds && !requestIds->empty() ? *requestIds : stored).size()};
}

}  // namespace Quillon::Support
