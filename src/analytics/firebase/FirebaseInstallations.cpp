#include "analytics/firebase/FirebaseInstallations.h"

#include "core/bus/CoreMessages.h"
#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "framework/Debug.h"
#include "platform/firebase/FirebaseService.h"

namespace Analytics {

using Engine::Task;
using Platform::FirebaseService;

FirebaseInstallations& FirebaseInstallations::Instance() {
  static Engine::RunLocal<FirebaseInstallations> instance;
  return *instance;
}

Task<void> FirebaseInstallations::InitializeAsync(QuillonCore::Mediator<QuillonCore::ICoreEvent>& mediator) {
  _token = co_await Fetch([] { return FirebaseService::Current().GetInstallationToken(true); }, EmptyToken);
  OnTokenReady(_token);
  _id = co_await Fetch([] { return FirebaseService::Current().GetInstallationId(); }, EmptyId);
  OnIdReady(_id);
  mediator.Raise(QuillonCore::CustomKey{InstallationsIdKey, _id});
}

Task<std::string> FirebaseInstallations::Fetch(Task<std::string> (*request)(), std::string otherwise) {
  for (int attempt = 0; attempt < FetchAttemptCount; ++attempt) {
    co_await Engine::Until(&Engine::Device::HasNetwork);
    try {
      const std::string value = co_await request();
      co_return value.empty() ? otherwise : value;
    } catch (const std::exception& error) {
      Quillon::Debug::Log(error.what(), "FirebaseInstallations");
    }
    co_await Engine::RealSeconds(FetchAttemptDelay);
  }
  co_return otherwise;
}

}  // namespace Analytics
