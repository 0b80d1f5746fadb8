/*
 * Writes the state of the network and of quitting into custom keys for crash reports. The keys
 * travel as messages over the core mediator, where FirebaseCrashlytics subscribes to them.
 */
#include "analytics/firebase/FirebaseCoreMonitor.h"

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "framework/firebase/Firebase.h"

namespace Analytics {

void FirebaseCoreMonitor::SetCustomKeyIfReady(const std::string& key, const std::string& value) {
  // A key that comes too early is dropped, not kept for later.
  if (!Quillon::Firebase::Crashlytics().IsReady()) return;
  QuillonCore::MediatorLocator::CoreMediator()->Raise(QuillonCore::CustomKey{key, value});
}

void FirebaseCoreMonitor::OnStart() {
  ReportNetwork();
  // Only a regular quit changes this to "True", so a report from a crash during play shows
  // "False".
  SetCustomKeyIfReady(QuitKey, "False");
}

void FirebaseCoreMonitor::Update() {
  if (Engine::Device::Current().network != _oldNetworkReachability) ReportNetwork();
}

void FirebaseCoreMonitor::ReportNetwork() {
  // The network value is the index, so the names must keep the order of the enum.
  constexpr const char* names[] = {"NotReachable", "ReachableViaCarrierDataNetwork",
                                   "ReachableViaLocalAreaNetwork"};
  // Remembered before reporting, so Update stays quiet until the network changes again.
  _oldNetworkReachability = Engine::Device::Current().network;
  SetCustomKeyIfReady(NetworkKey, names[static_cast<int>(_oldNetworkReachability)]);
}

}  // namespace Analytics
