/*
 * Plays a help desk on the local disk: each ticket is a JSON file named by its id, each upload a
 * file named by its token. Calls that change a ticket load it, alter it and write the whole file
 * back, after the wait for the answer and without another co_await in between, so tasks on the
 * same thread can't overwrite each other's changes. The identity is held in memory and decides
 * what GetAllRequests finds.
 */
#include "platform/helpdesk/LocalHelpDesk.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/Json.h"
#include "engine/values/Text.h"

namespace Platform::HelpDesk {

using Engine::Files;
using Engine::Json;
using Engine::Task;

namespace {

std::string TicketFolder() {
  return Files::PersistentFolder() + "/help-desk/tickets";
}

std::string UploadFolder() {
  return Files::PersistentFolder() + "/help-desk/uploads";
}

// One more than the highest number, not the count, so a gap doesn't lead to a number in use.
// "00002.json" and "00007.png" give "00008", an empty folder "00001"; names that don't start with
// a number count as 0. The zeros make the order of names that of numbers up to 99999.
std::string NextNumberIn(const std::string& folder) {
  int last = 0;
  for (const std::string& name : Files::List(folder))
    last = std::max(last, Engine::Text::TryParseInt(name.substr(0, name.find('.'))).value_or(0));
  return fmt::format("{:05}", last + 1);
}

// With its dot; none when the name has none that serves for a file here.
std::string EndingOf(const std::string& name) {
  constexpr std::size_t Longest = 10;
  // Without a dot rfind gives npos, which min turns into the size, so the ending is empty instead
  // of substr throwing.
  const std::string ending = name.substr(std::min(name.rfind('.'), name.size()));
  // "photo.jpeg" gives ".jpeg". In "a.b/c" the ending would be ".b/c", which names a folder, so it
  // is dropped; the length includes the dot.
  const bool serves = ending.size() <= Longest && ending.find_first_of("/\\") == ending.npos;
  return serves ? ending : "";
}

Request LoadTicket(const std::string& id) {
  return Json::Read<Request>(Files::ReadAll(Files::Join(TicketFolder(), id + ".json")));
}

void SaveTicket(const Request& request) {
  Files::WriteAtomically(Files::Join(TicketFolder(), request.id + ".json"),
                         Json::Write(request, {.indented = true}));
}

// The commas on both sides make whole entries match: "1" isn't found in "11,12", as ",1," doesn't
// occur in ",11,12,". Entries must have no spaces around them.
bool IsListed(const std::string& word, const std::string& list) {
  return Engine::Text::Contains("," + list + ",", "," + word + ",");
}

}  // namespace

HelpDeskService& HelpDeskService::Current() {
  return LocalHelpDesk::Instance();
}

LocalHelpDesk& LocalHelpDesk::Instance() {
  static Engine::RunLocal<LocalHelpDesk> instance;
  return *instance;
}

std::vector<Request> LocalHelpDesk::Tickets() const {
  std::vector<Request> tickets;
  for (const std::string& name : Files::List(TicketFolder())) {
    if (name.ends_with(".json")) tickets.push_back(LoadTicket(name.substr(0, name.rfind('.'))));
  }
  return tickets;
}

Task<Settings> LocalHelpDesk::Connect(Account, std::string) {
  co_await AnswerOnline("Connect");
  co_return settings;
}

Task<std::string> LocalHelpDesk::Upload(std::string fileName, std::string content) {
  co_await AnswerOnline("Upload");
  const std::string token = NextNumberIn(UploadFolder()) + EndingOf(fileName);
  Files::WriteAtomically(Files::Join(UploadFolder(), token), content);
  co_return token;
}

Task<Request> LocalHelpDesk::CreateRequest(Request request) {
  co_await AnswerOnline("CreateRequest");
  // Whatever id, status and comment times the caller filled in are replaced. The number is taken
  // after the wait, right before the file is written, so two requests under way don't get the same
  // one.
  request.id = NextNumberIn(TicketFolder());
  request.status = "new";
  for (Comment& comment : request.comments)
    comment.createdAt = Engine::Clock::Current().UtcTicks();
  SaveTicket(request);
  co_return request;
}

Task<Request> LocalHelpDesk::UpdateRequest(std::string id, Comment comment) {
  co_await AnswerOnline("UpdateRequest");
  Request request = LoadTicket(id);
  // The desk's clock sets the time, which GetComments later compares with its `since`.
  comment.createdAt = Engine::Clock::Current().UtcTicks();
  request.comments.push_back(std::move(comment));
  SaveTicket(request);
  co_return request;
}

Task<Rating> LocalHelpDesk::Rate(std::string id, Rating rating) {
  co_await AnswerOnline("Rate");
  Request request = LoadTicket(id);
  request.rating = rating;
  SaveTicket(request);
  co_return rating;
}

Task<std::vector<Request>> LocalHelpDesk::GetAllRequests(std::string statuses, std::string) {
  co_await AnswerOnline("GetAllRequests");
  auto tickets = Tickets();
  std::erase_if(tickets, [&](const Request& ticket) {
    // Tickets belong to an identity by their email alone. With no identity set the list is empty,
    // not an error.
    return !_identity || ticket.requester.email != _identity->email || !IsListed(ticket.status, statuses);
  });
  co_return tickets;
}

Task<std::vector<Request>> LocalHelpDesk::GetManyRequests(std::string ids, std::string statuses,
                                                          std::string) {
  co_await AnswerOnline("GetManyRequests");
  auto tickets = Tickets();
  // Goes through the tickets rather than the ids, so an unknown id is passed over and a repeated
  // one gives its ticket once. The identity plays no part.
  std::erase_if(tickets, [&](const Request& ticket) {
    return !IsListed(ticket.id, ids) || !IsListed(ticket.status, statuses);
  });
  co_return tickets;
}

Task<Request> LocalHelpDesk::GetRequest(std::string id, std::string) {
  co_await AnswerOnline("GetRequest");
  co_return LoadTicket(id);
}

Task<std::vector<Comment>> LocalHelpDesk::GetComments(std::string id, std::int64_t since) {
  co_await AnswerOnline("GetComments");
  auto comments = LoadTicket(id).comments;
  // The limit is inclusive: with `since` 500, a comment made at 500 stays and one made at 499
  // goes.
  std::erase_if(comments, [&](const Comment& comment) { return comment.createdAt < since; });
  co_return comments;
}

Task<std::string> LocalHelpDesk::GetImage(std::string contentUrl, bool) {
  co_await AnswerOnline("GetImage");
  co_return Files::ReadAll(Files::Join(UploadFolder(), contentUrl));
}

Task<HelpCenter> LocalHelpDesk::GetHelpCenter(std::string locale) {
  co_await AnswerOnline("GetHelpCenter");
  const std::string folder = Engine::Assets::Path("helpdesk");
  const std::string own = Files::Join(folder, locale + ".json");
  // A language without a file of its own gets the English articles.
  co_return Json::Read<HelpCenter>(Files::ReadAll(Files::Exists(own) ? own : folder + "/en.json"));
}

}  // namespace Platform::HelpDesk
