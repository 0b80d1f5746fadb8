/*
 * Silences the whole game through the global listener volume and brings it back at the configured
 * volume, not the one before muting; without an audio manager only the music steps are skipped.
 */
#include "ads/AdSound.h"

#include "engine/sound/Audio.h"
#include "metagame/config/GameConfiguration.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Ads {

void AdSound::RememberMusic() {
  if (const auto audio = Presentation::LwkAudioManager::Get()) audio->SetMusicTime();
}

void AdSound::Mute() {
  Engine::Audio::SetVolume(0);
}

void AdSound::Restore() {
  Engine::Audio::SetVolume(Metagame::GameConfiguration::Get().SoundsConfiguration->globalAudioListenerVolume);
  if (const auto audio = Presentation::LwkAudioManager::Get()) audio->PlayMusicLoop();
}

}  // namespace Ads
