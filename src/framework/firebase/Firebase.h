#pragma once

#include "framework/firebase/IFirebaseAnalytics.h"
#include "framework/firebase/IFirebaseCore.h"
#include "framework/firebase/IFirebaseCrashlytics.h"
#include "framework/firebase/IFirebaseInstallations.h"

namespace Quillon {

// The way to the outside services of the start-up chain. Whoever implements one puts it in with the first
// start-up step, before anybody listens to it.
class Firebase {
 public:
  static IFirebaseCore& Core();
  static IFirebaseCrashlytics& Crashlytics();
  static IFirebaseAnalytics& Analytics();
  static IFirebaseInstallations& Installations();

  // The caller keeps ownership.
  static void SetCore(IFirebaseCore* core);
  static void SetCrashlytics(IFirebaseCrashlytics* crashlytics);
  static void SetAnalytics(IFirebaseAnalytics* analytics);
  static void SetInstallations(IFirebaseInstallations* installations);
};

}  // namespace Quillon
