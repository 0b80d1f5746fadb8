#pragma once

#include "engine/base/Callback.h"
#include "engine/objects/ObjectTemplate.h"
#include "framework/ServiceLocator.h"

namespace Quillon {
class IInventory;
class IRemoteConfig;
}  // namespace Quillon

namespace Quillon::Modules::Rating {

class IAppRating {
 public:
  virtual ~IAppRating() = default;
  virtual void Initialize(bool isHandledManually, Engine::Ref<IInventory> inventory,
                          IRemoteConfig& remoteConfig, const Engine::ObjectTemplate& view) = 0;
  // A moment that deserves a rating, in a game that chooses them itself.
  virtual void TriggerEvent() = 0;
  // What follows an opinion about advertisements, unless the player has bought their way out of them.
  virtual void PassGamePromotionPopup(Engine::Callback<> action) = 0;
  virtual bool TryShowFakeAppRating() = 0;  // the game's own view
};

using AppRating = ServiceLocator<IAppRating>;

}  // namespace Quillon::Modules::Rating
