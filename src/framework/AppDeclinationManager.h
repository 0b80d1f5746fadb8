#pragma once

#include "framework/AppDeclination.h"

namespace Quillon {

// The one record of this app, loaded at its first use.
class AppDeclinationManager {
 public:
  static const AppDeclinationAndroid* AppDeclination();  // nullptr when the record is missing
  static const AppDeclinationAndroid* Android() { return AppDeclination(); }
};

}  // namespace Quillon
