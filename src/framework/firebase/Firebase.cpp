#include "framework/firebase/Firebase.h"

#include "engine/base/Run.h"
#include "framework/firebase/LocalFirebase.h"

namespace Quillon {

namespace {

struct Services {
  IFirebaseCore* core = nullptr;
  IFirebaseCrashlytics* crashlytics = nullptr;
  IFirebaseAnalytics* analytics = nullptr;
  IFirebaseInstallations* installations = nullptr;
};

Services& Current() {
  static Engine::RunLocal<Services> services;
  return *services;
}

template <class T>
T& OrStandIn(T* service) {
  return service ? *service : LocalFirebase::Instance();
}

}  // namespace

IFirebaseCore& Firebase::Core() {
  return OrStandIn(Current().core);
}
IFirebaseCrashlytics& Firebase::Crashlytics() {
  return OrStandIn(Current().crashlytics);
}
IFirebaseAnalytics& Firebase::Analytics() {
  return OrStandIn(Current().analytics);
}
IFirebaseInstallations& Firebase::Installations() {
  return OrStandIn(Current().installations);
}

void Firebase::SetCore(IFirebaseCore* core) {
  Current().core = core;
}
void Firebase::SetCrashlytics(IFirebaseCrashlytics* crashlytics) {
  Current().crashlytics = crashlytics;
}
void Firebase::SetAnalytics(IFirebaseAnalytics* analytics) {
  Current().analytics = analytics;
}
void Firebase::SetInstallations(IFirebaseInstallations* installations) {
  Current().installations = installations;
}

}  // namespace Quillon
