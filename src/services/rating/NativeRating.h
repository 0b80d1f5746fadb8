#pragma once

namespace Quillon::Modules::Rating {

// The request for the rating dialog of iOS. This build has no native half for it.
class NativeRating {
 public:
  static void ShowRatingPopup() {}
};

}  // namespace Quillon::Modules::Rating
