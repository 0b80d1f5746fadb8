/*
 * Checks playing through an AudioSource and Audio, both by the state they report and by what an
 * Ear hears. Without an Ear there is no device, yet sounds take their time as the stage plays on.
 * With one, the tests look at the loudness, the jumps and the share of each sound that came
 * through. Clips are named by asset or by path and are loaded only when needed.
 */
#include <gtest/gtest.h>

#include "engine/sound/Audio.h"
#include "engine/sound/AudioSource.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "support/Ear.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

using namespace Engine;

namespace {

// The stage comes first, since the source is made on it. length is that of "star" in seconds, and
// most tests time themselves by it.
struct Sound : testing::Test {
  Stage stage;
  AudioSource& source = stage.Add<AudioSource>();
  float length = AudioClip("star").Length();
};

}  // namespace

TEST_F(Sound, EverySoundOfTheGameCanBePlayed) {
  for (const char* name : {"button", "pick_up", "put_down", "leave", "break", "win", "lose", "star", "tick",
                           "bomb", "hammer", "magnet", "unlock", "whoosh"}) {
    EXPECT_GT(AudioClip(name).Length(), 0.05f) << name;
  }
}

TEST_F(Sound, PlayingTakesItsTimeWithoutADevice) {
  EXPECT_FALSE(Audio::HasDevice());
  source.clip = "star";
  source.Play();
  stage.Play(length * 0.6);
  EXPECT_TRUE(source.IsPlaying());
  EXPECT_NEAR(source.Time(), length * 0.6, 0.01);

  source.Pause();
  stage.Play(10);
  EXPECT_FALSE(source.IsPlaying());
  EXPECT_NEAR(source.Time(), length * 0.6, 0.01);
  source.Resume();
  // Pausing all audio holds the time but leaves the source playing, unlike Pause() above, after
  // which IsPlaying() is false.
  Audio::SetPaused(true);
  stage.Play(10);
  EXPECT_TRUE(source.IsPlaying());
  Audio::SetPaused(false);
  source.pitch = 2;
  stage.Frame();
  // At twice the pitch 0.15 of the length covers 0.3 of the clip, from 0.6 to 0.9. The 0.2 after
  // that is more than the remaining tenth needs, so the sound ends and its time returns to 0.
  stage.Play(length * 0.15);
  EXPECT_NEAR(source.Time(), length * 0.9, 0.05);
  stage.Play(length * 0.2);
  EXPECT_FALSE(source.IsPlaying());
  EXPECT_EQ(source.Time(), 0);
}

TEST_F(Sound, ALoopGoesOnFromARememberedSample) {
  source.clip = "music_calm";
  source.loop = true;
  // One second before the end at 44100 samples a second, less 7 samples. Two seconds of playing
  // therefore cross the end and arrive at second 1 of the next round.
  const int shortlyBeforeTheEnd = AudioClip("music_calm").Samples() - 44100 + 7;
  source.SetTimeSamples(shortlyBeforeTheEnd);
  source.Play();
  EXPECT_EQ(source.TimeSamples(), shortlyBeforeTheEnd);
  stage.Play(2);
  EXPECT_TRUE(source.IsPlaying());
  EXPECT_NEAR(source.Time(), 1, 0.01);
  source.Stop();
  EXPECT_EQ(source.TimeSamples(), 0);
}

TEST_F(Sound, OneShotsOverlapAndEndWithTheirSource) {
  source.PlayOneShot("star");
  stage.Play(length * 0.7);
  source.PlayOneShot("star");
  // The first sound ended at 1.0 of the length and the second runs from 0.7 to 1.7, so it is still
  // heard at 1.4 and over at 1.8.
  stage.Play(length * 0.7);
  EXPECT_TRUE(source.IsPlaying());
  stage.Play(length * 0.4);
  EXPECT_FALSE(source.IsPlaying());
  source.PlayOneShot("star");
  source.Object().SetActive(false);
  source.Object().SetActive(true);
  EXPECT_FALSE(source.IsPlaying());
}

TEST_F(Sound, AMissingOrBrokenOneIsReportedOnceAndSilent) {
  const TemporaryFolder folder;
  folder.Write("broken_sound.ogg", "OggS but nothing else");
  for (const AudioClip& clip :
       {AudioClip("no_such_sound"), AudioClip(folder.Path() + "/broken_sound.ogg"), AudioClip()}) {
    for (int i = 0; i < 2; ++i) {
      source.clip = clip;
      source.Play();
      source.PlayOneShot(clip);
      Audio::PlayOneShot(clip);
      EXPECT_FALSE(source.IsPlaying());
    }
  }
  EXPECT_TRUE(stage.Logged("The sound 'no_such_sound' can't be played"));
  EXPECT_TRUE(stage.Logged("broken_sound"));
  // Eighteen attempts leave two messages, one for the missing clip and one for the broken one. The
  // clip without a name stays silent without any.
  EXPECT_EQ(stage.CountLogged("can't be played"), 2);

  // The clip is made before its file exists, and its length is still found, so making it reads
  // nothing. The file then goes after the length is known but before the sound is played, which
  // has a message of its own.
  const AudioClip lost(folder.Path() + "/lost.ogg");
  folder.Write("lost.ogg", Files::ReadAll(Assets::Path("sounds/star.ogg")));
  EXPECT_EQ(lost.Length(), length);
  Files::Delete(lost.Name());
  const Ear ear;
  source.PlayOneShot(lost);
  Audio::PlayOneShot(lost);
  EXPECT_TRUE(stage.Logged("A sound can't be played any more"));
  EXPECT_EQ(stage.CountLogged("lost.ogg"), 1);
}

