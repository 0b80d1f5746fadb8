/*
 * Finds the designers' record files, turns them into objects and keeps these for the run, so that
 * the same file and type give the same object again. Loading resolves a name to a path, reads the
 * JSON, applies the profile's changes and substitutes, puts a new object on the shelf and only
 * then fills it. All of this shares one Shelf a run, which holds the file list, the registered
 * types and the loaded records. Types have to be registered before anything looks them up by a
 * file's name or by a base type. What doesn't fit a record is logged when it is loaded, but a
 * fault that the profile brings in is thrown by the check at the start.
 */
#include "engine/storage/Records.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <mutex>

#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/Profile.h"

namespace Engine {
namespace {

namespace fs = std::filesystem;
constexpr std::string_view Extension = ".json";

std::string Folder() {
  return Assets::Path("records");
}

std::vector<std::string> ListFiles() {
  std::vector<std::string> paths;
  std::error_code error;
  // An error ends the walk and keeps what was found so far; a missing folder gives an empty list.
  for (fs::recursive_directory_iterator it(Folder(), error), end; !error && it != end; it.increment(error)) {
    if (it->path().extension() == Extension) {
      paths.push_back(it->path().lexically_relative(Folder()).string());
    }
  }
  // The file system promises no order, and searches that take the first match need the same one on
  // each device.
  std::sort(paths.begin(), paths.end());
  return paths;
}

bool AnswersTo(const std::string& path, const std::string& typeOrFile) {
  const std::string file = fs::path(path).stem().string();
  // "shop/Starter.Bundle.json" answers to "Bundle" and to "Starter.Bundle", but not to "Starter".
  // The dot keeps "Bundle" from matching a type whose name merely ends in those letters.
  return file == typeOrFile || file.ends_with("." + typeOrFile);
}

// The profile's section "replace": what stands in for an item wherever a record names it beside an amount.
struct Substitute {
  std::string with;
  // The old amount is multiplied by this.
  int times = 1;
};
BOOST_DESCRIBE_STRUCT(Substitute, (), (with, times))

struct Substitutes {
  std::string amount;  // the member that holds it
  // By the name of the item that is replaced.
  std::map<std::string, Substitute> items;
};
BOOST_DESCRIBE_STRUCT(Substitutes, (), (amount, items))

// By the member that names the item.
std::map<std::string, Substitutes> SubstitutesOfProfile() {
  const JsonValue* section = Profile::Find({"replace"});
  if (!section) return {};
  Json::Faults faults;
  std::map<std::string, Substitutes> all;
  Json::Within("The profile's replace", [&] { Json::Fill(all, *section); });
  Json::Faults::RefuseSince(0);
  return all;
}

// A slip is none: it is named when the record is read.
const JsonValue* AmountOf(const JsonValue& line, const std::string& member) {
  const JsonValue* amount = line.Find(member);
  return amount && amount->Is<std::int64_t>() ? amount : nullptr;
}

// Changes the line only when it names a listed item as text and has an integer amount; otherwise
// it stays untouched and the result is false. With "coin" replaced by "gem" three times,
// {"item":"coin","amount":5} becomes {"item":"gem","amount":15}.
bool ReplaceItem(JsonValue& line, const std::string& member, const Substitutes& substitutes) {
  const JsonValue *item = line.Find(member), *amount = AmountOf(line, substitutes.amount);
  if (!item || !amount || !item->Is<std::string>()) return false;
  const auto found = substitutes.items.find(item->AsText());
  if (found == substitutes.items.end()) return false;
  line[substitutes.amount] = amount->AsInteger() * found->second.times;
  line[member] = found->second.with;
  return true;
}

// Lines that differ in nothing but their amount become one.
void JoinEqualLines(JsonValue::List& lines, const std::string& amount) {
  JsonValue::List joined;
  for (JsonValue& line : lines) {
    // `earlier` is a copy on purpose: it is given the amount of `line`, so that the comparison
    // sees only the other members. Lines without an integer amount are never joined, even when
    // they are equal.
    const auto equal = std::ranges::find_if(joined, [&](JsonValue earlier) {
      if (!AmountOf(earlier, amount) || !AmountOf(line, amount)) return false;
      earlier[amount] = line[amount];
      return earlier == line;
    });
    // The first of the equal lines keeps its place and takes up the amounts of the later ones: gem
    // 15 and gem 2 become gem 17.
    if (equal == joined.end()) {
      joined.push_back(std::move(line));
    } else {
      (*equal)[amount] = (*equal)[amount].AsInteger() + line[amount].AsInteger();
    }
  }
  lines = std::move(joined);
}

// Whether `value` itself was a line that has been replaced.
bool ReplaceItems(JsonValue& value, const std::string& member, const Substitutes& substitutes) {
  // Works from the inside out: the members or elements come first, then the value itself. What the
  // members of an object report is dropped, since a replacement deep inside a line doesn't make
  // the line itself a replaced one.
  if (value.Is<JsonValue::Object>()) {
    for (auto& [name, inner] : value.AsObject())
      ReplaceItems(inner, member, substitutes);
  } else if (value.Is<JsonValue::List>()) {
    bool changed = false;
    for (JsonValue& inner : value.AsList())
      changed |= ReplaceItems(inner, member, substitutes);
    // Only a list in which a line was replaced is joined, so equal lines that were shipped on
    // purpose stay apart elsewhere.
    if (changed) JoinEqualLines(value.AsList(), substitutes.amount);
  }
  return ReplaceItem(value, member, substitutes);
}

// Null, which leaves all defaults, when the file is damaged.
JsonValue ReadRecordFile(const std::string& path, bool reportsDamage = false) {
  try {
    return JsonValue::ReadFile(Files::Join(Folder(), path));
  } catch (const IoError& error) {
    // The check of the profile reads the same files without this message; loading asks for it.
    if (reportsDamage) Log::Error(error.what());
    return {};
  }
}

// With what the run's profile says of it.
JsonValue WithProfile(const std::string& path, JsonValue record) {
  if (const JsonValue* changes = Profile::Find({"records"})) {
    for (const auto& [name, change] : changes->AsObject()) {
      // Several entries may answer to one file, such as "Bundle" and "Starter.Bundle". They are
      // laid in the profile's order, so the later one wins where both set a member.
      if (AnswersTo(path, name)) Profile::Lay(change, record);
    }
  }
  // Comes after the changes, so that items which the profile itself has put into a record are
  // replaced too.
  for (const auto& [member, substitutes] : SubstitutesOfProfile())
    ReplaceItems(record, member, substitutes);
  return record;
}

// "shop/Starter.Bundle.json" is called "Starter".
std::string_view NameOfFile(std::string_view path) {
  // Without a slash rfind gives npos, and adding 1 makes it 0: the whole path is the file.
  const std::string_view file = path.substr(path.rfind('/') + 1);
  return file.substr(0, file.find('.'));
}

}  // namespace

struct Records::Shelf {
  std::recursive_mutex mutex;  // a record may refer to others
  // Listed once, when the shelf is made; a file that is added later isn't found in this run.
  std::vector<std::string> files = ListFiles();
  // By the type's name. The shelf holds only the address, so a registered Kind must outlive it.
  std::map<std::string, const Kind*> kinds;
  std::multimap<std::type_index, Derived> derived;  // by base
  // By path and type, since a file that is asked for by its full path can be loaded as more than
  // one type. These pointers keep the records alive; a Record field doesn't.
  std::map<std::pair<std::string, std::type_index>, std::shared_ptr<void>> loaded;

