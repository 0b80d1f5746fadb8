/*
 * Chooses the source of notch data: in the editor RawDataProvider if it reports itself
 * initialized, and SafeAreaProvider in every other case.
 */
#include "framework/screen/NotchProviderFactory.h"

#include "framework/native/Native.h"
#include "framework/screen/RawDataProvider.h"
#include "framework/screen/SafeAreaProvider.h"

namespace Quillon {

std::unique_ptr<INotchProvider> NotchProviderFactory::CreateNotchProvider() {
  if (Native::IsEditor()) {
    auto fromFile = std::make_unique<RawDataProvider>();
    if (fromFile->IsInitialized()) return fromFile;
  }
  return std::make_unique<SafeAreaProvider>();
}

}  // namespace Quillon
