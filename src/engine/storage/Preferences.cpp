#include "engine/storage/Preferences.h"

#include <atomic>
#include <cstdint>
#include <mutex>
#include <optional>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Files.h"
#include "engine/storage/PreferencesXml.h"

namespace Engine {
namespace {

class Store {
 public:
  Store() {
    const std::string path = Preferences::FilePath();
    if (!Files::Exists(path)) {
      return;
    }
    try {
      _values = PreferencesXml::Read(Files::ReadAll(path));
    } catch (const Error& error) {
      SetAside(path, error.what());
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
    _values.insert_or_assign(key, std::move(value));
    _changed = true;
  }
  bool Has(const std::string& key) {
    std::lock_guard lock(_mutex);
    return _values.contains(key);
  }
  void Delete(const std::string& key) {
    std::lock_guard lock(_mutex);
    _changed |= _values.erase(key) > 0;
  }
  void DeleteAll() {
    std::lock_guard lock(_mutex);
    _values.clear();
    _changed = true;
  }
  void Flush() {
    if (auto snapshot = Take()) {
      Write(*snapshot);
    }
  }
  Task<void> FlushInBackground() {
    const bool onDisk = !Run::Current().Options().dataFolder.empty();
    if (auto snapshot = onDisk ? Take() : std::nullopt) {
      return Workers::Start([this, snapshot] { Write(*snapshot); });
    }
    Flush();
    return Task<void>::Finished();
  }
  void Lock() {
    std::lock_guard lock(_mutex);
    _locked = true;
  }

 private:
  // The file's next content. Later ones have higher numbers, and an older one never replaces a newer one.
  struct Snapshot {
    std::int64_t number;
    std::string text;
  };

  std::optional<Snapshot> Take() {
    std::lock_guard lock(_mutex);
    if ((!_changed && _written == _taken) || _locked) {
      return std::nullopt;
    }
    _changed = false;
    return Snapshot{++_taken, PreferencesXml::Write(_values)};
  }
  void Write(const Snapshot& snapshot) {
    if (!_keepFile.empty()) {
      throw IoError(_keepFile);
    }
    std::lock_guard lock(_fileMutex);
    if (snapshot.number > _written) {
      Files::WriteAtomically(Preferences::FilePath(), snapshot.text);
      _written = snapshot.number;
    }
  }

  // The player's only copy may be in there: it is kept for whoever can mend it.
  void SetAside(const std::string& path, const std::string& reason) {
    std::string aside;
    for (int i = 1; aside.empty() || Files::Exists(aside); ++i) {
      aside = path + ".damaged-" + std::to_string(i);
    }
    try {
      Files::Move(path, aside);
      Log::Error("The preferences can't be read (" + reason + "). They were kept as " + aside +
                     "; the game starts anew.",
                 "Preferences");
    } catch (const Error& error) {
      _keepFile = "The preferences can't be read (" + reason + ") and can't be set aside (" + error.what() +
                  "). Nothing will be saved.";
      Log::Error(_keepFile, "Preferences");
    }
  }

  std::mutex _mutex;
  PreferenceValues _values;
  std::string _keepFile;  // why the file must not be overwritten
  bool _changed = false, _locked = false;
  std::int64_t _taken = 0;
  std::mutex _fileMutex;
  std::atomic<std::int64_t> _written = 0;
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
Task<void> Preferences::FlushInBackground() {
  return Current().FlushInBackground();
}
void Preferences::DeleteAllAndLock() {
  Current().DeleteAll();
  Current().Flush();
  Current().Lock();
}
std::string Preferences::FilePath() {
  return Files::PersistentFolder() + "/preferences.xml";
}

}  // namespace Engine
