#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "engine/storage/Json.h"

// Include this in source files only.

namespace LiveOps {

// An event's saved record as a JSON object: the members' names in their order, each tied to its field.
//   fields.Add("Score", currentScore).AddTicks("EventEndTime", eventEndTime);
class SavedFields {
 public:
  // Whatever Engine::Json can write.
  template <class T>
  SavedFields& Add(std::string name, T& field) {
    const auto read = [&field](const Engine::JsonValue& from) -> Change {
      T value = field;
      Engine::Json::Fill(value, from);
      return [&field, value] { field = value; };
    };
    _members.push_back({std::move(name), [&field] { return Engine::Json::ToValue(field); }, read});
    return *this;
  }
  // Never negative, and with room to grow: what is stored outside that is brought in.
  SavedFields& AddCount(std::string name, int& field);
  // A moment: a number outside the calendar makes the record unreadable.
  SavedFields& AddTicks(std::string name, std::int64_t& field);

  Engine::JsonValue Write() const;
  // All or nothing: after an Engine::Error no field has changed. Missing members keep their values.
  void Read(const Engine::JsonValue& from) const;

 private:
  using Change = std::function<void()>;
  struct Member {
    std::string name;
    std::function<Engine::JsonValue()> write;
    std::function<Change(const Engine::JsonValue&)> read;
  };

  std::vector<Member> _members;
};

// For a list that names each thing once: what a damaged record repeats would cost time wherever it is read.
template <class T, class Key>
void KeepFirstOfEach(std::vector<T>& list, Key keyOf) {
  std::set<std::decay_t<std::invoke_result_t<Key, const T&>>> known;
  std::erase_if(list, [&](const T& one) { return !known.insert(std::invoke(keyOf, one)).second; });
}

// The same for a list whose entries may be equal.
template <class T>
void KeepAtMost(std::vector<T>& list, int most) {
  if (std::ssize(list) > most) list.erase(list.begin() + most, list.end());
}

}  // namespace LiveOps
