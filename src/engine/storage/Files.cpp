/*
 * Reads and writes files either on the disk or, for paths that begin with "memory:", in a map that
 * belongs to the run. Each public method that takes a path to a file decides by that prefix. On
 * the disk, content goes into a new file beside the old one, which then takes its place, and
 * leftovers of broken-off writings are deleted once a folder is claimed or first asked for. Errors
 * become IoError through one helper.
 */
#include "engine/storage/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <array>
#include <atomic>
#include <cerrno>
#include <filesystem>
#include <map>
#include <mutex>
#include <set>
#include <shared_mutex>
#include <system_error>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/storage/BadDisk.h"

namespace Engine {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view MemoryRoot = "memory:";

struct MemoryFiles {
  std::mutex mutex;
  std::map<std::string, std::string> contents;  // by path
  // Atomic because they are also used without the mutex.
  std::atomic<bool> canRead = true, canWrite = true;
};

struct BesideTheData {
  std::mutex mutex;
  // Folders beside the data that were already cleared of unfinished files in this run.
  std::set<std::string> tidied;
};

bool InMemory(const std::string& path) {
  return path.starts_with(MemoryRoot);
}

MemoryFiles& Memory() {
  static RunLocal<MemoryFiles> files;
  return *files;
}

// The mutex can't be taken twice by one thread, so an action must not call Exists, ReadAll or
// others that come through here. The result is returned by value: nothing refers into the map
// after the lock is gone.
template <class Action>
auto WithMemory(Action action) {
  MemoryFiles& files = Memory();
  std::lock_guard lock(files.mutex);
  return action(files.contents);
}

// The files of a folder in memory stand in one row behind its path.
auto Inside(std::map<std::string, std::string>& contents, const std::string& folder) {
  // The character after '/' is '0', so for "a/b" the range goes from "a/b/" to before "a/b0". It
  // holds "a/b/c", but neither "a/b.txt" nor "a/bc".
  return std::pair(contents.lower_bound(folder + '/'), contents.lower_bound(folder + char('/' + 1)));
}

[[noreturn]] void Fail(const char* what, const std::string& path, int error) {
  throw IoError(std::string("Could not ") + what + " " + path + ": " +
                std::generic_category().message(error));
}

// For this user alone, with the folders above it that are missing.
void MakeFolder(const std::string& folder) {
  std::error_code error;
  if (fs::is_directory(folder, error)) return;
  // The root is its own parent, which ends the recursion.
  if (const fs::path above = fs::path(folder).parent_path(); !above.empty() && above != folder) {
    MakeFolder(above.string());
  }
  if (::mkdir(folder.c_str(), 0700) == 0) return;
  // Kept at once, since the next look at the disk may change errno.
  const int reason = errno;
  if (!fs::is_directory(folder, error)) Fail("make the folder", folder, reason);  // else another thread's
}

// Owns an open file and closes it in the end; a negative number stands for one that could not be
// opened.
class Descriptor {
 public:
  explicit Descriptor(int number) : _number(number) {}
  Descriptor(const std::string& path, int flags)
      : Descriptor(::open(path.c_str(), flags | O_CLOEXEC, 0600)) {}
  ~Descriptor() { Close(); }
  Descriptor(const Descriptor&) = delete;
  Descriptor& operator=(const Descriptor&) = delete;

  bool IsOpen() const { return _number >= 0; }
  int Number() const { return _number; }
  // The number is forgotten even when closing fails: it may soon belong to another file, which a
  // second close would hit.
  bool Close() { return _number < 0 || ::close(std::exchange(_number, -1)) == 0; }

