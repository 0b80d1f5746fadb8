#include "ads/Register.h"

#include "ads/consent/ConsentPanelView.h"
#include "ads/look/AdOverlays.h"
#include "ads/look/ConsentLook.h"
#include "ads/midgame/InterstitialMidGameConfig.h"
#include "ads/tracking/EditorAttProvider.h"
#include "engine/base/Device.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Records.h"
#include "kit/Gallery.h"

namespace Ads {

using namespace Engine;

namespace {

void AddConsentToGallery(const std::string& name, const std::string& country) {
  Kit::Gallery::Add(name, [country](Canvas& canvas) {
    Device::Current().country = country;
    Instantiate(Templates::Get(ConsentPanelView::TemplateName), &canvas.Object());
  });
}

void AddOverlayToGallery(const std::string& name) {
  Kit::Gallery::Add(name, [name](Canvas&) { Instantiate(Templates::Get(name)); });
}

}  // namespace

void Register() {
  // LATER(adunits): Mediations::Register both back-ends
  Records::Register<InterstitialMidGameConfig>();
  Templates::Register(ConsentPanelView::TemplateName, Look::BuildConsentPanel);
  Templates::Register(EditorAttProvider::EditorAttPopupPath, Look::BuildTrackingPopup);
  Templates::Register("QuillonLoadingScreen", Look::BuildLoadingScreen);
  Templates::Register("FullscreenAdInteractionBlocker", Look::BuildInteractionBlocker);

  AddConsentToGallery("ConsentOptIn", "CA");
  AddConsentToGallery("ConsentOptOut", "US");
  AddOverlayToGallery(EditorAttProvider::EditorAttPopupPath);
  AddOverlayToGallery("QuillonLoadingScreen");
}

}  // namespace Ads
