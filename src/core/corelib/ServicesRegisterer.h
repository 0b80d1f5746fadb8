/*
 * Lets a component or a plain struct carry service implementations and install them together. Both
 * pass RegisterServices on to their container, which asks each entry in list order to install
 * itself.
 */
#pragma once

#include <vector>

#include "core/corelib/IServiceImplementation.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace Corvanto::Core {

// Implementations that a scene or a record brings along; they install themselves on request.
struct ServiceImplementationsContainer {
  std::vector<Engine::Ref<IServiceImplementation>> services;

  void RegisterServices() const {
    for (const auto& service : services) {
      // Empty entries are skipped and the rest still installed.
      if (service) {
        service->SetSelfAsImplementation();
      }
    }
  }
};

struct ServicesRegistererScriptableObject : IServicesRegisterer {
  ServiceImplementationsContainer services;

  void RegisterServices() override { services.RegisterServices(); }
};

class ServicesRegistererMonoBehaviour final : public Engine::Component, public IServicesRegisterer {
 public:
  ServiceImplementationsContainer services;
  // When false, nothing is installed until someone calls RegisterServices.
  bool registerOnStart = false;

  void OnStart() override {
    if (registerOnStart) {
      RegisterServices();
    }
  }
  void RegisterServices() override { services.RegisterServices(); }
};

}  // namespace Corvanto::Core
