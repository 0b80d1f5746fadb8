#pragma once

#include <functional>
#include <memory>

#include "framework/AppDeclination.h"

namespace Ads {

class IMediation;

// The back-ends that the module can choose from.
class Mediations {
 public:
  using Creator = std::function<std::shared_ptr<IMediation>()>;

  static void Register(Quillon::AdsMediationType type, Creator create);       // the last of a type holds
  static std::shared_ptr<IMediation> Create(Quillon::AdsMediationType type);  // KeyNotFoundError
};

}  // namespace Ads
