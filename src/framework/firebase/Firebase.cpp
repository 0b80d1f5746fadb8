/*
 * Keeps one pointer for each outside service and hands it out as a reference. Setters and getters
 * meet in one shared record, so a service has to be set before its getter is called.
 */
#include "framework/firebase/Firebase.h"

#include "engine/base/Run.h"

namespace Quillon {

namespace {

struct Services {
  // Not owned: nothing here deletes a service, so it must live for as long as it is set.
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
T& Installed(T* service) {
  // Setting null takes a service out again, and its getter then throws as it did at the start.
  if (!service) throw Engine::InvalidOperationError("The outside services have not been installed.");
  return *service;
}

}  // namespace

IFirebaseCore& Firebase::Core() {
  return Installed(Current().core);
}
IFirebaseCrashlytics& Firebase::Crashlytics() {
  return Installed(Current().crashlytics);
}
IFirebaseAnalytics& Firebase::Analytics() {
  return Installed(Current().analytics);
}
IFirebaseInstallations& Firebase::Installations() {
  return Installed(Current().installations);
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
