#include "core/threading/PlayerPrefsSaver.h"

#include "core/threading/PlayerLoopCallbacks.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/storage/Preferences.h"

namespace QuillonCore::PlayerPrefs {

namespace {

struct Saver {
  Saver() {
    PlayerLoop::PlayerLoopCallbacks::Instance().LateUpdate.Add([this] { Flush(); });
  }

  // A failure is no reason to stop saving: it is tried again, but a full disk shouldn't cost every frame.
  void Flush() {
    if (!dirty || Engine::Time::UnscaledNow() < nextTry) {
      return;
    }
    try {
      Engine::Preferences::Flush();
      dirty = false;
    } catch (...) {
      Engine::Log::Exception(std::current_exception(), "PlayerPrefsSaver");
      nextTry = Engine::Time::UnscaledNow() + 1;
    }
  }

  bool dirty = false;
  double nextTry = 0;
};
Engine::RunLocal<Saver> saver;

}  // namespace

void PlayerPrefsSaver::Save() {
  saver->dirty = true;
}

}  // namespace QuillonCore::PlayerPrefs
