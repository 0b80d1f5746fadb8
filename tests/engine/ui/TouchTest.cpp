/*
 * Plays touches, wheel turns, typed text and the back key into small interfaces and checks what
 * the widgets answer. Input enters through Finger or through the Inject calls of Pointer and
 * Screen, the stage runs frames in which the widgets react, and listeners write into heard, whose
 * entries and their order many tests compare. ListTest adds a vertical list of buttons to the
 * common setup, and PagerTest builds on that with pages side by side. After a bare Inject call a
 * frame has to run before its effect can be read.
 */
#include <gmock/gmock.h>

#include "engine/draw/Clipboard.h"
#include "engine/draw/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Group.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Picture.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "support/Finger.h"

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Members are built in this order and torn down in reverse: finger and canvas are made from the
// stage, so they must stay below it.
struct TouchTest : testing::Test {
  std::vector<std::string> heard;  // outlives the stage, whose end closes what is open
  Stage stage;
  Finger finger{stage};
  Canvas& canvas = stage.Add<Canvas>("Canvas");

  // Adds a button that writes its name into heard at each click. The listener keeps its own copy
  // of the name, so a temporary string may be passed, as MakeList does.
  Button& MakeButton(Component& parent, const std::string& name, const Place& place) {
    auto& button = AddWidget<Button>(parent, name, place);
    button.onClick.Add([this, name] { heard.push_back(name); });
    return button;
  }
};

TEST_F(TouchTest, ClicksWhatLiesOnTop) {
  auto& low = MakeButton(canvas, "low", Place::Center({400, 200}));
  auto& high = MakeButton(canvas, "high", Place::Center({200, 200}));
  // Both buttons cover the middle and the later sibling lies on top, so this tap goes to high.
  // After MoveFirst the same point belongs to low.
  finger.TapOver(high);
  high.Object().MoveFirst();
  finger.TapOver(high);
  auto& popup = stage.Add<Canvas>("Popup");
  popup.order = 5;
  auto& curtain = AddWidget<Picture>(popup, "Curtain", Place::Fill());
  finger.TapOver(low);
  // The curtain on the canvas of higher order has kept the last tap from low. The four taps below
  // get through, each for another reason: the canvas is off, it isn't touchable, the curtain's
  // touch area is cut down, or its group lets touches pass.
  EXPECT_THAT(heard, ElementsAre("high", "low"));
  popup.SetEnabled(false);
  finger.TapOver(low);
  popup.SetEnabled(true);
  popup.touchable = false;
  finger.TapOver(low);
  popup.touchable = true;
  // Of 1920 units 720 remain at the bottom, which is 360 pixels; the tap at a height of 480 passes
  // above them.
  curtain.touchMargins = {.top = 1200};  // leaves the upper part free
  finger.TapOver(low);
  curtain.touchMargins = {};
  curtain.Object().Add<Group>().blocksTouches = false;
  finger.TapOver(low);
  EXPECT_THAT(heard, ElementsAre("high", "low", "low", "low", "low", "low"));
}

TEST_F(TouchTest, AClickNeedsPressAndReleaseOnTheSameThing) {
  auto& a = MakeButton(canvas, "a", Place::Center({200, 200}, {-200, 0}));
  auto& b = MakeButton(canvas, "b", Place::Center({200, 200}, {200, 0}));
  finger.Drag(Finger::MiddleOf(a), Finger::MiddleOf(b));
  EXPECT_THAT(heard, IsEmpty());
  // Without anything to drag a finger may wander on the button.
  finger.Drag(Finger::MiddleOf(a), Finger::MiddleOf(a) + Vector2{30, 0});
  // The button reaches 50 pixels to each side of its middle, so after 30 the finger is still on
  // it.
  EXPECT_THAT(heard, ElementsAre("a"));
}

TEST_F(TouchTest, AnswersOnlyWhileItMay) {
  auto& panel = AddWidget<Group>(canvas, "Panel", Place::Fill());
  auto& button = MakeButton(panel, "play", Place::Center({200, 200}));
  button.interactable = false;
  finger.TapOver(button);
  // A click made by code obeys the lock too, so neither this call nor the tap before it is heard.
  button.Click();
  stage.Frame();
  EXPECT_EQ(button.State(), ControlState::Disabled);
  button.interactable = true;
  // The button's own flag is on again, but the group above it locks it just as well; both must
  // allow a click.
  panel.interactable = false;
  finger.TapOver(button);
  EXPECT_THAT(heard, IsEmpty());
  panel.interactable = true;
  finger.TapOver(button);
  button.Click();
  EXPECT_THAT(heard, ElementsAre("play", "play"));
}

TEST_F(TouchTest, APressThatBeganWhileAButtonWasLockedIsNoClick) {
  auto& panel = AddWidget<Group>(canvas, "Panel", Place::Fill());
  auto& button = MakeButton(panel, "revive", Place::Center({200, 200}));
  panel.interactable = false;  // as while it opens
  finger.Press(Finger::MiddleOf(button));
  // The lock ends while the finger is already down. The state at the press decides, so the release
  // isn't a click, and only a whole new tap is.
  panel.interactable = true;
  stage.Play(0.3);
  finger.Release();
  EXPECT_THAT(heard, IsEmpty());
  finger.Tap(button);
  EXPECT_THAT(heard, ElementsAre("revive"));
}

