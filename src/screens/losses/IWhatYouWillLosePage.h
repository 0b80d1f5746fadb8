#pragma once

#include <vector>

#include "metagame/collectables/CollectableData.h"

namespace Engine {
class SceneObject;
}

namespace Screens {

// One thing that giving up a level would cost. Look::MakeLossPage prepares the root of its template.
class IWhatYouWillLosePage {
 public:
  using Collectables = std::vector<Metagame::CollectableData>;

  virtual ~IWhatYouWillLosePage() = default;

  virtual int Priority() const = 0;  // the lower first
  virtual Engine::SceneObject& PageObject() const = 0;
  virtual bool CanBeShown() const = 0;
  virtual void Setup(const Collectables& collectables) = 0;
  virtual void OnAfterPageShow() = 0;
  virtual void OnBeforePageHide() = 0;
  virtual void SetActive(bool active) = 0;
};

}  // namespace Screens
