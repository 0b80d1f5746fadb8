#include "core/threading/PlayerPrefsSaver.h"

#include "engine/storage/Preferences.h"

namespace QuillonCore::PlayerPrefs {

void PlayerPrefsSaver::Save() {
  Engine::Preferences::AskForFlush();
}

}  // namespace QuillonCore::PlayerPrefs
