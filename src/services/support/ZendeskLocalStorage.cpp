/*
 * Keeps two numbers for each ticket, the comments it had when last stored and those already read;
 * their difference is the unread count. It also keeps the time of the last refresh, by which a
 * caller decides whether to fetch again.
 */
#include "services/support/ZendeskLocalStorage.h"

#include "engine/base/Time.h"

namespace Quillon::Support {

void ZendeskLocalStorage::Store(const HelpDesk::Request& request, bool read) {
  // The read count is left alone: with 3 read and 5 comments now, Updates reports 2.
  _requests[request.id].comments = static_cast<int>(request.comments.size());
  if (read) MarkAsRead(request.id);
}

bool ZendeskLocalStorage::MarkAsRead(const std::string& id) {
  Seen* seen = _requests.Find(id);
  if (seen) seen->read = seen->comments;
  return seen != nullptr;
}

std::vector<std::string> ZendeskLocalStorage::Ids() const {
  std::vector<std::string> ids;
  for (const auto& request : _requests)
    ids.push_back(request.first);
  return ids;
}

ZendeskLocalStorage::RequestUpdates ZendeskLocalStorage::Updates() const {
  RequestUpdates updates;
  for (const auto& [id, seen] : _requests) {
    if (seen.comments > seen.read) updates[id] = seen.comments - seen.read;
  }
  return updates;
}

bool ZendeskLocalStorage::AreUpdatesValid() const {
  // False before the first refresh. One made at 100 seconds holds until just before 3700.
  return _refreshedAt && Engine::Clock::Current().SteadySeconds() < *_refreshedAt + UpdatesValidSeconds;
}

void ZendeskLocalStorage::NoteRefresh() {
  _refreshedAt = Engine::Clock::Current().SteadySeconds();
}

}  // namespace Quillon::Support
