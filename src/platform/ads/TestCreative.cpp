/*
 * Invents the advertised games and builds the pieces of their ads. Numbered chooses a game and its
 * slogan; the Add methods then put single widgets under the parent and at the place that the
 * caller gives. Most return the widget, so that banner and panel can align it, animate it or add
 * handlers.
 */
#include "platform/ads/TestCreative.h"

#include "platform/Say.h"
#include "platform/popups/AlertPanel.h"
#include "platform/popups/SystemLook.h"

namespace Platform {

using namespace Engine;
using namespace SystemLook;

namespace {

// The remainder chooses the game: 0, 3 and 6 give Comet Garden, 7 gives Octo Diner, 8 gives Woolly
// Flight. Negative numbers that 3 does not divide have a negative remainder and end in the
// default.
TestCreative InventedGame(int number) {
  switch (number % 3) {
    case 0:
      return {"comet_garden", "Comet Garden",
              Say("Grow flowers among the stars", "Blumen zwischen den Sternen"), Color::Hex(0x1b1458),
              Color::Hex(0x9a3cb4)};
    case 1:
      return {"octo_diner", "Octo Diner", Say("Eight arms, one hungry reef", "Acht Arme, ein hungriges Riff"),
              Color::Hex(0x19b5c9), Color::Hex(0x0b3c8c)};
    default:
      return {"woolly_flight", "Woolly Flight",
              Say("Who says sheep can't fly?", "Schafe können doch fliegen!"), Color::Hex(0xf0607c),
              Color::Hex(0xf7a03c)};
  }
}

}  // namespace

TestCreative TestCreative::Numbered(int number, AdFormat format) {
  TestCreative creative = InventedGame(number);
  // Only the slogan is replaced; title, picture and colours stay those of the game. A rewarded ad
  // keeps the game's own slogan.
  if (format != AdFormat::Rewarded)
    creative.slogan = Say("“No ads” in the store costs nothing", "„Werbefrei“ im Shop kostet nichts");
  return creative;
}

Picture& TestCreative::AddSky(SceneObject& parent, const Place& place) const {
  auto& sky = AddWidget<Picture>(parent, "Sky", place);
  sky.color = top;
  sky.lowerColor = bottom;
  return sky;
}

Picture& TestCreative::AddHero(SceneObject& parent, const Place& place) const {
  auto& hero = AddWidget<Picture>(parent, "Hero", place);
  // The id doubles as the file name, so a new game needs a picture under testads with the same
  // name.
  hero.image = Image::Load("testads/" + id);
  // Callers give square places; a picture of another shape is not stretched to fill them.
  hero.preserveAspect = true;
  return hero;
}

Label& TestCreative::AddTitle(SceneObject& parent, float size, const Place& place) const {
  Label& label = AddText(parent, title, size, place);
  // The shadow grows with the text: 4 for the strip's size of 56, 10 for the panel's 140.
  label.shadow = size / 14;
  ShrinkToFit(label, 20);
  return label;
}

Label& TestCreative::AddSlogan(SceneObject& parent, float size, const Place& place) const {
  Label& label = AddText(parent, slogan, size, place);
  label.color = Color::Hex(0xfff3c4);
  label.shadow = 2;
  ShrinkToFit(label, 20);
  return label;
}

Button& TestCreative::AddInstallButton(SceneObject& parent, const Place& place) const {
  Button& button = AddButton(parent, Say("Install", "Laden"), Go, place);
  // The title is copied into the handler because the button can outlive the creative, which
  // callers pass by reference. Capturing this instead would leave the handler with a dangling
  // pointer.
  button.onClick.Add([title = title] {
    AlertPanel::Show({.title = title,
                      .message = Say("This is a test advertisement. The game does not exist.",
                                     "Das ist eine Testanzeige. Das Spiel gibt es nicht."),
                      .positive = "OK"},
                     nullptr);
  });
  return button;
}

void TestCreative::AddTestMark(SceneObject& parent, const Place& place) {
  // Corners and text follow from the height, so one method serves all formats: a height of 48
  // gives a radius of 16 and a text size of 28.8.
  const float height = place.size.y;
  auto& pill = AddBox(parent, "TestMark",
                      {.color = Color::Hex(0xffe226), .radius = height / 3, .side = 0, .rim = 0}, place);
  Label& label =
      AddText(pill.Object(), Say("TEST AD", "TESTANZEIGE"), height * 0.6f, Place::Fill(10, 0, 10, 0));
  label.color = Night;
  // Without wrapping the words stay on one line, and the label shrinks when the translation is too
  // long for the pill.
  label.wrap = false;
  ShrinkToFit(label, 12);
}

}  // namespace Platform