 private:
  int _number;
};

// What a game has locked.
struct Held {
  explicit Held(const std::string& path)
      : folder(path, O_RDONLY | O_DIRECTORY), file(path + "/lock", O_RDWR | O_CREAT | O_NOFOLLOW) {}
  Descriptor folder, file;
};

// Into a new file whose name nobody can know before; gives the name.
bool WriteDurably(std::string& path, std::string_view content) {
  // mkostemps replaces the six X in place, so the caller learns the name and can remove the file
  // also after a failure.
  path += ".XXXXXX";
  path += Files::UnfinishedMark;
  Descriptor file(::mkostemps(path.data(), Files::UnfinishedMark.size(), O_CLOEXEC));
  if (!file.IsOpen()) {
    return false;
  }
  while (!content.empty()) {
    const ssize_t written = ::write(file.Number(), content.data(), content.size());
    if (written < 0 && errno != EINTR) {
      return false;
    }
    // A write may take only a part: after 10 of 30 bytes, 20 are left for the next round. An
    // interrupted one gives -1, removes nothing and is repeated.
    content.remove_prefix(std::max<ssize_t>(written, 0));
  }
  // The content has to be on the disk before the file gets its final name, or a power cut could
  // leave that name with half a file.
  return ::fsync(file.Number()) == 0 && file.Close();
}

// What was being written when the game was killed. The preferences had another ending in earlier versions.
void DeleteUnfinished(const std::string& folder) {
  std::error_code error;
  // Collected first and removed afterwards, so that the folder doesn't change under the iterator.
  std::vector<fs::path> found;
  for (fs::recursive_directory_iterator it(folder, error), end; !error && it != end; it.increment(error)) {
    const std::string name = it->path().filename().string();
    if (name.ends_with(Files::UnfinishedMark) ||
        (it.depth() == 0 && name.starts_with("preferences.xml.") && name.ends_with(".new")))
      found.push_back(it->path());
  }
  for (const fs::path& file : found)
    fs::remove(file, error);
}

// Not a RunLocal: it has to hold while those are destroyed, and writers' threads may ask without a run.
std::shared_mutex savingMutex;
// The serial of the run whose saving has ended; 0 while there is none.
std::uint64_t savingStoppedInRun = 0;

// To be called with savingMutex held. Later runs in the same process have another serial and save
// again. The "/" keeps folders beside the data out: "data-old/x" doesn't begin with "data/".
bool IsDropped(const std::string& path) {
  return savingStoppedInRun != 0 && Run::Exists() && Run::Current().Serial() == savingStoppedInRun &&
         path.starts_with(Files::PersistentFolder() + "/");
}

// Two threads that write one file take turns, so that the later content stays.
std::mutex& TurnOf(const std::string& path) {
  static std::array<std::mutex, 16> turns;
  // One path leads to the same mutex each time. Two paths may share one, which costs no more than
  // waiting.
  return turns[std::hash<std::string>()(path) % turns.size()];
}

}  // namespace

std::string Files::PersistentFolder() {
  const std::string& folder = Run::Current().Options().dataFolder;
  return folder.empty() ? std::string(MemoryRoot) : folder;
}

std::string Files::FolderBesideTheData(const std::string& name) {
  std::string data = PersistentFolder();
  if (!Run::Current().Options().dataFolder.empty()) {
    // A slash at the end must not matter: for the name "old", both "/games/data" and
    // "/games/data/" give "/games/data-old".
    data = (std::filesystem::absolute(data) / "").lexically_normal().parent_path().string();
  }
  const std::string folder = data + "-" + name;
  static RunLocal<BesideTheData> beside;
  std::lock_guard lock(beside->mutex);
  // Only the first time in a run, since an unfinished file found later may be one that is just
  // being written.
  if (!InMemory(folder) && beside->tidied.insert(folder).second) DeleteUnfinished(folder);
  return folder;
}

std::string Files::CacheFolder() {
  return PersistentFolder() + "/cache";
}

