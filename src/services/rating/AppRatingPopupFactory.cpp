/*
 * Picks the rating popup for the running platform and defines the simple ones for iOS, the editor
 * and everything else. Android's has its own class.
 */
#include "services/rating/AppRatingPopupFactory.h"

#include "debug/dialog/EditorUiDialog.h"
#include "framework/native/Native.h"
#include "services/rating/AppRatingPopupAndroid.h"
#include "services/rating/NativeRating.h"

namespace Quillon::Modules::Rating {

namespace {

// The system doesn't tell what the player did, or whether it asked at all.
class AppRatingPopupIos final : public IAppRatingPopup, public IAppRatingCustomPopup {
  void ShowRatingPopup() override {
    NativeRating::ShowRatingPopup();
    // Reported straight after the request, whatever came of it, so the module stores the date and
    // its cooldown starts.
    OnRemindMeLater();
  }
};

class AppRatingPopupEditor final : public IAppRatingPopup {
  void ShowRatingPopup() override {
    EditorUiDialog::Alert("AppRatingPopupEditor", "ShowRatingPopup", {"OK"});
  }
};

class AppRatingPopupDummy final : public IAppRatingPopup {
  void ShowRatingPopup() override {}
};

}  // namespace

std::unique_ptr<IAppRatingPopup> AppRatingPopupFactory::CreateImplementation() {
  // Tested first, so the editor gets its alert even if a platform check would hold there too.
  if (Native::IsEditor()) return std::make_unique<AppRatingPopupEditor>();
  if (Native::IsAndroid()) return std::make_unique<AppRatingPopupAndroid>();
  if (Native::IsIos()) return std::make_unique<AppRatingPopupIos>();
  return std::make_unique<AppRatingPopupDummy>();
}

}  // namespace Quillon::Modules::Rating
