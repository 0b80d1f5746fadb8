#pragma once

#include <algorithm>
#include <any>
#include <mutex>
#include <string>
#include <tuple>
#include <utility>
#include <variant>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Run.h"

namespace Corvanto::Core {

// Publishes events to those who listen to one of them, or to all. Any thread may use it; callbacks run on the
// publishing thread, those of the event first, and each failure is logged. A subscriber is known by an
// object, by a name or, without either, by its callback; it listens to all events or to chosen ones, never
// both.
template <class E, class... Parameters>
class BaseEventDispatcher {
 public:
  using C = Engine::Callback<const E&, Parameters...>;

  class Subscriber {
   public:
    Subscriber() = default;
    Subscriber(const void* object) : _key(object) {}
    Subscriber(std::string name) : _key(std::move(name)) {}
    Subscriber(const char* name) : _key(std::string(name)) {}
    Subscriber(C callback) : _key(std::move(callback)) {}
    bool operator==(const Subscriber&) const = default;

   private:
    std::variant<std::monostate, const void*, std::string, C> _key;
  };

  void AddSubscriber(C callback, Subscriber subscriber = {}) {
    const Subscriber key = KeyOf(callback, subscriber);
    std::lock_guard lock(_mutex);
    if (Find(_globalSubscribers, key) != _globalSubscribers.end()) {
      return;
    }
    RemoveSubscriber(key);
    _globalSubscribers.emplace_back(key, std::move(callback));
  }
  // A subscriber has one callback an event; the last one counts.
  void AddSubscriber(const E& evt, C callback, Subscriber subscriber = {}) {
    const Subscriber key = KeyOf(callback, subscriber);
    std::lock_guard lock(_mutex);
    if (Find(_globalSubscribers, key) != _globalSubscribers.end()) {
      Engine::Log::Info(
          "Unable to subscribe a subscriber for a specific event because it is subscribing all events!");
      return;
    }
    Entries& entries = _eventsToSubscribers[evt];
    auto found = Find(entries, key);
    if (found == entries.end()) {
      entries.emplace_back(key, std::move(callback));
    } else {
      found->second = std::move(callback);
    }
  }

  void RemoveSubscriber(const Subscriber& subscriber) {
    Check(subscriber);
    std::lock_guard lock(_mutex);
    Remove(_globalSubscribers, subscriber);
    for (auto& [evt, entries] : _eventsToSubscribers) {
      Remove(entries, subscriber);
    }
  }
  void RemoveSubscriber(const E& evt, const Subscriber& subscriber) {
    Check(subscriber);
    std::lock_guard lock(_mutex);
    if (Find(_globalSubscribers, subscriber) != _globalSubscribers.end()) {
      Engine::Log::Warning(
          "Unable to unsubscribe a subscriber from a specific event because it is subscribing all events!");
    } else if (Entries* entries = _eventsToSubscribers.Find(evt)) {
      Remove(*entries, subscriber);
    }
  }
  void RemoveAllSubscribers() {
    std::lock_guard lock(_mutex);
    _eventsToSubscribers.clear();
    _globalSubscribers.clear();
  }

 protected:
  BaseEventDispatcher() = default;

  void PublishImpl(const E& evt, const Parameters&... args) {
    std::vector<C> callbacks = Snapshot(evt);
    for (const C& callback : callbacks) {
      try {
        callback(evt, args...);
      } catch (...) {
        Engine::Log::Exception(std::current_exception());
      }
    }
    callbacks.clear();
    if (callbacks.capacity() > 0) {
      std::lock_guard lock(_mutex);
      _spare.swap(callbacks);
    }
  }

 private:
  using Entries = std::vector<std::pair<Subscriber, C>>;

  static void Check(const Subscriber& subscriber) {
    if (subscriber == Subscriber()) {
      throw Engine::ArgumentNullError("subscriber");
    }
  }
  static Subscriber KeyOf(const C& callback, const Subscriber& subscriber) {
    if (!callback) {
      throw Engine::ArgumentNullError("callback");
    }
    return subscriber == Subscriber() ? Subscriber(callback) : subscriber;
  }
  static auto Find(Entries& entries, const Subscriber& subscriber) {
    return std::find_if(entries.begin(), entries.end(),
                        [&](const auto& entry) { return entry.first == subscriber; });
  }
  static void Remove(Entries& entries, const Subscriber& subscriber) {
    std::erase_if(entries, [&](const auto& entry) { return entry.first == subscriber; });
  }

  // In the spare list of an earlier publish when it is free, so that publishing allocates nothing.
  std::vector<C> Snapshot(const E& evt) {
    std::lock_guard lock(_mutex);
    const Entries* entries = _eventsToSubscribers.Find(evt);
    const std::size_t count = _globalSubscribers.size() + (entries ? entries->size() : 0);
    if (count == 0) {
      return {};
    }
    std::vector<C> callbacks = std::exchange(_spare, {});
    callbacks.reserve(count);
    if (entries) {
      for (const auto& entry : *entries) {
        callbacks.push_back(entry.second);
      }
    }
    for (const auto& entry : _globalSubscribers) {
      callbacks.push_back(entry.second);
    }
    return callbacks;
  }

  std::recursive_mutex _mutex;
  Entries _globalSubscribers;
  Engine::OrderedMap<E, Entries> _eventsToSubscribers;
  std::vector<C> _spare;
};

// With typed arguments: EventDispatcher<Phase, int>. Arguments that are left out are default values.
template <class E = std::string, class... T>
class EventDispatcher final : public BaseEventDispatcher<E, T...> {
 public:
  void Publish(const E& evt, const T&... args) { this->PublishImpl(evt, args...); }
  template <class... Given>
    requires(sizeof...(Given) < sizeof...(T))
  void Publish(const E& evt, const Given&... given) {
    std::tuple<T...> args;
    [&]<std::size_t... i>(std::index_sequence<i...>) {
      ((std::get<i>(args) = given), ...);
    }(std::index_sequence_for<Given...>());
    std::apply([&](const T&... all) { this->PublishImpl(evt, all...); }, args);
  }
};

// With a list of arguments of any type.
template <class E>
class EventDispatcher<E> final : public BaseEventDispatcher<E, const std::vector<std::any>&> {
 public:
  void Publish(const E& evt, const std::vector<std::any>& args) { this->PublishImpl(evt, args); }
  // The callbacks get a list with one empty value.
  void Publish(const E& evt) {
    static const std::vector<std::any> listWithNull(1);
    this->PublishImpl(evt, listWithNull);
  }

  // The run's own dispatcher, for events by name: EventDispatcher<>::GlobalInstance().
  static EventDispatcher& GlobalInstance()
    requires std::same_as<E, std::string>
  {
    static Engine::RunLocal<EventDispatcher> instance;
    return *instance;
  }
};

}  // namespace Corvanto::Core
