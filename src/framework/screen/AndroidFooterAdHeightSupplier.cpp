/*
 * Fetches the default footer ad height, a whole number of dp, by a static-style call over the
 * bridge at each request.
 */
#include "framework/screen/AndroidFooterAdHeightSupplier.h"

#include "platform/bridge/Bridge.h"

namespace Quillon {

float AndroidFooterAdHeightSupplier::AdDefaultHeightInDp() const {
  return static_cast<float>(Platform::Bridge::Current()
                                .Call("com.quillon.FooterAdDefaultHeight", "GetFooterAdDefaultHeightInDp")
                                .As<int>());
}

}  // namespace Quillon
