/*
 * Builds the rating popup's scene in code and gives AppRatingView the references it works with.
 * BuildAppRatingView sets up the root with its canvas, view, group and backdrop, then makes two
 * full-size pages and has BuildQuestion and BuildOpinion fill them. The view is added before the
 * pages are filled, because both builders write into its fields. Handlers aren't attached here but
 * in AppRatingView::OnStart.
 */
#include "services/rating/look/AppRatingLook.h"

#include "kit/Controls.h"
#include "kit/Localize.h"
#include "kit/Mascot.h"
#include "kit/Popup.h"
#include "platform/helpdesk/HelpDeskService.h"
#include "services/rating/AppRatingView.h"

namespace Quillon::Modules::Rating::Look {

using namespace Engine;
using namespace Kit;

namespace {

// Adds a panel and lists its close button with the view, so a page made this way can be closed
// without wiring of its own.
Panel AddPage(AppRatingView& view, Parent page, const PanelOptions& options) {
  const Panel panel = AddPanel(page, options);
  panel.box->blocksTouches = true;  // a tap beside the panel closes it
  panel.close->Object().SetName("CloseRating");
  view.closeButtons.push_back(panel.close);
  return panel;
}

// In an arch, the middle one largest.
void AddStars(Parent body) {
  // The middle star is 176 wide, its neighbours 154 and the outer ones 132. At step 2 a star sits
  // 296 to the side, 36 lower than the middle one, and is turned by -18. The middle star and its
  // neighbours overlap by 17, as their half widths, 88 and 77, add up to more than the spacing of
  // 148.
  for (const float step : {-2.f, 2.f, -1.f, 1.f, 0.f}) {
    const float size = 176 - 22 * std::abs(step);
    AddIcon(body, "star", Place::Center({size, size}, {step * 148, -70 - 9 * step * step}))
        .Object()
        .SetAngle(-9 * step);
  }
}

void BuildQuestion(AppRatingView& view, SceneObject& page) {
  AddShine(page, Place::Center({860, 860}, {0, 470}));
  AddCheeringMascot(page, {0, 530});
  const Panel panel = AddPage(view, page,
                              {.titleKey = "qn_rating_title",
                               .ribbon = Gift,
                               .tails = true,
                               .place = Place::Center({880, 830}, {0, -170})});
  const Parent body = AddBody(panel);
  auto& question = AddLabel(body, {.size = BigSize, .shadow = 4, .place = Place::Fill(40, 290, 40, 30)});
  auto& text = AddLocalization(question);
  text.localizationKey = "qn_rating_enjoying";
  // Holds the place of the one parameter, which AppRatingView::OnStart replaces with the app's
  // name.
  text.parameters = {""};
  view.enjoyingGamePopupTitle = text;
  AddStars(body);

  const auto buttons =
      AddButtons(panel, {{.text = "1 - 4", .color = Other, .icon = "star", .name = "OneToFourStars"},
                         {.text = "5", .icon = "star", .name = "FiveStars"}});
  // The indexes follow the order of the list above, so reordering the buttons means changing these
  // lines too.
  view.oneToFourStarsButton = buttons[0];
  view.fiveStarsButton = buttons[1];
}

// High on the screen, out of the keyboard's way.
void BuildOpinion(AppRatingView& view, SceneObject& page) {
  const Panel panel = AddPage(
      view, page,
      {.titleKey = "qn_rating_opinion_title", .ribbon = Gift, .place = Place::Center({880, 1010}, {0, 220})});
  const Parent body = AddBody(panel);
  AddLabel(body, {.key = "qn_rating_opinion_question", .place = Place::Fill(40, 470, 40, 20)});
  constexpr int LongestOpinion = 2000;
  auto& field = AddField(body, {.characterLimit = LongestOpinion,
                                .severalLines = true,
                                .place = Place::At({0.5f, 0}, {740, 424}, {0, 30})});
  field.Object().SetName("Opinion");
  // Asked once, while the view is being built; the placeholder tells the player when nobody reads
  // the opinions, and a later change doesn't alter it.
  const bool isRead = Platform::HelpDesk::HelpDeskService::Current().HasReaders();
  Localize(*field.placeholder, isRead ? "qn_rating_opinion_placeholder" : "usdk_nobody_reads");
  view.giveUsOpinionInputField = field;
  view.submitButton = AddButtons(panel, {{.key = "qn_rating_submit", .name = "SubmitOpinion"}})[0];
}

}  // namespace

void BuildAppRatingView(SceneObject& root) {
  AddCanvas(root, CanvasOrder::Messages);
  auto& view = root.Add<AppRatingView>();
  view.popupCanvasGroup = root.Add<Group>();
  // The view switches the group's interactable off for each fade, and greying would dull the
  // controls every time.
  view.popupCanvasGroup->greysControls = false;
  // The backdrop is itself a button, which the view wires to close the popup.
  view.backgroundButton = AddBackdrop(root).Add<Button>();
  view.backgroundButton->colors.pressed = {};

  // Both pages fill the root and lie in the same place; AppRatingView::ShowPart activates one and
  // deactivates the other.
  view.firstPartOfPopup = AddWidget<Rectangle>(root, "Question", Place::Fill()).Object();
  view.secondPartOfPopup = AddWidget<Rectangle>(root, "OpinionPage", Place::Fill()).Object();
  BuildQuestion(view, *view.firstPartOfPopup);
  BuildOpinion(view, *view.secondPartOfPopup);
}

}  // namespace Quillon::Modules::Rating::Look
