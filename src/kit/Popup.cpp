/*
 * Builds popups out of kit pieces. The overload for a root object makes the looks: canvas, group,
 * backdrop and a container that holds the panel and its optional picture; then it tells the
 * listeners of OnPopupMade. The overload for a BasePanel calls that one first and hands the result
 * over to the panel's own fields. AddBody and AddButtons both reckon with AnswerHeight and
 * AnswerMargin, so the well ends above the row of buttons.
 */
#include "kit/Popup.h"

#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "kit/PopupHook.h"

namespace Kit {

using namespace Engine;
using LoomwickCommon::Panels::BasePanel;
using LoomwickCommon::Panels::PanelWithBackground;

namespace {

constexpr Vector2 PopupPictureSize{520, 340};
constexpr float AnswerHeight = 140, AnswerMargin = 56;

// Each time the popup appears, touches that were meant for the screen before end at its backdrop.
class UnreadLock final : public Component {
 public:
  explicit UnreadLock(float seconds) : _seconds(seconds) {}

  void OnEnable() override { StartRoutine(Lock()); }

 private:
  Routine Lock() {
    // This is the container's group. The backdrop hangs on the root beside the container, so it
    // still takes touches while the panel lets them through.
    auto& group = Need<Group>();
    group.blocksTouches = false;
    co_await RealSeconds(_seconds);
    group.blocksTouches = true;
  }

  const float _seconds;
};

}  // namespace

CallbackList<const Popup&>& OnPopupMade() {
  // Made at the first call, so a listener can be added whatever the order in which source files
  // are initialised.
  static RunLocal<CallbackList<const Popup&>> listeners;
  return *listeners;
}

Popup MakePopup(SceneObject& root, const PopupOptions& options) {
  Popup popup;
  popup.canvas = AddCanvas(root, options.order);
  popup.group = root.GetOrAdd<Group>();
  popup.dimmer = AddBackdrop(root);
  popup.container = AddWidget<Rectangle>(root, "Container", Place::Fill());

  // Panel and picture together stand in the middle.
  const Vector2 middle{0, options.picture ? -PopupPictureSize.y / 2 : 0};
  if (options.picture) {
    // With the default height of 830 and a picture, middle is -170 and this is -170 + 585 + 50 =
    // 465. The panel then reaches from -585 to 245 and the picture from 295 to 635, which leaves
    // 50 between them.
    const Vector2 above = middle + Vector2{0, (options.size.y + PopupPictureSize.y) / 2 + 50};
    AddShine(*popup.container, Place::Center({760, 760}, above), Mix(options.ribbon, White, 0.4f));
    popup.picture = AddIcon(*popup.container, options.picture, Place::Center(PopupPictureSize, above));
  }
  // Assigns only the Panel part of the popup; the canvas, group, dimmer, container and picture set
  // above stay as they are.
  static_cast<Panel&>(popup) = AddPanel(*popup.container, {.title = options.title,
                                                           .titleKey = options.titleKey,
                                                           .ribbon = options.ribbon,
                                                           .tails = bool(options.picture),
                                                           .close = options.closing != Closing::None,
                                                           .place = Place::Center(options.size, middle)});
  if (options.unreadSeconds > 0) {
    // UnreadLock asks for this group as soon as it is enabled, so the group has to be added first.
    popup.container->Add<Group>();
    popup.container->Object().Add<UnreadLock>(options.unreadSeconds);
  }
  // All the looks are there by now, but a BasePanel that is being built gets its container,
  // animations and close listener only after this.
  OnPopupMade()(popup);
  return popup;
}

Popup MakePopup(BasePanel& panel, const PopupOptions& options) {
  const Popup popup = MakePopup(panel.Object(), options);
  panel.container = popup.container->Object();
  panel.openAnimation = panel.closeAnimation = BasePanel::AnimationType::Scale;
  panel.scaleUpEasing = Ease::OutBack;
  panel.startDisabled = panel.disableParentCanvas = panel.unscaledTime = true;
  if (auto* dimmed = dynamic_cast<PanelWithBackground*>(&panel)) {
    dimmed->background = popup.dimmer;
  }
  // With ByOwner the close button exists as well, but gets no listener here and the back key is
  // not set up.
  if (options.closing == Closing::Hides) {
    panel.closeWithBackKey = true;
    popup.close->onClick.Add(&panel, [&panel] { panel.HidePanel(); });
  }
  return popup;
}

Solid& AddBody(Parent panel) {
  // The lower inset is 56 + 140 + 40 = 236, so 40 stay free between the well and the buttons.
  return AddWell(panel, Place::Fill(40, AnswerMargin + AnswerHeight + 40, 40, 124));
}

std::vector<Ref<Button>> AddButtons(Parent panel, std::vector<ButtonOptions> buttons) {
  auto& line = AddLine(panel, {{0, 0}, {1, 0}, {0.5f, 0}, {0, AnswerMargin}, {-100, AnswerHeight}}, 32);
  line.controlWidth = true;
  std::vector<Ref<Button>> made;
  for (ButtonOptions& options : buttons) {
    options.place = Place::Center({540, AnswerHeight});
    auto& button = AddButton(line, options);
    auto& wish = button.Add<LayoutItem>();
    // A line in a default panel is 880 - 100 = 780 wide. One button gets its 540; two would want
    // 1080 and have to shrink, though not below 140.
    wish.min.x = AnswerHeight;
    wish.preferred = options.place.size;
    made.emplace_back(button);
  }
  // In the order of the options, so a caller can pick a button by its index.
  return made;
}

SceneObject& AddPanelPage(Parent popup, const char* name, const char* textKey) {
  SceneObject& page = AddWidget<Rectangle>(popup, name, Place::Fill()).Object();
  AddLabel(page, {.key = textKey, .size = 50, .place = Place::At({0.5f, 1}, {760, 150}, {0, -124})});
  return page;
}

}  // namespace Kit
