/*
 * Records what the game plays during whole scenes and checks the names, times and loudness of the
 * sounds. A game is opened first, then an ear is created where listening should begin, and the
 * taps and the play that follow give it its material. Some tests look at the audio manager's
 * freeze loop instead, because a loop that goes on shows no new start in a list of sounds.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <cstdlib>
#include <set>

#include "OpenLevel.h"
#include "engine/base/Application.h"
#include "engine/storage/Preferences.h"
#include "presentation/audio/LwkAudioManager.h"
#include "support/Ear.h"
#include "support/EventGame.h"
#include "support/Levels.h"
#include "support/Photograph.h"

namespace {

using Engine::Preferences;
using testing::AllOf;
using testing::ElementsAre;
using testing::Ge;
using testing::Le;

constexpr int LevelOfPlainPieces = 4;

TEST(Heard, ALevelThatIsWonItsResultsAndTwoChests) {
  EventGame game({.events = {"Chests"}, .level = 12, .saved = [] {
                    // Both chests get their progress in the saved data, so that one win has chests
                    // to tap through.
                    Preferences::SetString("level-chest-data", R"({"currentChestLevels":4})");
                    Preferences::SetString("star-chest-data", R"({"currentChestStars":18})");
                  }});
  game.OpenLevel();
  // The ear comes after the opening, so the recording is about the win and what follows it.
  const Ear ear;
  game.thinkingTime = 2;
  game.WinLevel();
  game.TapThroughChestsUntil([&] { return game.finger.CanTap("NextLevel/PlayButton"); });
  game.LeaveResults();
  game.Play(3);

  if (TakesPhotographs()) ear.Save(std::string(std::getenv("TRAY_PICTURES")) + "/level-won.wav");
  EXPECT_EQ(ear.Missed(), "");
  EXPECT_GT(ear.Sounds().size(), 40U);
  EXPECT_THAT(ear.Loudness(), AllOf(Ge(-20), Le(-15)));
  EXPECT_LT(ear.TruePeak(), -1);
}

TEST(Heard, AKeyThatLeavesWhileIceBreaksDoesNotDistort) {
  const int levelWhereTheyMeet = Levels::NumberOf("072");
  OpenLevelGame game({.level = levelWhereTheyMeet, .asShipped = true});
  const Ear ear;
  game.DragOutThePieces();
  const auto sounds = ear.Sounds();
  // A sound that was not heard gives -1. That is why the caller first checks for a start of at
  // least 0: if both sounds were missing, -1 would be near -1 and the comparison would pass.
  const auto startOf = [&](const char* name) {
    const auto first = std::ranges::find(sounds, name, &Ear::Sound::name);
    return first == sounds.end() ? -1 : first->at;
  };
  EXPECT_GE(startOf("unlock"), 0);
  EXPECT_NEAR(startOf("unlock"), startOf("break"), 0.01);
  EXPECT_LT(ear.TruePeak(), -1);
}

TEST(Heard, TenTicksThenTheLoss) {
  OpenLevelGame game({.level = LevelOfPlainPieces});
  // The cast drops the fraction, so between 11 and 12 seconds remain: with 90.6 on the clock, 79
  // are taken and 11.6 are left. Playing 14 seconds then covers the last ten ticks and the loss.
  game.Data().DecreaseTimer(static_cast<int>(game.TimeLeft()) - 11);
  const Ear ear;
  game.Play(14);
  const auto sounds = ear.Sounds();
  EXPECT_EQ(std::ranges::count(sounds, "tick", &Ear::Sound::name), 10);
  EXPECT_EQ(std::ranges::count(sounds, "lose", &Ear::Sound::name), 1);
}

TEST(Heard, AFlungPieceLeavesAndIsNotPutDown) {
  OpenLevelGame game({.level = 1});
  const Ear ear;
  game.FlingFirstPiece({0, 4});
  game.finger.Release();
  // A set is enough, as it matters only whether a sound occurred and not how often.
  std::set<std::string> heard;
  for (const Ear::Sound& sound : ear.Sounds())
    heard.insert(sound.name);
  EXPECT_TRUE(heard.contains("leave"));
  EXPECT_FALSE(heard.contains("put_down"));
}

TEST(Heard, APowerUpClicksOnceAlsoWhenTheBackKeyPutsItBack) {
  OpenLevelGame game({.level = LevelOfPlainPieces, .items = {{"powerup3", 1}}});
  game.Play(3);
  const Ear ear;
  const auto names = [&] {
    std::vector<std::string> heard;
    for (const Ear::Sound& sound : ear.Sounds()) {
      // The music may start at its own time and would upset the exact order that is compared
      // below.
      if (sound.name != "music_calm") heard.push_back(sound.name);
    }
    return heard;
  };
  game.Tap("hammer");
  game.Play(0.5);
  EXPECT_THAT(names(), ElementsAre("whoosh"));
  game.Back();
  game.Play(0.5);
  EXPECT_THAT(names(), ElementsAre("whoosh", "popup_close"));
}

TEST(Heard, AnAttemptThatFollowsAFrozenOneBeginsWithoutAThaw) {
  OpenLevelGame game({.level = LevelOfPlainPieces, .items = {{"freeze", 1}}});
  const Ear ear;
  game.Tap("freeze");
  // The half second before each tap gives the panel opened by the previous one time to appear.
  for (const char* button : {"PauseButton", "Quit", "QuitLevel", "TryAgain"}) {
    game.Play(0.5);
    game.Tap(button);
  }
  // The new attempt must really be running, or the absence of a thaw would prove nothing.
  ASSERT_TRUE(game.PlayUntil([&] { return game.ClockRuns(); }));
  EXPECT_EQ(std::ranges::count(ear.Sounds(), "freeze_end", &Ear::Sound::name), 0);
}

TEST(Heard, ARestartEndsTheWindOfAFreezeForGood) {
  OpenLevelGame game({.level = LevelOfPlainPieces, .items = {{"freeze", 1}}});
  const char* confirmRestart = "RestartPanel/Container/Panel/Line/Restart";
  // The restart is confirmed twice before the level starts again. Pausing and resuming at the end
  // matters: a loop that had only been paused, and not ended, would come back with Resume.
  for (const char* button :
       {"freeze", "RestartButton", confirmRestart, confirmRestart, "StartLevel", "PauseButton", "Resume"}) {
    game.Tap(button);
    game.Play(0.5);
  }
  EXPECT_TRUE(game.ClockRuns());
  EXPECT_FALSE(Presentation::LwkAudioManager::Get()->freezeLoopAudioSource->IsPlaying());
}

// The freeze loop is the one that a level starts.
TEST(Heard, PauseFocusAndLeavingALevelSilenceWhatGoesOn) {
  OpenLevelGame game({.level = LevelOfPlainPieces, .items = {{"freeze", 3}}});
  auto& sounds = *Presentation::LwkAudioManager::Get();
  const Engine::AudioSource& frost = *sounds.freezeLoopAudioSource;
  Ear ear;

  game.Tap("freeze");
  game.Tap("PauseButton");
  game.Play(1);
  EXPECT_FALSE(frost.IsPlaying());
  game.Tap("Resume");
  game.Play(0.5);
  EXPECT_TRUE(frost.IsPlaying());

  auto& application = Engine::Application::Current();
  application.SetFocus(false);
  game.Play(1);
  EXPECT_LT(ear.LevelOfLast(0.5), Ear::Silence);
  application.SetFocus(true);
  game.Play(1);
  EXPECT_GT(ear.LevelOfLast(0.5), -50);
  application.SetPaused(true);
  // With the application paused, time is passed without playing, and the ear is told to listen by
  // hand before its last half second is measured.
  game.PassTime(1);
  ear.Listen();
  EXPECT_LT(ear.LevelOfLast(0.5), Ear::Silence);
  application.SetPaused(false);
  game.Tap("Resume");

  // With the music off, a freeze loop that outlived the level would be the thing that breaks the
  // silence.
  sounds.ToggleMusic(false);
  game.GiveUpLevel();
  game.Play(5);
  EXPECT_LT(ear.LevelOfLast(0.5), Ear::Silence);
}

}  // namespace
