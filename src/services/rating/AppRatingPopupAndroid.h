#pragma once

#include "services/rating/IAppRatingPopup.h"

namespace Quillon::Modules::Rating {

// The plug-in's dialog with stars, and a question that depends on them. Its events come on the main thread.
class AppRatingPopupAndroid final : public IAppRatingPopup,
                                    public IAppRatingCustomPopup,
                                    public Engine::Mortal {
 public:
  void ShowRatingPopup() override;

 private:
  void ShowDialog();
  void PopupOnStarsRateNow(int stars);
  void NotifyToSelectStars();
  static void WriteEmailNotify();
  static void WriteAReviewConfirmation();
};

}  // namespace Quillon::Modules::Rating
