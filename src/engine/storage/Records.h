#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "engine/storage/AssetForms.h"
#include "engine/storage/Json.h"
#include "engine/storage/Record.h"

// Include this in source files only; headers name records with engine/storage/Record.h.

namespace Engine {

// A designer record is missing, or the run's profile brings a fault into one.
class RecordError : public Error {
 public:
  using Error::Error;
};

// Designer records: JSON files whose members are laid over a struct's defaults. Each is loaded once a run and
// then shared, so records can be compared by identity, and what remote configuration changes in one,
// everybody sees. What doesn't fit is named in the log and keeps its default; a list does without it. The
// files lie anywhere below assets/records/ and are found by
//   type: Get<ShopRules>()               ShopRules.json, or the only file that ends in .ShopRules.json
//   name: Get<Bundle>("Starter")         Starter.Bundle.json, or Starter.json
//   path: Get<Bundle>("shop/odd.json")   below assets/records/
// A record with a member `recordName` finds its name there: "Starter".
class Records {
 public:
  // Throws RecordError.
  template <class T>
  static std::shared_ptr<T> Get(std::string_view name = {}) {
    if constexpr (std::is_polymorphic_v<T>) {
      if (auto derived = LoadDerived(typeid(T), name)) return std::static_pointer_cast<T>(derived);
    }
    if constexpr (std::is_abstract_v<T>) {
      throw RecordError("No record \"" + std::string(name) + "\" is a " + Json::TypeName(typeid(T)));
    } else {
      return std::static_pointer_cast<T>(Load(KindOf<T>(), name));
    }
  }
  // In place of a missing one, which is reported, gives a record with the defaults, shared in the same way.
  template <class T>
  static std::shared_ptr<T> GetOrDefault(std::string_view name = {}) {
    return std::static_pointer_cast<T>(LoadOrDefault(KindOf<T>(), name));
  }
  // Whether Get would find a file, which isn't read.
  template <class T>
  static bool Exists(std::string_view name) {
    return Exists(KindOf<T>(), name);
  }
  // Every file of the type, ordered by path.
  template <class T>
  static std::vector<std::shared_ptr<T>> All() {
    std::vector<std::shared_ptr<T>> records;
    for (const std::string& path : PathsOf(KindOf<T>())) {
      records.push_back(Get<T>(path));
    }
    return records;
  }
  // Tells LoadAll of a type. Its records also answer to their names where one of `Bases` is asked for; those
  // need a virtual destructor.
  template <class T, class... Bases>
  static void Register() {
    Register(KindOf<T>());
    (RegisterDerived(typeid(Bases), {&KindOf<T>(), AsBase<T, Bases>}), ...);
  }
  // Loads every file as the registered type that its name ends in; the log says what is wrong with each.
  static void LoadAll();
  // The loaded ones with all their members, also those that their files leave out, by path.
  static std::map<std::string, JsonValue> Loaded();
  // Throws when the run's profile brings a fault into a record, or names one that is not there.
  static void CheckProfile();
  // Where a loaded record came from; empty for any other object.
  static std::string PathOf(const void* record);

 private:
  struct Kind {
    std::type_index type;
    std::string name;
    std::shared_ptr<void> (*make)();
    void (*fill)(void* record, const JsonValue& from, const std::string& name);
    JsonValue (*write)(const void* record);
  };
  struct Derived {
    const Kind* kind;
    std::shared_ptr<void> (*asBase)(const std::shared_ptr<void>& record);
  };
  template <class T, class Base>
  static std::shared_ptr<void> AsBase(const std::shared_ptr<void>& record) {
    static_assert(std::is_polymorphic_v<Base>);
    return std::shared_ptr<Base>(std::static_pointer_cast<T>(record));
  }
  template <class T>
  static const Kind& KindOf() {
    static const Kind kind{typeid(T), Json::TypeName(typeid(T)),
                           [] { return std::static_pointer_cast<void>(std::make_shared<T>()); },
                           [](void* record, const JsonValue& from, [[maybe_unused]] const std::string& name) {
                             if constexpr (requires(T& named) { named.recordName; })
                               static_cast<T*>(record)->recordName = name;
                             Json::Fill(*static_cast<T*>(record), from);
                           },
                           [](const void* record) {
                             if constexpr (requires(const T& known) { JsonForm<T>::Write(known, {}); })
                               return Json::ToValue(*static_cast<const T*>(record));
                             return JsonValue();
                           }};
    return kind;
  }
  struct Shelf;
  static Shelf& Current();
  static void Register(const Kind& kind);
  static void RegisterDerived(std::type_index base, Derived derived);
  static std::shared_ptr<void> LoadDerived(std::type_index base, std::string_view name);
  static std::string Find(const Kind& kind, std::string_view name);
  static bool Exists(const Kind& kind, std::string_view name);
  static std::vector<std::string> Fill(const Kind& kind, void* record, const std::string& path,
                                       const JsonValue& text);
  static void CheckChanges(const Kind& kind, const std::string& path);
  static std::vector<std::string> PathsOf(const Kind& kind);
  static std::shared_ptr<void> Load(const Kind& kind, std::string_view name);
  static std::shared_ptr<void> LoadOrDefault(const Kind& kind, std::string_view name);
};

template <class T>
struct JsonForm<Record<T>> {
  static constexpr bool readsNull = true;
  static JsonValue Write(const Record<T>& record, const JsonStyle&) {
    return record ? JsonValue(Records::PathOf(record.Get().get())) : JsonValue();
  }
  static void Read(const JsonValue& from, Record<T>& to) {
    to = from.IsNull() ? Record<T>() : Records::Get<T>(from.AsText());
  }
};

}  // namespace Engine
