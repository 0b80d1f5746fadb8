/*
 * Pulls the top and bottom edges of its rectangle inwards when it is enabled, and leaves the sides
 * alone.
 */
#include "debug/menu/DebugMenuContentsResizer.h"

#include "framework/screen/BannerHeightProvider.h"
#include "framework/screen/DeviceNotchUtility.h"

namespace QuillonCore::DebugSystem {

void DebugMenuContentsResizer::OnEnable() {
  using Quillon::DeviceNotchUtility;
  // Offsets are in canvas units: 200 pixels at a scale of 2 move an edge by 100.
  const float scale = parentCanvas->ScaleFactor();
  const float bottom =
      DeviceNotchUtility::BottomNotchHeight() + float(Quillon::BannerHeightProvider::FooterHeight());
  auto& box = Need<Engine::Rectangle>();
  box.SetOffsetMin({box.OffsetMin().x, bottom / scale});
  box.SetOffsetMax({box.OffsetMax().x, -DeviceNotchUtility::TopNotchHeight() / scale});
}

}  // namespace QuillonCore::DebugSystem