TEST_F(TouchTest, AThumbOnALockedButtonOrThatOnlyRestsLeavesTheGameToTheNextFinger) {
  auto& locked = MakeButton(canvas, "locked", Place::Center({200, 200}, {0, -300}));
  auto& open = MakeButton(canvas, "open", Place::Center({200, 200}));
  for (const bool isLocked : {false, true}) {
    locked.interactable = !isLocked;
    // The 7 names this touch, which stays down through both taps until InjectCancel ends it by the
    // same number.
    Pointer::InjectPress(Finger::MiddleOf(locked), 7);
    stage.Play(1);
    heard.clear();
    finger.Tap(open);
    // While the resting touch holds a live button, the first tap of the other finger is lost and
    // only the second clicks. On a locked button the resting touch holds nothing, and both taps
    // click.
    EXPECT_EQ(heard.size(), isLocked ? 1u : 0u);
    stage.Play(1);
    finger.Tap(open);
    EXPECT_EQ(heard.size(), isLocked ? 2u : 1u);
    EXPECT_NE(locked.State(), ControlState::Pressed);
    Pointer::InjectCancel(7);
    stage.Frame();
  }
}

TEST_F(TouchTest, TheFaceGoesDownWithTheFingerAndComesBack) {
  auto& button = MakeButton(canvas, "play", Place::Center({200, 200}));
  button.face = AddWidget<Rectangle>(button, "Face", Place::Fill(0, 16));
  // The margin at the bottom may put the face off zero, so both checks compare with the place
  // measured before the press.
  Vector2 rest = button.face->AnchoredPosition();
  finger.Press(Finger::MiddleOf(button));
  stage.Play(0.1);
  EXPECT_EQ(button.State(), ControlState::Pressed);
  EXPECT_FLOAT_EQ(button.face->AnchoredPosition().y, rest.y - button.pressDepth);
  finger.Release();
  stage.Play(0.2);
  EXPECT_EQ(button.State(), ControlState::Normal);
  EXPECT_NEAR(button.face->AnchoredPosition().y, rest.y, 0.001);
}

TEST_F(TouchTest, ListenersMayFailOrEndTheirButton) {
  auto& button = MakeButton(canvas, "close", Place::Center({200, 200}));
  Ref<SceneObject> object = button.Object();
  // Ends the button in the middle of its own notice. The listener added after this one must still
  // run, and the Ref then tells that the object is gone.
  button.onClick.Add([object] { DestroyNow(object); });
  button.onClick.Add([this] { heard.push_back("after"); });
  finger.Tap(button);
  EXPECT_FALSE(object);
  EXPECT_THAT(heard, ElementsAre("close", "after"));

  auto& broken = MakeButton(canvas, "broken", Place::Center({200, 200}));
  // What a listener throws ends up in the log and doesn't break the frame. The button stays
  // usable: its name is heard for both taps.
  broken.onClick.Add([] { throw Error("no such panel"); });
  finger.Tap(broken);
  EXPECT_TRUE(stage.Logged("no such panel"));
  finger.Tap(broken);
  EXPECT_THAT(heard, ElementsAre("close", "after", "broken", "broken"));
}

// What the world would do: it looks at the pointer in its own update.
struct WorldTouch : Component {
  void Update() override {
    if (Pointer::Pressed() && !PointerEvents::IsOverInterface()) {
      ++presses;
    }
    if (Pointer::Released() && !PointerEvents::IsOverInterface()) {
      ++releases;
    }
    // Counts the back keys that get as far as the world; one that a field has used up adds
    // nothing.
    backs += Pointer::Back();
  }
  int presses = 0, releases = 0, backs = 0;
};

TEST_F(TouchTest, APressNeverReachesInterfaceAndWorld) {
  auto& world = stage.Add<WorldTouch>("World");
  stage.Frame();
  // Stops touches at every point and destroys itself within the press. Nothing lies under the
  // finger after that, yet neither this press nor its release may count for the world.
  struct CloseAtOnce : Widget, IPointerDown {
    bool StopsTouch(Vector2) const override { return true; }
    void OnPointerDown(const PointerEvent&) override { DestroyNow(&Object()); }
  };
  AddWidget<CloseAtOnce>(canvas, "Popup");
  finger.Tap({270, 480});
  EXPECT_EQ(world.presses, 0);
  EXPECT_EQ(world.releases, 0);
  finger.Tap({270, 480});
  EXPECT_EQ(world.presses, 1);
  EXPECT_EQ(world.releases, 1);
  // A press that began in the world doesn't click what it ends on.
  auto& button = MakeButton(canvas, "pause", Place::At({1, 1}, {200, 200}));
  finger.Drag({270, 480}, Finger::MiddleOf(button));
  // The release belongs to where the press began, so the world counts it although the finger ends
  // over a button.
  EXPECT_EQ(world.releases, 2);
  EXPECT_THAT(heard, IsEmpty());
}

struct ListTest : TouchTest {
  // Builds rows of 190 units with 10 between them, so a row starts every 200 units or 100 pixels.
  // Twenty rows make 20 * 190 + 19 * 10 = 3990 units of content in a view of 1000. The two frames
  // let the layout settle before a caller reads positions or taps.
  ScrollView& MakeList(Component& parent, int rows, const Place& place = Place::Center({600, 1000})) {
    auto& list = AddWidget<ScrollView>(parent, "List", place);
    Rectangle& content = list.AddContent(10);
    for (int i = 0; i < rows; ++i) {
      MakeButton(content, "row " + std::to_string(i), Place::Center({0, 190}));
    }
    stage.Frames(2);
    return list;
  }
};

