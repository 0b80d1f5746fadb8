#pragma once

#include "engine/base/Describe.h"
#include "engine/base/Math.h"

namespace Platform {

enum class AdFormat { Banner, MediumRectangle, Interstitial, Rewarded };
BOOST_DESCRIBE_ENUM(AdFormat, Banner, MediumRectangle, Interstitial, Rewarded)

inline bool IsFullscreen(AdFormat format) {
  return format == AdFormat::Interstitial || format == AdFormat::Rewarded;
}

// What a network tells of one advertisement. A banner opens when the player follows it.
enum class AdEvent { Loaded, FailedToLoad, Opened, FailedToShow, Paid, Clicked, Rewarded, Closed };
BOOST_DESCRIBE_ENUM(AdEvent, Loaded, FailedToLoad, Opened, FailedToShow, Paid, Clicked, Rewarded, Closed)

// Where a banner stands: in the middle of an edge, or at a point.
struct AdSpot {
  enum class Edge { Bottom, Top, None };
  Edge edge = Edge::Bottom;
  Engine::Vector2 corner;  // without an edge: its upper left one, in dp from that of the safe area
};

}  // namespace Platform
