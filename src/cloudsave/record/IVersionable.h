#pragma once

#include <memory>

namespace Brisoka::CloudData {

// One version of a game's record. Its key in the dictionary is the name of its class.
class IVersionable {
 public:
  virtual ~IVersionable() = default;

  virtual std::shared_ptr<const IVersionable> ConvertToNextVersion() const = 0;  // none from the newest
  virtual bool CanBeConvertedToNewerVersion() const = 0;
};

// Stands under the key of a version whose data has moved on to a newer one.
struct ObsoleteVersionable {};

}  // namespace Brisoka::CloudData
