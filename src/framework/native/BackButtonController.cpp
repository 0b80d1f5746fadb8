#include "framework/native/BackButtonController.h"

#include <algorithm>

#include "engine/input/Pointer.h"
#include "framework/Debug.h"
#include "platform/popups/Cover.h"

namespace Quillon {

Engine::CallbackList<>& BackButtonController::OnBackButtonPressedEvent() {
  static Engine::RunLocal<Engine::CallbackList<>> event;
  return *event;
}

Engine::CallbackList<>& BackButtonController::OnAnswered() {
  static Engine::RunLocal<Engine::CallbackList<>> event;
  return *event;
}

void BackButtonController::Register(IBackButtonListener* target) {
  Unregister(target);
  if (auto controller = Instance()) controller->_listeners.emplace_back(target);
}

void BackButtonController::Unregister(IBackButtonListener* target) {
  if (auto controller = UnsafeInstance()) {
    std::erase_if(controller->_listeners,
                  [&](const auto& listener) { return !listener || listener == target; });
  }
}

void BackButtonController::Update() {
  if (Engine::Pointer::Back() && !Platform::Cover::TakesBackKey()) OnBackButtonPressed();
}

void BackButtonController::OnBackButtonPressed() {
  try {
    OnBackButtonPressedEvent()();
  } catch (...) {
    Debug::LogException(std::current_exception());
  }
  std::erase_if(_listeners, [](const auto& listener) { return !listener; });
  if (_listeners.empty()) return;
  const Engine::Ref<IBackButtonListener> newest = _listeners.back();
  newest->OnBackButtonPressed();
  if (std::ranges::find(_listeners, newest) == _listeners.end()) OnAnswered()();
}

}  // namespace Quillon
