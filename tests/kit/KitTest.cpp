/*
 * Builds interface kit widgets on a canvas, lets simulated time pass and then checks what a player
 * would see or touch. The fixture gives each test its own stage, a finger that presses on that
 * stage, and one canvas. A change such as a press, a resize or a new popup shows only after
 * stage.Play, stage.Frame or stage.Frames has run, so these calls stand between an action and its
 * check. Results are read from the layout boxes, the tints, the screen's pixels, or the object
 * that would receive a touch at a point.
 */
#include "kit/Kit.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/base/Time.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Mask.h"
#include "support/Finger.h"

using namespace Engine;

namespace {

// Members are initialised in the order they are declared, and both the finger and the canvas are
// made from the stage, so the stage has to stay first.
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
  // The face is a child that moves within the button, so its offset shows the sinking. The click
  // is counted on release and not on the press, hence the zero below.
  EXPECT_NEAR(face.AnchoredPosition().y, -10, 0.01);
  EXPECT_EQ(clicks, 0);
  finger.Release();
  stage.Play(0.2);
  EXPECT_NEAR(face.AnchoredPosition().y, 0, 0.01);
  EXPECT_EQ(clicks, 1);

  // Kept from before the button is locked, so that the comparison at the end has the waking look
  // to differ from.
  Image awake = face.Need<Kit::Solid>().image;
  button.SetInteractable(false);
  finger.Tap(Finger::MiddleOf(button));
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

  // The list of labels is taken once, from inside the panel. The measuring labels made in the loop
  // go to the canvas, outside the panel, so they don't become cases themselves.
  for (Label* label : panel.box->Object().GetAllInChildren<Label>()) {
    SCOPED_TRACE(label->text);
    Vector2 room = label->Box().Size();
    // How far the label has shrunk to fit. A label with a maximum of 60 that is shown at 45 has a
    // share of 0.75, so a word 400 wide at full size takes up 300 here.
    float share = label->ShownSize() / label->maxSize;
    // Takes the first word. Without a space, find gives npos and substr returns the whole text,
    // which is right for the title and the button.
    std::string word = label->text.substr(0, label->text.find(' '));
    Label& alone = Kit::AddLabel(canvas, {.text = word, .size = label->maxSize});
    // Measured alone, a word can't be broken across lines, so this catches a label that fits just
    // because a word was split. The extra 1 allows for rounding.
    EXPECT_LE(alone.PreferredWidth() * share, room.x + 1) << "The longest word doesn't fit.";
    EXPECT_LE(label->PreferredHeight(), room.y + 1);
    EXPECT_GE(label->ShownSize(), 24) << "Too small to read.";
  }
  EXPECT_FALSE(panel.title->Box().WorldBounds().Overlaps(panel.close->Box().WorldBounds()));
}

TEST_F(KitTest, APressDarkensAllOfAButton) {
  Button& button = Kit::AddButton(canvas, {.text = "Play", .icon = "coin"});
  finger.Press(Finger::MiddleOf(button));
  stage.Play(0.5);
  for (const Graphic* graphic : button.Object().GetAllInChildren<Graphic>())
    EXPECT_LT(graphic->Tint().r, 1) << graphic->Object().Name();
}

TEST_F(KitTest, TheCaretBlinksAboveItsField) {
  Kit::AddField(canvas, {.text = "Ada"}).Focus();
  std::vector<decltype(Pixels::rgba)> seen;
  for (int look = 0; look < 3; ++look) {
    // The looks fall at 0.2, 0.7 and 1.2 seconds. With half a second for each phase of the blink,
    // the first and third see the same phase and the second sees the other.
    stage.Play(look == 0 ? 0.2 : 0.5);
    seen.push_back(Screen::Read().rgba);
  }
  EXPECT_NE(seen[0], seen[1]);
  EXPECT_EQ(seen[0], seen[2]);
}

