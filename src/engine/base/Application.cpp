/*
 * Passes focus, pause, close and quit on to the world's components and then to the listeners.
 * Repeated focus, pause and quit calls change nothing, and the new state is stored before anyone
 * is told, so a listener that asks sees it. A listener that throws is logged and the others still
 * run.
 */
#include "engine/base/Application.h"

#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/objects/World.h"
#include "engine/storage/Preferences.h"

namespace Engine {

namespace {

constexpr const char* Version = "1.0.0";  // in no header, or each release would compile everything anew

void LogFailure(std::exception_ptr error) {
  Log::Exception(error, "Application");
}

}  // namespace

Application::Application() : version(Version) {}

Application& Application::Current() {
  static RunLocal<Application> application;
  return application.Get();
}

void Application::Close() {
  bool closes = true;
  // Listeners get closes by reference, and one that sets it to false keeps the program open; with
  // no listeners it stays true.
  closing.RaiseGuarded(LogFailure, closes);
  if (closes) {
    Quit();
  }
}

void Application::SetFocus(bool focus) {
  if (_focus == focus) {
    return;
  }
  _focus = focus;
  World::Current().TellFocus(focus);
  focusChanged.RaiseGuarded(LogFailure, focus);
}

void Application::SetPaused(bool paused) {
  if (_paused == paused) {
    return;
  }
  _paused = paused;
  World::Current().TellPause(paused);
  pauseChanged.RaiseGuarded(LogFailure, paused);
  if (paused) {
    // Comes last, so that preferences written by the pause listeners are included.
    Preferences::FlushBeforeLeaving();
  }
}

void Application::NotifyQuitting() {
  if (_quitting) {
    return;
  }
  _quitting = true;
  World::Current().TellQuit();
  quitting.RaiseGuarded(LogFailure);
  // The exit token is cancelled only after components and listeners have heard of the quit.
  _exit.Cancel();
}

}  // namespace Engine
