#pragma once

#include <string>

namespace Engine {

// The run's small settings and saved records, by key. Reading a missing key, or one that holds another type,
// gives the default. What is set reads back at once. The end of the frame sends it to the disk, all that the
// frame has set and deleted or nothing; while nobody plays, that waits for the next touch.
class Preferences {
 public:
  static int GetInt(const std::string& key, int otherwise = 0);
  static float GetFloat(const std::string& key, float otherwise = 0);
  static std::string GetString(const std::string& key, const std::string& otherwise = {});
  static void SetInt(const std::string& key, int value);
  static void SetFloat(const std::string& key, float value);
  static void SetString(const std::string& key, std::string value);

  static bool Has(const std::string& key);
  static void Delete(const std::string& key);
  static void DeleteAll();

  // Writes the file when something has changed, and waits for the disk. Throws IoError when that fails; the
  // next flush tries again.
  static void Flush();
  // The same state reaches the disk a little later, and the frame goes on. Every frame ends with it. After a
  // failure the next try comes a second later; of a row of failures only the first is logged. While nobody
  // plays it only makes up for such a failure, and not where another saved game has come meanwhile.
  static void FlushInBackground(bool isPlayed = true);
  // False from a failure until a later writing has gone well.
  static bool ReachDisk();
  // Has the end of this frame try again even when one has just failed.
  static void AskForFlush();
  // For the moments after which the system may end the program: a failure is only logged.
  static void FlushBeforeLeaving();
  // For a player who leaves for good: empties the file, and nothing else is written any more in this run.
  // When that fails, the next flush tries again.
  static void DeleteAllAndLock();

  static std::string FilePath();
};

}  // namespace Engine
