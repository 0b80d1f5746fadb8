#include "services/deletion/DeleteLocalDataUtilities.h"

#include <filesystem>

#include "engine/flow/Waits.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/firebase/Firebase.h"

namespace Quillon::Modules::DeleteAccount {

using Engine::Files;

namespace {

constexpr int DeletionAttempts = 3;
constexpr double SecondsBetweenAttempts = 0.15;

void ReportWipeFailure(const std::string& line) {
  Firebase::Crashlytics().LogAsync(line).Detach();
}

void ThrowUnlessInside(const std::string& own, const std::string& path) {
  if (!path.starts_with(own + "/")) throw Engine::ArgumentError("It is not a folder of the game.");
  const std::string inside = Files::Join(own, path.substr(own.size() + 1));  // refuses ".."
  for (auto step = std::filesystem::path(inside).parent_path(); step.string().size() > own.size();
       step = step.parent_path()) {
    if (std::filesystem::is_symlink(step)) throw Engine::ArgumentError("It lies behind a link.");
  }
}

void DeleteOwnFolder(const std::string& path) {
  const std::string own = Files::PersistentFolder();
  if (path != own) {
    ThrowUnlessInside(own, path);
    return Files::Delete(path);
  }
  // The folder itself stays: the run holds its lock. One file that stays must not keep the others.
  std::exception_ptr failure;
  for (const std::string& name : Files::List(own)) {
    try {
      Files::Delete(own + "/" + name);
    } catch (const Engine::IoError&) {
      failure = std::current_exception();
    }
  }
  if (failure) std::rethrow_exception(failure);
}

}  // namespace

Engine::Task<void> DeleteLocalDataUtilities::DeleteLocalData() {
  try {
    Engine::Preferences::DeleteAllAndLock();
  } catch (const std::exception& error) {
    ReportWipeFailure(std::string("DeleteLocalDataUtilities Deleting all preferences failed: ") +
                      error.what());
  }
  Files::StopSaving();  // services write their queues when the game quits
  co_await DeleteDirectorySafe(Files::PersistentFolder());
  co_await DeleteDirectorySafe(Files::CacheFolder());
  Debug::Log("DeleteAccountPopup App reset complete. Exiting...");
}

Engine::Task<void> DeleteLocalDataUtilities::DeleteDirectorySafe(std::string path) {
  if (path.empty() || !Files::Exists(path)) co_return;
  for (int attempt = 1;; ++attempt) {
    try {
      DeleteOwnFolder(path);
      co_return;
    } catch (const std::exception& error) {
      if (attempt == DeletionAttempts || !dynamic_cast<const Engine::IoError*>(&error)) {
        ReportWipeFailure("DeleteAccountPopup Failed to delete '" + path + "': " + error.what());
        co_return;
      }
    }
    co_await Engine::RealSeconds(SecondsBetweenAttempts);
  }
}

}  // namespace Quillon::Modules::DeleteAccount
