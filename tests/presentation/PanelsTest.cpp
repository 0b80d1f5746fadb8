/*
 * Runs PanelWithBackground and GenericModalWindow on a simulated stage and checks what a player or
 * a caller would notice: position, visibility, touches, callbacks and game time. The fixture owns
 * one canvas, and MakePanel builds a closed panel below it from a template made on the spot. A
 * test then calls ShowPanel or HidePanel, looks at the state straight after the call, lets the
 * stage play and looks again. The two looks differ because a panel with a motion reaches its new
 * state only later, while Motion::None gets there inside the call.
 */
#include <gtest/gtest.h>

#include "engine/base/Device.h"
#include "engine/base/EnumName.h"
#include "engine/base/Time.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Picture.h"
#include "presentation/common/GenericModalWindow.h"
#include "presentation/common/PanelWithBackground.h"
#include "support/Finger.h"

using namespace Engine;
using namespace LoomwickCommon::Panels;
using Motion = BasePanel::AnimationType;

namespace {

constexpr Motion AllMotions[] = {
    Motion::Fade,         Motion::SlideUp, Motion::SlideFromLeft, Motion::SlideFromRight,
    Motion::SlideFromTop, Motion::Scale,   Motion::None};

struct PanelsTest : testing::Test {
  Stage stage;
  Canvas& canvas = stage.Add<Canvas>("Canvas");

  // Closed, a little away from the middle, with a background of half strength.
  PanelWithBackground& MakePanel(Motion motion,
                                 const std::function<void(PanelWithBackground&)>& change = {}) {
    // The build function captures motion and change by reference, so this template must not be
    // kept beyond the call.
    const ObjectTemplate what("Panel", [&](SceneObject& root) {
      root.Add<Rectangle>().Put(Place::Fill());
      root.Add<Group>();
      auto& panel = root.Add<PanelWithBackground>();
      panel.openAnimation = panel.closeAnimation = motion;
      panel.startDisabled = true;
      panel.background = AddWidget<Picture>(root, "Background", Place::Fill());
      panel.background->color = {0, 0, 0, 0.5f};
      panel.container = AddWidget<Rectangle>(root, "Container", Place::Center({400, 400}, Rest)).Object();
      panel.container->SetLocalScale(0.9f);
      // Runs last, so a test can override anything set above, as the back key test does with
      // startDisabled.
      if (change) {
        change(panel);
      }
    });
    auto& panel = Instantiate<PanelWithBackground>(what, &canvas.Object());
    stage.Frames(2);
    return panel;
  }
  // Deliberately not zero: a motion that brought the container back to the middle would miss its
  // rest by 50 units and fail the checks.
  static constexpr Vector2 Rest{30, 40};
};

}  // namespace

