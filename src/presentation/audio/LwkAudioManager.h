#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "presentation/audio/AudioManagerBase.h"
#include "presentation/audio/GameSoundsConfiguration.h"
#include "presentation/audio/RenovateSound.h"

namespace Presentation {

// The music, the loops and every named sound of the game. Lives in the home scene.
class LwkAudioManager final : public AudioManagerBase {
 public:
  Engine::Ref<Engine::AudioSource> freezeLoopAudioSource, musicLoopAudioSource, carRaceLoopAudioSource;
  bool hasMusicSettingsEntry = true;  // whether the settings offer a switch for the music

  using Component::Get;
  static Engine::Ref<LwkAudioManager> Get();

  // Before it wakes; without any it is silent.
  void SetSounds(std::shared_ptr<const GameSoundsConfiguration> sounds) { _soundsConfig = std::move(sounds); }

  void OnCreate() override;
  void OnStart() override;

  bool MusicOn() const { return _musicOn; }
  void ToggleAudio(bool soundEnable) override;
  void ToggleMusic(bool musicOn);

  // From where SetMusicTime left it: an advertisement interrupts the music.
  void PlayMusicLoop();
  void SetMusicTime();

  void PlayFreezeLoop();
  void StopFreezeLoop();
  void PauseUnPauseFreezeLoop(bool pause);
  void CarRaceLoopPlay();
  void CarRaceLoopStop();

  // Of these only the first in a frame is heard: one tap, one click.
  void PlayButtonSound(const GameAudioClip& clip);
  void ActionButtonPressed();
  void CloseButtonPressed();
  void PopupOpenButtonPressed();
  void HomeFooterButtonPressed();
  void TapRefused();

  void SmallStar();
  void BigStar();
  void ClaimDailyGift();
  void LevelLostPopupOpened();
  void LevelCompletePopupOpened();
  void FreezeStarted();
  void FreezeEnded();
  void RewardChestAppear();
  void RewardChestOpen();
  void WeeklyItemAppear();
  void WeeklyRewardItemReachedTopBar();
  void WeeklyRewardReceived();
  void WeeklyRewardTapToClaim();
  void LevelClearFirstTrySfx1();
  void LevelClearFirstTrySfx2();
  void CoinStartAnimationToTopBar();
  void CoinStartAnimationToTopBarShort();
  void ItemsAppearAbovePlayButton();
  void CarRaceMove();
  void CarRaceWin();
  void RiverAdventureCardMove();
  void RiverAdventurePlayerCardMove();
  void RiverAdventureCardOut();
  void RiverAdventureIslandOut();
  void RiverAdventureWon();
  void RenovateItemCollect();
  void RenovateComplete();
  void WheelOfFortuneSpin();
  void MonthlyPassTierUnlock();
  void VipGrantedPopup();
  void ResultsWisdomCounterAppears();
  void ResultsWisdomCounterIncrease();
  void ResultsChestBarAppears();
  void ResultsWeeklyBarAppears();
  void ResultsPlayButtonAppears();
  void ResultsPlayButtonTextChanges();
  void ExtraTimeAdded();
  void GemCollected();
  void WeeklyCollected();
  void LevelStart();
  void JigsawItemCollect();
  void CoinLandsOnTopBarAudioClip(int index);
  void ItemLandsOnPlayButton(int index);
  void RenovateSound(const std::vector<Presentation::RenovateSound>& sounds);

 private:
  void AnnounceSoundState();

  std::shared_ptr<const GameSoundsConfiguration> _soundsConfig;
  float _musicAudioSourceVolume = 0;
  int _musicTime = 0;  // in samples
  std::int64_t _buttonSoundFrame = -1;
  bool _musicOn = false;
};

}  // namespace Presentation
