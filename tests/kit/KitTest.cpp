#include "kit/Kit.h"

#include <gtest/gtest.h>

#include "support/Finger.h"

using namespace Engine;

namespace {

struct KitTest : testing::Test {
  Stage stage;
  Finger finger{stage};
  Canvas& canvas = Kit::AddCanvas(stage.Make("Canvas"));
};

TEST_F(KitTest, AButtonSinksWhilePressedAndClicksOnce) {
  int clicks = 0;
  auto& button = Kit::AddButton(canvas, {.text = "Play", .icon = "coin"});
  button.onClick.Add([&] { ++clicks; });
  auto& face = button.Object().Find("Face")->Need<Rectangle>();

  finger.Press(Finger::MiddleOf(button));
  stage.Play(0.2);
  EXPECT_NEAR(face.AnchoredPosition().y, -10, 0.01);
  EXPECT_EQ(clicks, 0);
  finger.Release();
  stage.Play(0.2);
  EXPECT_NEAR(face.AnchoredPosition().y, 0, 0.01);
  EXPECT_EQ(clicks, 1);

  Image awake = face.Need<Kit::Solid>().image;
  button.SetInteractable(false);
  finger.Tap(button);
  EXPECT_EQ(clicks, 1);
  EXPECT_NE(face.Need<Kit::Solid>().image, awake) << "It can't be pressed and doesn't show it.";
}

TEST_F(KitTest, LongGermanWordsStayInsideAPanel) {
  const std::string longest = "Benachrichtigungseinstellungen";
  Kit::Panel panel = Kit::AddPanel(canvas, {.title = longest});
  auto& well = Kit::AddWell(panel, Place::Fill(40, 250, 40, 180));
  Kit::AddLabel(well, {.text = longest + " und Geschwindigkeitsbegrenzungen zurücksetzen",
                       .place = Place::Fill(40, 40, 40, 40)});
  Kit::AddButton(
      panel,
      {.text = "Wiederherstellen", .icon = "play", .place = Place::At({0.5f, 0}, {360, 140}, {0, 56})});
  stage.Frames(2);

  for (Label* label : panel.box->Object().GetAllInChildren<Label>()) {
    SCOPED_TRACE(label->text);
    Vector2 room = label->Box().Size();
    float share = label->ShownSize() / label->maxSize;
    std::string word = label->text.substr(0, label->text.find(' '));
    Label& alone = Kit::AddLabel(canvas, {.text = word, .size = label->maxSize});
    EXPECT_LE(alone.PreferredWidth() * share, room.x + 1) << "The longest word doesn't fit.";
    EXPECT_LE(label->PreferredHeight(), room.y + 1);
    EXPECT_GE(label->ShownSize(), 24) << "Too small to read.";
  }
  EXPECT_FALSE(panel.title->Box().WorldBounds().Overlaps(panel.close->Box().WorldBounds()));
}

TEST_F(KitTest, APieceThatReturnsWhileItLeavesStays) {
  Kit::Panel panel = Kit::AddPanel(canvas, {.title = "Paused"});
  Kit::Leave(*panel.box);
  stage.Play(0.05);
  Kit::Appear(*panel.box);
  stage.Play(0.5);
  EXPECT_TRUE(panel.box->Object().IsActive());
  EXPECT_FLOAT_EQ(panel.box->Object().LocalScale().x, 1);
  Kit::Leave(*panel.box);
  stage.Play(0.5);
  EXPECT_FALSE(panel.box->Object().IsActive());
}

}  // namespace
