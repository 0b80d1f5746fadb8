/*
 * Gives the moments of the game their sounds: a named method looks up its clip in the shared
 * configuration and hands it to the base class, which handles the sound switch and missing clips.
 * OnCreate must run first, since it makes sure that a configuration exists and the other methods
 * use it unchecked. Music has its own source, switch and volume, while the freeze and car race
 * loops follow the sound switch. Button sounds pass through a limit of one per frame. Both
 * switches end by announcing whether the game can be heard.
 */
#include "presentation/audio/LwkAudioManager.h"

#include <algorithm>
#include <utility>

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/sound/Audio.h"

namespace Presentation {

namespace {

// An index beyond the list means its last clip; an empty list is silent.
GameAudioClip At(const std::vector<GameAudioClip>& clips, int index) {
  // Has to come before the clamp, whose upper bound would be -1 for an empty list.
  if (clips.empty()) return {};
  // With four clips, index 9 gives the clip at 3 and index -2 the one at 0.
  return clips[std::clamp(index, 0, static_cast<int>(clips.size()) - 1)];
}

}  // namespace

Engine::Ref<LwkAudioManager> LwkAudioManager::Get() {
  // The base class keeps the instance under its own type. The result is empty when there is none
  // or when it is of another class, so callers test it.
  return dynamic_cast<LwkAudioManager*>(AudioManagerBase::Get().Get());
}

void LwkAudioManager::OnCreate() {
  // A configuration that is already set is kept. The default one has clips without files, so
  // everything read from it is silent but can be used without a null check.
  if (!_soundsConfig) _soundsConfig = std::make_shared<GameSoundsConfiguration>();
  // Without a music clip the volume keeps the value it had.
  if (_soundsConfig->musicLoopAudioClip) _musicAudioSourceVolume = _soundsConfig->musicLoopAudioClip.Volume;
  Engine::Audio::SetVolume(_soundsConfig->globalAudioListenerVolume);
}

void LwkAudioManager::OnStart() {
  // Relies on the music volume taken over in OnCreate.
  PlayMusicLoop();
}

void LwkAudioManager::ToggleAudio(bool soundEnable) {
  // The base comes first: it stores the new state, which AnnounceSoundState reads through SoundOn,
  // and sets the two shared sources.
  AudioManagerBase::ToggleAudio(soundEnable);
  const auto toggle = [&](Engine::AudioSource* loop, const GameAudioClip& clip) {
    // Loops return to their clip's own volume, not to 1 as the shared sources do. A running loop
    // goes on while silent and is heard again from wherever it has got to.
    if (loop) loop->volume = soundEnable ? clip.Volume : 0;
  };
  toggle(freezeLoopAudioSource, _soundsConfig->freezeLoopAudioClip);
  toggle(carRaceLoopAudioSource, _soundsConfig->carRaceLoopAudioClip);
  AnnounceSoundState();
}

void LwkAudioManager::ToggleMusic(bool musicOn) {
  _musicOn = musicOn;
  // Only the volume changes, so music that is switched off keeps running and needs no restart.
  if (musicLoopAudioSource) musicLoopAudioSource->volume = musicOn ? _musicAudioSourceVolume : 0;
  AnnounceSoundState();
}

// Advertisements are silent when the game is.
void LwkAudioManager::AnnounceSoundState() {
  // Music counts only where the settings have an entry for it. With sound off and music on, the
  // game is reported as on with that entry and as off without it.
  const bool isOn = SoundOn() || (hasMusicSettingsEntry && _musicOn);
  QuillonCore::MediatorLocator::ResolveOrRegister<QuillonCore::IHistoryEvent>(true).Raise(
      QuillonCore::SoundStateChangedEvent{isOn});
}

void LwkAudioManager::PlayMusicLoop() {
  const GameAudioClip& music = _soundsConfig->musicLoopAudioClip;
  // Leaves the source untouched when there is no music to play.
  if (!musicLoopAudioSource || !music) return;
  musicLoopAudioSource->Stop();
  musicLoopAudioSource->loop = true;
  musicLoopAudioSource->clip = music.audioToPlay;
  // Music starts even when it is switched off, at volume 0, so that ToggleMusic can bring it in
  // later.
  musicLoopAudioSource->volume = _musicOn ? _musicAudioSourceVolume : 0;
  // The position is counted in samples of the clip, so it is set after the clip, and before Play
  // so that the music begins there.
  musicLoopAudioSource->SetTimeSamples(_musicTime);
  musicLoopAudioSource->Play();
}

void LwkAudioManager::SetMusicTime() {
  // Remembers the place for the next PlayMusicLoop. It must be called while the source still holds
  // that place, before anything restarts it.
  if (musicLoopAudioSource) _musicTime = musicLoopAudioSource->TimeSamples();
}

void LwkAudioManager::PlayFreezeLoop() {
  PlayLoopAudio(freezeLoopAudioSource, _soundsConfig->freezeLoopAudioClip);
}
void LwkAudioManager::StopFreezeLoop() {
  StopLoopAudio(freezeLoopAudioSource);
}
void LwkAudioManager::PauseUnPauseFreezeLoop(bool pause) {
  // Tested here because this method works on the source directly, while the other loop methods
  // leave the test to the base class.
  if (!freezeLoopAudioSource) return;
  if (pause) {
    freezeLoopAudioSource->Pause();
  } else {
    freezeLoopAudioSource->Resume();
  }
}
void LwkAudioManager::CarRaceLoopPlay() {
  PlayLoopAudio(carRaceLoopAudioSource, _soundsConfig->carRaceLoopAudioClip);
}
void LwkAudioManager::CarRaceLoopStop() {
  StopLoopAudio(carRaceLoopAudioSource);
}

// --- named sounds ---

void LwkAudioManager::PlayButtonSound(const GameAudioClip& clip) {
  const std::int64_t frame = Engine::Time::Frame();
  // The exchange stores this frame and returns the one before. If the last button sound was in
  // frame 118, a call in frame 120 plays and a second call in 120 is dropped. The clip is tested
  // first, so an empty one doesn't use up the frame for a sound that follows.
  if (clip && std::exchange(_buttonSoundFrame, frame) != frame) PlaySoundOneShot(clip);
}

void LwkAudioManager::ActionButtonPressed() {
  PlayButtonSound(_soundsConfig->actionButtonAudioClip);
}
void LwkAudioManager::CloseButtonPressed() {
  PlayButtonSound(_soundsConfig->closeButtonAudioClip);
}
void LwkAudioManager::PopupOpenButtonPressed() {
  PlayButtonSound(_soundsConfig->popupOpenButtonAudioClip);
}
void LwkAudioManager::HomeFooterButtonPressed() {
  PlayButtonSound(_soundsConfig->homeFooterButtonAudioClip);
}
void LwkAudioManager::TapRefused() {
  // The one clip named in code and not in the configuration. It shares the limit per frame, so it
  // is dropped if another button sound came first.
  PlayButtonSound({"refused", 0.8f});
}
void LwkAudioManager::SmallStar() {
  // From here on the sounds have no limit per frame: two calls in one frame play twice.
  PlaySoundOneShot(_soundsConfig->smallStarAudioClip);
}
void LwkAudioManager::BigStar() {
  PlaySoundOneShot(_soundsConfig->bigStar);
}
void LwkAudioManager::ClaimDailyGift() {
  PlaySoundOneShot(_soundsConfig->claimDailyGiftAudioClip);
}
void LwkAudioManager::LevelLostPopupOpened() {
  PlaySoundOneShot(_soundsConfig->levelLostPopupOpenedAudioClip);
}
void LwkAudioManager::LevelCompletePopupOpened() {
  PlaySoundOneShot(_soundsConfig->levelCompletePopupOpenedAudioClip);
}
void LwkAudioManager::FreezeStarted() {
  PlaySoundOneShot(_soundsConfig->freezeStartedAudioClip);
}
void LwkAudioManager::FreezeEnded() {
  PlaySoundOneShot(_soundsConfig->freezeEndedAudioClip);
}
void LwkAudioManager::RewardChestAppear() {
  PlaySoundOneShot(_soundsConfig->rewardChestAppearChestAudioClip);
}
void LwkAudioManager::RewardChestOpen() {
  PlaySoundOneShot(_soundsConfig->rewardChestOpenChestAudioClip);
}
void LwkAudioManager::WeeklyItemAppear() {
  PlaySoundOneShot(_soundsConfig->weeklyItemAppearAudioClip);
}
void LwkAudioManager::WeeklyRewardItemReachedTopBar() {
  PlaySoundOneShot(_soundsConfig->weeklyRewardItemReachedTopBar);
}
void LwkAudioManager::WeeklyRewardReceived() {
  PlaySoundOneShot(_soundsConfig->weeklyRewardReceivedAudioClip);
}
void LwkAudioManager::WeeklyRewardTapToClaim() {
  PlaySoundOneShot(_soundsConfig->weeklyRewardTapToClaimAudioClip);
}
void LwkAudioManager::LevelClearFirstTrySfx1() {
  PlaySoundOneShot(_soundsConfig->levelClearFirstTrySfx1AudioClip);
}
void LwkAudioManager::LevelClearFirstTrySfx2() {
  PlaySoundOneShot(_soundsConfig->levelClearFirstTrySfx2AudioClip);
}
void LwkAudioManager::CoinStartAnimationToTopBar() {
  PlaySoundOneShot(_soundsConfig->coinStartAnimationToTopBarAudioClip);
}
void LwkAudioManager::CoinStartAnimationToTopBarShort() {
  PlaySoundOneShot(_soundsConfig->coinStartAnimationToTopBarShortAudioClip);
}
void LwkAudioManager::ItemsAppearAbovePlayButton() {
  PlaySoundOneShot(_soundsConfig->itemAppearsAbovePlayButtonAudioClip);
}
void LwkAudioManager::CarRaceMove() {
  PlaySoundOneShot(_soundsConfig->carRaceMoveAudioClip);
}
void LwkAudioManager::CarRaceWin() {
  // Winning is marked by the clip of the banner coming in.
  PlaySoundOneShot(_soundsConfig->carRaceBannerInAudioClip);
}
void LwkAudioManager::RiverAdventurePlayerCardMove() {
  // The River Adventure methods use the firstTryChallenge clips of the configuration.
  PlaySoundOneShot(_soundsConfig->firstTryChallengeUserInAudioClip);
}
void LwkAudioManager::RiverAdventureCardOut() {
  PlaySoundOneShot(_soundsConfig->firstTryChallengeCardOut);
}
void LwkAudioManager::RiverAdventureIslandOut() {
  PlaySoundOneShot(_soundsConfig->firstTryChallengeIslandOut);
}
void LwkAudioManager::RiverAdventureWon() {
  PlaySoundOneShot(_soundsConfig->firstTryChallengeWonAudioClip);
}
void LwkAudioManager::RenovateItemCollect() {
  PlaySoundOneShot(_soundsConfig->renovateItemCollectAudioClip);
}
void LwkAudioManager::RenovateComplete() {
  PlaySoundOneShot(_soundsConfig->renovateCompleteAudioClip);
}
void LwkAudioManager::WheelOfFortuneSpin() {
  PlaySoundOneShot(_soundsConfig->fortuneWheelSpinAudioClip);
}
void LwkAudioManager::MonthlyPassTierUnlock() {
  PlaySoundOneShot(_soundsConfig->monthlyPassUnlockAudioClip);
}
void LwkAudioManager::VipGrantedPopup() {
  PlaySoundOneShot(_soundsConfig->vipGrantedAudioClip);
}
void LwkAudioManager::ResultsWisdomCounterAppears() {
  PlaySoundOneShot(_soundsConfig->wisdomCounterAppears);
}
void LwkAudioManager::ResultsWisdomCounterIncrease() {
  PlaySoundOneShot(_soundsConfig->wisdomCounterIncrease);
}
void LwkAudioManager::ResultsChestBarAppears() {
  PlaySoundOneShot(_soundsConfig->chestBarAppears);
}
void LwkAudioManager::ResultsWeeklyBarAppears() {
  PlaySoundOneShot(_soundsConfig->weeklyBarAppears);
}
void LwkAudioManager::ResultsPlayButtonAppears() {
  PlaySoundOneShot(_soundsConfig->playButtonAppears);
}
void LwkAudioManager::ResultsPlayButtonTextChanges() {
  PlaySoundOneShot(_soundsConfig->playButtonTextChanges);
}
void LwkAudioManager::ExtraTimeAdded() {
  PlaySoundOneShot(_soundsConfig->extraTimeAddedAudioClip);
}
void LwkAudioManager::GemCollected() {
  PlaySoundOneShot(_soundsConfig->gemCollectAudioClip);
}
void LwkAudioManager::WeeklyCollected() {
  PlaySoundOneShot(_soundsConfig->weeklyItemCollectAudioClip);
}
void LwkAudioManager::LevelStart() {
  PlaySoundOneShot(_soundsConfig->levelStartAudioClip);
}
void LwkAudioManager::JigsawItemCollect() {
  PlaySoundOneShot(_soundsConfig->jigsawItemCollectAudioClip);
}
void LwkAudioManager::RiverAdventureCardMove() {
  const auto& clips = _soundsConfig->firstTryChallengeCardMoveAudioClip;
  // For an empty list the index drawn doesn't matter, since At returns a silent clip before using
  // it.
  PlaySoundOneShot(At(clips, Engine::Random::Range(0, static_cast<int>(clips.size()))));
}
void LwkAudioManager::CoinLandsOnTopBarAudioClip(int index) {
  // A caller may count its coins upwards without knowing how many clips there are; later coins
  // repeat the last clip.
  PlaySoundOneShot(At(_soundsConfig->coinLandsOnTopBarAudioClip, index));
}
void LwkAudioManager::ItemLandsOnPlayButton(int index) {
  PlaySoundOneShot(At(_soundsConfig->itemLandsOnPlayButtonAudioClip, index));
}

// The parameter's type is written with its namespace because the method's own name hides it inside
// the class.
void LwkAudioManager::RenovateSound(const std::vector<Presentation::RenovateSound>& sounds) {
  auto clipOf = [&](RenovateSoundEnum sound) -> GameAudioClip {
    switch (sound) {
      case RenovateSoundEnum::Clean:
        return _soundsConfig->renovateCleanAudioClip;
      case RenovateSoundEnum::Paint:
        return _soundsConfig->renovatePaintAudioClip;
      case RenovateSoundEnum::Drill:
        return _soundsConfig->renovateDrillAudioClip;
      case RenovateSoundEnum::Hammer:
        return _soundsConfig->renovateHammerAudioClip;
      case RenovateSoundEnum::MagicPoof:
        return _soundsConfig->renovateMagicPoofAudioClip;
      case RenovateSoundEnum::Sparkle:
        return _soundsConfig->renovateSparkleAudioClip;
      default:
        // A value without a clip gives an empty one, which PlaySoundOneShotWithDelay drops without
        // starting a routine.
        return {};
    }
  };
  // The delays all count from this call and not from the sound before: 0.5 and 1.2 are heard 0.5
  // and 1.2 seconds from now. The list may be gone by then, as each waiting routine holds its own
  // copy of the clip.
  for (const auto& [delay, sound] : sounds) {
    PlaySoundOneShotWithDelay(clipOf(sound), delay);
  }
}

}  // namespace Presentation
