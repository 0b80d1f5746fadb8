/*
 * Shows the plug-in's star dialog and translates its outcomes into the events the module listens
 * to. ShowRatingPopup moves to the main thread, ShowDialog gathers the texts and the listener, and
 * PopupOnStarsRateNow picks the next step from the number of stars. Each listener callback is
 * wrapped by OnMainThread, so handlers run there whichever thread the plug-in calls from.
 */
#include "services/rating/AppRatingPopupAndroid.h"

#include "core/threading/ThreadManager.h"
#include "framework/popups/NativePopups.h"
#include "presentation/localization/LocalizationController.h"
#include "services/rating/AndroidAppRating.h"
#include "services/rating/StorePage.h"

namespace Quillon::Modules::Rating {

using Brisoka::Localization::Core::LocalizationController;
using Engine::Callback;
using QuillonCore::ThreadManager;

namespace {

std::string PopupText(const std::string& name) {
  return LocalizationController::Get("qn_android_rating_popup_" + name);
}

template <class... Arguments>
Callback<Arguments...> OnMainThread(Callback<Arguments...> action) {
  // Arguments are captured by value, since the inner action may run after the plug-in's call has
  // returned and its arguments are gone.
  return [action](Arguments... arguments) {
    ThreadManager::RunOnMainThread(Callback<>([=] { action(arguments...); }));
  };
}

}  // namespace

void AppRatingPopupAndroid::ShowRatingPopup() {
  ThreadManager::RunOnMainThread(Callback<>(this, &AppRatingPopupAndroid::ShowDialog));
}

void AppRatingPopupAndroid::ShowDialog() {
  // Shared by the neutral button and by cancelling, so dismissing the dialog counts as "later" and
  // not as a refusal.
  const auto later = OnMainThread(Callback<>(this, [this] { OnRemindMeLater(); }));
  RatingDialogListener listener;
  listener.OnPositiveClicked.Add(
      OnMainThread(Callback<int>(this, &AppRatingPopupAndroid::PopupOnStarsRateNow)));
  listener.OnNegativeClicked.Add(OnMainThread(Callback<>(this, [this] { OnNeverRemind(); })));
  listener.OnNeutralClicked.Add(later);
  listener.OnCancelClicked.Add(later);

  const std::string title = LocalizationController::Get("qn_android_rating_popup_enjoying_title",
                                                        "Enjoying {0}?", {LocalizationController::AppName()});
  AndroidAppRating::ShowRatingDialog(
      title, PopupText("enjoying_message"), PopupText("enjoying_positive_button"),
      PopupText("enjoying_negative_button"), PopupText("enjoying_neutral_button"), listener);
}

// Zero stars is no answer: nothing is recorded and the player is told to choose. Otherwise OnRated
// fires before the follow-up, so the rating counts whatever the player does next; 3 stars lead to
// the email notice, 4 to the review question.
void AppRatingPopupAndroid::PopupOnStarsRateNow(int stars) {
  constexpr int mostOfTheUnhappy = 3;
  if (stars == 0) return NotifyToSelectStars();
  OnRated();
  stars <= mostOfTheUnhappy ? WriteEmailNotify() : WriteAReviewConfirmation();
}

void AppRatingPopupAndroid::NotifyToSelectStars() {
  // The button's callback reopens the star dialog, so the player goes round until they pick a star
  // or leave it another way.
  NativePopups::Notify("", PopupText("notify_message"), PopupText("notify_button"),
                       Callback<>(this, &AppRatingPopupAndroid::ShowRatingPopup));
}

void AppRatingPopupAndroid::WriteEmailNotify() {
  NativePopups::Notify("", PopupText("email_question_message"), PopupText("email_question_button"), nullptr);
}

void AppRatingPopupAndroid::WriteAReviewConfirmation() {
  // Only the positive button has an action; declining ends the exchange, with the rating already
  // recorded.
  NativePopups::Question(
      PopupText("review_title"), PopupText("review_message"), PopupText("review_positive_button"),
      [] { OpenStorePage(); }, PopupText("review_negative_button"), nullptr);
}

}  // namespace Quillon::Modules::Rating
