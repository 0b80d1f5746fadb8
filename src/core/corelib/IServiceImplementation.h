#pragma once

namespace Corvanto::Core {

// An implementation of a service that knows when it is the current one.
class IServiceImplementation {
 public:
  virtual ~IServiceImplementation() = default;
  virtual void SetSelfAsImplementation() = 0;  // installs itself where it belongs
  // `previousImplementation` is nullptr when there was none, or none that cares.
  virtual void OnSetAsImplementation(IServiceImplementation* previousImplementation) = 0;
  virtual void OnRemovedAsImplementation() = 0;
};

class IServicesRegisterer {
 public:
  virtual ~IServicesRegisterer() = default;
  virtual void RegisterServices() = 0;
};

}  // namespace Corvanto::Core
