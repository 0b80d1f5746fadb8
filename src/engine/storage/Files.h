#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The run's own files. A run without a data folder keeps them in memory, under the same paths and calls.
// Failures are IoErrors that name the path. Safe from any thread.
class Files {
 public:
  static std::string PersistentFolder();
  // For what outlasts the game's data, as the system's or an account's files do: "DATA-name".
  static std::string FolderBesideTheData(const std::string& name);
  static std::string CacheFolder();  // may be emptied between two launches

  // Keeps a second game out of a folder as long as the result lives. Throws IoError when one is there
  // already, InvalidOperationError when the folder is another user's.
  static std::shared_ptr<void> Claim(const std::string& folder);

  // `name` may come from outside: one that would leave the folder raises an ArgumentError.
  static std::string Join(std::string_view folder, std::string_view name);

  static std::string ReadAll(const std::string& path);
  // After a crash at any moment the file holds either its old content or the new one.
  static void WriteAtomically(const std::string& path, std::string_view content);
  // For a player who leaves for good: in the rest of this run, what is written to the run's own folder is
  // dropped. Waits for writings that are under way.
  static void StopSaving();
  static bool Exists(const std::string& path);
  static std::optional<std::int64_t> Size(const std::string& path);  // in bytes; none when there is no file
  static void Move(const std::string& from, const std::string& to);
  // A damaged file may be the player's only copy. It is kept beside its place for whoever can mend it, its
  // name followed by the mark and a number, and the log says where: "<what> is damaged, and a new one
  // begins."
  static void SetAside(const std::string& path, const std::string& what, const std::exception& damage);
  static constexpr std::string_view DamagedMark = ".damaged-";
  // How a file ends that is being written, or was when the game was killed. Nobody else names one so.
  static constexpr std::string_view UnfinishedMark = ".half-written";
  // A file, or a folder with all that it holds; nothing happens when there is none.
  static void Delete(const std::string& path);
  // The names of what a folder holds, sorted; none when there is no such folder.
  static std::vector<std::string> List(const std::string& folder);
};

}  // namespace Engine
