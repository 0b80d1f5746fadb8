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

  void Flush() {
    if (auto failure = Engine::Preferences::TakeFlushFailure()) {
      TryAgainLater(failure);
    }
    if (!dirty || Engine::Time::UnscaledNow() < nextTry) {
      return;
    }
    try {
      Engine::Preferences::FlushInBackground();
      dirty = false;
    } catch (...) {
      TryAgainLater(std::current_exception());
    }
  }

  // A failure is no reason to stop saving, but a full disk shouldn't cost every frame.
  void TryAgainLater(std::exception_ptr failure) {
    Engine::Log::Exception(failure, "PlayerPrefsSaver");
    dirty = true;
    nextTry = Engine::Time::UnscaledNow() + 1;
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
