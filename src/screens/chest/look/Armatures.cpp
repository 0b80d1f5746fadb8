/*
 * Builds a chest from layered pictures and lights and gives it four clips for its animator. The
 * clips find what they move by path, such as "Figure/lid", so the names given in AddArmature and
 * those in the clips must agree. The whole chest moves as Figure, while Shadow and Flash lie
 * beside it under the root and so stay in place when it hops. The build decides which clips are
 * used and whether there is a second, open lid.
 */
#include "screens/chest/look/Armatures.h"

#include "kit/Basics.h"

namespace Screens::Look {

using namespace Engine;

namespace {

// The moment of bursting agrees with the default openAnimationBeforeOpenDuration, after which the
// rewards jump out; change them together.
constexpr float Bursts = 0.4f, RimHeight = 230;

// Between two heights above the foot: the frame that its group has in the drawings.
Picture& AddChestPart(Kit::Parent parent, const char* id, float from, float to, float joint) {
  // The part is placed by its joint, about which it turns and stretches. The lid spans 130 to 510
  // with its joint at 230, so its pivot is (230 - 130) / 380 = 0.26 and its lower edge still comes
  // out at 130.
  Place place = Place::Center({ChestDrawingSize.x, to - from}, {0, joint});
  place.pivot = {0.5f, (joint - from) / (to - from)};
  auto& part = AddWidget<Picture>(parent, id, place);
  part.blocksTouches = false;
  return part;
}

// It lands at 0.36 and, after a hop of 60, again at 0.74. The flattest scales follow each landing
// by a moment, at 0.42 and 0.78, and the shadow is widest at the first.
Clip ChestDropsIn() {
  Clip clip;
  clip.Move("Figure", {{0, {0, 900, 0}},
                       {0.36f, {0, 0, 0}, Ease::InQuad},
                       {0.46f, {0, 0, 0}},
                       {0.6f, {0, 60, 0}, Ease::OutQuad},
                       {0.74f, {0, 0, 0}, Ease::InQuad}})
      .Scale("Figure", {{0.3f, {0.88, 1.14, 1}},
                        {0.42f, {1.2, 0.76, 1}},
                        {0.56f, {0.95, 1.07, 1}},
                        {0.78f, {1.05, 0.94, 1}},
                        {0.92f, 1}})
      .Scale("Shadow", {{0, 0.2}, {0.42f, 1.15}, {0.6f, 0.9}, {0.78f, 1}});
  return clip;
}

Clip ChestSwellsUp() {
  Clip clip;
  clip.Scale("Figure", {{0, 0.1}, {0.45f, 1.14, Ease::OutCubic}, {0.68f, 0.96}, {0.9f, 1}})
      .Rotate("Figure", {{0, -24}, {0.45f, 6}, {0.68f, -2}, {0.9f, 0}})
      .Move("Figure", {{0, {0, 220, 0}}, {0.6f, {0, 0, 0}}})
      .Scale("Shadow", {{0, 0.1}, {0.6f, 1}});
  return clip;
}

// Something inside wants out.
Clip ChestFidgets() {
  // The lid rises and falls a little later than the figure, as if thrown up by the hop. The hoard
  // shows only from 0.6 to 0.98, while the lid is off the rim.
  Clip clip(1.9f);
  clip.Move("Figure",
            {{0.5f, {0, 0, 0}}, {0.7f, {0, 44, 0}, Ease::OutQuad}, {0.92f, {0, 0, 0}, Ease::InQuad}})
      .Rotate("Figure", {{0.54f, 0}, {0.64f, 4}, {0.76f, -4}, {0.9f, 0}})
      .Scale("Figure",
             {{0.25f, 1}, {0.44f, {1.06, 0.93, 1}}, {0.54f, 1}, {0.92f, 1}, {1, {1.06, 0.93, 1}}, {1.2f, 1}})
      .Move("Figure/lid", {{0.6f, {0, 0, 0}}, {0.8f, {0, 22, 0}}, {0.98f, {0, 0, 0}}})
      .Fade("Figure/hoard", {{0.59f, 0}, {0.6f, 1}, {0.98f, 1}, {0.99f, 0}})
      .Scale("Shadow", {{0.5f, 1}, {0.7f, 0.86}, {0.92f, 1}});
  return clip;
}

// The first and last keys are equal, so that a repeat shows no jump. The shadow is smallest at
// 1.1, when the chest is highest.
Clip ChestHovers() {
  Clip clip;
  clip.Move("Figure", {{0, {0, 0, 0}}, {1.1f, {0, 46, 0}}, {2.2f, {0, 0, 0}}})
      .Rotate("Figure", {{0, 0}, {0.55f, 2}, {1.65f, -2}, {2.2f, 0}})
      .Scale("Shadow", {{0, 1}, {1.1f, 0.82}, {2.2f, 1}});
  return clip;
}

// Shakes until 0.25, crouches just before the burst and stretches just after it. Hoard, beam and
// flash are timed from Bursts, so they move along with it.
Clip ChestBursts(ChestBuild build) {
  Clip clip;
  clip.Rotate("Figure", {{0, 0}, {0.05f, 4}, {0.1f, -5}, {0.15f, 6}, {0.2f, -5}, {0.25f, 0}})
      .Scale("Figure", {{0.22f, 1},
                        {Bursts - 0.06f, {1.16, 0.78, 1}},
                        {Bursts + 0.06f, {0.92, 1.14, 1}, Ease::OutQuad},
                        {0.66f, {1.04, 0.96, 1}},
                        {0.85f, 1}})
      .Fade("Figure/hoard", {{Bursts - 0.05f, 0}, {Bursts - 0.04f, 1}})
      .Fade("Figure/Beam", {{Bursts - 0.02f, 0}, {Bursts + 0.08f, 1}})
      .Scale("Figure/Beam", {{Bursts - 0.02f, 0.2}, {Bursts + 0.2f, 1.12, Ease::OutCubic}, {1, 1}})
      .Fade("Flash", {{Bursts - 0.04f, 0}, {Bursts + 0.04f, 1}, {0.8f, 0}})
      .Scale("Flash", {{Bursts - 0.04f, 0.3}, {0.8f, 1.5, Ease::OutCubic}});
  // A gift's lid flies off and fades; it has no "lid-open" part for the tracks further down.
  if (build == ChestBuild::Gift) {
    return clip.Move("Figure/lid", {{Bursts - 0.04f, {0, 0, 0}}, {0.85f, {520, 620, 0}, Ease::OutQuad}})
        .Rotate("Figure/lid", {{Bursts - 0.04f, 0}, {0.85f, -70, Ease::OutQuad}})
        .Fade("Figure/lid", {{0.65f, 1}, {0.85f, 0}});
  }
  // The closed lid is squashed to a fifth of its height and, at the burst, swapped for the open
  // one, which springs up from 0.3. Both have their joint at the rim, so the swap passes for one
  // movement.
  return clip.Scale("Figure/lid", {{Bursts - 0.05f, 1}, {Bursts, {1, 0.2, 1}}})
      .Fade("Figure/lid", {{Bursts - 0.01f, 1}, {Bursts, 0}})
      .Fade("Figure/lid-open", {{Bursts - 0.01f, 0}, {Bursts, 1}})
      .Scale("Figure/lid-open",
             {{Bursts, {1, 0.3, 1}}, {Bursts + 0.1f, {1, 1.18, 1}, Ease::OutQuad}, {0.7f, 1}});
}

// Starts from the alphas with which ChestBursts ends; after that only the beam pulses.
Clip ChestStandsOpen(ChestBuild build) {
  Clip clip;
  clip.Fade("Figure/lid", {{0, 0}})
      .Fade("Figure/hoard", {{0, 1}})
      .Fade("Figure/Beam", {{0, 1}, {1, 0.65}, {2, 1}});
  if (build != ChestBuild::Gift) clip.Fade("Figure/lid-open", {{0, 1}});
  return clip;
}

}  // namespace

ChestArmature& AddArmature(Kit::Parent parent, ChestBuild build, Vector2 foot, float scale) {
  auto& root = AddWidget<Rectangle>(parent, "Chest", Place::Center({}, foot));
  root.Object().SetLocalScale(scale);
  auto& armature = root.Add<ChestArmature>();
  const auto addLight = [](Kit::Parent on, const char* name, const char* picture, const Place& place,
                           Color color) {
    auto& light = Kit::AddIcon(on, picture, place);
    light.Object().SetName(name);
    light.preserveAspect = false;
    light.color = color;
  };
  const auto addPart = [&armature](Picture& part, float alpha) {
    part.SetAlpha(alpha);
    armature.parts.emplace_back(part);
  };

  // Later widgets are drawn over earlier ones: the beam and the open lid behind the hoard, the
  // hoard behind the body, the closed lid before it and the flash over all.
  addLight(root, "Shadow", "rewards/glow", Place::Center({820, 150}), Color::Hex(0x03051a));
  auto& figure = AddWidget<Rectangle>(root, "Figure", Place::Center({}));
  addLight(figure, "Beam", "rewards/beam",
           {.pivot = {0.5f, 0}, .position = {0, RimHeight}, .size = {860, 760}}, Color::Hex(0xffe9a8, 0));
  if (build != ChestBuild::Gift) addPart(AddChestPart(figure, "lid-open", 210, 510, RimHeight), 0);
  addPart(AddChestPart(figure, "hoard", 190, 350, RimHeight), 0);
  addPart(AddChestPart(figure, "body", -30, 260, 0), 1);
  addPart(AddChestPart(figure, "lid", 130, 510, RimHeight), 1);
  addLight(root, "Flash", "rewards/glow", Place::Center({900, 900}, {0, 280}), Color::Hex(0xfff6d8, 0));

  const bool premium = build == ChestBuild::Premium;
  armature.animator = root.Add<Animator>();
  // Runs in real time, even when game time is slowed or stopped.
  armature.animator->unscaled = true;
  armature.animator->states = {{"idle", premium ? ChestHovers() : ChestFidgets(), 0},
                               {"appear", premium ? ChestSwellsUp() : ChestDropsIn()},
                               {"open", ChestBursts(build)},
                               {"opened", ChestStandsOpen(build), 0}};
  return armature;
}

}  // namespace Screens::Look
