#pragma once

namespace Metagame {

// Something that keeps its state in the preferences.
class IDataPersistable {
 public:
  virtual ~IDataPersistable() = default;
  virtual void Save() = 0;
  virtual void Load() = 0;
};

}  // namespace Metagame