TEST_F(PanelsTest, EveryMotionOpensAndClosesCompletely) {
  for (Motion motion : AllMotions) {
    // Whatever the duration, the motion has to be over within the 0.3 s played below. Even with 0
    // s an animated panel is not yet open when ShowPanel returns; just Motion::None is.
    for (float seconds : {-1.f, 0.f, 0.1f}) {
      SCOPED_TRACE(testing::Message() << "motion " << static_cast<int>(motion) << ", " << seconds << " s");
      PanelWithBackground& panel = MakePanel(motion);
      const bool atOnce = motion == Motion::None;
      EXPECT_FALSE(panel.IsOpen() || panel.container->IsActive() || canvas.Enabled());

      std::vector<bool> openWhenCalled;
      // Notes the state at the moment of each callback. The expected {false, true} means that both
      // callbacks run before IsOpen changes: the one for opening still sees a closed panel, the
      // one for closing an open one. It also proves that each ran exactly once.
      const Callback<> call([&] { openWhenCalled.push_back(panel.IsOpen()); });
      panel.ShowPanel(seconds, true, call);
      EXPECT_EQ(panel.IsOpen(), atOnce);
      stage.Play(0.3);
      EXPECT_TRUE(panel.IsOpen() && panel.container->IsActive() && canvas.Enabled());
      EXPECT_TRUE(panel.background->IsActiveAndEnabled());
      // The background has to end at the strength from its template, not at full opacity.
      EXPECT_NEAR(panel.background->color.a, 0.5f, 0.001f);
      EXPECT_NEAR((panel.container->Need<Rectangle>().AnchoredPosition() - Rest).Length(), 0, 0.01f);

      panel.HidePanel(call, seconds);
      EXPECT_EQ(panel.IsOpen(), !atOnce);
      // While the panel closes, its group takes no input. With Motion::None the closing is already
      // over here and the group is interactable again, ready for the next opening.
      EXPECT_EQ(panel.Need<Group>().interactable, atOnce);
      stage.Play(0.3);
      EXPECT_FALSE(panel.IsOpen() || panel.container->IsActive() || panel.background->IsActiveAndEnabled());
      // Closing must leave the container at its own place and scale even though it is hidden, or
      // the next opening would start from wrong values.
      EXPECT_NEAR((panel.container->Need<Rectangle>().AnchoredPosition() - Rest).Length(), 0, 0.01f);
      EXPECT_FLOAT_EQ(panel.container->LocalScale().x, 0.9f);
      EXPECT_EQ(openWhenCalled, (std::vector<bool>{false, true}));
      // The canvas outlives the panel, and the next round begins by expecting it disabled, so it
      // is reset by hand.
      canvas.SetEnabled(false);
      DestroyNow(&panel.Object());
    }
  }
}

TEST_F(PanelsTest, SlidesComeFromWhereTheirNamesLeastExpect) {
  const struct {
    Motion motion;
    // The offsets are start minus rest. SlideUp starts at y = -1920, which is -1960 from a rest at
    // y = 40. SlideFromLeft starts at x = 1080, so 1050 to the right of the rest, and
    // SlideFromRight on the left. SlideFromTop starts at y = 960, 920 above the rest.
    Vector2 from;  // in units from the container's rest
  } cases[] = {{Motion::SlideUp, {0, -1920 - Rest.y}},
               {Motion::SlideFromLeft, {1080 - Rest.x, 0}},
               {Motion::SlideFromRight, {-1080 - Rest.x, 0}},
               {Motion::SlideFromTop, {0, 960 - Rest.y}}};
  for (const auto& [motion, from] : cases) {
    PanelWithBackground& panel = MakePanel(motion);
    panel.ShowPanel();
    // Read without playing a frame: ShowPanel itself must put the container at its start, or it
    // would be seen at rest first.
    const Vector2 place = panel.container->Need<Rectangle>().AnchoredPosition() - Rest;
    EXPECT_NEAR((place - from).Length(), 0, 0.1f) << static_cast<int>(motion);
    DestroyNow(&panel.Object());
  }
}

TEST_F(PanelsTest, AHidingPanelTakesNoTouches) {
  PanelWithBackground& panel = MakePanel(Motion::Fade);
  auto& button = AddWidget<Button>(*panel.container, "Button", Place::Fill());
  int clicks = 0;
  button.onClick.Add([&] { ++clicks; });
  Finger finger(stage);
  panel.ShowPanel();
  // The panel is still opening, so the tap must not count. The same button takes one after the
  // opening and refuses again as soon as HidePanel is called.
  finger.TapOver(button);
  EXPECT_EQ(clicks, 0);
  // Brings the controls up to date before the state is read. The button refuses touches yet still
  // reports Normal.
  Interface::Current().Prepare();
  EXPECT_EQ(button.State(), ControlState::Normal) << "no button turns grey for a moment";
  stage.Play(0.3);
  finger.Tap(button);
  EXPECT_EQ(clicks, 1);
  panel.HidePanel();
  finger.TapOver(button);
  EXPECT_EQ(clicks, 1);
}