TEST_F(ListTest, ScrollsByDragAndClicksByTap) {
  auto& list = MakeList(canvas, 20);
  EXPECT_FLOAT_EQ(list.content->Height(), 3990);
  EXPECT_EQ(list.NormalizedPosition().y, 1);
  finger.Tap({270, 700});
  EXPECT_THAT(heard, ElementsAre("row 0"));
  // Without inertia the content stays where the release leaves it, so the distance can be compared
  // with the finger's.
  list.inertia = false;
  finger.Drag({270, 400}, {270, 600});
  EXPECT_NEAR(list.content->AnchoredPosition().y, 380, 25);  // 200 pixels, less what it takes to begin
  EXPECT_THAT(heard, ElementsAre("row 0"));
  // This point is 30 pixels or 60 units below the view's upper edge. With about 380 scrolled away
  // that is 440 into the content, and row 2 spans 400 to 590.
  finger.Tap({270, 700});
  EXPECT_THAT(heard, ElementsAre("row 0", "row 2"));
  // Rows outside the view can't be touched.
  finger.Tap({270, 735});
  // The view ends at 480 + 250 = 730 pixels, so the tap at 735 was just above it, where scrolled
  // rows go on out of sight.
  EXPECT_EQ(heard.size(), 2u);
}

TEST_F(ListTest, TurnsWithTheWheelAsFarAsItGoes) {
  auto& list = MakeList(canvas, 20);
  Pointer::InjectMove({270, 480});
  Pointer::InjectWheel(-2);
  stage.Play(0.5);
  // Two steps of the wheel are 320 units, 160 each. The 50 steps back are far more than was
  // scrolled, and the list still ends up exactly at its top.
  EXPECT_NEAR(list.content->AnchoredPosition().y, 320, 0.1);
  Pointer::InjectWheel(50);
  stage.Play(0.5);
  EXPECT_NEAR(list.content->AnchoredPosition().y, 0, 0.1);
}

TEST_F(ListTest, RollsOnAndComesBackFromBeyondItsEnds) {
  auto& list = MakeList(canvas, 20);
  finger.Drag({270, 400}, {270, 600}, 5);
  float atRelease = list.content->AnchoredPosition().y;
  stage.Play(4);
  const float atRest = list.content->AnchoredPosition().y;
  EXPECT_GT(atRest, atRelease + 200);
  stage.Play(1);
  // Exact equality is meant: the roll has truly ended and isn't just slow.
  EXPECT_EQ(list.content->AnchoredPosition().y, atRest);

  list.SetNormalizedPosition({0, 1});
  finger.Press({270, 500});
  finger.Move({270, 480});
  // From 480 down to 300 are 180 pixels or 360 units. A list that followed the finger fully would
  // stand at -360.
  finger.Move({270, 300});
  float pulled = list.content->AnchoredPosition().y;
  EXPECT_LT(pulled, -50);
  EXPECT_GT(pulled, -360);  // gives way less and less
  finger.Release();
  stage.Play(1.5);
  EXPECT_NEAR(list.content->AnchoredPosition().y, 0, 0.6);
}

TEST_F(ListTest, TheTouchThatStopsItPressesNothing) {
  auto& list = MakeList(canvas, 20);
  finger.Drag({270, 400}, {270, 600}, 5);
  // After five frames the list is still rolling, so the first tap only stops it. The second finds
  // it at rest and clicks a row.
  stage.Frames(5);
  finger.Tap({270, 480});
  EXPECT_THAT(heard, IsEmpty());
  const float stopped = list.content->AnchoredPosition().y;
  stage.Play(0.5);
  EXPECT_EQ(list.content->AnchoredPosition().y, stopped);
  finger.Tap({270, 480});
  EXPECT_EQ(heard.size(), 1u);
}

TEST_F(ListTest, StaysWhereARestingFingerLeavesIt) {
  auto& list = MakeList(canvas, 20);
  finger.Press({270, 400});
  finger.MoveEvenly({270, 600}, 5);
  // The rest uses up the speed of the move. The release then has none to hand on, and the list
  // doesn't roll.
  stage.Play(0.5);
  const float rested = list.content->AnchoredPosition().y;
  finger.Release();
  stage.Play(1);
  EXPECT_NEAR(list.content->AnchoredPosition().y, rested, 1);
}

// On a phone 1080 units are 68 mm.
TEST_F(ListTest, ATapCountsThoughTheFingerSlips) {
  // The way is the finger's slip in units. Where there is something to scroll, 24 units (1.5 mm)
  // along the list are forgiven and 40 (2.5 mm) are not, whatever happens sideways. Two rows take
  // 390 of 1000 units and leave nothing to scroll, so even 80 count as a tap. A view that turns
  // pages forgives 70.
  struct Slip {
    int rows;
    Vector2 way;
    bool clicks;
    bool turnsPages = false;
  };
  for (const auto& [width, height] : {std::pair(540, 960), {1080, 1920}, {1920, 1080}}) {
    Screen::Resize(width, height);
    stage.Frame();
    for (const auto& [rows, way, clicks, turnsPages] :
         {Slip{20, {0, 24}, true}, Slip{20, {0, -24}, true}, Slip{20, {200, 24}, true},
          Slip{20, {0, 40}, false}, Slip{20, {50, 40}, false}, Slip{2, {0, 80}, true},
          Slip{20, {0, 70}, true, true}}) {
      SCOPED_TRACE(testing::Message() << width << ": " << rows << " rows, " << way.x << ", " << way.y);
      heard.clear();
      auto& list = MakeList(canvas, rows);
      list.turnsPages = turnsPages;
      // The list's middle is 500 units below its top, so 360 higher is 140 below the top, inside
      // row 0, which is 190 high. A slip of 24 downward still ends within that row.
      const Vector2 row = Finger::MiddleOf(list) + Vector2{0, 360} * canvas.ScaleFactor();
      finger.Drag(row, row + way * canvas.ScaleFactor());
      EXPECT_EQ(heard.size(), clicks ? 1u : 0u);
      // The content has moved exactly when the slip was no click: a touch either clicks or
      // scrolls.
      EXPECT_EQ(list.content->AnchoredPosition().y == 0, clicks);
      DestroyNow(&list.Object());
    }
  }
}

