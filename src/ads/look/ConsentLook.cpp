/*
 * Builds the consent panel and the tracking popup out of kit widgets and hands those widgets to
 * view components, so no press is handled here. A helper makes each consent sheet, its view goes
 * onto the sheet's box, and the texts and buttons are then stored in that view. Both sheets are
 * built every time, and the view on the root keeps the two of them. The popup is simpler: one
 * panel, one view on the root and two buttons.
 */
#include "ads/look/ConsentLook.h"

#include "ads/consent/ConsentPanelView.h"
#include "ads/tracking/EditorAttPopupView.h"
#include "ads/ui/AdsUi.h"
#include "kit/Kit.h"
#include "kit/Localize.h"
#include "presentation/common/SimpleOpenHyperlinks.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Ads::Look {

using namespace Engine;
using namespace Kit;

namespace {

using Brisoka::Localization::Components::LocalizedTextMeshPro;

// Its view gives it a key; links in it open.
LocalizedTextMeshPro& AddLegalText(Parent parent, const LabelOptions& options) {
  Label& label = AddLabel(parent, options);
  label.blocksTouches = true;
  label.Add<Presentation::SimpleOpenHyperlinks>();
  return label.Add<LocalizedTextMeshPro>();
}

// The label is made with the plain text in `options` and gets `key` right after, so a new wording
// concerns both.
Button& AddConsentButton(Parent parent, const std::string& key, const ButtonOptions& options) {
  Button& button = AddButton(parent, options);
  Localize(LabelOf(button), key);
  return button;
}

// The sheet has no close button, so its own buttons are the way out that it offers. It is anchored
// to the middle of the lower edge, 110 units above it.
Panel AddConsentSheet(SceneObject& root, const std::string& name, float height) {
  const Panel panel =
      AddPanel(root, {.close = false, .place = Place::At({0.5f, 0}, {960, height}, {0, 110}), .name = name});
  // Building shows neither sheet. The views sit on this same box, so they are switched off
  // together with it.
  panel.box->Object().SetActive(false);
  return panel;
}

OptInCountryView& AddOptInView(SceneObject& root) {
  const Panel panel = AddConsentSheet(root, "OptIn", 1160);
  auto& view = panel.box->Add<OptInCountryView>();
  // The lower inset of 380 leaves room for the buttons: the upper one starts at 206 and is 140
  // high, so it ends at 346, and the lower one ends at 58 + 110 = 168.
  auto& well = AddWell(panel, Place::Fill(40, 380, 40, 40));
  view.disclaimerText =
      AddLegalText(well, {.size = SmallSize, .place = Place::Fill(36, 24, 36, 24), .name = "Disclaimer"});
  view.acceptButton = AddConsentButton(
      panel, "qz_button_accept", {.text = "Accept", .place = Place::At({0.5f, 0}, {720, 140}, {0, 206})});
  view.nonRelevantAdsButton = AddConsentButton(panel, "qn_gdpr_consent_non_relevant_ads",
                                               {.text = "Show less relevant ads",
                                                .color = Other,
                                                .place = Place::At({0.5f, 0}, {720, 110}, {0, 58}),
                                                .textSize = MiddleSize,
                                                .name = "NonRelevantAds"});
  return view;
}

OptOutCountryView& AddOptOutView(SceneObject& root) {
  const Panel panel = AddConsentSheet(root, "OptOut", 620);
  auto& view = panel.box->Add<OptOutCountryView>();
  // From the bottom of the 620 high sheet, the disclaimer takes 36 to 180, the button 226 to 396
  // and the prompt 420 to 576. Changing one height means moving the others.
  view.promptText = AddLabel(panel, {.shadow = 4, .place = Place::Fill(50, 420, 50, 44), .name = "Prompt"})
                        .Add<LocalizedTextMeshPro>();
  view.acceptButton = AddConsentButton(panel, "lwk_play",
                                       {.text = "Play", .place = Place::At({0.5f, 0}, {540, 170}, {0, 226})});
  view.disclaimerText = AddLegalText(
      panel,
      {.size = SmallSize, .color = Quiet, .place = Place::Fill(90, 36, 90, 440), .name = "Disclaimer"});
  return view;
}

}  // namespace

// Adds no canvas of its own. The root's rectangle fills its parent, so the sheets stand at the
// lower edge of whatever area the parent has.
void BuildConsentPanel(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Fill());
  auto& panel = root.Add<ConsentPanelView>();
  panel.optInCountryConsentView = AddOptInView(root);
  panel.optOutCountryConsentView = AddOptOutView(root);
}

// Only developers see it, so it isn't translated.
void BuildTrackingPopup(SceneObject& root) {
  AddCanvas(root, AdsUi::LoadingScreenOrder);
  AddBackdrop(root);
  auto& view = root.Add<EditorAttPopupView>();
  const Panel panel = AddPanel(
      root, {.title = "Tracking", .ribbon = Other, .close = false, .place = Place::Center({880, 680})});
  AddLabel(AddWell(panel, Place::Fill(40, 240, 40, 130)),
           {.text = "Allow this game to track your activity across other companies' apps and websites?",
            .size = MiddleSize,
            .place = Place::Fill(36, 24, 36, 24)});
  // The two buttons take 2 * 370 = 740 of the panel's 880, which leaves 140 for the gap and the
  // margins.
  auto& buttons = AddLine(panel, Place::Bottom(140, 54));
  view.denyTrackButton =
      AddButton(buttons, {.text = "Deny", .color = Other, .place = Place::Center({370, 140})});
  view.allowTrackingButton = AddButton(buttons, {.text = "Allow", .place = Place::Center({370, 140})});
}

}  // namespace Ads::Look
