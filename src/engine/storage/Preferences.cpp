#include "engine/storage/Preferences.h"

#include <atomic>
#include <functional>
#include <mutex>
#include <set>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/storage/BackgroundWriter.h"
#include "engine/storage/Files.h"
#include "engine/storage/PreferencesXml.h"

namespace Engine {
namespace {

class Store {
 public:
  Store() {
    const std::string path = Preferences::FilePath();
    try {
      if (Files::Exists(path)) {
        const std::string text = Files::ReadAll(path);
        _values = PreferencesXml::Read(text);
        _own.insert(Mark(text));
      }
    } catch (const FormatError& error) {
      SetAside(path, error);
    } catch (const std::exception& error) {  // the disk or the memory has failed: the file may be sound
      KeepFile(std::string(
                   "The saved game can't be read now. It stays as it is, and nothing is saved over it.\n") +
               error.what());
    }
  }

  template <class T>
  T Get(const std::string& key, const T& otherwise) {
    std::lock_guard lock(_mutex);
    auto* value = _values.Find(key);
    auto* found = value ? std::get_if<T>(value) : nullptr;
    return found ? *found : otherwise;
  }
  template <class T>
  void Set(const std::string& key, T value) {
    std::lock_guard lock(_mutex);
    const PreferenceValue* old = _values.Find(key);
    if (old && *old == PreferenceValue(value)) return;
    _values.insert_or_assign(key, std::move(value));
    _changed |= !_left;
  }
  bool Has(const std::string& key) {
    std::lock_guard lock(_mutex);
    return _values.contains(key);
  }
  void Delete(const std::string& key) {
    std::lock_guard lock(_mutex);
    _changed |= _values.erase(key) > 0 && !_left;
  }
  void DeleteAll() {
    std::lock_guard lock(_mutex);
    _values.clear();
    _changed |= !_left;
  }
  void DeleteAllAndLock() {
    {
      std::lock_guard lock(_mutex);
      _values.clear();
      _keepFile.clear();
      _changed = _left = true;
    }
    Flush();
  }
  void Flush() {
    std::lock_guard lock(_mutex);
    _writer.WaitUntilWritten();
    _changed |= _writer.TakeFailure() != nullptr;
    if (!_changed && _keepFile.empty()) {
      return;
    }
    PrepareWriting()();
    _changed = false;
  }
  // Gives the failure of the last writing, or of this one, unless the one before it has failed as well.
  std::exception_ptr FlushInBackground(bool isPlayed) {
    std::lock_guard lock(_mutex);
    const bool wasWritten = !_changed && _writer.IsAtRest();
    std::exception_ptr failure = _writer.TakeFailure();
    _changed |= failure != nullptr;
    const bool isWanted = isPlayed || (!_reachDisk && !_otherHasCome);
    if (_changed && isWanted && !failure && Time::UnscaledNow() >= _nextTry) failure = StartWriting();
    if (failure) _nextTry = Time::UnscaledNow() + 1;  // a full disk shouldn't cost every frame
    const bool isNews = std::exchange(_reachDisk, !failure && (_reachDisk || wasWritten));
    return isNews ? failure : nullptr;  // a line a second would fill the disk again
  }
  bool ReachDisk() const { return _reachDisk; }
  void EndPause() {
    std::lock_guard lock(_mutex);
    _nextTry = 0;
  }

 private:
  static bool HasDisk() { return !Run::Current().Options().dataFolder.empty(); }

  std::exception_ptr StartWriting() {
    try {
      _writer.Write(PrepareWriting());
      _changed = false;
      return nullptr;
    } catch (...) {
      return std::current_exception();
    }
  }

  // It holds the values as they are now, and needs nothing of the run.
  std::function<void()> PrepareWriting() {
    if (!_keepFile.empty()) {
      throw IoError(_keepFile);
    }
    return [this, path = Preferences::FilePath(), onlyOverOwn = HasDisk() && !_left,
            values = _left ? PreferenceValues() : _values] {
      const std::string text = PreferencesXml::Write(values);
      onlyOverOwn ? WriteOverOwn(path, text) : Files::WriteAtomically(path, text);
    };
  }

  static std::size_t Mark(const std::string& text) { return std::hash<std::string>()(text); }

  // What this run has neither read nor written is another game's, whose disk came later or which was put
  // there since. Its own may be an older state, on a disk that was away for a while.
  void WriteOverOwn(const std::string& path, const std::string& text) {
    auto replaced = _own.end();
    if (Files::Exists(path)) {
      replaced = _own.find(Mark(Files::ReadAll(path)));
      if (replaced == _own.end()) {
        _otherHasCome = true;
        throw IoError("Another saved game has come to " + path +
                      " since the start. Nothing is saved over it; the next start goes on with it.");
      }
    }
    _own.insert(Mark(text));
    Files::WriteAtomically(path, text);
    if (replaced != _own.end()) _own.erase(replaced);
    _otherHasCome = false;
  }

  void KeepFile(std::string reason) {
    _keepFile = std::move(reason);
    Log::Error(_keepFile, "Preferences");
  }

  void SetAside(const std::string& path, const FormatError& damage) {
    try {
      Files::SetAside(path, "The saved game", damage);
    } catch (const Error& error) {
      KeepFile(std::string("The saved game is damaged (") + damage.what() + ") and can't be set aside (" +
               error.what() + "). Nothing will be saved.");
    }
  }

  std::mutex _mutex;
  PreferenceValues _values;
  std::string _keepFile;            // why the file must not be overwritten
  std::multiset<std::size_t> _own;  // marks of what the run has found or left, by disk; the writing's
  // Another saved game, which may be away for a moment: a game that nobody plays takes no such chance.
  std::atomic<bool> _otherHasCome = false;
  bool _changed = false;
  bool _reachDisk = true;
  double _nextTry = 0;
  bool _left = false;  // the player has left: the file stays empty
  BackgroundWriter _writer;
};

Store& Current() {
  static RunLocal<Store> store;
  return *store;
}

}  // namespace

int Preferences::GetInt(const std::string& key, int otherwise) {
  return Current().Get(key, otherwise);
}
float Preferences::GetFloat(const std::string& key, float otherwise) {
  return Current().Get(key, otherwise);
}
std::string Preferences::GetString(const std::string& key, const std::string& otherwise) {
  return Current().Get(key, otherwise);
}
void Preferences::SetInt(const std::string& key, int value) {
  Current().Set(key, value);
}
void Preferences::SetFloat(const std::string& key, float value) {
  Current().Set(key, value);
}
void Preferences::SetString(const std::string& key, std::string value) {
  Current().Set(key, std::move(value));
}
bool Preferences::Has(const std::string& key) {
  return Current().Has(key);
}
void Preferences::Delete(const std::string& key) {
  Current().Delete(key);
}
void Preferences::DeleteAll() {
  Current().DeleteAll();
}
void Preferences::Flush() {
  Current().Flush();
}
void Preferences::FlushInBackground(bool isPlayed) {
  if (auto failure = Current().FlushInBackground(isPlayed)) Log::Exception(failure, "Preferences");
}
bool Preferences::ReachDisk() {
  return Current().ReachDisk();
}
void Preferences::AskForFlush() {
  Current().EndPause();
}
void Preferences::FlushBeforeLeaving() {
  try {
    Flush();
  } catch (const std::exception& error) {
    Log::Exception(error, "Preferences");
  }
}
void Preferences::DeleteAllAndLock() {
  Current().DeleteAllAndLock();
}
std::string Preferences::FilePath() {
  return Files::PersistentFolder() + "/preferences.xml";
}

}  // namespace Engine
