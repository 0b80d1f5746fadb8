/*
 * Plays a finger by injecting presses, moves and releases into the engine's Pointer and running
 * one stage frame after each, so the game answers one step before the next comes. Taps on a
 * widget, name or text first ask Hindrance what keeps the touch from arriving, and throw its words
 * when there is something. CanTap and Reaches ask the same question without touching anything.
 * Moves start from the pointer's last position, so a gesture has to begin with a press and end
 * with a release.
 */
#include "support/Finger.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Control.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Markup.h"

using namespace Engine;

namespace {

Rect WholeScreen() {
  return {0, 0, Screen::Size().x, Screen::Size().y};
}

// Why a finger on the target's middle would not press it; empty when it would.
std::string Hindrance(const SceneObject& target) {
  // The cheap reasons come first, and the later checks build on them: the interface is searched
  // only at a point that is on screen.
  if (!target.IsActive()) return "is switched off";
  const Vector2 point = Finger::PointOf(target);
  if (!WholeScreen().Contains(point)) return "is off screen";
  const SceneObject* top = Interface::Current().ObjectAt(point);
  // With no interface at the point, an object with a Rectangle can't be hit, while one without is
  // taken to stand in the world, where nothing covers it.
  if (!top) return target.Get<Rectangle>() ? "takes no touches" : "";

  const auto* listener = target.GetInParents<IPointerClick>();
  // Text and background of one button may be siblings. A finger on the text can then meet the
  // background, which is fine as long as both lead to the same click listener.
  const bool sharesListener = listener && listener == top->GetInParents<IPointerClick>();
  if (!top->IsChildOf(&target) && !sharesListener)
    return "is not reached: the finger meets " + Finger::PathOf(*top);
  // The control is looked up from what the finger meets, not from the target, since that is where
  // the touch lands.
  const auto* control = top->GetInParents<Control>();
  return control && !control->IsInteractable() ? "is not pressable" : "";
}

// For "Shop/Buy" it looks at any depth for an active "Shop" and takes what Find gives for "Buy"
// below it. Without a slash the name alone decides. What Find returns may itself be switched off;
// Hindrance sorts that out later.
void CollectNamed(const SceneObject& object, std::string_view path, std::vector<const SceneObject*>& found) {
  if (!object.IsActive()) return;
  const std::size_t slash = path.find('/');
  if (object.Name() == path.substr(0, slash)) {
    if (const auto* target = slash == path.npos ? &object : object.Find(path.substr(slash + 1)))
      found.push_back(target);
  }
  for (const SceneObject* child : object.Children())
    CollectNamed(*child, path, found);
}

// Named objects come before labels, and Tap takes the first one that is free. An object that
// matches by both name and text is listed twice, which does no harm.
std::vector<const SceneObject*> Targets(std::string_view nameOrText) {
  std::vector<const SceneObject*> found;
  for (const SceneObject* root : Scenes::AllRoots())
    CollectNamed(*root, nameOrText, found);
  for (const Label* label : Finger::LabelsInSight()) {
    if (Finger::PlainText(*label) == nameOrText) found.push_back(&label->Object());
  }
  return found;
}

[[noreturn]] void FailToTap(const SceneObject& target) {
  throw InvalidOperationError("'" + Finger::PathOf(target) + "' " + Hindrance(target) + ".");
}

}  // namespace

void Finger::Press(Vector2 point) {
  Pointer::InjectPress(point);
  _stage.Frame();
}

void Finger::Move(Vector2 point) {
  Pointer::InjectMove(point);
  _stage.Frame();
}

void Finger::Release() {
  // Lifts where the pointer is now, so a release never adds a movement of its own.
  Pointer::InjectRelease(Pointer::Position());
  _stage.Frame();
}

void Finger::Tap(Vector2 point) {
  Press(point);
  Release();
}

void Finger::Tap(const Component& widget) {
  if (!Hindrance(widget.Object()).empty()) FailToTap(widget.Object());
  TapOver(widget);
}

void Finger::Tap(std::string_view nameOrText) {
  const auto targets = Targets(nameOrText);
  // Covered or switched-off namesakes are passed over as long as one target is free.
  for (const SceneObject* target : targets) {
    if (Hindrance(*target).empty()) return Tap(PointOf(*target));
  }
  // When all of them are hindered, only the first is explained.
  if (!targets.empty()) FailToTap(*targets.front());
  std::string texts;
  for (const Label* label : LabelsInSight())
    texts += PathOf(label->Object()) + ": " + PlainText(*label) + "\n";
  throw NullReferenceError("Nothing is called or reads '" + std::string(nameOrText) + "'. In sight:\n" +
                           texts);
}

bool Finger::CanTap(std::string_view nameOrText) const {
  return std::ranges::any_of(Targets(nameOrText),
                             [](const auto* target) { return Hindrance(*target).empty(); });
}

void Finger::MoveEvenly(Vector2 to, int frames) {
  const Vector2 from = Pointer::Position();
  for (int i = 1; i <= frames; ++i) {
    // Counting from 1 makes the last step land exactly on the goal: 4 frames give 0.25, 0.5, 0.75
    // and 1.
    Move(Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames)));
  }
}

void Finger::Drag(Vector2 from, Vector2 to, int frames) {
  Press(from);
  MoveEvenly(to, frames);
  Release();
}

std::vector<Label*> Finger::LabelsInSight() {
  std::vector<Label*> labels = Scenes::FindAll<Label>();
  std::erase_if(labels, [](const Label* label) {
    const Inherited state = Interface::StateOf(label->Object());
    // The middle alone decides, so a label that is partly cut off still counts while its middle is
    // visible.
    const Vector2 middle = MiddleOf(*label);
    const Vector3 scale = label->Object().WorldScale();
    return !label->Enabled() || state.hidden || state.alpha <= 0 || scale.x == 0 ||
           !WholeScreen().Contains(middle) || (state.clipped && !state.clip.Contains(middle));
  });
  return labels;
}

bool Finger::Shows(const Label& label, std::size_t byte) {
  // Half the letter size above the caret's place, to test the letter's body and not its foot.
  const Vector2 letter = label.CaretPlace(byte) + Vector2{0, label.size / 2};
  const Inherited state = Interface::StateOf(label.Object());
  const Rect seen = state.clipped ? state.clip.CutTo(WholeScreen()) : WholeScreen();
  constexpr float Rounding = 0.5f;
  // Half a pixel of slack left and right keeps a caret that sits exactly on the edge from being
  // lost to rounding.
  return Rect{seen.x - Rounding, seen.y, seen.width + 2 * Rounding, seen.height}.Contains(
      label.Object().ToWorld(letter).XY());
}

std::string Finger::PlainText(const Label& label) {
  if (!label.markup) return label.Text();
  std::string text;
  for (const TextSpan& span : ParseMarkup(label.Text()))
    text += span.text;
  return text;
}

bool Finger::Reaches(const SceneObject& target) {
  return Hindrance(target).empty();
}

std::string Finger::PathOf(const SceneObject& object) {
  return object.Parent() ? PathOf(*object.Parent()) + "/" + object.Name() : object.Name();
}

Vector2 Finger::PointOf(const SceneObject& target) {
  if (const auto* box = target.Get<Rectangle>()) return MiddleOf(*box);
  // Without a main camera the point lies off screen, and Hindrance reports it as such.
  return Camera::Main() ? Camera::Main()->WorldToScreen(target.Position()).XY() : Vector2{-1, -1};
}

Vector2 Finger::MiddleOf(const Component& widget) {
  return widget.Need<Rectangle>().WorldBounds().Center();
}
