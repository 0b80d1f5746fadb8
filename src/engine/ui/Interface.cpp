/*
 * Walks the object trees of the canvases to prepare, draw and search them. Each walk hands an
 * Inherited state down by value: the widgets of an object change the copy first, then its children
 * start from it, so siblings never affect each other. Drawing goes through Layers() forwards and
 * the search goes through it backwards, with children also reversed, so what is painted last is
 * found first. A tree that its state marks as `elsewhere` is passed over from above and walked
 * only as the top of its own layer.
 */
#include "engine/ui/Interface.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Layout.h"

namespace Engine {

namespace {

// An object without a rectangle gets one shared empty list, so callers can keep a reference and
// loop without a null check.
const std::vector<Widget*>& WidgetsOf(const Rectangle* box) {
  static const std::vector<Widget*> none;
  return box ? box->Widgets() : none;
}

void HandDown(const Rectangle* box, Inherited& state) {
  if (box && box->OwnCanvas()) {
    // Or-ed in, so an enabled canvas can't bring back what a disabled one above it has hidden.
    state.hidden |= !box->OwnCanvas()->Enabled();
  }
  for (const Widget* widget : WidgetsOf(box)) {
    widget->HandDown(state);
  }
}

// Calls a widget's own code; what it throws is logged and the rest goes on.
template <class Action>
void Guarded(Widget& widget, Action action) {
  // The widget's code may destroy the widget, and the handler below still has to ask it about
  // that.
  Pin pin{LifeOf(&widget)};
  try {
    action();
  } catch (...) {
    Log::Exception(std::current_exception(), widget.IsDestroyed() ? "" : widget.Name());
  }
}

void PrepareTree(SceneObject& object, Inherited state) {
  Rectangle* box = object.Get<Rectangle>();
  HandDown(box, state);
  const auto& widgets = WidgetsOf(box);
  // By index, with the size asked each round: BeforeDraw may add widgets, which would invalidate
  // iterators.
  for (std::size_t i = 0; i < widgets.size(); ++i) {
    Widget& widget = *widgets[i];
    Guarded(widget, [&] { widget.BeforeDraw(state.looksInteractable); });
  }
  for (int i = 0; i < object.ChildCount(); ++i) {
    if (SceneObject& child = object.Child(i); child.IsActive()) {
      PrepareTree(child, state);
    }
  }
}

bool SameClip(const Inherited& a, const Inherited& b) {
  return a.clipped == b.clipped && a.clip == b.clip;
}

// Concerns only the object's own widgets. Its children are visited all the same, since they may
// lie outside its box.
bool IsOutOfSight(const Rectangle& box, const Inherited& state) {
  return state.clipped && !box.WorldBounds().Overlaps(state.clip) &&
         std::ranges::none_of(box.Widgets(), &Widget::DrawsOutside);
}

void CollectAt(SceneObject& object, const Inherited& above, Vector2 point, bool top,
               std::vector<SceneObject*>& found) {
  Rectangle* box = object.Get<Rectangle>();
  Inherited state = above;
  HandDown(box, state);
  if (state.hidden || (state.elsewhere && !top) || (state.clipped && !state.clip.Contains(point))) {
    return;
  }
  // Has done its work at the top; left on, it would make the walk skip every child.
  state.elsewhere = false;
  const auto& children = object.Children();
  for (auto child = children.rbegin(); child != children.rend(); ++child) {
    if ((*child)->IsActive()) {
      CollectAt(**child, state, point, false, found);
    }
  }
  // Comes after the children, which lie above their parent. One widget that stops the touch is
  // enough, and the object is listed once.
  if (state.blocksTouches && box) {
    const auto& widgets = box->Widgets();
    if (std::any_of(widgets.begin(), widgets.end(),
                    [&](Widget* widget) { return widget->StopsTouch(point); })) {
      found.push_back(&object);
    }
  }
}

// What a canvas takes from the objects above it: masks there don't reach it.
Inherited StateAbove(const SceneObject& canvas) {
  Inherited state = canvas.Parent() ? Interface::StateOf(*canvas.Parent()) : Inherited{};
  // Fading and hiding stay as the parents left them, so a canvas with its own order still vanishes
  // with what holds it.
  state.elsewhere = state.clipped = false;
  return state;
}

}  // namespace

// Lives for one Interface::Draw: it keeps references to the painter and to the displacing matrix.
class Interface::TreePainter {
 public:
  TreePainter(Painter& painter, const Displaced& displaced)
      : _painter(painter),
        _height(painter.TargetSize().y),
        _displaced(displaced.object.Get()),
        _displacement(displaced.how) {}

