/*
 * Supplies a footer height that starts at a given value and follows the ads module once it is
 * ready. The constructor starts a task that polls for the module, applies its state and subscribes
 * to later changes.
 */
#include "framework/screen/BannerHeightSupplier.h"

#include "core/utilities/TaskExtensions.h"
#include "engine/base/Application.h"
#include "engine/flow/Waits.h"
#include "engine/values/Rounding.h"
#include "framework/ServiceLocator.h"
#include "framework/native/Native.h"
#include "framework/screen/IFooterAds.h"

namespace Quillon {

BannerHeightSupplier::BannerHeightSupplier(int initialHeight) : _footerHeight(initialHeight) {
  QuillonCore::Utilities::Extensions::TaskExtensions::FireAndForget(FollowAds(*this));
}

void BannerHeightSupplier::SetFooterHeight(int height) {
  _footerHeight = height;
  OnFooterHeightChanged(height);
}

Engine::Task<void> BannerHeightSupplier::FollowAds(Engine::Ref<BannerHeightSupplier> supplier) {
  // The supplier is held as a Ref and tested after each wait, so the task can end once it is gone.
  Engine::Ref<IFooterAds> ads;
  do {
    co_await Engine::RealSeconds(0.05, Engine::Application::Current().ExitToken());
    ads = ServiceLocator<IFooterAds>::Instance();
  } while (supplier && !(ads && ads->HasFooter()));
  if (!supplier) co_return;
  // Applied once by hand, because a reinitialization before the subscription below would otherwise
  // go unnoticed.
  supplier->OnAdsReinitialized();
  ads->OnFooterAdsReinitialized().Add(supplier.Get(), &BannerHeightSupplier::OnAdsReinitialized);
}

int BannerHeightSupplier::GetFooterHeightBasedOnAds() {
  // Needs a registered ads module; FollowAds calls this only after finding one.
  const Engine::Ref<IFooterAds> ads = ServiceLocator<IFooterAds>::Instance();
  return ads->IsFooterAllowed() ? Engine::RoundToWhole(Native::AdDefaultHeightInPx()) : 0;
}

}  // namespace Quillon
