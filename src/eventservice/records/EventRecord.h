#pragma once

#include <deque>
#include <functional>

#include "engine/storage/Json.h"
#include "eventservice/client/TransmitResponse.h"

namespace EventService {

// Base of the service's records: one is made for an event, filled, sent and dropped. Only fields that were
// set go out, in the order of their declaration. What is wrong with them is logged and never stops the event.
//   TervaskSpecial::Session session;
//   session.SessionLength = 95;
//   session.Queue();
class EventRecord {
 public:
  EventRecord(const EventRecord&) = delete;
  virtual ~EventRecord() = default;

  // Sets the fields that a described message has under the same names.
  template <class Message>
  void Take(const Message& message) {
    TakeMembers(Engine::Json::ToValue(message).AsObject());
  }

  void Queue();
  bool MaybeQueue(unsigned queuePercentage);
  void TransmitWithResponse(TransmitResponseCallback callback);

 protected:
  struct Slot {
    const char* name;  // for the log
    const char* key;
    bool isRequired;
    std::size_t longest;      // of a text, in 16-bit units; 0: no limit
    Engine::JsonValue value;  // null until it is set

    void Set(Engine::JsonValue given);  // an empty text changes nothing
  };

  template <class T>
  class Field {
   public:
    Field(Slot& slot) : _slot(slot) {}
    void operator=(T value) { _slot.Set(std::move(value)); }
    T Value() const { return Engine::Json::FromValue<T>(_slot.value); }
    bool IsSet() const { return !_slot.value.IsNull(); }

   private:
    Slot& _slot;
  };
  using Text = Field<std::string>;
  using Int = Field<std::int32_t>;
  using Long = Field<std::int64_t>;
  using Double = Field<double>;
  using Flag = Field<bool>;
  using Send = std::function<void(const std::string& json)>;

  explicit EventRecord(const char* eventType) : _eventType(eventType) {}

  Slot& Required(const char* name, const char* key, std::size_t longest = 0) {
    return _slots.emplace_back(Slot{name, key, true, longest});
  }
  Slot& Optional(const char* name, const char* key, std::size_t longest = 0) {
    return _slots.emplace_back(Slot{name, key, false, longest});
  }

  // Checks the fields and sends their text. Records that fill fields by themselves do that first.
  virtual void Fill(Send send);
  std::string Serialize() const;

 private:
  void TakeMembers(const Engine::JsonValue::Object& members);

  const char* _eventType;
  std::deque<Slot> _slots;  // grows without moving those that fields refer to
};

}  // namespace EventService