  void Draw(SceneObject& object, const Inherited& above, bool top = false) {
    Rectangle* box = object.Get<Rectangle>();
    Inherited state = above;
    HandDown(box, state);
    bool cutAway = state.clipped && (state.clip.width <= 0 || state.clip.height <= 0);
    if (state.hidden || (state.elsewhere && !top) || state.alpha <= 0 || cutAway) {
      return;
    }
    state.elsewhere = false;
    bool newClip = state.clipped && !SameClip(state, above);
    if (newClip) {
      Rect clip = state.clip;
      // The painter counts y from the top: with a target 1000 high, a clip at y 200 and 300 high
      // begins at 500.
      _painter.PushClip({clip.x, _height - clip.y - clip.height, clip.width, clip.height});
    }
    if (box && !box->Widgets().empty() && !IsOutOfSight(*box, state)) {
      DrawWidgets(*box, state.alpha);
    }
    for (SceneObject* child : object.Children()) {
      if (child->IsActive()) {
        Draw(*child, state);
      }
    }
    // The early return lies before the push, and Guarded catches what widgets throw, so each push
    // meets its pop.
    if (newClip) {
      _painter.PopClip();
    }
  }

 private:
  void DrawWidgets(const Rectangle& box, float alpha) {
    const SceneObject& object = box.Object();
    const Matrix place = _displaced && object.IsChildOf(_displaced) ? _displacement * object.WorldMatrix()
                                                                    : object.WorldMatrix();
    Brush brush{_painter, place, alpha, _height};
    for (Widget* widget : box.Widgets()) {
      Guarded(*widget, [&] { widget->Draw(brush); });
    }
  }

  Painter& _painter;
  float _height;
  const SceneObject* _displaced;
  const Matrix& _displacement;
};

Interface& Interface::Current() {
  static RunLocal<Interface> current;
  return *current;
}

Interface::Interface() {
  Screen::AddLayer(0, [](Painter& painter) { Interface::Current().Draw(painter); });
}

void Interface::Add(Canvas& canvas) {
  // Adding a canvas again doesn't list it twice but moves it to the end, above others of the same
  // order.
  Remove(canvas);
  _canvases.push_back(&canvas);
}

void Interface::Remove(Canvas& canvas) {
  std::erase(_canvases, &canvas);
}

Inherited Interface::StateOf(const SceneObject& object) {
  Inherited state = object.Parent() ? StateOf(*object.Parent()) : Inherited{};
  HandDown(object.Get<Rectangle>(), state);
  return state;
}

std::vector<Canvas*> Interface::Layers() const {
  std::vector<Canvas*> layers;
  for (Canvas* canvas : _canvases) {
    if (canvas->IsRoot() || canvas->ownOrder) {
      layers.push_back(canvas);
    }
  }
  // Stable, so canvases of equal order keep the order in which they were added.
  std::ranges::stable_sort(layers, {}, &Canvas::order);
  return layers;
}

void Interface::Prepare() {
  // Refs in a copy, because widgets' code may add, remove or destroy canvases during the loop.
  std::vector<Ref<Canvas>> canvases(_canvases.begin(), _canvases.end());
  for (const Ref<Canvas>& canvas : canvases) {
    if (canvas) {
      canvas->Fit();
    }
    if (canvas && canvas->IsRoot()) {
      PrepareTree(canvas->Object(), {});
      // Follows the widgets' step, so that the layout measures what they have just set.
      RebuildLayoutNow(canvas->Box());
    }
  }
}

void Interface::Draw(Painter& painter) {
  TreePainter tree(painter, _displaced);
  for (Canvas* canvas : Layers()) {
    tree.Draw(canvas->Object(), StateAbove(canvas->Object()), true);
  }
}

std::vector<SceneObject*> Interface::ObjectsAt(Vector2 screenPoint) {
  std::vector<SceneObject*> found;
  std::vector<Canvas*> layers = Layers();
  for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
    SceneObject& object = (*layer)->Object();
    CollectAt(object, StateAbove(object), screenPoint, true, found);
  }
  return found;
}

SceneObject* Interface::ObjectAt(Vector2 screenPoint) {
  auto found = ObjectsAt(screenPoint);
  return found.empty() ? nullptr : found.front();
}

}  // namespace Engine
