#pragma once

#include <memory>

#include "engine/draw/Image.h"
#include "engine/draw/SdlHandles.h"
#include "engine/draw/Target.h"

namespace Engine {

// The run's window on the player's desktop.
class Window {
 public:
  // The run's window opens where and as large as the player left it, at first as large as suits the display.
  // Otherwise it has the size that the run's options say. To be called before it opens.
  static void OpenAsItWasLeft();

  // Gives what draws in it, which must go before the window does: a graphics card where there is one,
  // otherwise the processor. On a small display the window is smaller.
  std::unique_ptr<Target> Open(int width, int height);

  static SDL_Window* OfRun();  // nullptr while there is none
  SDL_Window& Handle() const { return *_window; }
  void Resize(int width, int height) { SDL_SetWindowSize(_window.get(), width, height); }
  void SetIcon(const Image& icon);

 private:
  struct Video {
    Video();
    ~Video() { SDL_QuitSubSystem(SDL_INIT_VIDEO); }
  };

  std::unique_ptr<Target> MakeWithTarget(const SDL_Rect& place);
  void Make(const SDL_Rect& place);  // unseen

  Video _video;
  SdlPtr<SDL_Window> _window;
};

}  // namespace Engine
