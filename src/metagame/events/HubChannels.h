/*
 * Fixes what each channel of the hub carries and gathers the channels in one shared struct.
 * LoomwickEventsManager and InputLock raise them, passing an invoker along with any values, and
 * Listen wires components to them. A listener keeps the address of its channel, so the struct must
 * stay where it is while anything listens.
 */
#pragma once

#include <memory>
#include <string>
#include <utility>

#include "core/events/GameEvents.h"
#include "presentation/shared/GenericModal.h"
#include "store/StoreOpenOrigin.h"

namespace Metagame {

// Declarations are enough, since the channels carry these types by pointer.
class IChestDataManager;
class LevelRuntimeData;

namespace GameEvents = LoomwickCommon::ScriptableEventSystem::GameEvents;

using LevelRuntimeDataEvent = GameEvents::GameEvent<std::shared_ptr<LevelRuntimeData>>;
using StoreOpenOriginEvent = GameEvents::GameEvent<Store::StoreOpenOrigin>;
using ActionBoolEvent = GameEvents::GameEventTwoVars<Engine::Callback<>, bool>;
using BoolLevelDataEvent = GameEvents::GameEventTwoVars<bool, std::shared_ptr<LevelRuntimeData>>;
using StringChestDataManagerEvent = GameEvents::GameEvent<std::pair<std::string, IChestDataManager*>>;

// The channels that LoomwickEventsManager raises. They are there for the whole run, also before the hub is,
// so that any template can be wired to them (Listen.h).
struct HubChannels {
  using SimpleEvent = GameEvents::SimpleEvent;

  static HubChannels& Get();

  // InputLock raises this when the last lock ends, and the next one when the first begins. Locks
  // in between are silent.
  SimpleEvent onEnableInput{"onEnableInput"};
  SimpleEvent onDisableInput{"onDisableInput"};
  // Carries shared ownership, so a listener that keeps the value keeps the level alive.
  LevelRuntimeDataEvent onLevelOpened{"onLevelOpened"};
  SimpleEvent onCloseLevel{"onCloseLevel"};
  SimpleEvent onClaimDailyGift{"onClaimDailyGift"};
  SimpleEvent openHomeScreen{"openHomeScreen"};
  // Key and manager travel as one pair, because this kind of event has a single value. The manager
  // is a raw pointer that the channel does not own.
  StringChestDataManagerEvent openChestsPanel{"openChestsPanel"};
  LoomwickCommon::Events::GenericModalEvent onShowGenericModal{"onShowGenericModal"};
  SimpleEvent onShowSettings{"onShowSettings"};
  SimpleEvent onCloseSettings{"onCloseSettings"};
  SimpleEvent openWinningStreakActivationPopup{"openWinningStreakActivationPopup"};
  SimpleEvent openWinningStreakInfoPopup{"openWinningStreakInfoPopup"};
  StoreOpenOriginEvent openNeedMoreCoinsPopup{"openNeedMoreCoinsPopup"};
  SimpleEvent OnStarsScreenShowEvent{"OnStarsScreenShowEvent"};
  GameEvents::BoolEvent onProductPurchaseSucceedOrFailedPopup{"onProductPurchaseSucceedOrFailedPopup"};
  // Unlike the channel above, this one also hands its listeners a callback.
  ActionBoolEvent onActionProductPurchaseSucceedOrFailedPopup{"onActionProductPurchaseSucceedOrFailedPopup"};
  SimpleEvent startCollectableHandlers{"startCollectableHandlers"};
  SimpleEvent stopCollectableHandlers{"stopCollectableHandlers"};
};

}  // namespace Metagame