TEST_F(PanelsTest, TheGameStandsStillWhileAPausePanelIsOpen) {
  // Both flags are needed together: the pause sets the time scale to 0, and a motion that ran on
  // scaled time would then never finish.
  PanelWithBackground& panel =
      MakePanel(Motion::SlideUp, [](auto& it) { it.pauseGameOnOpen = it.unscaledTime = true; });
  panel.ShowPanel();
  EXPECT_EQ(Time::Scale(), 0);
  stage.Play(0.3);
  EXPECT_TRUE(panel.IsOpen());
  panel.HidePanel();
  // Time stays stopped during the closing motion and runs again once the panel is closed.
  EXPECT_EQ(Time::Scale(), 0);
  stage.Play(0.3);
  EXPECT_EQ(Time::Scale(), 1);
}

// Five requests follow each other a few frames apart, two of them repeating the one before. Each
// callback must run once and in order, including those of requests that were overtaken, and the
// last request decides the state.
TEST_F(PanelsTest, TheLatestWishWinsAndNoCallbackIsLost) {
  for (Motion motion : AllMotions) {
    SCOPED_TRACE(static_cast<int>(motion));
    PanelWithBackground& panel = MakePanel(motion);
    std::string story;
    auto tell = [&](char what) { return Callback<>([&story, what] { story += what; }); };
    panel.ShowPanel(-1, true, tell('a'));
    stage.Frames(3);
    panel.ShowPanel(-1, true, tell('b'));
    stage.Frames(3);
    panel.HidePanel(tell('c'));
    stage.Frames(3);
    panel.HidePanel(tell('d'));
    stage.Frames(3);
    panel.ShowPanel(-1, true, tell('e'));
    stage.Play(0.5);
    EXPECT_EQ(story, "abcde");
    EXPECT_TRUE(panel.IsOpen() && panel.container->IsActive() && panel.background->IsActiveAndEnabled());
    // Interrupted motions must not leave half-way values behind: the opacity, place and scale are
    // those of an undisturbed opening.
    EXPECT_TRUE(panel.Need<Group>().interactable);
    EXPECT_EQ(panel.Need<Group>().alpha, 1);
    EXPECT_NEAR((panel.container->Need<Rectangle>().AnchoredPosition() - Rest).Length(), 0, 0.01f);
    EXPECT_FLOAT_EQ(panel.container->LocalScale().x, 0.9f);
    DestroyNow(&panel.Object());
  }
}

TEST_F(PanelsTest, TheBackKeyClosesTheNewestPanel) {
  auto listens = [](auto& panel) { panel.closeWithBackKey = true; };
  PanelWithBackground& first = MakePanel(Motion::Scale, listens);
  PanelWithBackground& second = MakePanel(Motion::Fade, listens);
  first.ShowPanel();
  second.ShowPanel();
  stage.Play(0.3);
  // The panel opened last goes first. That the other is still open at the start of the second
  // round shows that one key press closes just one panel.
  for (PanelWithBackground* panel : {&second, &first}) {
    EXPECT_TRUE(panel->IsOpen());
    Pointer::InjectBack();
    stage.Play(0.3);
    EXPECT_FALSE(panel->IsOpen());
  }

  // A panel that starts open must react to the key too, although ShowPanel was never called on it.
  PanelWithBackground& openFromTheStart = MakePanel(Motion::None, [](auto& panel) {
    panel.closeWithBackKey = true;
    panel.startDisabled = false;
  });
  Pointer::InjectBack();
  stage.Play(0.3);
  EXPECT_FALSE(openFromTheStart.IsOpen());
}

