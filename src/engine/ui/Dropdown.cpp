/*
 * Shows the chosen option in a label and builds the list anew each time it opens. The list hangs
 * on the root canvas under a backdrop button that fills it, so a click beside the panel closes it.
 * A click on a row closes the list and then sets the value, which raises onChange if it differs.
 */
#include "engine/ui/Dropdown.h"

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

namespace Engine {

namespace {

// Where a rectangle stands in the coordinates of another one.
Rect AreaIn(const Rectangle& outer, const Rectangle& inner) {
  auto corners = inner.WorldCorners();
  Vector2 min = outer.Object().ToLocal(corners[0]).XY(), max = outer.Object().ToLocal(corners[2]).XY();
  return {min.x, min.y, max.x - min.x, max.y - min.y};
}

}  // namespace

void Dropdown::BeforeDraw(bool interactable) {
  Control::BeforeDraw(interactable);
  // Repeated every frame, since options and value are public and can change without a call.
  Show();
}

void Dropdown::OnDisable() {
  // The list is not below this object, so it would stay in sight without this.
  Close();
  Control::OnDisable();
}

void Dropdown::Show() {
  // Keeps the value a valid index, or 0 without options.
  value = options.empty() ? 0 : std::clamp(value, 0, static_cast<int>(options.size()) - 1);
  if (label) {
    label->text = options.empty() ? "" : options[value];
  }
}

void Dropdown::SetValueWithoutNotice(int index) {
  value = index;
  Show();
}

void Dropdown::SetValue(int index) {
  int before = value;
  SetValueWithoutNotice(index);
  // Compares after clamping: with three options and 2 chosen, SetValue(9) stays at 2 and tells
  // nobody.
  if (value != before) {
    onChange(value);
  }
}

void Dropdown::OnPointerClick(const PointerEvent&) {
  if (IsInteractable()) {
    Open();
  }
}

void Dropdown::Open() {
  Canvas* canvas = Canvas::RootOf(Object());
  if (IsOpen() || options.empty() || !canvas) {
    return;
  }
  auto& backdrop = AddWidget<Button>(*canvas, "Dropdown List", Place::Fill());
  _list = backdrop.Object();
  backdrop.onClick.Add(this, &Dropdown::Close);

  // At least one row is shown, even if rowsShown is 0 or less.
  const std::size_t rows = std::min<std::size_t>(options.size(), std::max(1, rowsShown));
  float height = rowHeight * static_cast<float>(rows) + 2 * listMargin;
  Rect room = canvas->Box().Area(), own = AreaIn(canvas->Box(), Box());
  // Opens below if the list fits there or there is more room than above. In a canvas from -960 to
  // 960, a box from -700 to -610 has 260 below and 1570 above, so a list 540 high opens upwards
  // from -610.
  bool below = own.y - height >= room.y || own.y - room.y > room.Max().y - own.Max().y;
  // Where the room below is too small, the list is pushed up to the canvas edge and overlaps the
  // box.
  float bottom = below ? std::max(own.y - height, room.y) : own.Max().y;
  Vector2 middle = Vector2{own.x + own.width / 2, bottom + height / 2} - room.Center();

  auto& panel = AddWidget<Picture>(backdrop, "Panel", Place::Center({own.width, height}, middle));
  panel.image = listImage;
  panel.sliced = true;
  panel.color = listColor;
  auto& view =
      AddWidget<ScrollView>(panel, "Options", Place::Fill(listMargin, listMargin, listMargin, listMargin));
  Rectangle& content = view.AddContent();
  for (int i = 0; i < static_cast<int>(options.size()); ++i) {
    AddRow(content, i);
  }
  // The rows need their final places before ScrollTo can bring the chosen one into sight.
  RebuildLayoutNow(panel.Box());
  // Relies on the rows being the content's children in the order of the options.
  view.ScrollTo(*content.Object().Child(value).Get<Rectangle>());
}

void Dropdown::AddRow(Rectangle& content, int index) {
  auto& row = AddWidget<Button>(content, "Option", Place::Center({0, rowHeight}));
  auto& back = row.Object().Add<Picture>();
  back.image = rowImage;
  back.sliced = true;
  back.color = index == value ? chosenColor : Color{0, 0, 0, 0};
  auto& text = AddWidget<Label>(row, "Label", Place::Fill(20, 0, 20, 0));
  if (label) {
    text.font = label->font;
    text.size = label->size;
    text.bold = label->bold;
    text.color = label->color;
    text.align = label->align;
  }
  text.text = options[index];
  row.onClick.Add(this, [this, index] {
    // Closed first, so that listeners of onChange find IsOpen false.
    Close();
    SetValue(index);
  });
}

void Dropdown::Close() {
  // Emptying the reference first makes a second call do nothing.
  if (SceneObject* list = std::exchange(_list, nullptr)) {
    list->SetActive(false);
    Destroy(list);
  }
}

}  // namespace Engine
