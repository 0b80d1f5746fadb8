/*
 * Builds the confirmation prompt as a tree of widgets and hands the parts to the fields of
 * QzConfirmationPrompt, which works with them afterwards. PromptTemplate makes the dimmed
 * background, the panel with title and body, the row for the answers and the close button. The
 * answers themselves are not placed here: the prompt gets ButtonTemplate to make them from. AddBox
 * and AddLabel give both templates the same look.
 */
#include "presentation/PromptTemplate.h"

#include "engine/draw/ShapeArt.h"
#include "engine/ui/Layout.h"
#include "presentation/modals/QzConfirmationPrompt.h"

using namespace Engine;
using namespace Modals;

namespace {

Picture& AddBox(Component& parent, const std::string& name, const Place& place, const BoxArt& art) {
  auto& box = AddWidget<Picture>(parent, name, place);
  box.image = ShapeArt::Box(art);
  // Sliced, so that one small image can be stretched to any size without distorting its round
  // corners.
  box.sliced = true;
  return box;
}

// The given size is the upper limit; a longer text may shrink to 28, so sizes below that make no
// sense here.
Label& AddLabel(Component& parent, const std::string& name, const Place& place, float size) {
  auto& label = AddWidget<Label>(parent, name, place);
  label.autoSize = true;
  label.minSize = 28;
  label.maxSize = label.size = size;
  label.shadow = 4;
  return label;
}

const ObjectTemplate ButtonTemplate("Answer", [](SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Center({370, 150}));
  auto& face = root.Add<Picture>();
  face.image = ShapeArt::Box({.color = Color::Hex(0x3abe56), .radius = 38});
  face.sliced = true;
  root.Add<Button>();
  auto& label = AddLabel(face, "Text", Place::Fill(28, 30, 28, 14), 56);
  // The localized text sits on the label's own object, and the button reaches its caption through
  // it.
  root.Add<ConfirmationButton>().txt =
      label.Object().Add<Brisoka::Localization::Components::LocalizedTextMeshPro>();
});

}  // namespace

const ObjectTemplate PromptTemplate("Prompt", [](SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Fill());
  auto& prompt = root.Add<QzConfirmationPrompt>();
  prompt.buttonPrefab = ButtonTemplate;
  prompt.showCloseButton = true;

  // The blocker is a sibling of the contents, not their parent, so the opacity of one group
  // doesn't affect the other.
  prompt.blocker = AddWidget<Group>(root, "Blocker", Place::Fill());
  prompt.blocker->Object().Add<Picture>().color = Color::Hex(0x0a0e28, 0.72f);
  prompt.contentsParent = AddWidget<Group>(root, "Contents", Place::Fill());
  prompt.contentsInnerParent = AddWidget<Group>(*prompt.contentsParent, "Inner", Place::Fill());

  auto& panel = AddBox(*prompt.contentsInnerParent, "Panel", Place::Center({864, 672}),
                       {.color = Color::Hex(0x3d4a8c), .radius = 72, .rimColor = Color::Hex(0x7484cf)});
  prompt.panel = panel.Box();
  AddBox(panel, "Well", Place::Fill(40, 260, 40, 110), {.color = Color::Hex(0x2b3677), .side = 0, .rim = 0});
  prompt.txtBody = AddLabel(panel, "Body", Place::Fill(90, 270, 90, 120), 54);

  // Both anchors lie on the same point, the middle of the panel's upper edge, so the ribbon
  // follows that edge but keeps its size. The close button does the same at the upper right
  // corner.
  auto& ribbon = AddBox(panel, "Ribbon", {.anchorMin = {0.5f, 1}, .anchorMax = {0.5f, 1}, .size = {620, 166}},
                        {.color = Color::Hex(0xdb4054), .radius = 46});
  prompt.txtTitle = AddLabel(ribbon, "Title", Place::Fill(40, 30, 40, 14), 70);

  auto& buttons = AddWidget<HorizontalLayout>(panel, "Buttons", Place::Bottom(150, 60));
  // Two answers take 2 × 370 + 40 = 780 units and fit into the panel's 864; three would need 1190.
  buttons.spacing = 40;
  buttons.alignment = {0.5f, 0.5f};
  prompt.buttonsParent = buttons;

  auto& close = AddBox(panel, "Close", {.anchorMin = {1, 1}, .anchorMax = {1, 1}, .size = {110, 126}},
                       {.color = Color::Hex(0xdb4054), .radius = 32});
  AddLabel(close, "Cross", Place::Fill(6, 18, 6, 0), 104).text = "×";
  prompt.btnClose = close.Object().Add<Button>();
});
