#pragma once

#include <string>

#include "engine/base/Callback.h"

namespace Quillon::Modules::Rating {

// The plug-in gets a copy of a listener, and calls it on a thread of its own.
struct RatingDialogListener {
  Engine::CallbackList<int> OnRatingChanged, OnPositiveClicked;  // with the stars; 0: none chosen
  Engine::CallbackList<> OnNegativeClicked, OnNeutralClicked, OnCancelClicked;
};

struct ReviewFlowListener {
  Engine::CallbackList<> OnRatingFinished, OnNoAppStoreInstalled;
  Engine::CallbackList<int> OnRatingError;  // with the plug-in's code
};

// The way to the maker's rating plug-in.
class AndroidAppRating {
 public:
  static constexpr const char* ClassName = "com.brisoka.android.nativeplugins.NativeRating";

  static void ShowRatingDialog(const std::string& title, const std::string& message,
                               const std::string& positiveButtonText, const std::string& negativeButtonText,
                               const std::string& neutralButtonText, const RatingDialogListener& listener);
  static void ShowReviewFlow(const ReviewFlowListener& listener);
  static void CloseRatingDialog();
};

}  // namespace Quillon::Modules::Rating
