/*
 * Raises a custom key with the name of the adapter behind the latest advertisement of each type.
 * Banners and medium rectangles set theirs when shown, the other types when loaded, and both ways
 * meet in SetKey.
 */
#include "ads/stats/AdsCrashlyticsKeysHandler.h"

#include <map>

#include "core/utilities/StringExtensions.h"

namespace Ads {

static bool IsBannerType(AdvertisementType type) {
  return type == AdvertisementType::Banner || type == AdvertisementType::MediumRect;
}

AdsCrashlyticsKeysHandler::AdsCrashlyticsKeysHandler(CoreMediator mediator) : _mediator(mediator) {
  _mediator->Subscribe<QuillonCore::AdLoadedEvent>(this, [this](const QuillonCore::AdLoadedEvent& loaded) {
    if (!IsBannerType(loaded.AdType)) SetKey(loaded.AdType, loaded.AdapterClassName);
  });
  // The two handlers test opposite conditions, so a type sets its key on one of the two events and
  // never on both.
  _mediator->Subscribe<QuillonCore::AdShownEvent>(this, [this](const QuillonCore::AdShownEvent& shown) {
    if (IsBannerType(shown.AdType)) SetKey(shown.AdType, shown.AdapterClassName);
  });
}

void AdsCrashlyticsKeysHandler::SetKey(AdvertisementType type, const std::string& adapterClassName) {
  using enum AdvertisementType;
  static const std::map<AdvertisementType, const char*> adTypeToKey{
      {Banner, "qn-last-footer"},
      {MediumRect, "qn-last-mrec"},
      {Interstitial, "qn-last-interstitial"},
      {FastInterstitial, "qn-last-fast-interstitial"},
      {Rewarded, "qn-last-rewarded"},
      {FastRewarded, "qn-last-fast-rewarded"}};
  using QuillonCore::Utilities::Extensions::StringExtensions;
  // A type without an entry in the map makes at() throw std::out_of_range, so a new type needs its
  // key above.
  _mediator->Raise(
      QuillonCore::CustomKey{adTypeToKey.at(type), StringExtensions::StripNamespace(adapterClassName)});
}

}  // namespace Ads
