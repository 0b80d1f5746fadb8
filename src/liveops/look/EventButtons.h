#pragma once

#include <string>

#include "kit/Kit.h"
#include "liveops/views/CircularProgressBar.h"
#include "liveops/views/CollectingShowButton.h"

namespace LiveOps::Look {

enum class Gauge { None, Bar, Ring };

struct ShowButtonOptions {
  Kit::Icon icon;
  Kit::Color color = Kit::Gift;
  std::string captionKey;  // in the pill, in place of the time that is left
  // For a CollectingShowButton:
  Kit::Icon collectable;  // what flies in; else the icon
  Gauge gauge = Gauge::None;
};

// The whole look of a button in a column, on the button's own object: tile, icon, time, count, red dot, lock
// and the mark of a missing connection. It is hidden until its controller enables it.
//   DressShowButton(root.Add<WheelButton>(), {.icon = "wheel", .color = Kit::Berry});
Kit::EventButton DressShowButton(ChallengeShowButton& button, const ShowButtonOptions& options);
Kit::EventButton DressShowButton(CollectingShowButton& button, const ShowButtonOptions& options);

// A green call to claim, over the pill of the time.
Kit::Solid& AddClaimTag(const Kit::EventButton& tile, const std::string& key);
// A number on a dark disc in the lower right corner, such as a rank. Its parent object is the disc.
Engine::Label& AddRankDisc(Kit::Parent button);

CircularProgressBar& AddCircularProgressBar(Kit::Parent parent, const Kit::RingOptions& options);

// Carries a CollectedItemAnimationHomeScreen.
extern const Engine::ObjectTemplate CollectedItemTemplate;

// After every win the play button waits for these small motions.
inline constexpr HomeButtonWithCircularBarAnimationTimings BriskCollecting{
    {.fadeInDuration = 0.1f, .moveToTargetPosition = 0.2f, .stayInViewDuration = 0.3f}, 0.2f};

}  // namespace LiveOps::Look
