/*
 * Keeps the server's contents for each user in memory and mirrors them in one JSON file. The
 * constructor loads that file and then subscribes to server responses. Each response is merged
 * into the store of the user it names, contents that are no longer active are dropped, and the
 * store is saved. Loaded and received contents take the same way in, through
 * OnServerContentUpdate, so the same limits and merging apply to both.
 */
#include "eventservice/content/ServerContentPersistence.h"

#include <fmt/format.h>

#include "core/corelib/EventDispatcher.h"
#include "core/corelib/Json.h"
#include "engine/storage/Files.h"
#include "eventservice/client/Tervask.h"
#include "eventservice/client/TervaskLogger.h"
#include "eventservice/content/ServerContentFactory.h"

namespace EventService {

using Corvanto::Core::Json;
using Engine::Files;
using Engine::JsonValue;

namespace {

// The type is part of the key, so contents of different types can share a name: a user property
// "level" is kept as "user_property:level".
std::string KeyOf(const ServerContent& content) {
  return content.Type() + ":" + content.Name();
}

}  // namespace

ServerContentPersistence::ServerContentPersistence(const std::string& saveDirectory)
    : _savePath(Files::Join(saveDirectory, FileName)) {
  // The kept contents are in place before the first response can be merged into them. Loading asks
  // Tervask for the current user id, so that must already work here.
  Load();
  Corvanto::Core::EventDispatcher<>::GlobalInstance().AddSubscriber(
      ServerResponse::EventDispatcherEventName, {this, &ServerContentPersistence::OnServerResponse});
}

// Users are stored side by side, so a change of user moves no data; the new user's contents are
// only announced from memory.
void ServerContentPersistence::OnUserIdChanged() {
  Save();
  for (const auto& content : ContentsOf(Tervask::Instance().UserId()))
    content->Dispatch();
}

void ServerContentPersistence::OnServerResponse(const std::string&, const std::vector<std::any>& arguments) {
  // The pointer form of any_cast gives null for a wrong type instead of throwing, so no arguments
  // and a wrong argument end in the same error.
  const auto* response = arguments.empty() ? nullptr : std::any_cast<ServerResponse>(&arguments.front());
  if (!response) {
    Logger().Error("Server Response cannot be null!");
    return;
  }
  if (response->userId.empty()) {
    Logger().Error("UserId cannot be null or empty on Server Response!");
    return;
  }
  // The answer to this event lists all that still holds.
  if (response->originClientEvents.contains("client_init")) {
    // With A and B stored and only A in the answer, B is not touched again and stays deactivated,
    // so the removal step below takes it out.
    for (const auto& content : ContentsOf(response->userId))
      content->Deactivate();
  }
  for (const auto& content : response->contents)
    OnServerContentUpdate(content, response->userId);
  // Has to follow the updates, or a content deactivated above would be removed although the answer
  // lists it again.
  DispatchAndRemoveDeactivatedContents(response->userId);
  Save();
}

void ServerContentPersistence::OnServerContentUpdate(const std::shared_ptr<ServerContent>& content,
                                                     const std::string& userId) {
  if (!Store(content, userId)) return;
  if (userId == Tervask::Instance().UserId()) content->Dispatch();
}

bool ServerContentPersistence::Store(const std::shared_ptr<ServerContent>& content,
                                     const std::string& userId) {
  ContentsByKey& stored = _serverContentsByUserId[userId];
  const std::string key = KeyOf(*content);
  // The limit counts the key and the content's text together. A refusal leaves what was stored
  // under the key as it is.
  if (key.size() + content->Content().AsText().size() > LongestContent) {
    Logger().Error("A server content is too long to be kept: " + key.substr(0, 100));
    return false;
  }
  // Looked up before the count is checked, so a full store still takes updates of the keys it has.
  if (const auto* same = stored.Find(key)) {
    (*same)->OverrideContent(content->Content());
    return true;
  }
  if (stored.size() == MostContents) return false;
  stored[key] = content;
  // Logged as the last place is filled, not at each refusal: the 1000th content brings the line,
  // and further new keys are turned away silently.
  if (stored.size() == MostContents) Logger().Error("The service sends more contents than are kept.");
  return true;
}

void ServerContentPersistence::DispatchAndRemoveDeactivatedContents(const std::string& userId) {
  for (const auto& content : ContentsOf(userId)) {
    if (content->Active()) continue;
    // Erased before the dispatch, so a listener that stores a new content under this key does not
    // lose it. The copied list keeps the object alive meanwhile.
    _serverContentsByUserId[userId].erase(KeyOf(*content));
    content->Dispatch();
  }
  // After a response this also clears the empty entry that Store makes for a user whose contents
  // were all refused.
  if (ContentsOf(userId).empty()) _serverContentsByUserId.erase(userId);
}

ServerContentPersistence::Contents ServerContentPersistence::ContentsOf(const std::string& userId) const {
  Contents contents;
  if (const ContentsByKey* stored = _serverContentsByUserId.Find(userId)) {
    for (const auto& [key, content] : *stored)
      contents.push_back(content);
  }
  return contents;
}

void ServerContentPersistence::Save() {
  JsonValue::Object users;
  for (const auto& [userId, contents] : _serverContentsByUserId) {
    JsonValue::List dictionaries;
    for (const auto& [key, content] : contents)
      dictionaries.push_back(content->ToDictionary());
    users[userId] = std::move(dictionaries);
  }
  std::string text = Json::Serialize(std::move(users));
  if (text == _savedText) return;  // as after most answers: no frame waits for the disk then
  try {
    Files::WriteAtomically(_savePath, text);
    // Set only once the write has succeeded, so a failed one is tried again at the next Save.
    _savedText = std::move(text);
    Logger().Info("Server contents saved to persistent storage");
  } catch (const Engine::Error& error) {
    Logger().Error(fmt::format("Server content list serialization failed: {}", error.what()));
  }
}

void ServerContentPersistence::Load() {
  JsonValue users;
  try {
    if (!Files::Exists(_savePath)) {
      Logger().Warning(_savePath + " not found! ignore this message if it's the first time running Tervask");
      return;
    }
    // The raw text is remembered so that the first Save can skip the disk if nothing has changed.
    _savedText = Files::ReadAll(_savePath);
    users = Json::Deserialize(_savedText);
  } catch (const Engine::Error& error) {
    Logger().Error(fmt::format("Error deserializing Tervask server contents: {}", error.what()));
    return;
  }
  if (!users.Is<JsonValue::Object>()) {
    Logger().Error("Failed to deserialize Tervask server contents!");
    return;
  }
  for (const auto& [userId, dictionaries] : users.AsObject()) {
    if (!dictionaries.Is<JsonValue::List>()) continue;
    for (const JsonValue& dictionary : dictionaries.AsList()) {
      if (!dictionary.Is<JsonValue::Object>()) continue;
      if (auto content = ServerContentFactory::FromDictionary(dictionary))
        OnServerContentUpdate(content, userId);
    }
  }
}

}  // namespace EventService
