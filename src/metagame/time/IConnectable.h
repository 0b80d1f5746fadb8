#pragma once

namespace Metagame {

// Wants to know when online time comes or goes.
class IConnectable {
 public:
  virtual ~IConnectable() = default;
  virtual void ChangeConnectivityStatus(bool connected) = 0;
};

}  // namespace Metagame
