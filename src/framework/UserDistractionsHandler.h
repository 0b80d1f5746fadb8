#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/base/Life.h"

namespace Quillon {

// A pop-up that a module wants to show: answers true when it did. Equal when object and method are equal.
//   Distraction(this, &RatingRequest::TryShow)
class Distraction {
 public:
  Distraction() = default;
  template <class Owner, class Class>
  Distraction(Owner* owner, bool (Class::*method)(), std::string name = {})  // the method's, for the list
      : _body(std::make_shared<Body<Class>>(owner, method)), _name(std::move(name)) {}

  // An owner that is gone shows nothing.
  bool TryShow() const { return _body->TryShow(); }
  bool Lives() const { return _body && _body->Lives(); }
  const std::string& Name() const { return _name; }
  explicit operator bool() const { return _body != nullptr; }
  bool operator==(const Distraction& other) const {
    return _body == other._body || (_body && other._body && _body->Equals(*other._body));
  }

 private:
  struct Base {
    virtual ~Base() = default;
    virtual bool TryShow() = 0;
    virtual bool Lives() const = 0;
    virtual bool Equals(const Base& other) const = 0;
  };
  template <class Class>
  struct Body final : Base {
    using Method = bool (Class::*)();
    Body(Class* object, Method method) : life(Engine::LifeOf(object)), object(object), method(method) {}
    bool TryShow() override { return life.Lives() && (object->*method)(); }
    bool Lives() const override { return life.Lives(); }
    bool Equals(const Base& other) const override {
      auto* twin = dynamic_cast<const Body*>(&other);
      return twin && twin->object == object && twin->method == method;
    }
    Engine::LifeRef life;
    Class* object;
    Method method;
  };

  std::shared_ptr<Base> _body;
  std::string _name;
};

// The pop-ups that wait for a good moment. One at most is shown each time, the highest priority first.
class UserDistractionsHandler {
 public:
  // When the priority is taken, the next free one above it: the latest of equals comes first.
  void EnqueueDistraction(Distraction action, int priority);
  void DequeueDistraction(const Distraction& action);
  void DistractUser();
  std::string LogOfDistractions() const;  // for the debug page

 private:
  std::map<std::uint32_t, Distraction, std::greater<>> _distractions;
};

}  // namespace Quillon
