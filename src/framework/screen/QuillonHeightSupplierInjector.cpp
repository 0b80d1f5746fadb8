/*
 * Waits in the background until the app's declination is available, then gives
 * BannerHeightProvider a supplier with a suitable starting height. Initialize returns without
 * waiting for this.
 */
#include "framework/screen/QuillonHeightSupplierInjector.h"

#include "core/utilities/TaskExtensions.h"
#include "engine/base/Application.h"
#include "engine/flow/Waits.h"
#include "engine/values/Rounding.h"
#include "framework/AppDeclinationManager.h"
#include "framework/native/Native.h"
#include "framework/screen/BannerHeightProvider.h"
#include "framework/screen/BannerHeightSupplier.h"

namespace Quillon {

void QuillonHeightSupplierInjector::Initialize() {
  QuillonCore::Utilities::Extensions::TaskExtensions::FireAndForget(InjectSupplier());
}

Engine::Task<void> QuillonHeightSupplierInjector::InjectSupplier() {
  // Checked before the first wait, so a declination that is already there causes no delay.
  while (!AppDeclinationManager::AppDeclination()) {
    co_await Engine::RealSeconds(0.1, Engine::Application::Current().ExitToken());
  }
  const bool startsWithoutFooter = AppDeclinationManager::AppDeclination()->Ads.StartWithZeroHeightFooter;
  // This start height yields to a usable height stored by the last run.
  const int initialHeight = startsWithoutFooter ? 0 : Engine::ToWhole(Native::AdDefaultHeightInPx());
  BannerHeightProvider::InjectSupplier(std::make_shared<BannerHeightSupplier>(initialHeight));
}

}  // namespace Quillon
