/*
 * Wipes the game's saved data: first the preferences, then the persistent folder, then the cache
 * folder. Saving is stopped before the folders are touched, so that nothing is written back behind
 * the deletion. In the persistent folder itself just the names known to IsOfTheGame are removed; a
 * folder inside it goes as a whole. Failures are reported and don't stop the remaining steps.
 */
#include "services/deletion/DeleteLocalDataUtilities.h"

#include <algorithm>
#include <filesystem>
#include <string_view>

#include "engine/flow/Waits.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/firebase/Firebase.h"

namespace Quillon::Modules::DeleteAccount {

using Engine::Files;

namespace {

// Three attempts have two pauses between them, so a stubborn folder adds 0.3 seconds of waiting.
constexpr int DeletionAttempts = 3;
constexpr double SecondsBetweenAttempts = 0.15;

void ReportWipeFailure(const std::string& line) {
  // Detached, so the wipe doesn't wait for the report.
  Firebase::Crashlytics().LogAsync(line).Detach();
}

void ThrowUnlessInside(const std::string& own, const std::string& path) {
  // The added slash matters: with "/data/app" as the own folder, "/data/app2/x" is refused
  // although it begins with the same letters.
  if (!path.starts_with(own + "/")) throw Engine::ArgumentError("It is not a folder of the game.");
  const std::string inside = Files::Join(own, path.substr(own.size() + 1));  // refuses ".."
  // Walks up from the parent to just below the own folder. For "/data/app/a/b" it checks
  // "/data/app/a" and stops at "/data/app". The last part, "b", isn't checked, because a link
  // there is itself what gets deleted.
  for (auto step = std::filesystem::path(inside).parent_path(); step.string().size() > own.size();
       step = step.parent_path()) {
    if (std::filesystem::is_symlink(step)) throw Engine::ArgumentError("It lies behind a link.");
  }
}

void DeleteOwnFolder(const std::string& path) {
  const std::string own = Files::PersistentFolder();
  // The data folder itself is cleared entry by entry below; another path must pass the check and
  // is then deleted whole.
  if (path != own) {
    ThrowUnlessInside(own, path);
    return Files::Delete(path);
  }
  // The folder itself stays: the run has locked it. One file that stays must not keep the others.
  std::exception_ptr failure;
  for (const std::string& name : Files::List(own)) {
    if (!DeleteLocalDataUtilities::IsOfTheGame(name)) continue;
    try {
      Files::Delete(own + "/" + name);
    } catch (const Engine::IoError&) {
      // Remembers the latest failure and goes on with the next name; an error of another kind
      // leaves the loop at once.
      failure = std::current_exception();
    }
  }
  // Thrown after the loop so that the caller can try again; the next listing no longer holds what
  // was already removed.
  if (failure) std::rethrow_exception(failure);
}

}  // namespace

// A new file or folder of a feature belongs here; DeletionTest finds what is missing.
bool DeleteLocalDataUtilities::IsOfTheGame(std::string_view name) {
  constexpr std::string_view Names[] = {"preferences.xml",
                                        "lock",
                                        "come-forward",
                                        "cache",
                                        "help-desk",
                                        "cacheoverride.txt",
                                        "Tervask.data",
                                        "SCP.data",
                                        "inter25.dat",
                                        "inter25",
                                        "analytics-data.json",
                                        "analytics-data.json_unreadable",
                                        "conditions.et",
                                        "events.et",
                                        "impressionsData.json",
                                        "desiredImpressionsData.json"};
  // Beside the exact names, two patterns count: "preferences.xml" followed by the mark for damaged
  // files, and names such as "nr_7.dat".
  return std::ranges::count(Names, name) > 0 ||
         name.starts_with("preferences.xml" + std::string(Files::DamagedMark)) ||
         (name.starts_with("nr_") && name.ends_with(".dat"));
}

Engine::Task<void> DeleteLocalDataUtilities::DeleteLocalData() {
  try {
    // A failure here is reported and the folders are still wiped.
    Engine::Preferences::DeleteAllAndLock();
  } catch (const std::exception& error) {
    ReportWipeFailure(std::string("DeleteLocalDataUtilities Deleting all preferences failed: ") +
                      error.what());
  }
  // Has to come before the deletions, or a late save could put a file back.
  Files::StopSaving();  // services write their queues when the game quits
  co_await DeleteDirectorySafe(Files::PersistentFolder());
  co_await DeleteDirectorySafe(Files::CacheFolder());
  Debug::Log("DeleteAccountPopup App reset complete. Exiting...");
}

Engine::Task<void> DeleteLocalDataUtilities::DeleteDirectorySafe(std::string path) {
  if (path.empty()) co_return;
  for (int attempt = 1;; ++attempt) {
    try {
      DeleteOwnFolder(path);
      co_return;
    } catch (const std::exception& error) {
      // An IoError may pass, so it is tried again up to the third attempt. Other errors, such as a
      // refused path, would come back the same and are reported at once.
      if (attempt == DeletionAttempts || !dynamic_cast<const Engine::IoError*>(&error)) {
        ReportWipeFailure("DeleteAccountPopup Failed to delete '" + path + "': " + error.what());
        co_return;
      }
    }
    // The pause stands outside the handler because C++ doesn't allow co_await inside a catch
    // block.
    co_await Engine::RealSeconds(SecondsBetweenAttempts);
  }
}

}  // namespace Quillon::Modules::DeleteAccount
