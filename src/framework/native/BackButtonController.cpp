/*
 * Passes a press of the back key to the listener that registered last. Update notices the key, and
 * OnBackButtonPressed raises the event for the press, then calls the newest listener or, if there
 * is none, the unclaimed event. The listeners stand in a vector, newest last, and entries whose
 * object is gone are dropped when the newest is looked up.
 */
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

Engine::CallbackList<>& BackButtonController::OnUnclaimed() {
  static Engine::RunLocal<Engine::CallbackList<>> event;
  Create();  // the key may be pressed before anybody has registered
  return *event;
}

Engine::CallbackList<>& BackButtonController::OnAnswered() {
  static Engine::RunLocal<Engine::CallbackList<>> event;
  return *event;
}

void BackButtonController::Register(IBackButtonListener* target) {
  // Taking it out first keeps one entry for each listener: A and B, then A again, gives B, A.
  Unregister(target);
  if (auto controller = Instance()) controller->_listeners.emplace_back(target);
}

void BackButtonController::Unregister(IBackButtonListener* target) {
  if (auto controller = UnsafeInstance()) {
    std::erase_if(controller->_listeners,
                  [&](const auto& listener) { return !listener || listener == target; });
  }
}

void BackButtonController::CloseAbove(const IBackButtonListener& target) {
  constexpr int MostPages = 9;  // a window may go back page by page, or not at all
  const auto controller = Instance();
  for (int i = 0; controller && i < MostPages; ++i) {
    // Looked up again in each round, as a press may close one listener, several or none.
    IBackButtonListener* newest = controller->Newest();
    if (!newest || newest == &target) return;
    newest->OnBackButtonPressed();
  }
}

void BackButtonController::Update() {
  if (Engine::Pointer::Back() && !Platform::Cover::TakesBackKey()) OnBackButtonPressed();
}

void BackButtonController::OnBackButtonPressed() {
  // A subscriber that throws is logged and doesn't keep the press from the listener.
  try {
    OnBackButtonPressedEvent()();
  } catch (...) {
    Debug::LogException(std::current_exception());
  }
  const Engine::Ref<IBackButtonListener> newest = Newest();
  if (!newest) return OnUnclaimed()();
  newest->OnBackButtonPressed();
  // The press counts as answered only if the listener left the list during its call; one that went
  // back a page is still found.
  if (std::ranges::find(_listeners, newest) == _listeners.end()) OnAnswered()();
}

IBackButtonListener* BackButtonController::Newest() {
  std::erase_if(_listeners, [](const auto& listener) { return !listener; });
  return _listeners.empty() ? nullptr : _listeners.back().Get();
}

}  // namespace Quillon
