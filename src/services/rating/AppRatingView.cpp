/*
 * Runs the two pages of the rating view and reports the player's choices through its callback
 * lists. ShowRatingPopup resets the view, bans ads and registers for the back button;
 * HideAppRating undoes this as it fades out. One to four stars swap the first page for the second,
 * where Submit sends the opinion. Each change passes through FadeTo, which keeps input off until
 * the fade's completion callback turns it on again.
 */
#include "services/rating/AppRatingView.h"

#include "ads/AdVisibilityBanManager.h"
#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/motion/Views.h"
#include "framework/native/BackButtonController.h"
#include "presentation/localization/LocalizationController.h"

namespace Quillon::Modules::Rating {

void AppRatingView::OnStart() {
  enjoyingGamePopupTitle->UpdateParameters({Brisoka::Localization::Core::LocalizationController::AppName()},
                                           true);
  const Engine::Callback<> close(this, [this] { HideAppRating(); });
  backgroundButton->onClick.Add(close);
  for (const auto& button : closeButtons)
    button->onClick.Add(close);
  fiveStarsButton->onClick.Add(this, [this] { OnUserClickedFiveStars(); });
  oneToFourStarsButton->onClick.Add(this, [this] {
    OnUserClickedOneToFourStars();
    ShowPart(false);
    // The view is normally opaque by now, so this fade serves as a pause of FadeTime, 0.4, with
    // input off; a hasty second tap can't press a button on the new page.
    FadeTo(1, [this] { popupCanvasGroup->interactable = true; });  // its buttons stand where the stars were
  });
  submitButton->onClick.Add(this, &AppRatingView::Submit);
}

void AppRatingView::ShowRatingPopup() {
  _onUserSawAppRating();
  giveUsOpinionInputField->SetText("");
  Object().SetActive(true);
  // Starts from clear, whatever alpha the last fade left behind.
  popupCanvasGroup->alpha = 0;
  FadeTo(1, [this] { popupCanvasGroup->interactable = true; });
  ShowPart(true);
  SetAdsBanned(true);
  BackButtonController::Register(this);
}

// The ad ban ends at once, but the object stays active until the fade is over. The caller's action
// runs last, when the view is already inactive.
void AppRatingView::HideAppRating(Engine::Callback<> onCompleteAction) {
  SetAdsBanned(false);
  FadeTo(0, [this, onCompleteAction] {
    BackButtonController::Unregister(this);
    Object().SetActive(false);
    onCompleteAction();
  });
}

void AppRatingView::OnBackButtonPressed() {
  // During a fade the group isn't interactable, so a back press then does nothing.
  if (popupCanvasGroup->interactable) HideAppRating();
}

void AppRatingView::ShowPart(bool first) {
  firstPartOfPopup->SetActive(first);
  secondPartOfPopup->SetActive(!first);
}

void AppRatingView::FadeTo(float alpha, Engine::Callback<> then) {
  popupCanvasGroup->interactable = false;
  // Stops the fade in progress, so that two never pull alpha in different directions.
  _fade.Kill();
  _fade = Engine::Fade(*popupCanvasGroup, alpha, FadeTime).Unscaled().OnComplete(this, std::move(then));
}

void AppRatingView::SetAdsBanned(bool banned) {
  Ads::AdVisibilityBanManager::SetOnBannerAndMrec(_adBanForAppRating, banned);
}

void AppRatingView::Submit() {
  const std::string opinion = giveUsOpinionInputField->Text();
  OnUserClickedSubmitReview(opinion);
  QuillonCore::MediatorLocator::CoreMediator()->Raise(QuillonCore::ZendeskSendAppRatingMessageEvent{opinion});
}

}  // namespace Quillon::Modules::Rating
