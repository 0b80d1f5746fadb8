/*
 * Makes the ads module's parts known to the registries: back-ends by mediation type, a record
 * type, template builders by name, debug pages and gallery entries. Back-ends, templates and
 * gallery entries are handed over as functions, not as finished objects. The gallery looks its
 * templates up by the names registered here, so a name has to change in both places.
 */
#include "ads/Register.h"

#include "ads/admob/AdmobMediation.h"
#include "ads/consent/ConsentPanelView.h"
#include "ads/look/AdOverlays.h"
#include "ads/look/ConsentLook.h"
#include "ads/look/ReminderLook.h"
#include "ads/look/TimersOverlay.h"
#include "ads/max/MaxMediation.h"
#include "ads/mediation/Mediations.h"
#include "ads/midgame/InterstitialMidGameConfig.h"
#include "ads/pages/Pages.h"
#include "ads/tracking/EditorAttProvider.h"
#include "engine/base/Device.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Records.h"
#include "kit/Gallery.h"
#include "platform/ads/TestAdBanner.h"
#include "platform/ads/TestAdPanel.h"

namespace Ads {

using namespace Engine;

namespace {

// The country is captured by value, as the entry is opened long after the parameter is gone.
void AddConsentToGallery(const std::string& name, const std::string& country) {
  Kit::Gallery::Add(name, [country](Canvas& canvas) {
    // Set before the panel is instantiated, so that the panel is built for this country. It isn't
    // set back here, so it also holds for entries opened later.
    Device::Current().country = country;
    Instantiate(Templates::Get(ConsentPanelView::TemplateName), &canvas.Object());
  });
}

// Unlike the consent panel, the overlay is instantiated without the gallery's canvas as its
// parent.
void AddOverlayToGallery(const std::string& name) {
  Kit::Gallery::Add(name, [name](Canvas&) { Instantiate(Templates::Get(name)); });
}

void AddTestAdsToGallery() {
  using namespace Platform;
  Kit::Gallery::Add("TestInterstitial", [](Canvas&) {
    TestAdPanel::Show(TestCreative::Numbered(0, AdFormat::Interstitial), false);
  });
  Kit::Gallery::Add("TestVideo",
                    [](Canvas&) { TestAdPanel::Show(TestCreative::Numbered(1, AdFormat::Rewarded), true); });
  Kit::Gallery::Add("TestBanners", [](Canvas&) {
    // The two formats take opposite edges, so one entry shows both at once.
    TestAdBanner::Show(TestCreative::Numbered(1, AdFormat::Banner), AdFormat::Banner, {AdSpot::Edge::Top});
    TestAdBanner::Show(TestCreative::Numbered(2, AdFormat::MediumRectangle), AdFormat::MediumRectangle,
                       {AdSpot::Edge::Bottom});
  });
}

}  // namespace

void Register() {
  // Ads::CreateMediation asks by this key. Each call makes a new object, so a new back-end starts
  // out uninitialized.
  Mediations::Register(Quillon::AdsMediationType::Admob,
                       [] { return std::make_shared<Admob::AdmobMediation>(); });
  Mediations::Register(Quillon::AdsMediationType::Max, [] { return std::make_shared<Max::MaxMediation>(); });
  Records::Register<InterstitialMidGameConfig>();
  Templates::Register(ConsentPanelView::TemplateName, Look::BuildConsentPanel);
  Templates::Register(EditorAttProvider::EditorAttPopupPath, Look::BuildTrackingPopup);
  Templates::Register("QuillonLoadingScreen", Look::BuildLoadingScreen);
  Templates::Register("FullscreenAdInteractionBlocker", Look::BuildInteractionBlocker);

  Templates::Register("PersonalizedAdsReminder", Look::BuildReminderPopup);
  Templates::Register("AdsTimersDebugView", Look::BuildTimersOverlay);

  DebugPages::AddAdsDebugPage();
  DebugPages::AddPaidEventsDebugPage();
  DebugPages::AddConsentDebugPages();

  AddOverlayToGallery("PersonalizedAdsReminder");
  AddTestAdsToGallery();
  // The same panel twice; only the country tells the two entries apart.
  AddConsentToGallery("ConsentOptIn", "CA");
  AddConsentToGallery("ConsentOptOut", "US");
  AddOverlayToGallery(EditorAttProvider::EditorAttPopupPath);
  AddOverlayToGallery("QuillonLoadingScreen");
}

}  // namespace Ads
