/*
 * Builds the object tree of the confirmation dialog and hands its pieces to the
 * QzConfirmationPrompt component. One template makes the frame: backdrop, panel, message area and
 * an empty row for the answers. The other makes a single answer button and goes to the prompt as
 * its button prefab, with the row as the parent for buttons. An answer picks its colour when it
 * starts, from the ID it carries by then.
 */
#include "kit/ConfirmationPrompt.h"

#include "kit/Kit.h"
#include "presentation/audio/ActionButtonSound.h"
#include "presentation/modals/QzConfirmationPrompt.h"

namespace Kit {

using namespace Engine;
using namespace Modals;

namespace {

constexpr Vector2 AnswerSize{370, 140};

// Green goes on; blue leaves things as they are.
class AnswerColor final : public Component {
 public:
  void OnStart() override {
    // The template sets no ID, so the colour has to wait for the start; an ID that changes later
    // leaves the colour as it is.
    const std::string& answer = Need<ConfirmationButton>().ID;
    for (ConfirmationOption no : {ConfirmationOption::Decline, ConfirmationOption::No,
                                  ConfirmationOption::Close, ConfirmationOption::Cancel}) {
      if (answer == EnumName(no)) Kit::Recolor(Need<Button>(), Kit::Other);
    }
  }
};

// As wide as it is designed, or narrower where more than two share the row.
const ObjectTemplate AnswerTemplate("Answer", [](SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Center(AnswerSize));
  auto& button = root.Add<Button>();
  Kit::Dress(button, {.text = "OK"});
  auto& wish = root.Add<LayoutItem>();
  // In a row 800 wide two answers get their 370 each; three would want 1110 and have to shrink,
  // but not below 160.
  wish.min.x = 160;
  wish.preferred = AnswerSize;
  root.Add<ConfirmationButton>().txt =
      Kit::LabelOf(button).Object().Add<Brisoka::Localization::Components::LocalizedTextMeshPro>();
  root.Add<AnswerColor>();
  root.Add<Presentation::ActionButtonSound>();
});

// The text shares its room with a picture when there is one.
void AddMessage(QzConfirmationPrompt& prompt, const Kit::Panel& panel) {
  // The answers end 54 + 140 = 194 above the panel's lower edge, so an inset of 236 keeps the well
  // 42 clear of them.
  auto& column =
      Kit::AddColumn(Kit::AddWell(panel, Place::Fill(40, 236, 40, 108)), Place::Fill(36, 16, 36, 16), 10);
  column.controlWidth = column.controlHeight = true;
  prompt.img = Kit::AddIcon(column, {}, {});
  prompt.img->SetEnabled(true);
  auto& picture = prompt.img->Object().Add<LayoutItem>();
  // With nothing asked for and equal flexible shares, neither a large picture nor a long text can
  // push the other out.
  picture.min = picture.preferred = {0, 0};
  picture.flexible = {1, 1};
  prompt.txtBody = Kit::AddLabel(column, {.name = "Body"});
  auto& text = prompt.txtBody->Object().Add<LayoutItem>();
  text.min = text.preferred = {0, 0};
  text.flexible = {1, 1};
}

}  // namespace

const ObjectTemplate ConfirmationPromptTemplate("Prompt", [](SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Fill());
  auto& prompt = root.Add<QzConfirmationPrompt>();
  prompt.buttonPrefab = AnswerTemplate;
  prompt.showCloseButton = true;
  prompt.blocker = AddWidget<Group>(root, "Blocker", Place::Fill());
  Kit::AddBackdrop(*prompt.blocker);
  prompt.contentsParent = AddWidget<Group>(root, "Contents", Place::Fill());
  prompt.contentsInnerParent = AddWidget<Group>(*prompt.contentsParent, "Inner", Place::Fill());

  const Kit::Panel panel = Kit::AddPanel(*prompt.contentsInnerParent, {.title = "?"});
  prompt.panel = panel.box->Box();
  prompt.txtTitle = panel.title;
  prompt.btnClose = panel.close;
  AddMessage(prompt, panel);
  auto& answers = Kit::AddLine(panel, {{0, 0}, {1, 0}, {0.5f, 0}, {0, 54}, {-80, AnswerSize.y}});
  answers.controlWidth = true;
  prompt.buttonsParent = answers;
});

}  // namespace Kit