TEST_F(Sound, WhatIsPlayedAgainAndAgainIsHeardEachTime) {
  const Ear ear;
  for (int i = 0; i < 12; ++i) {
    source.PlayOneShot(i % 2 ? "star" : "tick");
    stage.Play(0.3);
  }
  for (const Ear::Sound& sound : ear.Sounds())
    EXPECT_NEAR(sound.share, 1, 0.01) << sound.name << " at " << sound.at;
}

TEST_F(Sound, WhatIsStoppedInTheMiddleOfItsWaveDoesNotClick) {
  source.clip = "music_calm";
  source.loop = true;
  float largestStep[2];
  // The first round plays undisturbed and gives the largest step that the music has by itself; the
  // second is measured against it. Each has a new Ear, so their steps don't mix.
  for (const bool isStopped : {false, true}) {
    const Ear ear;
    source.SetTimeSamples(3 * 44100);
    source.Play();
    for (int i = 0; i < 20; ++i) {
      stage.Play(1);
      if (!isStopped) continue;
      // Stop() sets the position back to 0, so it is read before and restored after.
      const int position = source.TimeSamples();
      source.Stop();
      source.SetTimeSamples(position);
      source.Play();
    }
    largestStep[isStopped] = ear.LargestStep();
    source.Stop();
  }
  EXPECT_LT(largestStep[true], 1.5f * largestStep[false]);
}

TEST_F(Sound, WhatIsOverWhenThePlayerComesBackIsNotHeardLate) {
  const Ear ear;
  Audio::FadePresence(0, 0);
  stage.Frame();
  source.PlayOneShot("star");
  stage.PassTime(10);  // the device rests, and so does the ear
  Audio::FadePresence(1, 0);
  stage.Frame();
  EXPECT_LE(ear.LevelOfLast(1), Ear::Silence);
}

TEST_F(Sound, WhatIsOverIsNotHeardThroughTheNextDevice) {
  source.PlayOneShot("star");
  stage.Play(2 * length);
  // The device arrives only after the sound has run its time without one, and must not catch up on
  // it.
  const Ear ear;
  stage.Play(length);
  EXPECT_LE(ear.LevelOfLast(length), Ear::Silence);
}

// However long loading it takes: the first hundredths of a second of a click are most of it.
TEST_F(Sound, ASoundBeginsAtItsBeginning) {
  struct : Clock {
    std::int64_t UtcTicks() override { return HandClock::Beginning; }
    std::int64_t LocalOffsetTicks(std::int64_t) override { return 0; }
    // Every look at this clock moves it on by 4 milliseconds, so loading seems to take time within
    // a frame, which a clock moved by hand wouldn't show.
    double SteadySeconds() override { return steady += 0.004; }
    double SecondsAsleep() override { return 0; }
    double steady = 0;
  } clock;
  Clock::Replace(&clock);
  const Ear ear;
  source.PlayOneShot("tick");
  stage.Frames(30);
  // The stage's clock returns before the checks, since a failing ASSERT leaves the test at once
  // and the local clock ends with it.
  Clock::Replace(&stage.clock);
  ASSERT_EQ(ear.Sounds().size(), 1U);
  EXPECT_NEAR(ear.Sounds()[0].share, 1, 0.01);
}

// More sounds at once than are heard, and the music goes on.
TEST_F(Sound, ADeviceIsSharedByManySounds) {
  source.clip = "music_calm";
  source.loop = true;
  source.priority = 0;
  source.Play();
  const Ear ear;
  ASSERT_TRUE(Audio::HasDevice());
  Audio::SetVolume(0.6f);
  // Five rounds start 250 sounds in all, each at its own pitch within a round. Rounds 0, 2 and 4
  // are paused, so sounds pile up and are let go in the rounds between.
  for (int round = 0; round < 5; ++round) {
    for (int i = 0; i < 50; ++i) {
      Audio::PlayOneShot("star", 0.5f, 1 + i * 0.01f);
    }
    Audio::SetPaused(round % 2 == 0);
    stage.Play(length);
  }
  EXPECT_TRUE(source.IsPlaying());
  // Taking the device away mustn't end what is playing; the source goes on without it.
  Audio::UseDevice(false);
  EXPECT_TRUE(source.IsPlaying());
}
