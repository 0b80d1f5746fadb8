#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"
#include "engine/flow/Cancellation.h"

namespace Engine {

// How much of the device's memory is in use.
enum class MemoryUsage { Unknown, Low, Medium, High, Critical };
BOOST_DESCRIBE_ENUM(MemoryUsage, Unknown, Low, Medium, High, Critical)

// What happens to the program as a whole. Components hear the same through their hooks.
class Application {
 public:
  static Application& Current();
  Application();  // through Current

  CallbackList<bool> focusChanged;  // true: focus gained
  CallbackList<bool> pauseChanged;  // true: paused (window hidden or minimised)
  CallbackList<bool&> closing;      // the player closes the window; false: somebody asks them first
  CallbackList<> quitting;          // before anything is destroyed
  CallbackList<> lowMemory;
  CallbackList<MemoryUsage> memoryUsageChanged;  // where the platform tells it

  bool HasFocus() const { return _focus; }
  bool IsPaused() const { return _paused; }
  bool IsQuitting() const { return _quitting; }
  CancellationToken ExitToken() const { return _exit.Token(); }
  int targetFrameRate = 60;

  // Facts about this build.
  std::string productName = "Tray Away";
  std::string identifier = "com.trayaway.game";
  std::string version;
#ifdef NDEBUG
  bool isDevelopmentBuild = false;
#else
  bool isDevelopmentBuild = true;
#endif

  // Asks the loop to end after this frame.
  void Quit() { _wantsToQuit = true; }
  bool WantsToQuit() const { return _wantsToQuit; }

  // Called by the window, by Run and by tests.
  void Close();  // quits, unless somebody asks first
  void SetFocus(bool focus);
  void SetPaused(bool paused);
  void NotifyQuitting();

 private:
  bool _focus = true, _paused = false, _quitting = false, _wantsToQuit = false;
  CancellationSource _exit;
};

}  // namespace Engine