TEST_F(ListTest, ARowThatScrollsSidewaysLeavesItTheWheelAndTheTouchThatStopsIt) {
  auto& list = MakeList(canvas, 20);
  auto& row = AddWidget<ScrollView>(list.content->Object().Child(2).Need<Rectangle>(), "Row", Place::Fill());
  row.horizontal = true;
  row.vertical = false;
  MakeButton(row.AddContent(), "card", Place::Center({2000, 190}));
  stage.Frames(2);
  // The inner row scrolls only sideways, so a wheel turn above it has to reach the list around it.
  Pointer::InjectMove(Finger::MiddleOf(row));
  Pointer::InjectWheel(-1);
  stage.Frames(5);
  const float rolls = list.content->AnchoredPosition().y;
  EXPECT_GT(rolls, 0);
  finger.Tap(Finger::MiddleOf(row));
  stage.Play(0.5);
  // A full step of the wheel is 160 units. Ending short of that shows that the tap on the inner
  // row stopped the outer list on its way, and the card under the finger didn't hear it.
  EXPECT_LT(list.content->AnchoredPosition().y, 159);
  EXPECT_THAT(heard, IsEmpty());
}

TEST_F(ListTest, FollowsAFingerThatStartsSidewaysFromWhereItIs) {
  auto& list = MakeList(canvas, 20);
  finger.Press({270, 400});
  finger.MoveEvenly({370, 400}, 10);
  // Seven steps of 10 pixels are 20 units each, 140 in all. The list must count from where the
  // finger is when it takes over the drag; counting from the press would make it jump.
  finger.MoveEvenly({370, 470}, 7);
  EXPECT_GT(list.content->AnchoredPosition().y, 0);
  EXPECT_LE(list.content->AnchoredPosition().y, 41) << "no more than the last two steps";
}

TEST_F(ListTest, BringsARowToTheMiddle) {
  auto& list = MakeList(canvas, 20);
  auto row = [&](int i) -> Rectangle& { return list.content->Object().Child(i).Need<Rectangle>(); };
  list.ScrollTo(row(10));
  EXPECT_NEAR(row(10).WorldBounds().Center().y, 480, 0.1);
  // The content ends with the last row, which therefore can't come to the middle: the list stops
  // at its lower end, normalized position 0. With a time given it glides there, so the test plays
  // on before it looks.
  list.ScrollTo(row(19), 0.3f);
  stage.Play(0.5);
  EXPECT_NEAR(list.NormalizedPosition().y, 0, 0.001);
}

TEST_F(ListTest, AScrollBarShowsAndMovesItsList) {
  auto& list = MakeList(canvas, 20);
  auto& bar = AddWidget<ScrollBar>(canvas, "Bar", Place::Center({40, 1000}, {400, 0}));
  bar.handle = AddWidget<Rectangle>(bar, "Handle", Place::Fill());
  bar.view = list;
  stage.Frames(2);
  // The handle takes the share of the bar that the view has of the content: 1000 * 1000 / 3990 is
  // about 250.
  EXPECT_NEAR(bar.handle->Height(), 250, 1);
  const Vector2 top = Finger::MiddleOf(*bar.handle);
  // The handle can travel 1000 - 250 = 750 units or 375 pixels, so half of that brings the list to
  // its middle.
  finger.Drag(top, top - Vector2{0, 375 / 2.f});
  EXPECT_NEAR(list.NormalizedPosition().y, 0.5, 0.01);
  finger.Drag({200, 600}, {200, 500}, 3);
  // The quick drag before has left the list rolling. Pressing the handle stops it, and it stays
  // put while the handle is held.
  finger.Press(Finger::MiddleOf(*bar.handle));
  const float held = list.content->AnchoredPosition().y;
  stage.Play(0.5);
  EXPECT_EQ(list.content->AnchoredPosition().y, held);
  finger.Release();
  // Two rows fit into the view, so there is nothing to scroll and the handle hides.
  bar.view = MakeList(canvas, 2);
  stage.Frames(2);
  EXPECT_FALSE(bar.handle->Object().IsActive());
}

TEST_F(TouchTest, AHandlerThatIsSwitchedOffLeavesTheClickToTheOneAbove) {
  auto& inner = MakeButton(MakeButton(canvas, "outer", Place::Fill()), "inner", Place::Fill());
  // The picture still catches the touch when the button beside it is off, and the click then
  // climbs to the parent.
  inner.Add<Picture>();
  inner.SetEnabled(false);
  finger.Tap(Vector2{270, 480});
  EXPECT_THAT(heard, ElementsAre("outer"));
}

struct PagerTest : ListTest {
  // Base members are built first, so the canvas is there when the pager is added to it.
  ScrollView& pager = AddWidget<ScrollView>(canvas, "Pager", Place::Fill());

