/*
 * Declares the component through which the support screens reach tickets, comments, images,
 * uploads and ratings. The public calls that take a callback answer it with a ZendeskResponse;
 * private tasks do the longer work, and Respond connects the two. Tasks that read the settings can
 * succeed only after Initialize. The ticket storage and the game fields are shared by the calls
 * and live as long as the component.
 */
#pragma once

#include "engine/objects/Component.h"
#include "platform/helpdesk/HelpDeskService.h"
#include "services/support/ZendeskLocalStorage.h"
#include "services/support/ZendeskResponse.h"

namespace Quillon::Support {

// Between the support screens and the help desk. Every call answers its callback once, and keeps its state to
// itself: several may be under way.
class ZendeskSupportProvider final : public Engine::Component {
 public:
  using Request = HelpDesk::Request;
  using Requests = std::vector<Request>;
  using Texts = std::vector<std::string>;
  using RequestUpdates = ZendeskLocalStorage::RequestUpdates;
  enum class Score { Good, Bad };

  // This list and the next differ only in "closed". One of them is used when GetAllRequests gets
  // an empty status.
  static constexpr const char* ALL_REQUEST_STATUSES = "new,open,pending,hold,solved,closed";
  static constexpr const char* ALL_REQUEST_STATUSES_EXCEPT_FROM_CLOSED = "new,open,pending,hold,solved";
  // Sent with every read of tickets, whether one or many.
  static constexpr const char* GET_REQUESTS_SIDE_LOAD =
      "public_updated_at,last_commenting_agents,last_comment,first_comment";

  // Then the player may try again.
  static constexpr double PatienceSeconds = 15, PatienceForAnAttachment = 120;

  // Called once the desk has answered a connection attempt; from then on IsInitialized is true.
  void Initialize(HelpDesk::Settings settings) { _settings = std::move(settings); }
  bool IsInitialized() const { return _settings.has_value(); }
  const HelpDesk::Settings& Settings() const;  // throws while the desk has not answered

  // The paths name local files, which are uploaded before the ticket itself is sent.
  void CreateRequest(ZendeskCallback<Request> callback, Request wrapper, Texts attachmentPaths);
  void AddComment(ZendeskCallback<HelpDesk::Comment> callback, std::string requestId, std::string text,
                  Texts attachmentPaths);
  void GetAllRequests(ZendeskCallback<Requests> callback, std::string status);
  void GetRequest(ZendeskCallback<Request> callback, std::string id);
  void GetComments(ZendeskCallback<std::vector<HelpDesk::Comment>> callback, std::string id,
                   std::int64_t since);
  void GetImage(ZendeskCallback<std::string> callback, HelpDesk::Attachment attachment,
                bool useAuthentication);
  // The result is the token by which a comment can refer to the file.
  void Upload(ZendeskCallback<std::string> callback, std::string fileName, std::string filePath);
  void CustomerSatisfactionRating(ZendeskCallback<HelpDesk::Rating> callback, std::string requestId,
                                  Score score, std::string comment);
  // No ids: of all tickets.
  void GetRequestUpdates(ZendeskCallback<RequestUpdates> callback, Texts requestIds = {});
  // Answers directly from the local storage, without the desk or a callback. No value stands for
  // all stored tickets.
  ZendeskResponse<bool> MarkRequestAsRead(const std::optional<Texts>& requestIds);

  void AppendCustomGameFieldData(const std::string& id, const std::string& data);
  // Only builds the list; CreateRequest does not add it to the request by itself.
  std::vector<HelpDesk::CustomField> AddIdentifierCustomFields() const;

 private:
  template <class T>
  using Task = Engine::Task<T>;

  // The number of attachments serves only to lengthen the waiting time.
  template <class T>
  Engine::Routine Respond(ZendeskCallback<T> callback, Task<T> work, std::size_t attachments = 0);
  // The tasks take their arguments by value, because a coroutine may go on after the caller's
  // variables are gone. Keep it so when adding one.
  Task<Request> Create(Request request, Texts attachmentPaths);
  Task<HelpDesk::Comment> Comment(std::string requestId, std::string text, Texts attachmentPaths);
  Task<Requests> FetchAll(std::string status);
  Task<Request> FetchOne(std::string id);
  Task<RequestUpdates> FetchUpdates(Texts requestIds);
  Task<std::string> UploadFile(std::string fileName, std::string filePath);
  Task<Texts> UploadAll(Texts paths);
  void ValidateFileSize(const std::string& path) const;
  std::string GameFieldDataToString() const;

  // Empty until the desk has answered, and the only sign of whether there is a connection.
  std::optional<HelpDesk::Settings> _settings;
  ZendeskLocalStorage _storage;
  Engine::OrderedMap<std::string, std::string> _gameFieldData;
};

}  // namespace Quillon::Support
