/*
 * Takes a tooltip from the pool, hangs it on this component's object and sets it up for the
 * caller.
 */
#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "play/RuvTooltip.h"
#include "presentation/common/PoolManager.h"

namespace Play {

// Places tooltips on its own object.
class TooltipController final : public Engine::Component {
 public:
  Engine::ObjectTemplate tooltipPrefab;  // a RuvTooltip

  RuvTooltip& ShowTooltipInPlace(const std::string& tooltipTextKey, Puzzle::Cell size,
                                 Engine::Vector2 position) {
    using Loomwick::LWKPoolManager::Scripts::PoolManager;
    auto& tooltip = PoolManager::InstantiatePooledObject<RuvTooltip>(tooltipPrefab, &Object());
    // All three values are set on each call, because a pooled tooltip may still carry those of its
    // last use.
    tooltip.SetKey(tooltipTextKey);
    tooltip.SetSize(size);
    tooltip.SetPosition(position);
    return tooltip;
  }
};

}  // namespace Play
