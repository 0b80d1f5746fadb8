/*
 * Decides whether the rating view may be shown again, and acts on the player's answers. The
 * constructor loads the record and then connects to the view; each handler updates the record and
 * saves it before it does anything else. Five stars lead to the store page, while a submitted text
 * stops further showings and may lead to the promotion.
 */
#include "services/rating/AppRatingController.h"

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/values/Period.h"
#include "framework/Debug.h"
#include "framework/storage/DataCache.h"
#include "framework/storage/DataCacheLite.h"
#include "framework/storage/InventoryExtensions.h"
#include "services/rating/AppRatingView.h"
#include "services/rating/RatingTextChecker.h"
#include "services/rating/StorePage.h"

namespace Quillon::Modules::Rating {

AppRatingController::AppRatingController(Engine::Ref<IInventory> inventory, AppRatingView& view,
                                         Engine::Callback<> setUserRatedFlagAction)
    : _inventory(std::move(inventory)),
      _view(view),
      _setUserRatedFlagAction(std::move(setUserRatedFlagAction)) {
  // Loaded before the view is connected, as a handler that ran earlier would save the defaults
  // over the stored answer.
  LoadData();
  view.Setup({this, &AppRatingController::SetLastTimeUserRatedToNow});
  view.OnUserClickedFiveStars.Add(this, &AppRatingController::UserSelectedFiveStars);
  view.OnUserClickedSubmitReview.Add(this, &AppRatingController::UserSubmittedReview);
  view.OnUserClickedOneToFourStars.Add(this, &AppRatingController::SetLastStarsClickedToOneToFour);
}

// A submitted review rules out another showing for good. Otherwise the date decides: with an
// interval of 7, a view shown on the 1st stays away until the seven days from then are over.
bool AppRatingController::IsAllowedToReshowAppRating() const {
  if (_controllerData.HasSubmittedAFakeReview) return false;
  const std::int64_t shown = _controllerData.LastTimeUserTriedToRate;
  // Only a tick count within the range of DateTime can be turned into a date; NeverShown is
  // negative and so ends here.
  if (shown < 0 || shown > Engine::DateTime::MaxValue().Ticks()) return true;  // never
  return Engine::Period::Days(Engine::DateTime(shown), _appRatingConfigData.AppRatingDaysInterval)
      .IsOver(Engine::DateTime::Now());
}

void AppRatingController::ShowFakeAppRatingView() {
  _view->ShowRatingPopup();
}

// --- what the player does ---

void AppRatingController::SetLastTimeUserRatedToNow() {
  _controllerData.LastTimeUserTriedToRate = Engine::DateTime::Now().Ticks();
  SaveData();
}

// The answer is saved first, because opening the store page can take the player out of the game.
// HasSubmittedAFakeReview is left as it is.
void AppRatingController::UserSelectedFiveStars() {
  _controllerData.LastButtonPressed = FakeAppRatingLastButtonPressed::FiveStars;
  SaveData();
  _setUserRatedFlagAction();
  _view->HideAppRating();
  OpenStorePage();
}

// Only notes the choice; the view stays open, and a text may still follow through
// UserSubmittedReview.
void AppRatingController::SetLastStarsClickedToOneToFour() {
  _controllerData.LastButtonPressed = FakeAppRatingLastButtonPressed::OneToFourStars;
  SaveData();
}

void AppRatingController::UserSubmittedReview(const std::string& text) {
  _controllerData.HasSubmittedAFakeReview = true;
  SaveData();
  // Without an inventory the player counts as one who sees ads.
  const bool seesAds = !_inventory || !InventoryAdsExtension::HasNoAdsItem(*_inventory);
  Engine::Callback<> followUp;
  if (seesAds && RatingTextChecker::CheckText(text))
    followUp = {this, &AppRatingController::DoPromotionCallback};
  // The promotion is handed over as a follow-up to hiding the view. If the player has the no-ads
  // item or the text fails the check, the follow-up is empty.
  _view->HideAppRating(followUp);
}

// --- the record ---

void AppRatingController::SaveData() const {
  DataCache::SaveString(AppRatingControllerSaveKey, Engine::Json::Write(_controllerData, {.enumNames = true}),
                        true);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

void AppRatingController::LoadData() {
  // The older key holds just a time. Its presence is taken as a review already submitted, so these
  // players aren't asked again.
  if (DataCache::HasData(AppRatingControllerPreMigration)) {
    _controllerData = {.HasSubmittedAFakeReview = true,
                       .LastTimeUserTriedToRate = DataCache::GetLong(AppRatingControllerPreMigration)};
    DataCache::RemoveData(AppRatingControllerPreMigration);
    return SaveData();  // in the same flush, or the answer would be forgotten
  }
  try {
    const std::string stored = DataCache::Storage().GetString(AppRatingControllerSaveKey);
    // If nothing is decoded, the defaults stay, and they allow a showing.
    if (const auto read = DataCacheLite::DecodeAndDeserialize<AppRatingControllerSaveData>(stored))
      _controllerData = *read;
  } catch (const Engine::Error&) {
    _controllerData.HasSubmittedAFakeReview = true;  // better than asking somebody who has answered
    Debug::LogHandledException({std::current_exception(), "The answer to the rating can't be read"});
  }
}

}  // namespace Quillon::Modules::Rating
