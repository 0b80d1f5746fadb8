/*
 * Gives SerializableDictionary its JSON form, an object with two lists whose names come from Form.
 * Writing fills the lists from the map, and reading rebuilds the map from the lists.
 */
#pragma once

#include "core/corelib/SerializableDictionary.h"
#include "engine/storage/Json.h"

// Include this in source files only.

// {"keys":[0,3],"values":[5,2]}
template <class KeyType, class Value, class Form>
struct Engine::JsonForm<Corvanto::Core::SerializableDictionary<KeyType, Value, Form>> {
  using Dictionary = Corvanto::Core::SerializableDictionary<KeyType, Value, Form>;

  // Takes a copy, since OnBeforeSerialize overwrites the lists.
  static JsonValue Write(Dictionary dictionary, const JsonStyle& style) {
    dictionary.OnBeforeSerialize();
    JsonValue json;
    json[Form::keysName] = Json::ToValue(dictionary.keys, style);
    json[Form::valuesName] = Json::ToValue(dictionary.values, style);
    return json;
  }
  static void Read(const JsonValue& from, Dictionary& to) {
    from.AsObject();
    auto read = [&](const char* name, auto& list) {
      // A missing member thus leaves an empty list, not the old entries.
      list.clear();
      if (const JsonValue* member = from.Find(name)) {
        Json::Within("." + std::string(name), [&] { Json::Fill(list, *member); });
      }
    };
    read(Form::keysName, to.keys);
    read(Form::valuesName, to.values);
    // Needs both lists, so it comes last.
    to.OnAfterDeserialize();
  }
};