TEST_F(KitTest, AWorldCoversAnyShapeAndItsPartsStayOnTheirSpots) {
  auto& screen = AddWidget<Rectangle>(canvas, "Screen");
  Picture& world = Kit::AddWorld(screen, {.picture = "kit/dusk"});
  Picture& balloon = Kit::AddPart(world, "balloon");
  for (Vector2 shape : {Vector2{1080, 1920}, {1080, 2520}, {1440, 1920}}) {
    screen.SetSize(shape);
    stage.Frame();
    const Rect drawn = world.Box().WorldBounds();
    // What the world has beyond the screen on each axis. Covering without waste means that the
    // smaller one is 0: for 1440 by 1920 a 9 to 16 picture becomes 1440 by 2560, which leaves 0
    // and 640. A gap would make it negative.
    const Vector2 spare = world.Box().Size() - shape;
    EXPECT_NEAR(std::min(spare.x, spare.y), 0, 0.01);
    EXPECT_NEAR(drawn.width / drawn.height, 9 / 16.f, 0.001);
    // The balloon's centre as a fraction of the drawn picture, counted from its lowest corner, so
    // the same numbers hold for all three shapes.
    const Vector2 spot = (balloon.Box().WorldBounds().Center() - drawn.Min()) / drawn.Size();
    EXPECT_NEAR(spot.x, 0.78, 0.02);
    EXPECT_NEAR(spot.y, 0.53, 0.03);
  }
}

TEST_F(KitTest, AWideWindowShowsTheWholeCastle) {
  auto& screen = AddWidget<Rectangle>(canvas, "Screen", Place::Center({4551, 1920}));
  Picture& world = Kit::AddDuskWorld(screen);
  // The flag has no size, so its lowest corner is the point itself, at 65% of the world's height.
  // A 9 to 16 picture stretched to a width of 4551 would be about 8091 high and put that point
  // some 1213 above the middle, while the screen ends at 960.
  const auto& flag = AddWidget<Rectangle>(world, "Flag", Place::At({0.5f, 0.65f}, {}));
  stage.Frame();
  EXPECT_TRUE(screen.WorldBounds().Contains(flag.WorldBounds().Min()));
}

TEST_F(KitTest, APanoramaReachesBothEdgesOfTheWindowWithoutAGapOrASeam) {
  // Makes an image one pixel high whose grey runs evenly between two values. Dividing by width - 1
  // lets the last pixel reach the end value, and so needs a width of at least 2.
  const auto slope = [](int width, float from, float to) {
    std::vector<std::uint32_t> pixels;
    for (int x = 0; x < width; ++x) {
      const float grey = std::lerp(from, to, float(x) / float(width - 1));
      // The multiplication copies the grey into the three upper bytes and the sum fills the lowest
      // with 0xff. A grey of 0.4 is 102, or 0x66, and gives 0x666666ff.
      pixels.push_back(std::uint32_t(255 * grey) * 0x01010100 + 0xff);
    }
    return Image::FromPixels({width, 1, pixels});
  };
  auto& land = AddWidget<Kit::Panorama>(canvas, "Land", Place::Center({200, 200}, {1, 1}));
  land.image = slope(100, 0.4f, 1);
  // The sides run the opposite way, so the greys agree where the pieces meet: 0.4 at the left
  // joint and 1 at the right. A gap or a wrong piece then shows as a jump between neighbouring
  // pixels.
  land.leftSide = land.rightSide = slope(37, 1, 0.4f);
  stage.Frame();
  const Pixels drawn = Screen::Read();
  const auto greyAt = [&](int x) { return drawn.At(x, drawn.height / 2).r; };
  for (int x = 1; x < drawn.width; ++x)
    ASSERT_NEAR(greyAt(x), greyAt(x - 1), 0.05) << x;
}

TEST_F(KitTest, APanoramasSidesAreSeenWhereItsMiddleIsNot) {
  auto& page = AddWidget<Mask>(canvas, "Page", Place::Center({200, 200}));
  // The middle is moved 400 to the right and spans 300 to 500 from the page's centre, beyond the
  // mask's edge at 100. What is seen at the centre must therefore come from the left side.
  Kit::AddPanorama(page, "icons/bell", "icons/bell", Place::Center({200, 200}, {400, 0})).leftSide =
      Image::White();
  stage.Frame();
  const Pixels drawn = Screen::Read();
  EXPECT_EQ(drawn.At(drawn.width / 2, drawn.height / 2), Color());
}

