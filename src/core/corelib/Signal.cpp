/*
 * Keeps a list of scene object and method name pairs, and sends a value to the ISignalReceiver
 * components on each object whose reference still holds. Adding the same pair twice delivers
 * twice, and removing it drops both.
 */
#include "core/corelib/Signal.h"

namespace Corvanto::Core {

void Signal::Invoke(const std::any& value) const {
  const std::vector<SignalTarget> targets = _targets;  // receivers may change the list or send again
  for (const SignalTarget& target : targets) {
    if (!target.gameObject) {
      continue;
    }
    // Held as references, since a receiver may destroy a later one on the same object; that
    // reference is then empty and is skipped.
    std::vector<Engine::Ref<ISignalReceiver>> receivers;
    for (ISignalReceiver* receiver : target.gameObject->GetAll<ISignalReceiver>()) {
      receivers.emplace_back(receiver);
    }
    for (const auto& receiver : receivers) {
      if (receiver) {
        receiver->ReceiveMessage(target.method, value);
      }
    }
  }
}

void Signal::AddTarget(Engine::SceneObject& gameObject, std::string method) {
  _targets.push_back({gameObject, std::move(method)});
}

void Signal::RemoveTarget(const Engine::SceneObject& gameObject, const std::string& method) {
  std::erase_if(_targets, [&](const SignalTarget& target) {
    return target.gameObject == &gameObject && target.method == method;
  });
}

void Signal::RemoveTarget(const Engine::SceneObject& gameObject) {
  std::erase_if(_targets, [&](const SignalTarget& target) { return target.gameObject == &gameObject; });
}

}  // namespace Corvanto::Core