  void SetUp() override {
    pager.horizontal = true;
    pager.vertical = false;
    pager.turnsPages = true;
    // The directions are set before the content is made, which then carries the HorizontalLayout
    // fetched below.
    Rectangle& content = pager.AddContent();
    for (int i = 0; i < 4; ++i) {
      AddWidget<Picture>(content, "Page", Place::Center({0, 0})).Object().Add<LayoutItem>().preferred = {
          1080, 1920};
    }
    // Pages are made 0 wide; by controlling widths the layout gives them their preferred 1080.
    // Each then fills the view, and page n is shown with the content at -1080 * n.
    content.Object().Get<HorizontalLayout>()->controlWidth = true;
    stage.Frames(2);
  }
};

TEST_F(PagerTest, TellsOfStartAndEndOfEveryChange) {
  pager.onPageChangeStart.Add([&] { heard.push_back("start"); });
  pager.onPageChangeEnd.Add([&](int page) { heard.push_back(std::to_string(page)); });
  finger.Drag({450, 480}, {50, 480});
  // By the release only the start has been told. The end follows with the page's number once the
  // page has settled.
  EXPECT_THAT(heard, ElementsAre("start"));
  stage.Play(0.5);
  // Page 1 is already there, but the call still tells of a start and an end.
  pager.GoToPage(1);
  stage.Play(0.5);
  EXPECT_THAT(heard, ElementsAre("start", "1", "start", "1"));
}

TEST_F(TouchTest, APageChosenBeforeTheFirstLayoutIsThereInTheFirstFrameAndStays) {
  auto& view = AddWidget<ScrollView>(canvas, "Pager", Place::Fill());
  view.horizontal = true;
  view.vertical = false;
  view.turnsPages = true;
  Rectangle& content = view.AddContent();
  auto& first = AddWidget<Rectangle>(content, "Page", Place::Center({1080, 0}));
  auto& second = AddWidget<Rectangle>(content, "Page", Place::Center({1080, 0}));
  // No layout has run yet, so the place of page 1 isn't known. The choice has to wait for the
  // first frame, which must show that page at once and without a slide.
  view.GoToPage(1);
  view.onPageChangeEnd.Add([&](int page) { heard.push_back(std::to_string(page)); });
  stage.Frame();
  EXPECT_NEAR(second.WorldBounds().Center().x, 270, 0.1);
  // The wider first page pushes the second 420 units along. The view goes with it and tells of no
  // further change.
  first.SetWidth(1500);
  stage.Frame();
  EXPECT_NEAR(second.WorldBounds().Center().x, 270, 0.1);
  EXPECT_THAT(heard, ElementsAre("1"));
}

TEST_F(PagerTest, TurnsOnePageASwipe) {
  // Fast and far as it is, this swipe turns a single page, which puts the content at -1080.
  finger.Drag({500, 480}, {100, 480}, 4);
  stage.Play(0.5);
  EXPECT_NEAR(pager.content->AnchoredPosition().x, -1080, 0.5);
  finger.Drag({300, 480}, {250, 480}, 30);  // too little and too slow
  stage.Play(0.5);
  EXPECT_NEAR(pager.content->AnchoredPosition().x, -1080, 0.5);
  finger.Drag({100, 480}, {500, 480}, 60);  // slow but far
  stage.Play(0.5);
  EXPECT_NEAR(pager.content->AnchoredPosition().x, 0, 0.5);
  pager.GoToPage(3);
  stage.Play(0.5);
  // Page 3 is the last of the four, so there is no next one to go to.
  pager.NextPage();
  EXPECT_EQ(pager.CurrentPage(), 3);
}

TEST_F(PagerTest, StaysWhenTheFingerChangesItsMind) {
  finger.Press({400, 480});
  finger.MoveEvenly({340, 480}, 3);
  // The rest takes the speed out of the move, and 60 of 540 pixels are too few to turn a page by
  // distance.
  stage.Play(0.5);
  finger.Release();
  stage.Play(0.5);
  EXPECT_EQ(pager.CurrentPage(), 0);
}

// A flick of a few frames, whose first step falls into the frame of its press.
TEST_F(PagerTest, TurnsWithAQuickFlick) {
  Pointer::InjectPress({480, 480});
  Pointer::InjectMove({300, 480});
  stage.Frames(2);
  Pointer::InjectMove({100, 480});
  stage.Frame();
  Pointer::InjectRelease({100, 480});
  stage.Play(0.5);
  EXPECT_EQ(pager.CurrentPage(), 1);
  finger.Press({480, 480});
  finger.Move({430, 480});
  // This last step is only 2 pixels in a frame of 1/30 second. Taken alone it would look like a
  // stop, so the 50 pixels of the move before must count too for the page to turn.
  Pointer::InjectRelease({428, 480});  // early in a long frame
  stage.Frame(1.0 / 30);
  stage.Play(0.5);
  EXPECT_EQ(pager.CurrentPage(), 2);
}

TEST_F(PagerTest, ADragGoesToTheViewThatScrollsItsWay) {
  auto& list = MakeList(pager.content->Object().Child(0).Need<Rectangle>(), 20);
  // With 200 pixels up and 10 sideways the list takes the drag, and the pager doesn't move even by
  // those 10.
  finger.Drag({270, 400}, {280, 600});
  EXPECT_GT(list.content->AnchoredPosition().y, 300);
  EXPECT_NEAR(pager.content->AnchoredPosition().x, 0, 0.01);
  stage.Play(3);
  // Read after the list has rolled out, so a later difference could only come from the sideways
  // drags.
  float y = list.content->AnchoredPosition().y;
  finger.Drag({300, 480}, {270, 490}, 30);  // too little to turn the page, but no tap
  stage.Play(0.5);
  finger.Drag({400, 480}, {100, 500}, 5);
  stage.Play(0.5);
  EXPECT_EQ(pager.CurrentPage(), 1);
  EXPECT_EQ(list.content->AnchoredPosition().y, y);
  EXPECT_THAT(heard, IsEmpty());
}

