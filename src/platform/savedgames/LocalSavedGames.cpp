/*
 * Answers requests for saved games from files in one folder: the data under the saved game's name,
 * its description in a second file. Open, read and commit hand their work to Serve, which waits
 * for the service's answer, checks authentication and turns an IoError into a status. Open returns
 * no data; a read with the opened metadata fetches it.
 */
#include "platform/savedgames/LocalSavedGames.h"

#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/storage/Files.h"
#include "engine/storage/JsonValue.h"

namespace Platform {

using Engine::Files;

namespace {

std::string ContentOrNothing(const std::string& path) {
  // A missing file reads as empty, so a game never saved opens like any other.
  return Files::Exists(path) ? Files::ReadAll(path) : "";
}

}  // namespace

SavedGames& SavedGames::Current() {
  return LocalSavedGames::Instance();
}

LocalSavedGames& LocalSavedGames::Instance() {
  static Engine::RunLocal<LocalSavedGames> instance;
  return *instance;
}

LocalSavedGames::LocalSavedGames()
    : StandIn("SavedGames"), folder(Files::FolderBesideTheData("saved-games")) {
  if (const auto* given = Setting("folder")) folder = given->AsText();
}

std::string LocalSavedGames::PathOf(const std::string& name) const {
  return Files::Join(folder, name);
}

void LocalSavedGames::Activate() {
  if (!present) throw Engine::IoError("This device has no saved games.");
}

Engine::Task<bool> LocalSavedGames::Authenticate() {
  try {
    co_await AnswerOnline("Authenticate");
  } catch (const Engine::IoError&) {
    co_return false;
  }
  // A failed attempt returns above without clearing an earlier success.
  co_return _isAuthenticated = true;
}

SavedGames::Request LocalSavedGames::OpenWithManualConflictResolution(std::string name,
                                                                      ConflictResolver resolver) {
  return Serve("Open", [this, name, resolver] {
    if (const std::string unmerged = PathOfUnmerged(name); Files::Exists(unmerged)) {
      // The resolver gets the stored version first, then the unmerged one, which has no
      // description. The unmerged file goes only after Store: if that throws, the conflict is
      // still there at the next open.
      Store(resolver(Load(name), {{name, ""}, Engine::ToBytes(Files::ReadAll(unmerged))}));
      Files::Delete(unmerged);
    }
    return Version{Load(name).metadata, {}};
  });
}

SavedGames::Request LocalSavedGames::OpenWithLastKnownGood(std::string name) {
  // Keeps what is stored; an unmerged version is thus dropped.
  return OpenWithManualConflictResolution(std::move(name),
                                          [](const Version& current, const Version&) { return current; });
}

SavedGames::Request LocalSavedGames::ReadBinaryData(Metadata opened) {
  // Only the name is used; the description is read afresh.
  return Serve("Read", [this, opened] { return Load(opened.name); });
}

SavedGames::Request LocalSavedGames::CommitUpdate(Metadata opened, std::string description,
                                                  Engine::Bytes data) {
  // Description and data are held in the closure, because the work runs only after the service has
  // answered.
  return Serve("Commit", [this, version = Version{{opened.name, description}, std::move(data)}] {
    Store(version);
    return Version{version.metadata, {}};
  });
}

void LocalSavedGames::Delete(const Metadata& opened) {
  // Not through Serve: an IoError reaches the caller instead of becoming a status.
  Take("Delete");
  Files::Delete(PathOf(opened.name));
  Files::Delete(PathOfDescription(opened.name));
}

SavedGames::Request LocalSavedGames::Serve(std::string request, std::function<Version()> work) {
  try {
    co_await AnswerOnline(std::move(request));
    if (!_isAuthenticated) co_return OperationResult{.status = RequestStatus::AuthenticationError};
    Version version = work();
    co_return OperationResult{RequestStatus::Success, std::move(version.metadata), std::move(version.data)};
  } catch (const Engine::IoError& error) {
    Engine::Log::Warning(error.what(), "SavedGames");
    co_return OperationResult{.status = RequestStatus::InternalError};
  }
}

SavedGames::Version LocalSavedGames::Load(const std::string& name) const {
  return {{name, ContentOrNothing(PathOfDescription(name))}, Engine::ToBytes(ContentOrNothing(PathOf(name)))};
}

void LocalSavedGames::Store(const Version& version) const {
  Files::WriteAtomically(PathOf(version.metadata.name), Engine::ToText(version.data));
  Files::WriteAtomically(PathOfDescription(version.metadata.name), version.metadata.description);
}

}  // namespace Platform
