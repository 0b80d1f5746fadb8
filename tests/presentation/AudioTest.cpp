/*
 * Plays sounds through the audio manager and judges them by the state of its sources and by Ear,
 * which records what is really heard. Switching sound or music off only silences it: sources go on
 * playing, so that they can be heard again midway. The fixture also collects the messages that
 * tell others whether the game makes any sound.
 */
#include <gtest/gtest.h>

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/sound/Mixer.h"
#include "engine/storage/Records.h"
#include "engine/ui/Button.h"
#include "presentation/audio/ActionButtonSound.h"
#include "presentation/audio/LwkAudioManager.h"
#include "support/Ear.h"
#include "support/Stage.h"

using namespace Presentation;
using Engine::AudioSource;

namespace {

struct AudioTest : testing::Test {
  Stage stage;
  Ear ear;
  std::vector<bool> announced;
  std::shared_ptr<GameSoundsConfiguration> clips = Engine::Records::Get<GameSoundsConfiguration>();
  // Has to come after the stage, the list and the clips, because Make() uses them and members are
  // initialised in the order they are declared.
  LwkAudioManager& manager = Make();

  LwkAudioManager& Make() {
    QuillonCore::MediatorLocator::ResolveOrRegister<QuillonCore::IHistoryEvent>(true)
        .Subscribe<QuillonCore::SoundStateChangedEvent>(
            [this](const QuillonCore::SoundStateChangedEvent& state) { announced.push_back(state.IsOn); });
    auto& home = stage.Make("Audio");
    // Kept inactive while it is put together, so the manager becomes active only with its sounds
    // and five sources in place.
    home.SetActive(false);
    auto& made = home.Add<LwkAudioManager>();
    made.SetSounds(clips);
    for (auto* source : {&made.simpleAudioSource, &made.pitchedAudioSource, &made.freezeLoopAudioSource,
                         &made.musicLoopAudioSource, &made.carRaceLoopAudioSource}) {
      *source = home.AddChild("Source").Add<AudioSource>();
    }
    home.SetActive(true);
    return made;
  }
};

}  // namespace

TEST_F(AudioTest, EveryNamedSoundIsHeard) {
  manager.ToggleAudio(true);
  std::size_t count = 0;
  auto check = [&](const char* name, const GameAudioClip& clip) {
    EXPECT_TRUE(clip.Volume > 0 && clip.Volume <= 1) << name;
    manager.PlaySoundOneShot(clip);
    // Time passes between the clips because equal ones started in the same frame are heard only
    // once, which would spoil the count.
    stage.Play(0.3);
    ++count;
  };
  using namespace boost::describe;
  // Walks through the described fields, so a sound added there is tested without a change here.
  // Lists are checked clip by clip and must not be empty; plain numbers are skipped at compile
  // time, as check() takes only clips.
  boost::mp11::mp_for_each<describe_members<GameSoundsConfiguration, mod_public | mod_inherited>>(
      [&](auto field) {
        const auto& value = (*clips).*field.pointer;
        if constexpr (std::is_same_v<std::decay_t<decltype(value)>, std::vector<GameAudioClip>>) {
          EXPECT_FALSE(value.empty()) << field.name;
          for (const GameAudioClip& clip : value)
            check(field.name, clip);
        } else if constexpr (!std::is_same_v<std::decay_t<decltype(value)>, float>) {
          check(field.name, value);
        }
      });
  EXPECT_EQ(ear.Sounds().size(), count);
  EXPECT_EQ(ear.Missed(), "");
}

TEST_F(AudioTest, MusicGoesOnSilentlyAndFromWhereAnAdvertisementStoppedIt) {
  AudioSource& music = *manager.musicLoopAudioSource;
  stage.Frames(2);
  EXPECT_TRUE(music.IsPlaying());
  EXPECT_EQ(music.volume, 0) << "until the settings say otherwise";
  manager.ToggleMusic(true);
  EXPECT_FLOAT_EQ(music.volume, clips->musicLoopAudioClip.Volume);
  stage.Play(2);
  const int heard = music.TimeSamples();
  EXPECT_GT(heard, 44100);

  // Remembers the position as an advertisement would make it. The 5 seconds played afterwards must
  // not count: the loop returns to the remembered sample.
  manager.SetMusicTime();
  stage.Play(5);
  manager.PlayMusicLoop();
  EXPECT_NEAR(music.TimeSamples(), heard, 10);
  manager.ToggleMusic(false);
  EXPECT_TRUE(music.IsPlaying());
  EXPECT_EQ(music.volume, 0);
}

