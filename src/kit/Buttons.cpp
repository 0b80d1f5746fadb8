/*
 * Gives controls the look of buttons and builds close buttons, badges and event buttons on top of
 * that. Dress adds the side, the face and its content, then hands them to a ButtonPaint, which
 * does the colouring from then on. Recolor therefore only changes the paint's colour, and the
 * paint notices before it is drawn. AddEventButton starts from a button with just an icon and adds
 * a time pill, an optional bar, a badge and a lock.
 */
#include "kit/Buttons.h"

#include "kit/Bars.h"
#include "kit/ButtonPaint.h"
#include "presentation/audio/CloseButtonSound.h"

namespace Kit {

using namespace Engine;

namespace {

constexpr float Depth = 16, Sinks = 10;

void AddContent(Solid& face, const ButtonOptions& options, float height) {
  // A lone icon sits in the middle: 112 wide on a button of 140, and about 108 on one of 168,
  // where the smaller share applies.
  if (options.icon && !options.HasText()) {
    float size = height * (height > 160 ? 0.64f : 0.8f);
    AddIcon(face, options.icon, Place::Center({size, size}));
    return;
  }
  // Where the text starts. At a height of 140 an icon of 84 stands about 29 from the left, so the
  // text moves from 28 to 123 to clear it.
  float left = height * 0.2f;
  if (options.icon) {
    float size = height * 0.6f;
    AddIcon(face, options.icon, Place::At({0, 0.5f}, {size, size}, {height * 0.21f, 0}));
    left = height * 0.88f;
  }
  AddLabel(face, {.text = options.text,
                  .key = options.key,
                  .size = options.textSize > 0 ? options.textSize : std::round(height * 0.46f),
                  .oneLine = true,
                  .shadow = 4,
                  .place = Place::Fill(left, 0, height * 0.2f, 0)});
}

}  // namespace

void Dress(Control& control, const ButtonOptions& options) {
  Vector2 size = control.Box().Size();
  // The shorter side sets the measures. A control that has no size yet counts as 140 high, like
  // the default place.
  float height = std::min(size.x, size.y) > 0 ? std::min(size.x, size.y) : 140;
  auto& paint = control.Object().Add<ButtonPaint>();
  // Added before the face, so that it lies behind it and shows only where it hangs out below.
  auto& side = AddWidget<Solid>(control, "Side", Place::Fill(0, -Depth, 0, Depth));
  auto& face = AddWidget<Solid>(control, "Face", Place::Fill());
  AddContent(face, options, height);

  paint.color = options.color;
  paint.radius = std::round(height * (height > 160 && !options.HasText() ? 0.27f : 0.31f));
  paint.side = side;
  paint.face = face;
  paint.label = face.Object().GetInChildren<Label>(true);
  // Has to come after the fields above: BeforeDraw repaints for a changed colour only, and
  // wouldn't notice a face or radius set later.
  paint.Show();

  control.target = face;
  if (dynamic_cast<Presentation::MultiImageButton*>(&control)) {
    // Collected once the content is there, so that side, face, icon and label are all included.
    // Graphics added to the button afterwards aren't in this list.
    const auto graphics = control.Object().GetAllInChildren<Graphic>(true);
    control.Add<Presentation::MultiImageTargetGraphics>().targetGraphics.assign(graphics.begin(),
                                                                                graphics.end());
  }
  control.face = face.Box();
  control.pressDepth = Sinks;
  control.colors.pressed = Color{0.92f, 0.92f, 0.95f, 1};
  control.colors.disabled = {};
}

Button& AddCloseButton(Parent parent, const Place& place) {
  Button& close = AddButton(parent, {.color = Danger, .icon = "close", .place = place, .name = "Close"});
  close.Add<Presentation::CloseButtonSound>();
  return close;
}

void Recolor(Control& button, Color color) {
  // Needs a control that went through Dress. While the control is disabled and greys, the new
  // colour doesn't show yet.
  button.Need<ButtonPaint>().color = color;
}

Solid& AddBadge(Parent parent, const BadgeOptions& options) {
  // An empty text alone isn't enough: with another colour than white the badge is an empty pill in
  // that colour.
  bool dot = options.text.empty() && options.color == White;
  Place place = options.place;
  // Only a badge on the upper right corner is centred there and pulled in a little, and only there
  // does a dot shrink to 54. Other anchors keep the place as given.
  if (place.anchorMin == Vector2{1, 1}) {
    place.pivot = {0.5f, 0.5f};
    place.position += dot ? Vector2{-12, -14} : Vector2{-28, -16};
    place.size = dot ? Vector2{54, 54} : place.size;
  }
  BoxArt art{.color = dot ? Alert : options.color, .radius = place.size.y / 2, .side = 0, .rim = 0};
  if (dot) {
    art.rim = 6;
    art.rimColor = White;
  }
  auto& badge = AddBox(parent, "Badge", art, place);
  badge.blocksTouches = false;
  // A dot gets a label too, with no text in it, so that LabelOf finds one on every badge.
  AddLabel(badge, {.text = options.text,
                   .size = std::round(place.size.y * 0.65f),
                   .color = TextOn(options.color),
                   .oneLine = true,
                   .place = Place::Fill(8, 0, 8, 0)});
  return badge;
}

EventButton AddEventButton(Parent parent, const EventButtonOptions& options) {
  EventButton event;
  auto& button = AddButton(
      parent, {.color = options.color, .icon = options.icon, .place = options.place, .name = options.name});
  event.button = button;
  // Needs `options.icon`: without it AddContent adds a label instead, and IconOf throws. The
  // lock's object is called "Icon" as well, but it comes after the face, so a later IconOf still
  // finds this one.
  event.icon = IconOf(button);
  event.icon->Box().Put(Place::Center(options.place.size * 0.77f, {0, 10}));

  BoxArt pill{.color = Deep, .radius = 24, .side = 0, .rim = 0};
  auto& time = AddBox(button, "Time", pill, {{0, 0}, {1, 0}, {0.5f, 0.5f}, {0, -2}, {-8, 48}});
  event.time =
      AddLabel(time, {.text = options.time, .size = 32, .oneLine = true, .place = Place::Fill(12, 0, 12, 0)});
  // A progress of 0 shows an empty bar. Below 0 both `progress` and `bar` stay unset in the
  // result.
  if (options.progress >= 0) {
    Bar bar = AddBar(
        button, {.progress = options.progress, .place = {{0, 0}, {1, 0}, {0.5f, 0.5f}, {0, -46}, {-28, 16}}});
    event.progress = bar.fill;
    event.bar = bar.track->Object();
  }
  event.alert = AddBadge(button).Object();
  // Badge and lock are there in any case and are only switched off, so that callers can switch
  // them on later.
  event.alert->SetActive(options.alert);
  event.lock = AddIcon(button, "lock", Place::At({1, 1}, {76, 76}, {14, 14})).Object();
  event.lock->SetActive(options.locked);
  return event;
}

}  // namespace Kit
