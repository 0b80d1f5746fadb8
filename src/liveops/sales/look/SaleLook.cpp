/*
 * Builds the parts that the sales' screens have in common: the main screen with its two popups,
 * the offer button, its style and a row of rewards. The builders connect the components they
 * create, so OfferButton finds its label and spinner ready.
 */
#include "liveops/sales/look/SaleLook.h"

#include <cmath>

#include "kit/ButtonPaint.h"
#include "liveops/sales/SaleViews.h"
#include "liveops/sales/look/OfferButtonStyle.h"
#include "liveops/views/Spinner.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

EventScreen MakeSaleScreen(BaseChallengeController& sale, ChallengePanel& main, ChallengePanel& activator,
                           const SaleScreenOptions& options) {
  EventPopupOptions popup{.titleKey = options.titleKey,
                          .ribbon = options.ribbon,
                          .picture = options.picture,
                          .textKey = options.textKey};
  MakeEventPopup(activator, popup);
  // The same options are used again with only the text changed, so the activator's popup has to be
  // built before this line.
  popup.textKey = "lwk_sale_ended";
  MakeEventPopup(AddEventPanel<SaleViewEnded>(sale), popup);

  const EventScreen screen =
      MakeEventScreen(main, {.world = options.world, .titleKey = options.titleKey, .ribbon = options.ribbon});
  AddLabel(screen, {.key = options.textKey, .size = 48, .shadow = 4, .place = BelowTop({980, 100}, 0, 345)});
  return screen;
}

OfferButton& AddOfferButton(Parent parent, const Place& place, const std::string& name) {
  // The blank text is replaced once the price is known. Text is half the button's height, rounded:
  // a height of 95 gives 48.
  Button& button = AddButton(
      parent, {.text = " ", .place = place, .textSize = std::round(place.size.y * 0.5f), .name = name});
  auto& offer = button.Add<OfferButton>();
  // OfferButton::OnCreate subscribes to this button's click, so the reference must be set by then.
  offer.button = button;
  Label& price = LabelOf(button);
  offer.priceText = AddLocalization(price);
  // The spinner is a sibling of the label, not its child, because ShowPriceOf deactivates the
  // label's object while the spinner turns.
  Picture& spinner = AddIcon(*price.Object().Parent(), "store/spinner", Place::Center({64, 64}));
  spinner.Add<Spinner>();
  offer.waitingIcon = spinner.Object();
  offer.waitingIcon->SetActive(false);
  return offer;
}

Loomwick::ColorPaletteCore::LWKChallengeButtonStyle& AddOfferStyle(OfferButton& offer) {
  offer.Need<ButtonPaint>().greys = false;
  auto& style = offer.Add<OfferButtonStyle>();
  style.buttonStyle = Loomwick::ColorPaletteCore::LwkButtonStyle::GreenSmall;
  style.rectTransform = offer.button->Box();
  return style;
}

RewardList& AddRewardRow(Parent parent, const Place& place, float rewardSize) {
  auto& list = AddLine(parent, place, 6).Add<RewardList>();
  list.rewardSize = {rewardSize, rewardSize};
  return list;
}

}  // namespace LiveOps::Look
