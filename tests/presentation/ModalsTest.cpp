/*
 * Drives the windows of the interface the way a player does, with taps, the back key and passing
 * time, and checks what they show and in which order they report. The fixture builds a window
 * whose hooks write into a shared story, or a confirmation prompt from the kit's template. Showing
 * and hiding are animated, so a test plays a quarter of a second to let a transition end, or
 * leaves that out to act in the middle of one.
 */
#include <gtest/gtest.h>

#include "core/threading/ThreadManager.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "kit/ConfirmationPrompt.h"
#include "kit/Kit.h"
#include "platform/popups/AlertPanel.h"
#include "presentation/localization/LocalizationController.h"
#include "presentation/localization/LocalizationSettings.h"
#include "presentation/modals/BaseFullScreenModal.h"
#include "presentation/modals/LazyDisableLayoutGroup.h"
#include "presentation/modals/ModalsController.h"
#include "presentation/modals/NativeModalsWrapper.h"
#include "presentation/modals/QzConfirmationPrompt.h"
#include "presentation/modals/SwitchToggle.h"
#include "support/Finger.h"
#include "support/Photograph.h"

using namespace Engine;
using namespace Modals;
using Brisoka::Localization::Core::DeviceLanguage;
using Brisoka::Localization::Core::LocalizationController;

namespace {

struct Window final : BaseFullScreenModal {
  // Belongs to the fixture and must be set before the first hook runs, because Tell uses it
  // unchecked.
  std::vector<std::string>* story = nullptr;
  void Tell(const char* what) { story->push_back(Name() + " " + what); }
  void OnBeforeShow() override { Tell("shows"); }
  void OnShown() override { Tell("shown"); }
  void OnBeforeHide() override { Tell("hides"); }
  void OnHidden() override { Tell("hidden"); }
  void OnBeforeDestroy() override { Tell("ends"); }
};

struct ModalsTest : testing::Test {
  Stage stage;
  // Takes the stage, so it has to be declared after it.
  Finger finger{stage};
  Canvas& canvas = stage.Add<Canvas>("Canvas");
  std::vector<std::string> story;

  Window& MakeWindow(const char* name, bool sharesBlocker = true) {
    // Captures locals by reference, which holds because the template is used up before MakeWindow
    // returns.
    const ObjectTemplate window(name, [&](SceneObject& root) {
      root.Add<Rectangle>().Put(Place::Fill());
      auto& self = root.Add<Window>();
      self.story = &story;
      self.ShareCommonBlocker = sharesBlocker;
      self.blocker = AddWidget<Group>(root, "Blocker", Place::Fill());
      self.blocker->Object().Add<Picture>();
      // The contents cover 400 by 400 in the middle; the blocker fills the rest, so a tap at (5,
      // 5) lands on the blocker.
      self.contentsParent = AddWidget<Group>(root, "Contents", Place::Center({400, 400}));
      self.contentsInnerParent = AddWidget<Group>(*self.contentsParent, "Inner", Place::Fill());
      // Gives the content something to catch touches with, so that they do not fall through to the
      // blocker.
      self.contentsInnerParent->Object().Add<Picture>();
    });
    return Instantiate<Window>(window, &canvas.Object());
  }
  QzConfirmationPrompt& MakePrompt() {
    // Titles and buttons come from the language tables, which must be loaded before the prompt is
    // built.
    LocalizationSettings::Load();
    return Instantiate<QzConfirmationPrompt>(Kit::ConfirmationPromptTemplate, &canvas.Object());
  }
  using LocalizationSettings = Brisoka::Localization::Core::LocalizationSettings;

  void PressBack() {
    // The key press is merely queued here; the frames that follow let the windows react to it.
    Pointer::InjectBack();
    stage.Frames(2);
  }
  // Hands over the story and leaves it empty, so a check sees just what happened since the last
  // one.
  std::vector<std::string> Told() { return std::exchange(story, {}); }
};

}  // namespace

