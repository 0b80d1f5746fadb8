/*
 * On Android, hands Native a supplier of the footer banner's height; on other platforms it does
 * nothing.
 */
#include "framework/screen/QzFooterAdHeightInitializer.h"

#include "framework/native/Native.h"
#include "framework/screen/AndroidFooterAdHeightSupplier.h"

namespace Quillon {

void QzFooterAdHeightInitializer::Initialize() {
  if (Native::IsAndroid()) Native::InjectSupplier(std::make_shared<AndroidFooterAdHeightSupplier>());
}

}  // namespace Quillon
