#include "core/threading/PlayerPrefsSaver.h"

#include "core/threading/PlayerLoopCallbacks.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/storage/Preferences.h"

namespace QuillonCore::PlayerPrefs {

namespace {

struct Saver {
  Saver() {
    PlayerLoop::PlayerLoopCallbacks::Instance().LateUpdate.Add([this] { Flush(); });
  }

  // A failure is no reason to stop saving: the next frame tries again.
  void Flush() {
    if (!dirty) {
      return;
    }
    try {
      Engine::Preferences::Flush();
      dirty = false;
    } catch (...) {
      Engine::Log::Exception(std::current_exception(), "PlayerPrefsSaver");
    }
  }

  bool dirty = false;
};
Engine::RunLocal<Saver> saver;

}  // namespace

void PlayerPrefsSaver::Save() {
  saver->dirty = true;
}

}  // namespace QuillonCore::PlayerPrefs