  // nullptr when no registered type is called as the name ends.
  const Kind* KindOf(const std::string& path) const {
    const std::string stem = fs::path(path).stem().string();
    // "shop/Starter.Bundle.json" is looked up as "Bundle", and so is a plain "Bundle.json", where
    // no dot is found and the whole stem counts.
    const auto kind = kinds.find(stem.substr(stem.rfind('.') + 1));
    return kind == kinds.end() ? nullptr : kind->second;
  }
};

Records::Shelf& Records::Current() {
  static RunLocal<Shelf> shelf;
  return *shelf;
}

void Records::Register(const Kind& kind) {
  // A second type of the same name takes the place of the first.
  Current().kinds[kind.name] = &kind;
}

void Records::RegisterDerived(std::type_index base, Derived derived) {
  Current().derived.emplace(base, derived);
}

std::shared_ptr<void> Records::LoadDerived(std::type_index base, std::string_view name) {
  const Shelf& shelf = Current();
  // Types are tried in the order of their registration and files in sorted order; the first match
  // wins, even if others would fit.
  for (auto [entry, end] = shelf.derived.equal_range(base); entry != end; ++entry) {
    const auto& [kind, asBase] = entry->second;
    for (const std::string& path : shelf.files) {
      if ((path == name || NameOfFile(path) == name) && AnswersTo(path, kind->name)) {
        // The record is loaded as its own type and then converted by the registered function,
        // because an untyped pointer can't be turned into one to the base without knowing the
        // derived type.
        return asBase(Load(*kind, path));
      }
    }
  }
  return nullptr;
}

void Records::LoadAll() {
  const Shelf& shelf = Current();
  for (const std::string& path : shelf.files) {
    if (const Kind* kind = shelf.KindOf(path)) {
      Load(*kind, path);
    } else {
      Log::Error("records/" + path + ": its name ends in no registered type");
    }
  }
}

std::map<std::string, JsonValue> Records::Loaded() {
  std::map<std::string, JsonValue> records;
  const Shelf& shelf = Current();
  for (const auto& [key, record] : shelf.loaded) {
    const auto& [path, type] = key;
    const Kind* kind = shelf.KindOf(path);
    // The writer gets an untyped pointer, so the record must really be of the type that the path
    // stands for; one loaded as another type is left out.
    if (kind && kind->type == type) records[path] = kind->write(record.get());
  }
  return records;
}

void Records::CheckProfile() {
  const JsonValue* changes = Profile::Find({"records"});
  if (!changes && !Profile::Find({"replace"})) return;
  const Shelf& shelf = Current();
  for (const auto& change : changes ? changes->AsObject() : JsonValue::Object()) {
    // A name that no file answers to is refused, as its changes would otherwise go unnoticed.
    if (std::ranges::none_of(shelf.files, [&](const auto& path) { return AnswersTo(path, change.first); }))
      throw RecordError("The profile names the record \"" + change.first + "\", which is not there.");
  }
  for (const std::string& path : shelf.files) {
    if (const Kind* kind = shelf.KindOf(path)) CheckChanges(*kind, path);
  }
}

// A fault that the record was shipped with is none of the profile's.
void Records::CheckChanges(const Kind& kind, const std::string& path) {
  const JsonValue shipped = ReadRecordFile(path), changed = WithProfile(path, shipped);
  if (changed == shipped) return;
  // Both versions are filled into new objects that never reach the shelf, and their faults are
  // compared as lines of text. A line that the shipped version gives as well is passed over; the
  // first new one is thrown.
  const auto known = Fill(kind, kind.make().get(), path, shipped);
  for (const std::string& fault : Fill(kind, kind.make().get(), path, changed)) {
    if (std::ranges::count(known, fault) == 0) throw RecordError("The profile's " + fault);
  }
}

std::vector<std::string> Records::PathsOf(const Kind& kind) {
  std::vector<std::string> paths;
  for (const std::string& path : Current().files) {
    if (AnswersTo(path, kind.name)) {
      paths.push_back(path);
    }
  }
  return paths;
}

// The path below the records' folder.
std::string Records::Find(const Kind& kind, std::string_view name) {
  // A full path below the folder wins over every search by name.
  if (std::ranges::count(Current().files, name) > 0) {
    return std::string(name);
  }
  const std::string exact = name.empty() ? kind.name : std::string(name) + "." + kind.name;
  // First the name with the type, then the name alone. "Starter" for a Bundle looks for
  // "Starter.Bundle" and then "Starter"; "Starter.Bundle" is found in the second round. The second
  // round only counts when the first finds nothing.
  for (const std::string& wanted : {exact, std::string(name)}) {
    std::vector<std::string> found;
    for (const std::string& path : Current().files) {
      if (fs::path(path).stem() == wanted) {
        found.push_back(path);
      }
    }
    if (wanted.empty()) {
      // An empty name means the only record of its type, wherever it lies and whatever it is
      // called.
      found = PathsOf(kind);
    }
    if (found.size() == 1) {
      return found.front();
    }
    // Two matches are an error rather than a choice, because the files' order would decide it.
    if (found.size() > 1) {
      throw RecordError("Several records answer to \"" + (wanted.empty() ? kind.name : wanted) +
                        "\": " + found[0] + " and " + found[1]);
    }
  }
  throw RecordError("There is no record " + exact + ".json below " + Folder());
}

bool Records::Exists(const Kind& kind, std::string_view name) {
  // Loads nothing. A name that several records answer to counts as absent too, since Find throws
  // for it as well.
  try {
    Find(kind, name);
    return true;
  } catch (const RecordError&) {
    return false;
  }
}

// Lays what fits over the record; gives a line for each part that doesn't.
std::vector<std::string> Records::Fill(const Kind& kind, void* record, const std::string& path,
                                       const JsonValue& text) {
  Json::Faults faults;
  Json::Within("", [&] { kind.fill(record, text, std::string(NameOfFile(path))); });
  std::vector<std::string> lines;
  for (const JsonError& fault : faults.found)
    lines.push_back("records/" + path + ": " + fault.what());
  return lines;
}

std::shared_ptr<void> Records::Load(const Kind& kind, std::string_view name) {
  Shelf& shelf = Current();
  // Held until the record is filled, so another thread that loads it waits instead of getting it
  // half done.
  std::lock_guard lock(shelf.mutex);
  const std::string path = Find(kind, name);
  const std::pair key(path, kind.type);
  if (auto found = shelf.loaded.find(key); found != shelf.loaded.end()) {
    return found->second;
  }
  const JsonValue text = WithProfile(path, ReadRecordFile(path, true));
  // It stands on the shelf before it is filled, so that records can refer to each other in a circle.
  const std::shared_ptr<void> record = shelf.loaded[key] = kind.make();
  // A fault doesn't stop the loading: the record is returned with the parts that did fit.
  for (const std::string& fault : Fill(kind, record.get(), path, text))
    Log::Error(fault, kind.name);
  return record;
}

std::shared_ptr<void> Records::LoadOrDefault(const Kind& kind, std::string_view name) {
  Shelf& shelf = Current();
  std::lock_guard lock(shelf.mutex);
  // A key of its own, so that the default doesn't occupy the place of a real file. Finding it here
  // first also means that the error is logged once for a name and type, not at each call.
  const std::pair key("default for " + std::string(name), kind.type);
  if (auto found = shelf.loaded.find(key); found != shelf.loaded.end()) {
    return found->second;
  }
  try {
    return Load(kind, name);
  } catch (const RecordError& error) {
    Log::Error(error.what(), kind.name);
    return shelf.loaded[key] = kind.make();
  }
}

std::string Records::PathOf(const void* record) {
  Shelf& shelf = Current();
  std::lock_guard lock(shelf.mutex);
  // Searches the whole shelf by address. A default gives its "default for" key instead of a path,
  // and an object that isn't on the shelf gives an empty text.
  for (const auto& [key, loaded] : shelf.loaded) {
    if (loaded.get() == record) {
      return key.first;
    }
  }
  return {};
}

}  // namespace Engine
