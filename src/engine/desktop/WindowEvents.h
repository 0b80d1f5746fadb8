#pragma once

#include <SDL.h>

#include <optional>

#include "engine/base/Math.h"

namespace Engine {

// Turns what the desktop tells the window into what the game knows: focus, pause, pointer, keys.
class WindowEvents {
 public:
  explicit WindowEvents(SDL_Window& window);

  void HearAll();  // that has come since the last time
  void Hear(const SDL_Event& event);
  // Sleeps until something comes.
  static void Wait(double atMost);

 private:
  void HearWindow(const SDL_WindowEvent& event);
  void NoticePlayer();
  void HearGrab(bool taken);
  void NoticeAbsence();
  void ComeForwardWhenCalled();
  void ComeForward();
  Vector2 ToPixels(float x, float y) const;

  SDL_Window& _window;
  std::optional<double> _grabbedSince;  // the keyboard, by another program
  std::optional<double> _unfocusedSince;
  double _nextLookForCall = 0;
  bool _ctrlIsHeld = false;
};

}  // namespace Engine