TEST_F(ModalsTest, AWindowComesAndGoes) {
  Window& window = MakeWindow("A");
  stage.Frames(2);
  EXPECT_FALSE(window.contentsParent->Object().ActiveSelf());
  window.Show();
  // A second call during the animation changes nothing: "A shows" appears once in the story.
  window.Show();
  EXPECT_EQ(window.State(), VisibilityState::AnimatingShow);
  stage.Play(0.25);
  EXPECT_EQ(Told(), (std::vector<std::string>{"A shows", "A shown"}));
  EXPECT_EQ(window.contentsParent->alpha, 1);
  EXPECT_EQ(window.blocker->alpha, 1);

  finger.Tap(*window.contentsInnerParent);
  EXPECT_EQ(window.State(), VisibilityState::Shown) << "a touch on the content";
  finger.Tap({5, 5});
  EXPECT_EQ(window.State(), VisibilityState::AnimatingHide);
  EXPECT_EQ(Interface::Current().ObjectAt({5, 5}), nullptr) << "a hiding window takes no touches";
  // Called in the middle of the hide. The story then has "hides" followed by "shows", with no
  // "hidden" between them.
  window.Show();
  stage.Play(0.25);
  EXPECT_EQ(Told(), (std::vector<std::string>{"A hides", "A shows", "A shown"}))
      << "showing cancels the hide";
  window.destroyOnClose = true;
  // A reference that becomes empty when its object is destroyed, so it can be tested afterwards
  // where the plain one could not.
  Ref<Window> held = window;
  window.Hide();
  stage.Play(0.25);
  EXPECT_FALSE(held);
  EXPECT_EQ(Told(), (std::vector<std::string>{"A hides", "A hidden", "A ends"}));
}

TEST_F(ModalsTest, ADoubleTapThatOpensAWindowTouchesNothingInIt) {
  Window& window = MakeWindow("A");
  int bought = 0;
  Kit::AddButton(*window.contentsInnerParent, {.text = "Buy", .place = Place::Center({300, 150})})
      .onClick.Add([&] { ++bought; });
  window.Show();
  // Three frames leave the window still opening, which is when the second tap of a hasty double
  // tap arrives.
  stage.Frames(3);
  finger.TapOver(*window.contentsInnerParent);
  // On a fully shown window this tap on the blocker would close it; during the opening it is
  // ignored.
  finger.Tap({5, 5});
  stage.Play(0.25);
  EXPECT_EQ(window.State(), VisibilityState::Shown);
  EXPECT_EQ(bought, 0);
  // The same button works once the opening is over, so the touches were held back for a time and
  // not for good.
  finger.Tap("Buy");
  EXPECT_EQ(bought, 1);
}

TEST_F(ModalsTest, TheBackKeyClosesTheNewestAndOneWindowDims) {
  Window &a = MakeWindow("A"), &b = MakeWindow("B"), &c = MakeWindow("C");
  for (Window* window : {&a, &b, &c}) {
    window->Show();
    stage.Play(0.25);
  }
  // Windows that share a blocker leave the dimming to the newest, so the layers do not darken each
  // other.
  EXPECT_EQ(a.blocker->alpha + b.blocker->alpha, 0);
  EXPECT_EQ(c.blocker->alpha, 1);
  Window& own = MakeWindow("Own", false);
  own.Show();
  stage.Play(0.25);
  EXPECT_EQ(c.blocker->alpha, 1) << "a window with a blocker of its own changes no other";
  own.Hide();
  stage.Play(0.25);
  // Throws away what was told so far.
  Told();

  // Destroying a shown window still runs its hide hooks, without waiting for the animation.
  Engine::DestroyNow(&c.Object());
  EXPECT_EQ(Told(), (std::vector<std::string>{"C hides", "C hidden", "C ends"}));
  PressBack();
  EXPECT_EQ(Told(), (std::vector<std::string>{"B hides"})) << "not the destroyed one";
  stage.Play(0.25);
  // With C destroyed and B hidden, A is the newest again and takes the dimming back.
  EXPECT_EQ(a.blocker->alpha, 1);
  PressBack();
  // Pressed while A is already hiding, so it adds nothing to the story.
  PressBack();
  EXPECT_EQ(Told(), (std::vector<std::string>{"B hidden", "A hides"}));
  // A has not told "hidden" yet: a window leaves the list when its hide begins, not when it ends.
  EXPECT_TRUE(AbstractShowable::ActiveWindows().empty());
}

TEST_F(ModalsTest, SwipesMoveTheContentAlsoWhilePaused) {
  Window& window = MakeWindow("A");
  window.ignoreTimeScale = true;
  window.showTransitionAnimation = TransitionAnimation::SwipeUp;
  window.hideTransitionAnimation = TransitionAnimation::SwipeLeft;
  // With the scale at 0 ordinary animations stand still; this window ignores the scale and must
  // finish all the same.
  Time::SetScale(0);
  auto place = [&] { return window.contentsInnerParent->Box().AnchoredPosition(); };
  window.Show();
  // An upward swipe starts one canvas height, 1920, below its final place.
  EXPECT_EQ(place(), (Vector2{0, -1920}));
  stage.Play(0.25);
  EXPECT_EQ(place(), Vector2());
  EXPECT_EQ(window.State(), VisibilityState::Shown);
  window.Hide();
  stage.Play(0.25);
  // The way out to the left is 400, the width of the contents.
  EXPECT_EQ(place(), (Vector2{-400, 0}));
}

