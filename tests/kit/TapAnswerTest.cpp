/*
 * Checks how buttons answer a tap with movement and sound when nobody has given them either.
 * Movement is found by comparing the screen's pixels with those at rest, sound by counting what
 * the mixer is playing. The fixture prepares the audio manager, installs the tap answer and offers
 * a bare button to press. Since the count covers sounds that are still running, tests let time
 * pass before they listen for a new one.
 */
#include "kit/TapAnswer.h"

#include <gtest/gtest.h>

#include "engine/draw/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/sound/Mixer.h"
#include "engine/storage/Records.h"
#include "framework/native/BackButtonController.h"
#include "kit/BackKey.h"
#include "kit/Kit.h"
#include "presentation/audio/LwkAudioManager.h"
#include "support/Finger.h"

using namespace Engine;

namespace {

struct TapAnswerTest : testing::Test {
  Stage stage;
  Finger finger{stage};
  Canvas& canvas = Kit::AddCanvas(stage.Make("Canvas"));
  Presentation::LwkAudioManager& sounds = stage.Add<Presentation::LwkAudioManager>();

  // The manager gets its sounds and its source before the answer is installed, so a tap in the
  // test finds them ready.
  TapAnswerTest() {
    sounds.SetSounds(Records::Get<Presentation::GameSoundsConfiguration>());
    sounds.simpleAudioSource = sounds.Add<AudioSource>();
    Kit::TapAnswer::Install();
  }

  // Nothing but a touch area over a picture.
  Button& AddBareButton(Kit::Parent parent) {
    auto& card = AddWidget<Picture>(parent, "Card", Place::Center({400, 200}));
    auto& button = AddWidget<Button>(card, "Area", Place::Fill());
    stage.Play(0.1);
    return button;
  }
  static int Heard() { return Mixer::Current().PlayingCount(); }
  static auto Seen() { return Screen::Read().rgba; }
};

TEST_F(TapAnswerTest, AButtonThatWasGivenNothingMovesAndClicksOnce) {
  Button& button = AddBareButton(canvas);
  const auto atRest = Seen();
  finger.Press(Finger::MiddleOf(button));
  EXPECT_TRUE(Seen() != atRest);
  finger.Release();
  EXPECT_EQ(Heard(), 1);
  // Long enough for the movement to return to rest and for the click to end, so that the 1 heard
  // further down is the new sound alone.
  stage.Play(0.5);
  EXPECT_TRUE(Seen() == atRest);

  button.onClick.Add([&] { sounds.PopupOpenButtonPressed(); });
  finger.Tap(button);
  stage.Frames(2);
  EXPECT_EQ(Heard(), 1) << "its own sound takes the place of the click";
}

TEST_F(TapAnswerTest, ALockedButtonRefusesButNotTheSecondOfADoubleTap) {
  Button& button = AddBareButton(canvas);
  // Locks itself on the first click, as a button does that may be used once. The second tap of a
  // quick pair then meets a locked button.
  button.onClick.Add([&] { button.interactable = false; });
  finger.Tap(button);
  finger.TapOver(button);
  EXPECT_EQ(Heard(), 1);

  // After a second a tap no longer belongs to the pair, so now the refusal is heard and seen.
  stage.Play(1);
  const auto atRest = Seen();
  finger.TapOver(button);
  EXPECT_EQ(Heard(), 1);
  EXPECT_TRUE(Seen() != atRest);
}

TEST_F(TapAnswerTest, ScrollingOverAButtonIsSilent) {
  auto& content = *Kit::AddScrollList(canvas, Place::Fill()).content;
  const Button& button = AddBareButton(content);
  // Makes the content much taller than the view, so that there is something to scroll.
  AddWidget<Rectangle>(content, "More", Place::Center({400, 4000}));
  stage.Frames(2);
  const Vector2 from = Finger::MiddleOf(button);
  // The card is 200 high, so 40 from its middle is still over the button. Silence must come from
  // recognising the scroll, not from leaving the button.
  finger.Drag(from, from - Vector2{0, 40});
  EXPECT_EQ(Heard(), 0);
}

TEST_F(TapAnswerTest, WhatTheBackKeyClosesIsHeard) {
  // Called for its effect: the controller has to exist before the back key is pressed.
  Quillon::BackButtonController::Instance();
  Button& close = AddBareButton(canvas);
  Kit::TakeBackKey(canvas, close);
  stage.Frames(2);
  const auto press = [&] {
    Pointer::InjectBack();
    stage.Frame();
  };
  press();
  EXPECT_EQ(Heard(), 1);
  stage.Play(1);
  close.interactable = false;
  press();
  // A locked button isn't clicked by the back key, so there must be no sound, not even that of a
  // refusal.
  EXPECT_EQ(Heard(), 0) << "nothing has happened";

  // The list is opened in code and without a tap, so the one sound counted below comes from
  // closing it.
  auto& list = Kit::AddDropdown(canvas, {"one", "two"}, 0, Place::Center({600, 100}));
  list.Open();
  stage.Frames(2);
  press();
  EXPECT_EQ(Heard(), 1);
}

}  // namespace