TEST_F(PanelsTest, TheContainerStaysClearOfNotches) {
  // The insets become fractions of a height of 960: 96 / 960 lifts the lower anchor to 0.1, and
  // 0.06 lowers the upper one to 0.94. With oneAndAHalfSafeArea the upper inset counts 1.5 times,
  // 0.09, which gives 0.91, while the lower one stays as it is.
  Device::Current().insets = {.top = 0.06f * 960, .bottom = 96};
  for (bool more : {false, true}) {
    PanelWithBackground& panel = MakePanel(Motion::None, [=](auto& it) {
      it.accomodateForSafeArea = true;
      it.oneAndAHalfSafeArea = more;
    });
    const auto& box = panel.container->Need<Rectangle>();
    EXPECT_NEAR(box.AnchorMax().y, more ? 0.91f : 0.94f, 1e-5f);
    EXPECT_NEAR(box.AnchorMin().y, 0.1f, 1e-5f);
  }
}

TEST_F(PanelsTest, AMessageBoxShowsWhatItIsGiven) {
  auto& window = canvas.Object().AddChild("Window");
  // The window stays inactive while its references are filled in, so that the component wakes up
  // with all of them set.
  window.SetActive(false);
  auto& own = window.Add<Canvas>();
  auto& box = window.Add<GenericModalWindow>();
  box.canvas = own;
  box.modalBox = AddWidget<Rectangle>(window, "Box").Object();
  auto area = [&](const char* name) { return Ref(AddWidget<Rectangle>(*box.modalBox, name).Object()); };
  box.headerArea = area("Header");
  box.contentArea = area("Content");
  box.footerArea = area("Footer");
  box.title = AddWidget<Label>(*box.headerArea, "Title");
  box.image = AddWidget<Picture>(*box.contentArea, "Image");
  box.info = AddWidget<Label>(*box.contentArea, "Info");
  auto button = [&](Ref<Button>& control, Ref<Label>& label) {
    control = AddWidget<Button>(*box.footerArea, "Button");
    label = AddWidget<Label>(*control, "Text");
  };
  button(box.topRightButton, box.topRightButtonText);
  button(box.confirmButton, box.confirmTMP);
  button(box.declineButton, box.declineTMP);
  button(box.alternateButton, box.alternateTMP);
  button(box.alternateButton2, box.alternateTMP2);
  window.SetActive(true);
  EXPECT_FALSE(own.Enabled());

  std::string story;
  auto tell = [&](char what) { return Callback<>([&story, what] { story += what; }); };
  auto shown = [](const Ref<Button>& it) { return it->Object().ActiveSelf(); };
  // Leaves out some halves of the pairs on purpose: decline has an action without a text,
  // alternate a text without an action, and both buttons must appear. No picture is given, so the
  // image is hidden.
  box.ShowModal({.title = "Title",
                 .info = "Info",
                 .confirmText = "Yes",
                 .alternateText = "Later",
                 .alternateText2 = "More",
                 .confirmAction = tell('y'),
                 .declineAction = tell('n'),
                 .alternateAction2 = tell('m'),
                 .topRightButtonAction = tell('?')});
  stage.Frames(2);
  EXPECT_TRUE(own.Enabled() && box.modalBox->IsActive());
  EXPECT_TRUE(shown(box.confirmButton) && shown(box.declineButton) && shown(box.alternateButton) &&
              shown(box.alternateButton2) && shown(box.topRightButton));
  EXPECT_FALSE(box.image->Object().ActiveSelf());
  box.alternateButton2->Click();
  box.topRightButton->Click();
  EXPECT_TRUE(own.Enabled()) << "these two leave it open";
  box.declineButton->Click();
  EXPECT_FALSE(own.Enabled());
  EXPECT_EQ(story, "m?n");

  // For the second alternate button a text is not enough, unlike for the first. Without info or
  // picture the whole content area goes away, and buttons left from the first message must be
  // hidden again.
  box.ShowModal({.title = "Title", .alternateText2 = "A text alone"});
  EXPECT_FALSE(box.contentArea->ActiveSelf() || shown(box.confirmButton) || shown(box.alternateButton2) ||
               shown(box.topRightButton));
}
