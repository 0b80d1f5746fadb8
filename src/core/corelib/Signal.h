#pragma once

#include <any>
#include <string>
#include <vector>

#include "core/utilities/TypeNames.h"
#include "engine/objects/Ref.h"
#include "engine/objects/SceneObject.h"

namespace Corvanto::Core {

// A component that takes messages by name. It passes over those that it doesn't know.
class ISignalReceiver {
 public:
  virtual ~ISignalReceiver() = default;
  virtual void ReceiveMessage(const std::string& method, const std::any& value) = 0;
};

struct SignalTarget {
  Engine::Ref<Engine::SceneObject> gameObject;
  std::string method;
};

// Sends a named message to scene objects. Whoever is removed while it is being sent still gets it this time.
class Signal {
 public:
  template <class T>
  static Signal Create() {
    return Signal(QuillonCore::Utilities::FullTypeName<T>());
  }
  static Signal CreateVoid() { return Signal(""); }
  const std::string& ArgType() const { return _argType; }  // for people; nothing checks it

  void Invoke(const std::any& value = {}) const;

  void AddTarget(Engine::SceneObject& gameObject, std::string method);
  void RemoveTarget(const Engine::SceneObject& gameObject, const std::string& method);
  void RemoveTarget(const Engine::SceneObject& gameObject);
  void RemoveAllTargets() { _targets.clear(); }

 private:
  explicit Signal(std::string argType) : _argType(std::move(argType)) {}

  std::vector<SignalTarget> _targets;
  std::string _argType;
};

}  // namespace Corvanto::Core