TEST_F(KitTest, TheMascotComesBackAfterItHasLeft) {
  Animator& mascot = Kit::AddMascot(canvas);
  const Group& figure = mascot.Object().Find("Figure")->Need<Group>();
  mascot.Play("disappear", 1);
  stage.Play(1);
  EXPECT_EQ(figure.alpha, 0);
  mascot.Play("appear", 1);
  stage.Play(1);
  // Nothing here asks for the idle state: the animator has to go there by itself once the mascot
  // has appeared, with its alpha and scale restored.
  EXPECT_EQ(mascot.CurrentState(), "idle");
  EXPECT_EQ(figure.alpha, 1);
  EXPECT_EQ(figure.Object().LocalScale().x, 1);
  EXPECT_FALSE(stage.Logged("The animator finds no"));
}

TEST_F(KitTest, APopupHoldsTouchesBackOnlyWhileOpenAlsoInAPausedGame) {
  using LoomwickCommon::Panels::BasePanel;
  Kit::Popup popup;
  // The template's function runs when it is instantiated below, and fills the popup variable
  // through the reference it captured.
  const ObjectTemplate look("Popup", [&](SceneObject& root) {
    popup = Kit::MakePopup(root.Add<BasePanel>(), {.title = "Paused"});
  });
  auto& panel = Instantiate<BasePanel>(look, &canvas.Object());
  const auto touched = [&] {
    stage.Play(0.5);
    // A point near the corner lies outside the popup's box, so just the dimmer can be hit there.
    return Interface::Current().ObjectAt({5, 5});
  };
  // With game time stopped, opening and closing can finish within the half second only if they
  // don't depend on scaled time.
  Time::SetScale(0);
  EXPECT_EQ(touched(), nullptr);
  panel.ShowPanel();
  EXPECT_EQ(touched(), &popup.dimmer->Object());
  finger.Tap(*popup.close);
  EXPECT_EQ(touched(), nullptr);
  popup = Kit::MakePopup(canvas.Object(), {.unreadSeconds = 1});
  // Half a second has passed of the one second unread, so the dimmer already holds touches back
  // while the popup's own content doesn't take them yet.
  EXPECT_EQ(touched(), &popup.dimmer->Object());
  EXPECT_FALSE(popup.container->Need<Group>().blocksTouches) << "it is still unread";
}

TEST_F(KitTest, AShineRestsWhileAnotherTurnsAboveIt) {
  Canvas& above = Kit::AddCanvas(stage.Make("Above"), 5);
  const SceneObject& lower = Kit::AddShine(canvas, Place::Fill()).Object();
  Kit::AddShine(above, Place::Fill());
  const auto turns = [&] {
    // Two frames let the shines settle after a change before the angle is compared across two
    // more.
    stage.Frames(2);
    const float before = lower.LocalAngles().z;
    stage.Frames(2);
    return lower.LocalAngles().z != before;
  };
  EXPECT_FALSE(turns());
  above.SetEnabled(false);
  EXPECT_TRUE(turns());
}

TEST_F(KitTest, ACanvasBelowAnotherFillsItAndKeepsItsOrder) {
  const ObjectTemplate popup("Popup", [](SceneObject& root) { Kit::AddBackdrop(Kit::AddCanvas(root, 10)); });
  SceneObject& built = Instantiate(popup, &canvas.Object());
  // Made without a parent and moved afterwards, so that a canvas which becomes an inner one late
  // is covered as well as one built in place.
  SceneObject& moved = Instantiate(popup);
  moved.SetParent(&canvas.Object(), false);
  // Added last on purpose: if the inner canvases lost their order of 10, this backdrop would lie
  // on top and be the one that is touched.
  Kit::AddBackdrop(canvas);
  stage.Frame();
  for (SceneObject* inner : {&built, &moved}) {
    EXPECT_EQ(inner->Need<Rectangle>().WorldBounds(), canvas.Box().WorldBounds());
  }
  // The object hit is a backdrop, whose parent is the root of its popup. Both popups have the same
  // order, so the later sibling wins.
  EXPECT_EQ(Interface::Current().ObjectAt({10, 10})->Parent(), &moved);
}

}  // namespace