// The folder stays claimed until the last copy of the result is gone. Null means that the folder
// can't be made; a folder of somebody else, or one that is in use, throws.
std::shared_ptr<void> Files::Claim(const std::string& folder) {
  try {
    MakeFolder(folder);
  } catch (const IoError&) {
    return nullptr;  // the game plays on without saving
  }
  // On a disk that knows no owners, all is root's and for everybody to write. So is /tmp, where anybody may
  // have left a game, but it has the sticky bit.
  struct stat facts {};
  // Another user's folder is refused, unless it is root's, has no sticky bit and can be written.
  if (::stat(folder.c_str(), &facts) == 0 && facts.st_uid != ::geteuid() &&
      (facts.st_uid != 0 || (facts.st_mode & S_ISVTX) || ::access(folder.c_str(), W_OK) != 0)) {
    throw InvalidOperationError("The folder " + folder + " belongs to somebody else. Choose another one.");
  }
  const auto lock = [&](const Descriptor& what) {
    if (what.IsOpen() && ::flock(what.Number(), LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
      throw IoError("Another game is running with the files in " + folder + ".");
    }
  };
  // The folder itself, since nothing in it can replace that. A disk in the network may lock only files, and a
  // game of an earlier version knows only the file. Where nothing can be locked the game runs without.
  auto held = std::make_shared<Held>(folder);
  lock(held->folder);
  lock(held->file);
  // After locking, or the files that another running game is just writing would be deleted.
  DeleteUnfinished(folder);
  return held;
}

void BadDisk::Fail(bool reading, bool writing) {
  // Affects the files of the current run alone.
  Memory().canRead = !reading;
  Memory().canWrite = !writing;
}

std::string Files::Join(std::string_view folder, std::string_view name) {
  const fs::path path(name);
  bool leaves =
      name.empty() || path.is_absolute() || name.find_first_of(std::string_view("\0\\", 2)) != name.npos;
  for (const fs::path& step : path) {
    // Any step ".." is refused, also in "a/../b", which would end up inside. "a/./b" passes and is
    // shortened to "a/b".
    leaves = leaves || step == "..";
  }
  if (leaves || path.lexically_normal() == ".") {
    throw ArgumentError("\"" + std::string(name) + "\" is no name of a file below " + std::string(folder) +
                        ".");
  }
  return std::string(folder) + "/" + path.lexically_normal().string();
}

std::string Files::ReadAll(const std::string& path) {
  if (InMemory(path)) {
    return WithMemory([&](auto& contents) {
      auto found = contents.find(path);
      if (found == contents.end() || !Memory().canRead) {
        // A missing file is told apart from a failing disk, as the system does it.
        Fail("read", path, found == contents.end() ? ENOENT : EIO);
      }
      return found->second;
    });
  }
  Descriptor file(path, O_RDONLY);
  if (!file.IsOpen()) {
    Fail("read", path, errno);
  }
  std::string content;
  std::array<char, 65536> part;
  while (true) {
    // Fewer bytes than asked for don't mean the end; only 0 does. An interrupted call is repeated.
    const ssize_t count = ::read(file.Number(), part.data(), part.size());
    if (count == 0) {
      return content;
    }
    if (count > 0) {
      content.append(part.data(), static_cast<std::size_t>(count));
    } else if (errno != EINTR) {
      Fail("read", path, errno);
    }
  }
}

void Files::StopSaving() {
  // Writers hold this mutex shared, so this waits for those under way. Once it returns, nothing
  // more is written below the run's data folder.
  std::lock_guard lock(savingMutex);
  savingStoppedInRun = Run::Current().Serial();
}

// Writes beside the target, then renames, so a reader finds either the whole old content or the
// whole new one. A dropped writing returns as if it had gone well.
void Files::WriteAtomically(const std::string& path, std::string_view content) {
  std::shared_lock saving(savingMutex);
  if (IsDropped(path)) {
    return;
  }
  if (InMemory(path)) {
    if (!Memory().canWrite) Fail("write", path, ENOSPC);
    WithMemory([&](auto& contents) { contents[path] = content; });
    return;
  }
  const std::string folder = fs::absolute(path).parent_path().string();
  std::string unfinished = path;
  MakeFolder(folder);

  std::lock_guard lock(TurnOf(path));
  if (!WriteDurably(unfinished, content) || ::rename(unfinished.c_str(), path.c_str()) != 0) {
    // Kept before unlink, which may set errno itself.
    const int reason = errno;
    ::unlink(unfinished.c_str());
    Fail("write", path, reason);
  }
  // The renaming is an entry in the folder, and survives a power cut only when that is synced too.
  // If this fails, the error is thrown although the new content is already in place.
  Descriptor directory(folder, O_RDONLY | O_DIRECTORY);
  const bool durable = directory.IsOpen() && ::fsync(directory.Number()) == 0;
  if (!durable && errno != EINVAL) {  // some file systems keep folders safe by themselves
    Fail("write", path, errno);
  }
}

bool Files::Exists(const std::string& path) {
  if (InMemory(path)) {
    return WithMemory([&](auto& contents) {
      // A folder in memory has no entry of its own: it exists while a file lies in it.
      auto [first, last] = Inside(contents, path);
      return contents.contains(path) || first != last;
    });
  }
  std::error_code error;
  const bool exists = fs::exists(path, error);
  // Who takes a file for missing writes over it, so that must be certain.
  if (error) Fail("look for", path, error.value());
  return exists;
}

std::optional<std::int64_t> Files::Size(const std::string& path) {
  if (InMemory(path)) {
    return WithMemory([&](auto& contents) {
      auto found = contents.find(path);
      return found == contents.end() ? std::nullopt : std::optional<std::int64_t>(found->second.size());
    });
  }
  std::error_code error;
  const auto size = fs::file_size(path, error);
  // Whatever the reason for failing, there is no size; unlike Exists, this doesn't throw.
  return error ? std::nullopt : std::optional<std::int64_t>(size);
}

void Files::Move(const std::string& from, const std::string& to) {
  if (InMemory(from)) {
    // Before WithMemory, since ReadAll takes the same mutex. A missing file throws here and leaves
    // everything as it was.
    const std::string content = ReadAll(from);
    WithMemory([&](auto& contents) {
      // Erased first, so that a file moved onto itself is kept.
      contents.erase(from);
      contents[to] = content;
    });
  } else {
    MakeFolder(fs::absolute(to).parent_path().string());
    if (::rename(from.c_str(), to.c_str()) != 0) {
      Fail("move", from, errno);
    }
  }
}

void Files::SetAside(const std::string& path, const std::string& what, const std::exception& damage) {
  std::string aside;
  // Counts up from 1 to the first free name, so that files set aside earlier are not overwritten.
  for (int i = 1; aside.empty() || Exists(aside); ++i) {
    aside = path + std::string(DamagedMark) + std::to_string(i);
  }
  Move(path, aside);
  Log::Error(what + " is damaged, and a new one begins. The old one is kept as " + aside + " (" +
             damage.what() + ").");
}

// Takes a folder with all that is in it. A path that doesn't exist is no error.
void Files::Delete(const std::string& path) {
  if (InMemory(path)) {
    WithMemory([&](auto& contents) {
      auto [first, last] = Inside(contents, path);
      contents.erase(first, last);
      contents.erase(path);
    });
    return;
  }
  std::error_code error;
  fs::remove_all(path, error);
  if (error) {
    Fail("delete", path, error.value());
  }
}

std::vector<std::string> Files::List(const std::string& folder) {
  std::set<std::string> names;
  if (InMemory(folder)) {
    WithMemory([&](auto& contents) {
      for (auto [it, last] = Inside(contents, folder); it != last; ++it) {
        // For the folder "memory:/a", the file "memory:/a/b/c" gives "b". The set keeps each name
        // once and in order, for the disk as well.
        const std::string rest = it->first.substr(folder.size() + 1);
        names.insert(rest.substr(0, rest.find('/')));
      }
    });
  } else {
    std::error_code error;
    for (fs::directory_iterator it(folder, error), end; !error && it != end; it.increment(error)) {
      names.insert(it->path().filename().string());
    }
    // A folder that doesn't exist gives an empty list.
    if (error && error != std::errc::no_such_file_or_directory) {
      Fail("list", folder, error.value());
    }
  }
  return {names.begin(), names.end()};
}

}  // namespace Engine
