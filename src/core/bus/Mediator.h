#pragma once

#include <functional>
#include <memory>
#include <tuple>
#include <type_traits>

#include "core/bus/HistoryTracker.h"
#include "core/bus/IMediator.h"
#include "core/bus/NullHistoryTracker.h"
#include "engine/base/Errors.h"
#include "engine/flow/Task.h"
#include "engine/flow/Waits.h"

namespace QuillonCore {

// The message bus of one family. Senders and listeners do not know each other:
//   bus.Subscribe<CustomKey>(this, &CrashReports::OnCustomKey);  ...  bus.Raise(CustomKey{"level", "12"});
// Handlers run inside Raise, in the order of subscribing; an exception stops the rest and reaches the raiser.
// It belongs to the main thread.
template <class TService>
class Mediator final : public IMediator {
 public:
  explicit Mediator(bool trackHistory) {
    if (trackHistory) {
      _historyTracker = std::make_unique<HistoryTracker<TService>>();
    } else {
      _historyTracker = std::make_unique<NullHistoryTracker<TService>>();
    }
  }

  template <MessageOf<TService> T>
  void Subscribe(Engine::Callback<const T&> action) {
    auto& handlers = _subscribers[typeid(T)];
    if (!handlers) {
      handlers = std::make_shared<HandlersOf<T>>();
    }
    static_cast<HandlersOf<T>&>(*handlers).list.Add(std::move(action));
  }
  template <MessageOf<TService> T, class Owner, class Method>
  void Subscribe(Owner* owner, Method method) {
    Subscribe<T>(Engine::Callback<const T&>(owner, std::move(method)));
  }

  // Subscribes every method that a handler interface lists and that takes one message of this family:
  //   static auto Handlers() { return std::tuple(&IAdapter::OnMatchStart, &IAdapter::OnMatchEnd); }
  template <class TInterface>
  void SubscribeFrom(TInterface* instance) {
    if constexpr (std::is_abstract_v<TInterface> && requires { TInterface::Handlers(); }) {
      std::apply([&](auto... method) { (SubscribeMethod(instance, method), ...); }, TInterface::Handlers());
    } else {
      throw Engine::ArgumentError(
          "Generic type must be an interface. Specify the interface as the generic parameter.");
    }
  }

  template <MessageOf<TService> T>
  void Unsubscribe(const Engine::Callback<const T&>& action) {
    if (auto* handlers = Find<T>()) {
      handlers->list.Remove(action);
      if (handlers->list.Empty()) {
        _subscribers.Remove(typeid(T));
      }
    }
  }
  template <MessageOf<TService> T, class Owner, class Method>
  void Unsubscribe(Owner* owner, Method method) {
    Unsubscribe<T>(Engine::Callback<const T&>(owner, std::move(method)));
  }

  // By value: a handler may change what the raiser passed.
  template <MessageOf<TService> T>
  void Raise(T message) {
    if (auto* handlers = Find<T>()) {
      handlers->list(message);
    }
    _historyTracker->RecordMessage(message);
  }

  // One responder a request type; the last registration wins.
  template <MessageOf<TService> T>
  void RegisterResponse(std::function<T()> onRequest) {
    _requesters[typeid(T)] = std::make_shared<ResponderOf<T>>(std::move(onRequest));
  }
  template <MessageOf<TService> T>
  bool TryRegisterResponse(std::function<T()> onRequest) {
    if (_requesters.Find(typeid(T))) {
      return false;
    }
    RegisterResponse<T>(std::move(onRequest));
    return true;
  }
  // False, with an empty record, while nobody answers.
  template <MessageOf<TService> T>
  bool TryRequest(T& request) {
    request = T{};
    auto* found = _requesters.Find(typeid(T));
    if (!found) {
      return false;
    }
    auto responder = std::static_pointer_cast<ResponderOf<T>>(*found);  // it may replace itself
    request = responder->answer();
    return true;
  }
  // Asks again every half second until somebody answers.
  template <MessageOf<TService> T>
  Engine::Task<T> RequestAsync() {
    T answer{};
    while (!TryRequest(answer)) {
      co_await Engine::RealSeconds(0.5);
    }
    co_return answer;
  }

  // The history, as in IHistoryTracker.
  template <MessageOf<TService> T>
  bool ReceiveCompleteHistoryOf(const Engine::Callback<const T&>& action, SortDirection callOrder) const {
    return _historyTracker->template ReceiveCompleteHistoryOf<T>(action, callOrder);
  }
  template <MessageOf<TService> T>
  bool ReceiveLastMessage(const Engine::Callback<const T&>& action) const {
    return _historyTracker->template ReceiveLastMessage<T>(action);
  }
  template <MessageOf<TService> T>
  bool ReceiveFirstMessage(const Engine::Callback<const T&>& action) const {
    return _historyTracker->template ReceiveFirstMessage<T>(action);
  }
  IHistoryTracker<TService>& History() { return *_historyTracker; }

  const std::type_info& MessagesType() const override { return typeid(TService); }
  void EraseData() override {
    _subscribers.Clear();
    _requesters.Clear();
    _historyTracker->EraseData();
  }
  std::vector<MessageCount> CountMessages() const override {
    std::vector<MessageCount> counts;
    for (const auto& [type, handlers] : _subscribers) {
      auto* record = _historyTracker->GetCompleteHistory().Find(*type);
      counts.push_back({type, record ? (*record)->Count() : 0});
    }
    return counts;
  }

 private:
  struct Erased {
    virtual ~Erased() = default;
  };
  template <class T>
  struct HandlersOf final : Erased {
    Engine::CallbackList<const T&> list;
  };
  template <class T>
  struct ResponderOf final : Erased {
    explicit ResponderOf(std::function<T()> answer) : answer(std::move(answer)) {}
    std::function<T()> answer;
  };

  template <class T>
  HandlersOf<T>* Find() {
    auto* handlers = _subscribers.Find(typeid(T));
    return handlers ? static_cast<HandlersOf<T>*>(handlers->get()) : nullptr;
  }

  template <class TInterface, class Method>
  void SubscribeMethod(TInterface*, Method) {}  // not a handler of one message
  template <class TInterface, class Parameter>
    requires MessageOf<std::remove_cvref_t<Parameter>, TService>
  void SubscribeMethod(TInterface* instance, void (TInterface::*method)(Parameter)) {
    Subscribe<std::remove_cvref_t<Parameter>>(instance, method);
  }

  std::unique_ptr<IHistoryTracker<TService>> _historyTracker;
  TypeMap<std::shared_ptr<Erased>> _subscribers;
  TypeMap<std::shared_ptr<Erased>> _requesters;
};

}  // namespace QuillonCore
