/*
 * Builds the shell that floating panels share: a canvas, a round button and a scrolling body.
 * MakeFloating fills in the page's canvas, content and button, and returns the object into which
 * the caller puts its rows. The body is created with no height and gets one from ListHeight.
 */
#include "debug/look/Floating.h"

#include "debug/menu/DebugMenuContentsResizer.h"
#include "kit/Panels.h"

namespace DebugMenu::Look {

using namespace Engine;

namespace {

// As high as what it holds, up to the height of its parent.
class ListHeight final : public Component {
 public:
  // Content 1500 high in a frame of 1200 gives a box of 1200, and the rest scrolls; content of 300
  // gives a box of 300.
  void LateUpdate() override {
    auto& box = Need<Rectangle>();
    const float height = std::min(Need<ScrollView>().content->Height(), box.Parent()->Height());
    if (height != box.Height()) box.SetHeight(height);
  }
};

Presentation::DraggableButton& AddRoundButton(SceneObject& root, const FloatingOptions& options) {
  // Measured from the middle of the left edge. Slot 0 lies 160 below it and each further slot 94
  // lower, so slot 2 is at -160 - 2 * 94 = -348.
  const Vector2 middle{RoundButtonSize / 2, -160 - float(options.slot) * (RoundButtonSize + Gap)};
  auto& face =
      Kit::AddBox(root, options.mark + " button",
                  {.color = Bar.WithAlpha(0.85f), .radius = RoundButtonSize / 2, .side = 0, .rim = 4},
                  {{0, 0.5f}, {0, 0.5f}, {0.5f, 0.5f}, middle, {RoundButtonSize, RoundButtonSize}});
  Kit::AddLabel(face, {.text = options.mark, .size = 26, .color = Accent, .oneLine = true});
  auto& draggable = face.Add<Presentation::DraggableButton>();
  draggable.button = face.Add<Button>();
  return draggable;
}

}  // namespace

SceneObject& MakeFloating(DebugFloatingPage& page, const FloatingOptions& options) {
  SceneObject& root = page.Object();
  page.ParentCanvas = Kit::AddCanvas(root);
  // Narrower than the screen: an open panel must not cover the round buttons at its edges.
  auto& frame =
      AddWidget<Rectangle>(root, "Frame", Place::Fill(RoundButtonSize + Gap, 0, RoundButtonSize + Gap, 0));
  frame.Add<QuillonCore::DebugSystem::DebugMenuContentsResizer>().parentCanvas = page.ParentCanvas;

  auto& body = AddWidget<Picture>(frame, "Content", Place::At({0, 1}, {options.width, 0}));
  body.color = Ground;
  body.Add<ListHeight>();
  page.content = body.Box();
  page.openCloseButton = AddRoundButton(root, options);
  // MakeList adds the ScrollView that ListHeight looks up on this same object.
  return MakeList(body).content->Object();
}

}  // namespace DebugMenu::Look