TEST_F(ModalsTest, AWindowThatLeavesAnotherWayIsSeenAgain) {
  Window& window = MakeWindow("A");
  // Each pair leaves behind something the next show does not animate: a fade out ends transparent
  // before a swipe, and a swipe out ends displaced before a fade.
  for (auto [comes, leaves] : {std::pair{TransitionAnimation::SwipeUp, TransitionAnimation::Fade},
                               std::pair{TransitionAnimation::Fade, TransitionAnimation::SwipeLeft}}) {
    window.showTransitionAnimation = comes;
    window.hideTransitionAnimation = leaves;
    // The second round is the real test, since it starts from what the first hide left.
    for (int round = 0; round < 2; ++round) {
      window.Show();
      stage.Play(0.25);
      EXPECT_EQ(window.contentsParent->alpha, 1);
      EXPECT_EQ(window.contentsInnerParent->Box().AnchoredPosition(), Vector2());
      window.Hide();
      stage.Play(0.25);
    }
  }
}

TEST_F(ModalsTest, QuestionsAndAlerts) {
  QzConfirmationPrompt& prompt = MakePrompt();
  std::vector<std::string> answers;
  auto question = [&] {
    // The empty last text stands for the refusing button, which then reads "No".
    prompt.Question({"Leave?", "You lose a life.", "Leave", ""},
                    [&](bool yes) { answers.push_back(yes ? "yes" : "no"); });
    stage.Play(0.25);
  };
  auto buttons = [&] {
    std::string texts;
    for (auto* label : prompt.buttonsParent->Object().GetAllInChildren<Label>())
      texts += label->Text() + " ";
    return texts;
  };
  question();
  EXPECT_EQ(buttons(), "No Leave ");
  // The point is kept because the second tap must hit the same spot even after the first has
  // started to close the prompt.
  const Vector2 yes = finger.MiddleOf(stage.Find("btn Yes").Need<Button>());
  finger.Tap(yes);
  finger.Tap(yes);
  EXPECT_EQ(answers, (std::vector<std::string>{"yes"})) << "one answer, however fast the finger";

  prompt.Alert({"Done", "All is saved.", ""}, [&] { answers.push_back("closed"); });
  stage.Play(0.25);
  EXPECT_EQ(buttons(), "OK ");
  // The back key counts as closing the alert and still calls its callback.
  PressBack();
  // The same prompt is used again, so the alert's single button must give way to two.
  question();
  EXPECT_EQ(buttons(), "No Leave ");
  // Touching beside the prompt is an answer too, namely no.
  finger.Tap({5, 5});
  EXPECT_EQ(answers, (std::vector<std::string>{"yes", "closed", "no"}));

  // Without options there is nothing to press, and the row of buttons is switched off.
  prompt.Prompt("Wait", "", {}, {}, {});
  EXPECT_FALSE(prompt.buttonsParent->Object().ActiveSelf());
}

TEST_F(ModalsTest, TheSystemAsksInPlaceOfAPrompt) {
  QuillonCore::ThreadManager::InitializeAfterAssembliesLoaded();
  Modals::NativeModalsWrapper wrapper;
  std::optional<bool> choice;
  wrapper.Question({"no_such_title", "no_such_body", "yes_key", "no_key"}, [&](bool yes) { choice = yes; });
  // The panel does not have to exist right after the call; it is looked for two frames later.
  stage.Frames(2);
  ASSERT_NE(Platform::AlertPanel::Newest(), nullptr);
  EXPECT_FALSE(choice);
  Platform::AlertPanel::Newest()->Press(Platform::AlertPanel::Button::Positive);
  stage.Play(0.5);
  EXPECT_EQ(choice, true);
  // An alert may go without a callback, but a question needs one, as the last check shows.
  wrapper.Alert({"a", "b", "c"}, nullptr);
  stage.Frames(2);
  EXPECT_THROW(wrapper.Question({}, nullptr), Engine::ArgumentNullError);
}