TEST_F(TouchTest, OneToggleOfAGroupIsOn) {
  auto& group = AddWidget<ToggleGroup>(canvas, "Tabs", Place::Fill());
  std::vector<Toggle*> tabs;
  for (int i = 0; i < 3; ++i) {
    auto& tab = AddWidget<Toggle>(group, "Tab", Place::At({0, 0}, {100, 100}, {100.f * i, 0}));
    tab.group = group;
    tab.check = AddWidget<Picture>(tab, "Check", Place::Fill());
    tab.onChange.Add([this, i](bool on) { heard.push_back(std::to_string(i) + (on ? " on" : " off")); });
    tabs.push_back(&tab);
  }
  // Sets the start silently, so that heard holds only what the taps cause.
  tabs[0]->SetOnWithoutNotice(true);
  finger.Tap(*tabs[1]);
  finger.Tap(*tabs[1]);  // the last one stays on
  // The tab that goes off is told before the one that goes on, and the second tap on the same tab
  // tells nothing.
  EXPECT_THAT(heard, ElementsAre("0 off", "1 on"));
  EXPECT_FALSE(tabs[0]->check->Enabled());
  EXPECT_TRUE(tabs[1]->check->Enabled());
  // The group keeps to one tab even without notice: tab 1 goes off as silently as tab 2 comes on.
  tabs[2]->SetOnWithoutNotice(true);
  EXPECT_FALSE(tabs[1]->IsOn());
  EXPECT_EQ(heard.size(), 2u);
  tabs[2]->Object().SetActive(false);
  finger.Tap(*tabs[0]);
  EXPECT_FALSE(tabs[2]->IsOn()) << "although it is hidden";
}

TEST_F(TouchTest, ASliderFollowsTheFinger) {
  auto& slider = AddWidget<Slider>(canvas, "Volume", Place::Center({800, 60}));
  slider.maximum = 10;
  slider.wholeNumbers = true;
  slider.handle = AddWidget<Rectangle>(slider, "Handle", Place::Center({80, 80}));
  std::vector<float> values;
  slider.onChange.Add([&](float value) { values.push_back(value); });
  // The slider is 400 pixels wide and starts at 70, so the press at 270 gives (270 - 70) / 400 *
  // 10 = 5. Three steps of 40 pixels then add 1 each.
  finger.Drag({270, 480}, {390, 480}, 3);
  EXPECT_THAT(values, ElementsAre(5, 6, 7, 8));
  EXPECT_FLOAT_EQ(Finger::MiddleOf(*slider.handle).x, 390);
  // The value is cut to the maximum of 10, and the listener isn't called.
  slider.SetValueWithoutNotice(99);
  EXPECT_EQ(slider.Value(), 10);
  EXPECT_EQ(values.size(), 4u);
}

TEST_F(TouchTest, TypesIntoAField) {
  auto& field = AddWidget<InputField>(canvas, "Name", Place::Center({800, 100}));
  field.label = AddWidget<Label>(field, "Text", Place::Fill());
  field.placeholder = AddWidget<Label>(field, "Hint", Place::Fill());
  field.characterLimit = 6;
  field.onChange.Add([this](const std::string& text) { heard.push_back(text); });
  // No field is focused yet, so this text is lost.
  Screen::InjectText("lost");
  finger.Tap(field);
  EXPECT_EQ(InputField::Focused(), &field);
  // These are six characters though é takes two bytes: the limit counts characters.
  Screen::InjectText("Zoé<b>");
  stage.Frame();
  // Four strokes back leave "Zo", and of the five digits only four fit within the limit of 6.
  Screen::InjectText("\b\b\b\b12345");
  stage.Frame();
  EXPECT_EQ(heard.front(), "Zoé<b>");
  EXPECT_EQ(heard.back(), "Zo1234");
  EXPECT_EQ(field.label->text, "Zo1234");
  EXPECT_FALSE(field.placeholder->Enabled());
  finger.Tap({10, 10});
  EXPECT_EQ(InputField::Focused(), nullptr);
  Vector2 end = Finger::MiddleOf(field) + Vector2{190, 0};  // the caret goes to the finger
  finger.Tap(end);
  // In a field of one line the line break ends the writing. The stroke back takes the 4, and the
  // text after the break goes nowhere.
  Screen::InjectText("\b\nlost");
  stage.Frame();
  EXPECT_EQ(heard.back(), "Zo123");
  field.severalLines = true;
  finger.Tap(end);
  Screen::InjectText("\n");
  stage.Frame();
  EXPECT_EQ(field.Text(), "Zo123\n");
}

