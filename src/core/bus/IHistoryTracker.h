#pragma once

#include <deque>
#include <memory>

#include "core/bus/MessageFamily.h"
#include "core/bus/TypeMap.h"
#include "engine/base/Callback.h"

namespace QuillonCore {

// Ascending replays the newest message first.
enum class SortDirection { Ascending = 0, Descending = 1 };

// All messages of one type, oldest first.
struct MessageRecord {
  virtual ~MessageRecord() = default;
  virtual std::size_t Count() const = 0;
};

// What was said on a bus, for those who begin to listen late. Subscribing never replays anything by itself.
template <class TService>
class IHistoryTracker {
 public:
  using History = TypeMap<std::shared_ptr<MessageRecord>>;

  virtual ~IHistoryTracker() = default;

  // Each answers false when no such message was recorded. What is recorded during a replay is not part of it.
  template <MessageOf<TService> T>
  bool ReceiveCompleteHistoryOf(const Engine::Callback<const T&>& action, SortDirection callOrder) const {
    auto record = Find<T>();
    if (!record) {
      return false;
    }
    const std::size_t count = record->messages.size();
    for (std::size_t i = 0; i < count; ++i) {
      action(record->messages[callOrder == SortDirection::Descending ? i : count - 1 - i]);
    }
    return true;
  }
  template <MessageOf<TService> T>
  bool ReceiveLastMessage(const Engine::Callback<const T&>& action) const {
    auto record = Find<T>();
    if (record) {
      action(record->messages.back());
    }
    return record != nullptr;
  }
  template <MessageOf<TService> T>
  bool ReceiveFirstMessage(const Engine::Callback<const T&>& action) const {
    auto record = Find<T>();
    if (record) {
      action(record->messages.front());
    }
    return record != nullptr;
  }

  template <MessageOf<TService> T>
  void RecordMessage(const T& message) {
    History* history = WritableHistory();
    if (!history) {
      return;
    }
    auto& record = (*history)[typeid(T)];
    if (!record) {
      record = std::make_shared<RecordOf<T>>();
    }
    static_cast<RecordOf<T>&>(*record).messages.push_back(message);
  }

  virtual const History& GetCompleteHistory() const = 0;
  virtual void EraseData() = 0;

 protected:
  virtual History* WritableHistory() = 0;  // nullptr: nothing is recorded

 private:
  template <class T>
  struct RecordOf final : MessageRecord {
    std::size_t Count() const override { return messages.size(); }
    std::deque<T> messages;  // grows without moving the message that a replay is handing out
  };

  // Shared, so that a callback may erase the history that it is being told.
  template <class T>
  std::shared_ptr<RecordOf<T>> Find() const {
    auto* record = GetCompleteHistory().Find(typeid(T));
    return record ? std::static_pointer_cast<RecordOf<T>>(*record) : nullptr;
  }
};

}  // namespace QuillonCore
