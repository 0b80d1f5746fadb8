/*
 * Declares the controller behind the rating view, together with its remote settings and the record
 * that it keeps between sessions. The settings start from defaults until ApplyRemoteConfig
 * replaces them, and the promotion comes in through PassAction. The view's events reach the
 * private handlers, which change the record and store it with SaveData.
 */
#pragma once

#include <cstdint>
#include <limits>

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"
#include "engine/objects/Ref.h"

namespace Quillon {
class IInventory;
}

namespace Quillon::Modules::Rating {

class AppRatingView;

// The record stores these by name, so renaming one breaks the match with records already saved.
enum class FakeAppRatingLastButtonPressed { None = 0, OneToFourStars = 1, FiveStars = 2 };
BOOST_DESCRIBE_ENUM(FakeAppRatingLastButtonPressed, None, OneToFourStars, FiveStars)

struct AppRatingConfigData {
  static constexpr const char* RemoteConfigKey = "AppRatingConfig";
  int AppRatingDaysInterval = 7;  // between two showings of the view
};
BOOST_DESCRIBE_STRUCT(AppRatingConfigData, (), (AppRatingDaysInterval))

// Remembers what the player has answered in the view, and does what follows from it. The module owns it.
class AppRatingController final : public Engine::Mortal {
 public:
  // This key holds the whole record as JSON, the one below a bare time. They must stay different,
  // because LoadData removes the older key once it has converted it.
  static constexpr const char* AppRatingControllerSaveKey = "AppRatingControllerDataV2";
  static constexpr const char* AppRatingControllerPreMigration = "AppRatingControllerData";
  // Tick counts of real dates start at 0, so this value can't be mistaken for one.
  static constexpr std::int64_t NeverShown = std::numeric_limits<std::int64_t>::min();

  // The defaults describe a player who has never been asked, for whom a showing is allowed.
  struct AppRatingControllerSaveData {
    FakeAppRatingLastButtonPressed LastButtonPressed = FakeAppRatingLastButtonPressed::None;
    bool HasSubmittedAFakeReview = false;
    std::int64_t LastTimeUserTriedToRate = NeverShown;  // ticks of the local time
  };

  AppRatingController(Engine::Ref<IInventory> inventory, AppRatingView& view,
                      Engine::Callback<> setUserRatedFlagAction);

  bool IsAllowedToReshowAppRating() const;
  void ShowFakeAppRatingView();
  // Counts from the next call of IsAllowedToReshowAppRating, which reads the interval afresh.
  void ApplyRemoteConfig(const AppRatingConfigData& config) { _appRatingConfigData = config; }
  // Replaces any action passed before.
  void PassAction(Engine::Callback<> action) { _showPromotionAction = std::move(action); }
  void SaveData() const;

 private:
  void LoadData();
  void SetLastTimeUserRatedToNow();
  void UserSelectedFiveStars();
  void SetLastStarsClickedToOneToFour();
  void UserSubmittedReview(const std::string& text);
  // Reads the action only when the follow-up runs, so one passed while the view is still closing
  // is used.
  void DoPromotionCallback() { _showPromotionAction(); }

  Engine::Ref<IInventory> _inventory;
  Engine::Ref<AppRatingView> _view;
  Engine::Callback<> _setUserRatedFlagAction, _showPromotionAction;
  AppRatingConfigData _appRatingConfigData;
  AppRatingControllerSaveData _controllerData;
};
BOOST_DESCRIBE_STRUCT(AppRatingController::AppRatingControllerSaveData, (),
                      (LastButtonPressed, HasSubmittedAFakeReview, LastTimeUserTriedToRate))

}  // namespace Quillon::Modules::Rating
