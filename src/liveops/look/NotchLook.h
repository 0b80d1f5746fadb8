/*
 * Builds a round progress notch out of a coloured disc with ring and token and a pill for the
 * time, and works for a type that has the fields assigned here.
 */
#pragma once

#include "liveops/look/EventButtons.h"

namespace LiveOps::Look {

// The whole look of a BaseChallengeProgressNotch, on its own object.
template <class Notch>
void DressNotch(Notch& notch, Kit::Color color, const Kit::Icon& token) {
  using Engine::Place;
  Engine::SceneObject& root = notch.Object();
  notch.canvasGroup = root.Add<Engine::Group>();
  notch.canvasGroup->Box().Put(Place::Center({160, 160}));
  notch.layoutElement = root.Add<Engine::LayoutItem>();
  Kit::Solid& disc = Kit::AddBox(root, "Disc", {.color = color, .radius = 75, .side = 8, .rim = 6},
                                 Place::Center({150, 150}, {0, 16}));
  notch.circularProgressBar = AddCircularProgressBar(disc, {.place = Place::Center({130, 130})});
  // The type of circularProgressBar depends on Notch, so the word template is needed for the
  // compiler to read the bracket after Need as a template argument.
  notch.circularProgressBar->template Need<Engine::Picture>().color = Engine::Mix(color, Kit::Night, 0.34f);
  notch.collectableImage = Kit::AddIcon(disc, token, Place::Center({92, 92}));
  // Around the middle the disc reaches from -59 to 91 and the pill from -88 to -44, so the pill,
  // added later, overlaps the lowest 15 of the disc.
  Kit::Solid& pill = Kit::AddBox(root, "Time", {.color = Kit::Deep, .radius = 22, .side = 0, .rim = 0},
                                 Place::Center({160, 44}, {0, -66}));
  notch.timeRemainingText =
      Kit::AddLabel(pill, {.size = 30, .oneLine = true, .place = Place::Fill(10, 0, 10, 0)});
}

}  // namespace LiveOps::Look