TEST_F(ModalsTest, ThePromptOnRequest) {
  LocalizationSettings::Load();
  auto& controller = stage.Add<ModalsController>();
  controller.confirmationPromptPrefab = Kit::ConfirmationPromptTemplate;
  controller.modalsParent = canvas.Box();
  ConfirmationOption answer = ConfirmationOption::None;
  // The title is a key and becomes "Settings"; the body matches no key and is shown as it stands.
  ModalsController::RequestConfirmationPromptHandler(
      "qn_settings_modal_title", "A final text", {}, {ConfirmationOption::Continue},
      [&](ConfirmationOption option) { answer = option; }, ConfirmationOption::None);
  stage.Play(0.25);
  EXPECT_EQ(stage.Find<QzConfirmationPrompt>().txtTitle->Text(), "Settings");
  EXPECT_EQ(stage.Find<QzConfirmationPrompt>().txtBody->Text(), "A final text");
  finger.Tap(stage.Find<ConfirmationButton>());
  EXPECT_EQ(answer, ConfirmationOption::Continue);

  stage.Play(0.25);
  // With its prompt gone, the controller has to build a new one from the prefab for the next
  // request.
  DestroyNow(&stage.Find<QzConfirmationPrompt>().Object());
  ModalsController::RaiseConfirmationPromptHandler()("qn_settings_modal_title", "", {}, {}, {},
                                                     ConfirmationOption::None);
  EXPECT_EQ(stage.Find<QzConfirmationPrompt>().txtTitle->Text(), "Settings") << "keys are read here too";
}

TEST_F(ModalsTest, TextsFitInEveryLanguage) {
  QzConfirmationPrompt& prompt = MakePrompt();
  for (DeviceLanguage language : LocalizationController::GetSupportedLanguages()) {
    LocalizationController::ChangeLanguage(language);
    prompt.Prompt(LocalizationController::Get("qn_gdpr_consent_settings_popup_title"),
                  LocalizationController::Get("qn_gdpr_consent_settings_popup_message"), {},
                  {ConfirmationOption::Decline, ConfirmationOption::Accept}, {});
    stage.Play(0.25);
    // Takes one picture per language, named after it, so the layouts can be compared by eye.
    Photograph(stage, std::string("prompt_") + EnumName(language));
    for (Label* label : prompt.Object().GetAllInChildren<Label>()) {
      // The part of its full size at which the label is drawn, below 1 when automatic sizing
      // shrank it.
      const float share = label->ShownSize() / (label->autoSize ? label->maxSize : label->size);
      // Measures at full size in a box widened to match, then scales the height back. With a share
      // of 0.75, a box 300 wide is measured as 400 wide, and a height of 80 counts as 60. The
      // extra 1 absorbs rounding.
      EXPECT_LE(label->PreferredSize(label->Box().Width() / share).y * share, label->Box().Height() + 1)
          << label->Text();
    }
    prompt.Hide();
    stage.Play(0.25);
  }
}

TEST_F(ModalsTest, ALayoutThatRunsOnce) {
  auto& row = AddWidget<HorizontalLayout>(canvas, "Row", Place::Center({600, 100}));
  auto& lazy = row.Object().Add<LazyDisableLayoutGroup>();
  auto& first = AddWidget<Rectangle>(row, "First", Place::Center({200, 100}));
  // Gives the layout time to place its children once and then be switched off.
  stage.Frames(4);
  EXPECT_FALSE(row.Enabled());
  const float before = first.AnchoredPosition().x;
  // As the new first child it would push the other aside if the layout were still running; the
  // unchanged position proves that it is not.
  AddWidget<Rectangle>(row, "Second", Place::Center({200, 100})).Object().MoveFirst();
  stage.Frames(2);
  EXPECT_EQ(first.AnchoredPosition().x, before);
  lazy.RefreshLayout();
  stage.Frames(3);
  // The refreshed layout moves the old child by the 200 of its new neighbour and then switches
  // itself off again.
  EXPECT_EQ(first.AnchoredPosition().x, before + 200);
  EXPECT_FALSE(row.Enabled());
}

TEST_F(ModalsTest, AButtonThatFlipsASwitch) {
  auto& button = AddWidget<Button>(canvas, "Switch");
  auto& toggle = stage.Add<Toggle>();
  button.Object().Add<SwitchToggle>().toggle = toggle;
  stage.Frames(2);
  // Clicks go to the button alone; the toggle changes because SwitchToggle links the two, and a
  // second click turns it back.
  button.Click();
  EXPECT_TRUE(toggle.IsOn());
  button.Click();
  EXPECT_FALSE(toggle.IsOn());
}