TEST_F(TouchTest, TheBackKeyLeavesOnlyTheFieldThatIsWrittenIn) {
  auto& world = stage.Add<WorldTouch>("World");
  auto& field = AddWidget<InputField>(canvas, "Message", Place::Center({800, 100}));
  // Presses the back key once, runs its frame and returns how many such keys the world has seen so
  // far.
  const auto pressBack = [&] {
    Pointer::InjectBack();
    stage.Frame();
    return world.backs;
  };
  field.Focus();
  Screen::InjectText("Help!");
  stage.Frame();
  // The first press only ends the writing and keeps the text; the world sees the next one.
  EXPECT_EQ(pressBack(), 0);
  EXPECT_FALSE(field.IsFocused());
  EXPECT_EQ(field.Text(), "Help!");
  EXPECT_EQ(pressBack(), 1);
  field.Focus();
  // A hidden field no longer holds the writing, so the key goes straight to the world.
  canvas.Object().SetActive(false);  // its panel closes by itself
  EXPECT_EQ(pressBack(), 2);
}

// A choice that closes its own popup at once.
TEST_F(TouchTest, EveryNoticeMayEndItsWidget) {
  auto ends = [this](auto& widget) {
    // Takes whatever arguments a notice passes, so one listener fits all the widgets here. It
    // reads the name before it destroys the object, and the Ref doesn't keep that object alive.
    return [this, object = Ref<SceneObject>(widget.Object())](auto&&...) {
      heard.push_back(object->Name());
      DestroyNow(object);
    };
  };
  Place place = Place::Center({800, 200});
  auto& toggle = AddWidget<Toggle>(canvas, "toggle", place);
  toggle.onChange.Add(ends(toggle));
  finger.Tap(toggle);
  auto& slider = AddWidget<Slider>(canvas, "slider", place);
  slider.onChange.Add(ends(slider));
  // The slider goes with its first notice, and the rest of the drag has to run on without it.
  finger.Drag({270, 480}, {390, 480}, 3);
  auto& field = AddWidget<InputField>(canvas, "field", place);
  field.onChange.Add(ends(field));
  finger.Tap(field);
  // These keys arrive in one frame, yet the field is heard just once: after its notice nothing may
  // touch it again.
  Screen::InjectText("a\bb\n");
  stage.Frame();
  auto& dropdown = AddWidget<Dropdown>(canvas, "dropdown", place);
  dropdown.options = {"sea", "sky"};
  dropdown.onChange.Add(ends(dropdown));
  finger.Tap(dropdown);
  // The rows hang below the box, whose lower edge is at 480 - 50 = 430, and are 45 pixels high, so
  // the second one's middle is one and a half rows down.
  finger.Tap({270, 430 - 45 * 1.5f});  // the second row
  auto& view = AddWidget<ScrollView>(canvas, "view", place);
  AddWidget<Rectangle>(view.AddContent(), "Row", Place::Center({800, 900}));
  view.onScroll.Add(ends(view));
  stage.Frame();
  finger.Drag({270, 480}, {270, 560}, 4);
  EXPECT_THAT(heard, ElementsAre("toggle", "slider", "field", "dropdown", "view"));
  EXPECT_EQ(InputField::Focused(), nullptr);
  // Plays on with the widgets gone, so that whatever still held on to one of them would show.
  stage.Play(0.5);
}

TEST_F(TouchTest, TheCaretMovesByKeys) {
  auto& field = AddWidget<InputField>(canvas, "Note", Place::Center({800, 300}));
  field.label = AddWidget<Label>(field, "Text", Place::Fill());
  field.severalLines = true;
  field.SetText("Zoé is\nhere");
  field.Focus();
  // Keys travel as single characters in the same string as letters, the keys first. The caret
  // stays where a call leaves it, so each line below goes on from the one before.
  auto type = [&](std::initializer_list<char> keys, const std::string& text) {
    Screen::InjectText(std::string(keys) + text);
    stage.Frame();
    return field.Text();
  };
  // Focus puts the caret at the end of the text; two steps left bring it between the two halves of
  // "here".
  EXPECT_EQ(type({Key::Left, Key::Left}, "1"), "Zoé is\nhe1re");
  EXPECT_EQ(type({Key::Home}, "2"), "Zoé is\n2he1re");
  EXPECT_EQ(type({Key::Up, Key::Home, Key::Right, Key::Right, Key::Right}, "3"), "Zoé3 is\n2he1re");
  // From behind the 3 two steps left lead before the é. Delete takes it as one character, and the
  // 4 lands before the 3.
  EXPECT_EQ(type({Key::Left, Key::Left, Key::Delete}, "4"), "Zo43 is\n2he1re");
  EXPECT_EQ(type({Key::End}, "5"), "Zo43 is5\n2he1re");
  // At the end of the text Right and Delete find nothing ahead of them and change nothing.
  EXPECT_EQ(type({Key::Down, Key::End, Key::Right, Key::Delete}, "6"), "Zo43 is5\n2he1re6");
}

