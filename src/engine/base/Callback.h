#pragma once

#include <algorithm>
#include <atomic>
#include <concepts>
#include <exception>
#include <memory>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/base/Life.h"

namespace Engine {

// How many callbacks there are, copies not counted: a listener that is added again and again shows here.
class CallbackCensus {
 public:
  static int Count() { return _count; }

 protected:
  CallbackCensus() { _count.fetch_add(1, std::memory_order_relaxed); }
  ~CallbackCensus() { _count.fetch_sub(1, std::memory_order_relaxed); }

 private:
  static inline constinit std::atomic<int> _count{0};
};

// A callable that can be compared. Made from a method, it equals every callback of the same method on the
// same object; made from a lambda, it equals its own copies. One that belongs to an object does nothing
// once that object is destroyed.
template <class... Args>
class Callback {
 public:
  Callback() = default;
  Callback(std::nullptr_t) {}

  template <class Function>
    requires(!std::same_as<std::remove_cvref_t<Function>, Callback> &&
             std::invocable<std::decay_t<Function>&, Args...>)
  Callback(Function&& function)
      : _body(std::make_shared<FunctionBody<std::decay_t<Function>>>(std::forward<Function>(function))) {}

  // A method of an object: Callback(this, &Panel::Close).
  template <class Owner, class Class, class Result, class... Parameters>
    requires std::derived_from<Owner, Class>
  Callback(Owner* owner, Result (Class::*method)(Parameters...))
      : _body(std::make_shared<MethodBody<Class, Result (Class::*)(Parameters...)>>(LifeOf(owner), owner,
                                                                                    method)) {}
  template <class Owner, class Class, class Result, class... Parameters>
    requires std::derived_from<Owner, Class>
  Callback(Owner* owner, Result (Class::*method)(Parameters...) const)
      : _body(std::make_shared<MethodBody<Class, Result (Class::*)(Parameters...) const>>(LifeOf(owner),
                                                                                          owner, method)) {}

  // A lambda that belongs to an object: Callback(this, [this] { ... }) is never called after its death.
  template <class Owner, class Function>
    requires(std::invocable<std::decay_t<Function>&, Args...> &&
             !std::is_member_pointer_v<std::decay_t<Function>>)
  Callback(Owner* owner, Function&& function)
      : _body(std::make_shared<OwnedBody<std::decay_t<Function>>>(LifeOf(owner),
                                                                  std::forward<Function>(function))) {}

  void operator()(Args... args) const {
    if (_body) {
      auto body = _body;  // the callable may replace or remove itself while it runs
      body->Call(args...);
    }
  }

  explicit operator bool() const { return _body != nullptr; }
  bool operator==(const Callback& other) const {
    return _body == other._body || (_body && other._body && _body->Equals(*other._body));
  }
  // False once the object that it belongs to is destroyed.
  bool Lives() const { return _body && _body->Lives(); }

 private:
  struct Body : CallbackCensus {
    virtual ~Body() = default;
    virtual void Call(Args... args) = 0;
    virtual bool Equals(const Body&) const { return false; }
    virtual bool Lives() const { return true; }
  };

  template <class Function>
  struct FunctionBody final : Body {
    explicit FunctionBody(Function function) : function(std::move(function)) {}
    void Call(Args... args) override { function(args...); }
    Function function;
  };

  template <class Function>
  struct OwnedBody final : Body {
    OwnedBody(LifeRef life, Function function) : life(std::move(life)), function(std::move(function)) {}
    void Call(Args... args) override {
      if (life.Lives()) {
        function(args...);
      }
    }
    bool Lives() const override { return life.Lives(); }
    LifeRef life;
    Function function;
  };

  template <class Class, class Method>
  struct MethodBody final : Body {
    MethodBody(LifeRef life, Class* object, Method method)
        : life(std::move(life)), object(object), method(method) {}
    void Call(Args... args) override {
      if (life.Lives()) {
        (object->*method)(args...);
      }
    }
    bool Equals(const Body& other) const override {
      auto* twin = dynamic_cast<const MethodBody*>(&other);
      // A new object may stand where a dead one stood.
      return twin && twin->object == object && twin->method == method && twin->Lives() == Lives();
    }
    bool Lives() const override { return life.Lives(); }
    LifeRef life;
    Class* object;
    Method method;
  };

