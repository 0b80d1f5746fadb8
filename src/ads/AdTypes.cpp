/*
 * Writes the four permissions as text, one labelled line each with the value coloured by the
 * shared helper; no line break follows the last.
 */
#include "ads/AdTypes.h"

#include "core/utilities/UiUtilities.h"

namespace Ads {

std::string AdsPermissions::ToString() const {
  const auto flag = [](bool value) { return QuillonCore::Utilities::UiUtilities::ToColoredString(value); };
  return "Footer Allowed: " + flag(IsFooterAllowed) + "\nMrec Allowed: " + flag(IsMrecAllowed) +
         "\nInterstitial Allowed: " + flag(IsInterstitialAllowed) +
         "\nRewarded Allowed: " + flag(IsRewardedAllowed);
}

}  // namespace Ads
