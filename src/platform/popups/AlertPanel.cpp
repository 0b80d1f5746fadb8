/*
 * Puts a dialog together from widgets, holds it until it is answered and then fades it out. Show
 * stores the callback, Build stacks the well and the buttons from the top down, and Appear starts
 * the tweens with the controls locked. Update unlocks them after a moment and gives the back key
 * to the newest open panel. Press closes the panel before it runs the callback; Close alone runs
 * none. A panel stays in the shared list until OnDestroy, so one that fades out still counts as on
 * screen.
 */
#include "platform/popups/AlertPanel.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/draw/ShapeArt.h"
#include "engine/input/Pointer.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollView.h"
#include "platform/popups/SystemLook.h"

namespace Platform {

using namespace Engine;
using namespace SystemLook;

namespace {

constexpr int Order = 40000;  // above the testers' tools too
constexpr float PanelWidth = 880, SideMargin = 40, Gap = 40;
constexpr float TextWidth = 700, MostTextHeight = 836, TextMargin = 60, TextSize = 54, LongTextSize = 38;
constexpr float ButtonHeight = 140, PairedButtonWidth = 360, SingleButtonWidth = 420;
constexpr float InputHeight = 120, StarSize = 130;
constexpr double UnreadSeconds = 0.5;
constexpr Color PanelFace = Color::Hex(0x3d4a8c), Well = Color::Hex(0x2b3677);

// In the order of showing.
RunLocal<std::vector<Ref<AlertPanel>>> panels;

// Answers its height. What is too long is smaller and can be scrolled.
float AddMessage(SceneObject& well, const std::string& text) {
  auto& view = AddWidget<ScrollView>(well, "Message");
  auto& label = AddText(view.Object(), text, TextSize, {});
  // A text 900 high at size 54 is over 836, so it is set to 38 and measured again; if that gives
  // 500, the view is 500 high and doesn't scroll.
  float whole = label.PreferredSize(TextWidth).y;
  if (whole > MostTextHeight) {
    label.size = LongTextSize;
    whole = label.PreferredSize(TextWidth).y;
  }
  const float height = std::min(whole, MostTextHeight);
  view.Box().Put(Place::At({0.5f, 1}, {TextWidth, height}, {0, -TextMargin}));
  view.interactable = view.clips = whole > height;
  view.content = label.Box();
  label.Box().Put(Place::Top(whole));
  return height;
}

void AddTitle(SceneObject& panel, const std::string& title) {
  auto& ribbon = AddBox(panel, "Title",
                        {.color = Other, .radius = 52, .side = 18, .sideColor = OtherSide, .rim = 8}, {});
  auto& text = AddText(ribbon.Object(), title, 70, Place::Fill(50, 18 + 12, 50, 12));
  // The ribbon follows the text with 180 to spare, within limits: a text 300 wide gives 480, one
  // of 700 stops at 740 and shrinks, down to size 30 at the least.
  const float width = std::clamp(text.PreferredWidth() + 180, 420.f, 740.f);
  ribbon.Box().Put(Place::At({0.5f, 1}, {width, 150 + 18}, {0, 76}));
  ShrinkToFit(text, 30);
}

InputField& AddInput(SceneObject& well, const std::string& hint) {
  auto& box = AddBox(well, "Input", {.color = Color::Hex(0x141a44), .radius = 36, .side = 0, .rim = 0},
                     Place::Bottom(InputHeight, 40));
  box.Box().SetSizeDelta({-80, InputHeight});
  auto& input = box.Object().Add<InputField>();
  SceneObject& window = AddWidget<Mask>(box, "Window", Place::Fill(36, 10, 36, 10)).Object();
  auto& placeholder = AddText(window, hint, 48, Place::Fill());
  placeholder.color = Color::Hex(0xaab6f5, 0.7f);
  auto& text = AddText(window, "", 48, Place::Fill());
  for (Label* label : {&placeholder, &text}) {
    label->align = TextAlign::Left;
    label->wrap = false;
  }
  input.placeholder = placeholder;
  input.label = text;
  return input;
}

}  // namespace

AlertPanel& AlertPanel::Show(const AlertTexts& texts, Answered answered) {
  auto& panel = MakeKept<AlertPanel>("Alert");
  panel._answered = std::move(answered);
  panel.Build(texts);
  panel.Appear();
  panels->push_back(panel);
  return panel;
}

AlertPanel* AlertPanel::Newest() {
  for (auto panel = panels->rbegin(); panel != panels->rend(); ++panel) {
    // A panel that fades out is passed over, so the one beneath it takes the back key meanwhile.
    if (*panel && !(*panel)->_closing) return *panel;
  }
  return nullptr;
}

bool AlertPanel::IsAnyOnScreen() {
  return !panels->empty();
}

void AlertPanel::OnDestroy() {
  std::erase_if(*panels, [this](const auto& panel) { return !panel || panel == this; });
}

void AlertPanel::Build(const AlertTexts& texts) {
  Object().Add<Canvas>().order = Order;
  _group = Object().Add<Group>();
  AddWidget<Picture>(*this, "Shade", Place::Fill()).color = Night.WithAlpha(0.72f);

  _panel = AddWidget<Rectangle>(*this, "Panel");
  AddBox(_panel->Object(), "Back",
         {.color = PanelFace,
          .radius = 72,
          .side = 20,
          .sideColor = Color::Hex(0x0d1234),
          .rim = 10,
          .rimColor = Color::Hex(0x7484cf)},
         Place::Fill(0, -20, 0, 0));
  // y runs down from the panel's top edge and ends as its height. With a title, a well of 220 and
  // one row of buttons, 120 + 220 + 54 puts the buttons at 394, and 140 + 64 more makes the panel
  // 598 high.
  float y = texts.title.empty() ? 50 : 120;
  y += AddWell(texts, y) + 54;
  y += AddButtons(texts, y) + 64;
  if (!texts.title.empty()) AddTitle(_panel->Object(), texts.title);
  _panel->Put(Place::Center({PanelWidth, y}));
}

float AlertPanel::AddWell(const AlertTexts& texts, float top) {
  auto& well = AddBox(_panel->Object(), "Well", {.color = Well, .radius = 48, .side = 0, .rim = 0}, {});
  const float textHeight = texts.message.empty() ? 0 : AddMessage(well.Object(), texts.message);
  float height = textHeight + 2 * TextMargin;
  if (texts.hint) {
    // The field stands 40 above the well's lower edge. Without a message, 120 + 120 - 40 = 200
    // leaves 40 above it too; with one, the 10 keeps 30 between text and field.
    height += InputHeight + (texts.message.empty() ? -40 : 10);
    _input = AddInput(well.Object(), *texts.hint);
    _input->onEnter.Add(this, [this] { PressByKey(Button::Positive); });
  }
  if (texts.stars) {
    height += StarSize + 10;
    AddStars(well.Object());
  }
  well.Box().Put(Place::Top(height, top));
  well.Box().SetSizeDelta({-2 * SideMargin, height});
  return height;
}

void AlertPanel::AddStars(SceneObject& well) {
  for (int count = 1; count <= 5; ++count) {
    const Vector2 position{float(count - 3) * (StarSize + 10), 40};
    auto& star = AddWidget<Picture>(well, "Star" + std::to_string(count),
                                    Place::At({0.5f, 0}, {StarSize, StarSize}, position));
    star.image = Image::Load("icons/star_empty");
    star.Add<Engine::Button>().onClick.Add(this, [this, count] { ChooseStars(count); });
    _stars.emplace_back(star);
  }
}

void AlertPanel::ChooseStars(int count) {
  int number = 0;
  // With a count of 3 the first three are filled and the other two emptied, so a lower choice
  // takes stars back.
  for (Picture* star : _stars)
    star->image = Image::Load(++number <= count ? "icons/star" : "icons/star_empty");
  onStarsChosen(count);
}

// Side by side, the positive one last; a third one goes below them.
float AlertPanel::AddButtons(const AlertTexts& texts, float top) {
  auto add = [&](Button answer, const std::optional<std::string>& text, Vector2 place, float width) {
    auto& button = AddButton(_panel->Object(), text.value_or("OK"), answer == Button::Positive ? Go : Other,
                             Place::At({0.5f, 1}, {width, ButtonHeight}, {place.x, -top - place.y}));
    button.onClick.Add(this, [this, answer] { Press(answer); });
  };
  if (texts.negative && texts.positive) {
    // Centres at -200 and 200 leave the gap of 40 between two buttons of 360.
    const float shift = (PairedButtonWidth + Gap) / 2;
    add(Button::Negative, texts.negative, {-shift, 0}, PairedButtonWidth);
    add(Button::Positive, texts.positive, {shift, 0}, PairedButtonWidth);
  } else {
    // With neither text there is still one button, a positive one that reads OK.
    add(texts.negative ? Button::Negative : Button::Positive,
        texts.negative ? texts.negative : texts.positive, {}, SingleButtonWidth);
  }
  _backButton = texts.negative ? Button::Negative : Button::Positive;
  if (texts.dismissible) _backButton = Button::Dismissed;
  if (!texts.neutral) return ButtonHeight;
  add(Button::Neutral, texts.neutral, {0, ButtonHeight + Gap}, SingleButtonWidth);
  return 2 * ButtonHeight + Gap;
}

void AlertPanel::Appear() {
  _group->alpha = 0;
  // Unscaled, so that it also appears while the game's time stands still.
  Fade(*_group, 1, 0.15f).Unscaled();
  _panel->Object().SetLocalScale(0.8f);
  Scale(_panel->Object(), 1, 0.25f).Ease(Ease::OutBack).Unscaled();
  if (_input) _input->Focus();
  // Locked until Update has counted the time; the controls don't turn grey meanwhile.
  _group->interactable = _group->greysControls = false;
  _shownAt = Time::UnscaledNow();
}

// It comes up under a finger that may be amid a double tap: nobody answers what they haven't read.
void AlertPanel::Update() {
  _group->interactable = Time::UnscaledNow() - _shownAt >= UnreadSeconds;
  // Comes after the line above, so a back key in the first half second is dropped, not saved for
  // later.
  if (Pointer::Back() && Newest() == this) PressByKey(_backButton);
}

void AlertPanel::PressByKey(Button button) {
  // Keys don't pass through the group, so its lock is asked here. Press itself has no such wait.
  if (_group->interactable) Press(button);
}

void AlertPanel::Press(Button button) {
  if (_closing) return;
  const std::string input = _input ? _input->Text() : "";
  // The panel closes before the callback, which may show another dialog and no longer finds this
  // one as the newest. The exchange empties the member, so the answer is given once at most.
  Close();
  if (_answered) std::exchange(_answered, nullptr)(button, input);
}

void AlertPanel::Close() {
  if (_closing) return;
  _closing = true;
  _cover.FadeOut();
  _group->blocksTouches = false;
  // What Appear started may still run and would pull alpha and scale against the tweens below.
  KillTweens(_group);
  KillTweensOn(_panel->Object());
  Scale(_panel->Object(), 0.85f, 0.15f).Unscaled();
  Fade(*_group, 0, 0.15f).Unscaled().OnComplete(this, [this] { Destroy(&Object()); });
}

}  // namespace Platform