  std::shared_ptr<Body> _body;
};

// The event of a class: listeners are called in the order of adding, over the list as it stood when the call
// began. Adding and removing are safe from any thread.
template <class... Args>
class CallbackList {
 public:
  using Entry = Callback<Args...>;

  CallbackList() = default;
  CallbackList(const CallbackList& other) : _entries(other.Snapshot()) {}
  CallbackList& operator=(const CallbackList& other) {
    Replace(other.Snapshot());
    return *this;
  }

  void Add(Entry entry) {
    if (entry) {
      Change([&](std::vector<Entry>& entries) {  // perhaps more than once
        std::erase_if(entries, [](const Entry& one) { return !one.Lives(); });
        entries.push_back(entry);
      });
    }
  }
  template <class Owner, class Method>
  void Add(Owner* owner, Method method) {
    Add(Entry(owner, std::move(method)));
  }

  // Takes the last equal entry away; nothing happens when there is none.
  void Remove(const Entry& entry) { TryRemove(entry); }
  template <class Owner, class Method>
  void Remove(Owner* owner, Method method) {
    Remove(Entry(owner, std::move(method)));
  }
  bool TryRemove(const Entry& entry) {
    bool found = false;
    Change([&](std::vector<Entry>& entries) {
      auto last = std::find(entries.rbegin(), entries.rend(), entry);
      found = last != entries.rend();
      if (found) {
        entries.erase(std::next(last).base());
      }
    });
    return found;
  }

  // The commonest idiom: there once, at the end, however often it is asked for.
  void AddOnce(Entry entry) {
    Remove(entry);
    Add(std::move(entry));
  }
  template <class Owner, class Method>
  void AddOnce(Owner* owner, Method method) {
    AddOnce(Entry(owner, std::move(method)));
  }

  void Clear() { Replace(nullptr); }
  // Empties the list into the result: for listeners who are told once.
  CallbackList Take() {
    CallbackList taken;
    Hold hold(_lock);
    _entries.swap(taken._entries);
    return taken;
  }
  std::size_t Count() const {
    auto entries = Snapshot();
    return entries ? entries->size() : 0;
  }
  bool Empty() const { return Count() == 0; }
  bool Contains(const Entry& entry) const {
    auto entries = Snapshot();
    return entries && std::find(entries->begin(), entries->end(), entry) != entries->end();
  }
  std::vector<Entry> Entries() const {
    auto entries = Snapshot();
    return entries ? *entries : std::vector<Entry>();
  }

  // An exception stops the rest and reaches the raiser.
  void operator()(Args... args) const {
    if (auto entries = Snapshot()) {
      for (const Entry& entry : *entries) {
        entry(args...);
      }
    }
  }

  // The guarded form: each failure goes to `onError(std::exception_ptr)` and the rest are still called.
  template <class OnError>
  void RaiseGuarded(OnError&& onError, Args... args) const {
    if (auto entries = Snapshot()) {
      for (const Entry& entry : *entries) {
        try {
          entry(args...);
        } catch (...) {
          onError(std::current_exception());
        }
      }
    }
  }

 private:
  using List = std::shared_ptr<const std::vector<Entry>>;

  // A short spin lock: it is held for a pointer copy only.
  struct Hold {
    explicit Hold(std::atomic_flag& flag) : flag(flag) {
      while (flag.test_and_set(std::memory_order_acquire)) {
      }
    }
    ~Hold() { flag.clear(std::memory_order_release); }
    std::atomic_flag& flag;
  };

  List Snapshot() const {
    Hold hold(_lock);
    return _entries;
  }
  void Replace(List entries) {
    Hold hold(_lock);
    _entries.swap(entries);
  }
  template <class Edit>
  void Change(Edit edit) {
    while (true) {
      List before = Snapshot();
      auto after =
          before ? std::make_shared<std::vector<Entry>>(*before) : std::make_shared<std::vector<Entry>>();
      edit(*after);
      List next = after->empty() ? nullptr : List(std::move(after));
      Hold hold(_lock);
      if (_entries == before) {
        _entries.swap(next);
        return;
      }
    }
  }

  List _entries;
  mutable std::atomic_flag _lock;
};

}  // namespace Engine