TEST_F(TouchTest, AFieldShowsWhereItIsWritten) {
  // Sixty steps up reach the first line even if each of the 60 words stood on a line of its own.
  const std::string allUp(60, Key::Up), back(30, Key::Left), all{Key::SelectAll};
  for (const bool severalLines : {false, true}) {
    SCOPED_TRACE(severalLines);
    std::string text;
    for (int word = 1; word <= 60; ++word)
      text += "word" + std::to_string(word) + (severalLines && word % 9 == 0 ? "\n" : "  ");
    auto& field = AddWidget<InputField>(canvas, "Note", Place::Center({500, 200}));
    field.severalLines = severalLines;
    auto& window = AddWidget<Mask>(field, "Window", Place::Fill(20, 20, 20, 20));
    field.label = AddWidget<Label>(window, "Text", Place::Fill());
    field.label->align = severalLines ? TextAlign::TopLeft : TextAlign::Left;
    field.label->wrap = severalLines;
    // Types, runs a frame and tells whether the label shows the given byte of its text within the
    // window.
    const auto shows = [&](const std::string& typed, std::size_t byte) {
      Screen::InjectText(typed);
      stage.Frame();
      return Finger::Shows(*field.label, byte);
    };
    field.SetText(text);
    EXPECT_TRUE(shows("", 0)) << "it begins with its beginning";
    finger.Tap(field);
    // Selecting all and typing the text again leaves the same text but moves the caret to its end,
    // which must then be in sight while the beginning is not.
    EXPECT_TRUE(shows(all + text, text.size()));
    EXPECT_FALSE(shows("", 0));
    for (const float width : {300.f, 500.f}) {
      // A new width changes how much fits and where lines wrap, so the caret has to be brought
      // into sight again without a key.
      field.Box().SetSize({width, 200});
      EXPECT_TRUE(shows("", text.size())) << "also " << width << " wide";
    }
    // The text has only one-byte characters, so 30 steps left are 30 bytes.
    EXPECT_TRUE(shows(back, text.size() - back.size()));
    // Home goes to the beginning of its line only, so with several lines the caret first climbs to
    // the first one.
    EXPECT_TRUE(shows((severalLines ? allUp : "") + char(Key::Home), 0));
    EXPECT_TRUE(shows(all + "a", 0)) << "a short text stands where it always does";
    // Nothing of the earlier scrolling may remain once the text is short.
    EXPECT_EQ(field.label->Box().AnchoredPosition(), Vector2());
    DestroyNow(&field.Object());
  }
}

TEST_F(TouchTest, TabGoesFromFieldToField) {
  std::vector<Ref<InputField>> fields;
  for (const float y : {300.f, 150.f, 0.f, -150.f}) {
    fields.emplace_back(AddWidget<InputField>(canvas, "Field", Place::Center({800, 100}, {0, y})));
    fields.back()->label = AddWidget<Label>(*fields.back(), "Text", Place::Fill());
  }
  fields[2]->interactable = false;
  fields[3]->severalLines = true;
  fields[0]->Focus();
  // The a goes to field 0 and b to field 1. Field 2 is locked and skipped, so c goes to field 3.
  // Tab leaves that one too and wraps around to field 0 for d. TabBack returns to field 3 for e
  // and the line break, and the last tab brings f to field 0.
  Screen::InjectText("a\tb\tc\td" + std::string{Key::TabBack} + "e\n\tf");
  stage.Frame();
  std::string texts;
  for (const auto& field : fields)
    texts += field->Text() + "|";
  EXPECT_EQ(texts, "adf|b||ce\n|") << "all within one frame";
  EXPECT_EQ(InputField::Focused(), fields[0]);
}

TEST_F(TouchTest, ASelectedTextIsReplacedCopiedOrErasedAsAWhole) {
  auto& field = AddWidget<InputField>(canvas, "Name", Place::Center({800, 100}));
  field.label = AddWidget<Label>(field, "Text", Place::Fill());
  field.characterLimit = 5;
  field.SetText("Chloé");
  field.Focus();
  auto type = [&](const std::string& keysAndText) {
    Screen::InjectText(keysAndText);
    stage.Frame();
    return field.Text();
  };
  const std::string all{Key::SelectAll}, copy{Key::Copy}, cut{Key::Cut}, paste{Key::Paste};
  // A known text in the clipboard shows whether a copy without a selection leaves it alone.
  Clipboard::SetText("kept");
  type(copy);
  EXPECT_EQ(Clipboard::Text(), "kept") << "nothing is selected";
  // The copy is taken before the new text replaces the selection, so the pastes below bring
  // "Chloé".
  EXPECT_EQ(type(all + copy + "Eve"), "Eve");
  // Two of five places are free after "Eve", so only the first two characters go in.
  EXPECT_EQ(type(paste), "EveCh") << "as much as the field holds";
  EXPECT_EQ(type(all + paste), "Chloé");
  // Left steps from the end to before the é, and the stroke back then takes just the o.
  EXPECT_EQ(type(all + char(Key::Left) + "\b"), "Chlé") << "a moved caret ends the selection";
  EXPECT_EQ(type(all + "\b"), "");
  EXPECT_EQ(type("Al" + all + cut), "");
  EXPECT_EQ(type(paste + paste), "AlAl");
}

TEST_F(TouchTest, ChoosesFromADropdown) {
  auto& dropdown = AddWidget<Dropdown>(canvas, "Theme", Place::Center({600, 100}));
  dropdown.label = AddWidget<Label>(dropdown, "Choice", Place::Fill());
  dropdown.options = {"sea", "sky", "sand"};
  dropdown.onChange.Add([this](int index) { heard.push_back(std::to_string(index)); });
  finger.Tap(dropdown);
  EXPECT_TRUE(dropdown.IsOpen());
  // The box is 50 pixels high, so the rows begin at 455; two and a half rows of 45 below that is
  // 342.5.
  finger.Tap({270, 480 - 25 - 45 * 2.5f});  // the third row
  EXPECT_THAT(heard, ElementsAre("2"));
  EXPECT_EQ(dropdown.label->text, "sand");
  EXPECT_FALSE(dropdown.IsOpen());
  finger.Tap(dropdown);
  // A tap beside the list closes it without a choice, so the value stays 2.
  finger.Tap({10, 10});
  EXPECT_FALSE(dropdown.IsOpen());
  EXPECT_EQ(dropdown.Value(), 2);
}

}  // namespace