TEST_F(AudioTest, TheSwitchMakesSoundsSilentNotAbsent) {
  manager.LevelCompletePopupOpened();
  manager.PlayFreezeLoop();
  stage.Play(0.3);
  EXPECT_TRUE(manager.simpleAudioSource->IsPlaying());
  EXPECT_LT(ear.LevelOfLast(0.2), Ear::Silence);
  manager.ToggleAudio(true);
  stage.Play(0.3);
  EXPECT_GT(ear.LevelOfLast(0.2), -40) << "what still plays is heard from now on";
  EXPECT_FLOAT_EQ(manager.freezeLoopAudioSource->volume, clips->freezeLoopAudioClip.Volume);
  manager.StopFreezeLoop();
  EXPECT_FALSE(manager.freezeLoopAudioSource->IsPlaying());
  manager.ToggleAudio(false);
  // Longer than the 0.2 seconds measured next, so that only sound after the switch is judged.
  stage.Play(0.3);
  EXPECT_LT(ear.LevelOfLast(0.2), Ear::Silence);
}

// A quiet one after a loud one, and a high one after a low one.
TEST_F(AudioTest, ANewSoundLeavesThoseBeforeItAsTheyWere) {
  manager.ToggleAudio(true);
  manager.PlaySoundOneShot({"win", 1});
  manager.PlaySoundPitched({"star", 1}, 0.8f);
  // Short, so that the second pair arrives early and its lower volume and other pitch could still
  // spoil the first.
  stage.Play(0.1);
  manager.PlaySoundOneShot({"tick", 0.1f});
  manager.PlaySoundPitched({"tick", 0.1f}, 1.5f);
  stage.Play(3);
  for (const Ear::Sound& sound : ear.Sounds())
    EXPECT_NEAR(sound.share, 1, 0.05) << sound.name;
}

TEST_F(AudioTest, AdvertisementsAreToldWhetherTheGameIsSilent) {
  manager.ToggleAudio(true);
  manager.ToggleMusic(true);
  manager.ToggleAudio(false);
  manager.ToggleMusic(false);
  // The message says whether sound or music is on. Turning the sound off still announces true
  // because the music goes on; only the last switch gives false.
  EXPECT_EQ(announced, (std::vector{true, true, true, false}));
  announced.clear();
  // Without an entry for music in the settings its switch no longer counts: music on announces
  // false while the sound is off, and sound on announces true.
  manager.hasMusicSettingsEntry = false;
  manager.ToggleMusic(true);
  manager.ToggleAudio(true);
  EXPECT_EQ(announced, (std::vector{false, true}));
}

TEST_F(AudioTest, LateSoundsAndMissingOnes) {
  AudioSource& simple = *manager.simpleAudioSource;
  manager.RenovateSound({{0.2f, RenovateSoundEnum::Clean}, {5, RenovateSoundEnum::None}});
  stage.Play(0.1);
  EXPECT_FALSE(simple.IsPlaying());
  manager.ToggleAudio(true);
  // 0.1 + 0.15 = 0.25 seconds pass the delay of 0.2. The sound was asked for while the switch was
  // off, yet is heard, as the switch is read only when the delay ends.
  stage.Play(0.15);
  EXPECT_TRUE(simple.IsPlaying());
  EXPECT_EQ(simple.volume, 1) << "the switch counts when it is heard";
  simple.Stop();

  manager.CoinLandsOnTopBarAudioClip(99);
  EXPECT_TRUE(simple.IsPlaying()) << "the last one of the list";
  simple.Stop();
  // The manager shares this configuration, so emptying it here reaches it. An empty list, an empty
  // clip and, below, a missing source must each be passed over quietly.
  clips->coinLandsOnTopBarAudioClip.clear();
  clips->actionButtonAudioClip = {};
  manager.CoinLandsOnTopBarAudioClip(0);
  manager.ActionButtonPressed();
  EXPECT_FALSE(simple.IsPlaying());
  manager.simpleAudioSource = nullptr;
  manager.CloseButtonPressed();
}

TEST_F(AudioTest, WhatBreaksTogetherIsHeardOnce) {
  // Four requests in one frame give two sounds. The last break is dropped too, although another
  // clip came between, so not only neighbours are compared.
  for (const char* clip : {"break", "break", "leave", "break"})
    manager.PlaySoundOneShot({clip});
  EXPECT_EQ(Engine::Mixer::Current().PlayingCount(), 2);
  stage.Frame();
  // Counted anew after the frame, so that the music doesn't pass for the extra sound.
  const int playing = Engine::Mixer::Current().PlayingCount();  // the music has begun
  manager.PlaySoundOneShot({"break"});
  EXPECT_EQ(Engine::Mixer::Current().PlayingCount(), playing + 1);
}

TEST_F(AudioTest, AButtonIsHeard) {
  auto& button = stage.Add<Engine::Button>();
  auto& sound = button.Object().Add<ActionButtonSound>();
  button.Click();
  EXPECT_TRUE(manager.simpleAudioSource->IsPlaying());
  manager.simpleAudioSource->Stop();
  Engine::DestroyNow(&sound);
  // A new frame, so that silence after the second click comes from the removed component and not
  // from equal sounds being merged.
  stage.Frame();
  button.Click();
  EXPECT_FALSE(manager.simpleAudioSource->IsPlaying());
}
