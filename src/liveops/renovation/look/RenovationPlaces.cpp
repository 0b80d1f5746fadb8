/*
 * Builds the cafe and the garden from a drawing and a table of steps. BuildPlace creates one
 * controller for the untouched place and one for each step; AddPlaceStep then adds the old and the
 * new look of a step and writes the substeps that lead from one to the other. Small things vanish
 * in dust before the new one pops in, while surfaces are painted or cleaned over the old one. The
 * step types serve as indexes, so they must run from 1 to the number of steps without gaps or
 * repeats.
 */
#include <fmt/format.h>

#include "kit/Kit.h"
#include "liveops/look/Scenery.h"
#include "liveops/look/SoftPicture.h"
#include "liveops/renovation/FullScreenImageUI.h"
#include "liveops/renovation/RenovateController.h"
#include "liveops/renovation/RenovateEventView.h"
#include "liveops/renovation/RenovateStepButtonHolder.h"
#include "liveops/renovation/RenovationButtonController.h"
#include "liveops/renovation/RenovationStepObjectController.h"
#include "liveops/renovation/look/RenovationLook.h"

// A place is one drawing with the groups "before-N", "after-N" and "icon-N" for each step. It is composed for
// 1080 x 1920; its surfaces reach beyond that, for taller and wider screens.
namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;
using Presentation::RenovateSoundEnum;

namespace {

// One row of a place's table. The type picks the groups in the drawing and the controller, while
// the row's position in the table decides only what lies in front of what.
struct PlaceStep {
  int type;
  Vector2 button;  // in the drawing
  RenovateSoundEnum sound;
  bool isSurface = false;  // too large to pop in: the new one comes over the old
};

struct PlaceDesign {
  std::string drawing, tutorialKey;
  Color surroundings;
  std::vector<PlaceStep> steps;  // from the back to the front
};

// From the drawing, with its origin at the top left and y running down, to the place, with its
// origin in the middle and y running up: {860, 800} becomes {320, 160}.
Vector2 OnPlace(Vector2 inDrawing) {
  return {inDrawing.x - 540, 960 - inDrawing.y};
}

// Gives an animator one rule per state, with the trigger named like the state, so that
// SetTrigger("Appear") leads to "Appear". The names must match those that RenovationObject and
// CleanAnimationController fire.
Animator& AddTriggeredClips(const Component& piece, std::vector<Animator::State> states) {
  auto& animator = piece.Object().Add<Animator>();
  for (const Animator::State& state : states)
    animator.rules.push_back({.trigger = state.name, .to = state.name});
  // Only now, as the loop above still reads the names.
  animator.states = std::move(states);
  return animator;
}

// Below an object that stands where the group was drawn. It grows from its foot. What is wider than a phone
// ends softly in the place's surroundings.
Picture& AddPlaceGroup(Parent place, const std::string& drawing, const std::string& id) {
  const Image image = Image::Load(drawing + "#" + id);
  // The spot takes the size and centre of the group's frame in the drawing, so that the pieces fit
  // together as they were drawn. The picture is a child of it and can scale and fade without
  // moving the spot.
  auto& spot = AddWidget<Rectangle>(place, id, Place::Center(image.Size(), OnPlace(image.Frame().Center())));
  Place foot = Place::Fill();
  // The pivot lies a fifth of the way up, so scaling keeps the lower part nearly in place.
  foot.pivot = {0.5f, 0.2f};
  Picture& picture = AddSoftPicture(spot, image.Name(), foot, image.Size().x > 1080 ? 170 : 0);
  picture.blocksTouches = false;
  return picture;
}

// A puff of particles over about 70 % of the picture's width and height. It hangs on the picture's
// parent, so it does not scale or fade with the picture, and stays off until RenovationObject
// switches it on.
ParticleEmitter& AddCloudOver(const Picture& thing) {
  ParticleEmitter& cloud = AddBurst(*thing.Object().Parent(), Burst::Puff);
  cloud.shape = ParticleEmitter::Shape::Box;
  cloud.extent = thing.image.Size() * 0.7f;
  cloud.life = {0.45f, 0.85f};
  cloud.Object().SetActive(false);
  return cloud;
}

// The part that old and new things share. "Appear" grows from 0.3, stretches tall at 0.22 seconds,
// squashes wide at 0.36 and settles at 0.5. "Disappear" swells a little, then shrinks and is
// invisible at 0.36, while RenovationObject starts the dust at 0.2, so the cloud covers the end of
// it.
RenovationObject& MakeRenovationThing(Picture& picture) {
  auto& thing = picture.Object().Parent()->Add<RenovationObject>();
  thing.targetImage = picture;
  thing.targetAnim = AddTriggeredClips(
      picture,
      {{"Appear_Immediately", Clip()},
       {"Appear",
        Clip()
            .Scale("",
                   {{0, 0.3}, {0.22f, {0.96, 1.14, 1}, Ease::OutQuad}, {0.36f, {1.06, 0.94, 1}}, {0.5f, 1}})
            .Fade("", {{0, 0}, {0.12f, 1}})},
       {"Disappear",
        Clip().Scale("", {{0, 1}, {0.14f, 1.06}, {0.36f, 0.6}}).Fade("", {{0.14f, 1}, {0.36f, 0}})}});
  return thing;
}

RenovationObject& MakeOldThing(Picture& picture) {
  RenovationObject& thing = MakeRenovationThing(picture);
  ParticleEmitter& dust = AddCloudOver(picture);
  dust.size = {70, 150};
  dust.otherStartColor = Color::Hex(0xd9cfc8);
  // Only the disappearing gets particles: when an old thing comes back it does so without an
  // effect, and RenovationObject skips the empty reference.
  thing.disappearParticles = dust.Object();
  return thing;
}

RenovationObject& MakeNewThing(Picture& picture) {
  RenovationObject& thing = MakeRenovationThing(picture);
  ParticleEmitter& sparkles = AddCloudOver(picture);
  sparkles.images = {Image::Load("renovation/lights#sparkle")};
  sparkles.otherStartColor = Color::Hex(0xffd54a);
  // The reverse of an old thing: sparkles when it comes, nothing when it goes.
  thing.appearParticles = sparkles.Object();
  return thing;
}

// Fades below the new one when that has come: at their soft edges both together are denser.
RenovationObject& MakeOldSurface(Picture& picture) {
  auto& surface = picture.Object().Parent()->Add<RenovationObject>();
  surface.targetImage = picture;
  // There is no "Appear" here, because the substeps made for old looks show them only without
  // animation.
  surface.targetAnim = AddTriggeredClips(
      picture, {{"Appear_Immediately", Clip()}, {"Disappear", Clip().Fade("", {{0, 1}, {0.3f, 0}})}});
  return surface;
}

// The tool crosses the place at `height` while the surface comes through.
CleanAnimationController& MakeNewSurface(Picture& picture, Parent tools, const Icon& toolIcon, float height) {
  auto& surface = picture.Object().Parent()->Add<CleanAnimationController>();
  // The controller of a new surface never switches the picture's object off, so being hidden means
  // an alpha of 0.
  const Clip unseen = Clip().Fade("", {{0, 0}});
  // The surface fades in between 0.1 and 1.2 seconds, while the tool is still on its way.
  surface.anim = AddTriggeredClips(
      picture, {{"Hide", unseen}, {"Show", Clip()}, {"Animate", Clip().Fade("", {{0.1f, 0}, {1.2f, 1}})}});

  Picture& tool = AddIcon(AddSpot(tools, "Tool", {0, height}), toolIcon, Place::Center({280, 280}));
  tool.blocksTouches = false;
  // Six points, 0.26 seconds apart, take the tool in a zigzag from x = -400 to 400. It is visible
  // from 0.1 seconds and gone at 1.3, when the last stroke ends.
  const Clip strokes = Clip()
                           .Fade("", {{0, 0}, {0.1f, 1}, {1.1f, 1}, {1.3f, 0}})
                           .Move("", {{0, {-400, -120, 0}},
                                      {0.26f, {-240, 140, 0}},
                                      {0.52f, {-80, -140, 0}},
                                      {0.78f, {80, 140, 0}},
                                      {1.04f, {240, -140, 0}},
                                      {1.3f, {400, 120, 0}}});
  // Both resting states leave the tool unseen; it appears only while the surface is being worked
  // on.
  surface.animOverlay = AddTriggeredClips(tool, {{"Hide", unseen}, {"Show", unseen}, {"Animate", strokes}});
  return surface;
}

// Adds both looks of a step and the substeps of its controller. The old look is added before the
// new one, so that the new one lies in front of it. The things of earlier rows lie behind both.
void AddPlaceStep(RenovateEventView& view, Parent things, Parent tools, const std::string& drawing,
                  const PlaceStep& step) {
  using Category = SubStepAnimationCategory;
  Picture& before = AddPlaceGroup(things, drawing, fmt::format("before-{}", step.type));
  RenovationObject& old = step.isSurface ? MakeOldSurface(before) : MakeOldThing(before);
  Picture& after = AddPlaceGroup(things, drawing, fmt::format("after-{}", step.type));
  // Controller 0 collects the old looks of the whole table, so showing it brings up the untouched
  // place.
  view.stepAnimationObjects[0]->renovationSubsteps.push_back(
      {.animationCategory = Category::Show, .renovationObject = old});

  // The final states are the reverse of the defaults: once the step is shown the old look is gone,
  // and hiding the step brings it back.
  RenovationStepSubstep leave{.animationCategory = Category::HideWithAnimation,
                              .renovationObject = old,
                              .finalStateOnShow = SubStepFinalState::Hide,
                              .finalStateOnHide = SubStepFinalState::Show};
  RenovationStepObjectController& object = *view.stepAnimationObjects.at(static_cast<std::size_t>(step.type));
  if (step.isSurface) {
    // Painting uses the step's own icon as the tool, other surfaces use icon 1: the cafe's walls,
    // type 3 with Paint, get "renovation/cafe#icon-3", and its floor, type 2 with Clean, gets
    // "renovation/cafe#icon-1".
    const Icon tool =
        fmt::format("{}#icon-{}", drawing, step.sound == RenovateSoundEnum::Paint ? step.type : 1);
    // The old surface leaves only after 1.3 seconds, when the new one has been opaque since 1.2,
    // so no gap shows between them. The delay is set before the list is built, because the list
    // takes a copy.
    leave.delay = object.animationDuration = 1.3f;
    object.renovationSubsteps = {
        {.renovationObject = MakeNewSurface(after, tools, tool, OnPlace(step.button).y),
         .soundsToPlay = {{0, step.sound}, {1, RenovateSoundEnum::Sparkle}}},
        leave};
  } else {
    // The other way round from a surface: the old thing goes first and is invisible after 0.36
    // seconds. The new one starts at 0.45 and has settled at 0.95, within the duration of 1.1.
    leave.soundsToPlay = {{0, step.sound}};
    object.animationDuration = 1.1f;
    object.renovationSubsteps = {leave,
                                 {.renovationObject = MakeNewThing(after),
                                  .delay = 0.45f,
                                  .soundsToPlay = {{0, RenovateSoundEnum::Sparkle}}}};
  }
}

// A point without size where the step's button stands, with the side for the bubble chosen so that
// it opens towards the middle. Steps low in the drawing get it above, the others below; those more
// than 280 from the middle get it on the inner side. The cafe's walls, at {320, 160}, get TopLeft.
// Its window, at y = 720 and x = -84, is not beyond either limit and gets Bottom.
RenovateStepButtonHolder& AddStepLocation(Parent place, const PlaceStep& step) {
  const Vector2 spot = OnPlace(step.button);
  auto& holder = AddWidget<Rectangle>(place, fmt::format("Step{}", step.type), Place::Center({0, 0}, spot))
                     .Add<RenovateStepButtonHolder>();
  using enum PlayPopupPlacement;
  const bool above = step.button.y > 720;
  const bool atLeft = spot.x < -280;
  const bool atRight = spot.x > 280;
  holder.whereToPlacePopup = above ? (atLeft    ? TopRight
                                      : atRight ? TopLeft
                                                : Top)
                                   : (atLeft    ? BottomRight
                                      : atRight ? BottomLeft
                                                : Bottom);
  // These replace the component's defaults. For the walls the bubble's position is then 90 to the
  // left of the button and 236 above it.
  holder.topDistance = 236;
  holder.botDistance = -350;
  holder.leftDistance = -90;
  holder.rightDistance = 90;
  return holder;
}

// The bubble that invites the player to play on. It has the same parent as the step holders, so a
// position from GetPlayMorePopupPosition fits it unchanged.
void AddPlayMore(RenovateEventView& view) {
  Solid& card = AddCard(view, Place::Center({460, 270}), "PlayMore");
  AddLabel(card, {.key = "lwk_renovate_play_more", .size = SmallSize, .place = Place::Fill(24, 150, 24, 18)});
  view.playMorePopup = card.Object();
  view.playMoreCanvasGroup = card.Add<Group>();
  view.playMoreButton = AddButton(
      card,
      {.key = "lwk_renovate_play", .place = Place::At({0.5f, 0}, {300, 100}, {0, 40}), .name = "PlayLevel"});
}

// Puts a whole place together. The controllers must exist before the loop over the steps, which
// looks them up by type, and the hand needs the location of step 1 after it.
void BuildPlace(SceneObject& root, const PlaceDesign& design) {
  auto& view = root.Add<RenovateEventView>();
  root.Add<Rectangle>().Put(Place::Center({1080, 1920}));
  auto& surroundings = AddWidget<Picture>(root, "Surroundings", Place::Center({1080, 1920}));
  surroundings.color = design.surroundings;
  surroundings.Add<FullScreenImageUI>();

  auto& things = AddWidget<Rectangle>(root, "Things", Place::Fill());
  // One more than there are steps, as 0 is the untouched place: 16 steps give 17 controllers, all
  // on the one object that holds the things. The index of a controller equals its stepId.
  for (std::size_t id = 0; id <= design.steps.size(); ++id) {
    view.stepAnimationObjects.emplace_back(things.Add<RenovationStepObjectController>());
    view.stepAnimationObjects.back()->stepId = static_cast<int>(id);
  }
  // Sized beforehand because the table is in drawing order and the locations are in order of type:
  // the cafe's first row is type 3 and goes to index 2.
  view.stepLocations.resize(design.steps.size());
  for (const PlaceStep& step : design.steps) {
    // The tools hang on the root, outside the things, so a tool is not buried under pieces that
    // later rows add.
    AddPlaceStep(view, things, root, design.drawing, step);
    view.stepLocations.at(static_cast<std::size_t>(step.type - 1)) = AddStepLocation(root, step);
  }
  view.buttonPrefab = RenovationStepButtonTemplate;
  AddPlayMore(view);

  // The front is step 1, wherever its row stands in the table. In both places it is drawn at {540,
  // 1120}, which gives {0, -160}, and so the hand is put at {90, -350}.
  const Vector2 opening = view.stepLocations.front()->Need<Rectangle>().AnchoredPosition();
  view.tutorialHand = AddHand(root, opening + Vector2{90, -190}).Object();
  view.tutorialHand->SetActive(false);
  view.tutorialBannerPlaceholder = AddSpot(root, "Banner", {0, 680});
  view.tutorialLocalizationKey = design.tutorialKey;

  auto& confetti = AddWidget<Rectangle>(root, "Confetti", Place::Fill());
  for (const float x : {-300.f, 300.f})
    AddBurst(confetti, Burst::Confetti, {x, -200});
  view.confettiParticles = confetti.Object();
}

}  // namespace

// Rows run from the back to the front, with the two surfaces first so that they do not cover the
// things. Moving a row changes what overlaps what, while changing its type changes the groups it
// uses and its place among the steps. The menu also has Paint, but as it is not a surface that
// only sets its sound.
void BuildRenovateCafe(SceneObject& root) {
  using enum RenovateSoundEnum;
  BuildPlace(root, {.drawing = "renovation/cafe",
                    .tutorialKey = "lwk_tutorial_renovate_cafe",
                    .surroundings = Color::Hex(0x3c2a30),
                    .steps = {{3, {860, 800}, Paint, true},     // walls
                              {2, {540, 1420}, Clean, true},    // floor
                              {4, {456, 720}, Hammer},          // window
                              {6, {170, 960}, Drill},           // door
                              {12, {170, 790}, Paint},          // menu
                              {10, {860, 560}, Drill},          // shelves
                              {7, {850, 500}, Drill},           // lamps
                              {5, {820, 1200}, Hammer},         // counter
                              {9, {900, 1090}, Drill},          // coffee
                              {11, {520, 1040}, MagicPoof},     // cakes
                              {14, {250, 1500}, MagicPoof},     // rug
                              {1, {540, 1120}, Clean},          // rubbish
                              {13, {900, 1300}, Hammer},        // stools
                              {8, {310, 1400}, Hammer},         // table
                              {15, {900, 1290}, MagicPoof},     // plants
                              {16, {600, 1440}, MagicPoof}}});  // cat
}

// The same scheme as the cafe, with the same 16 types in an order of its own. The birdhouse, at
// {905, 700}, lies above the limit of 720 and 365 to the right of the middle, so its bubble opens
// at the bottom left.
void BuildRenovateGarden(SceneObject& root) {
  using enum RenovateSoundEnum;
  BuildPlace(root, {.drawing = "renovation/garden",
                    .tutorialKey = "lwk_tutorial_renovate_garden",
                    .surroundings = Color::Hex(0x1f4a3a),
                    .steps = {{3, {680, 880}, Paint, true},   // fence and sky
                              {2, {540, 1420}, Clean, true},  // lawn
                              {5, {540, 1380}, Hammer},       // path
                              {15, {530, 840}, MagicPoof},    // roses
                              {6, {880, 760}, MagicPoof},     // tree
                              {4, {200, 860}, Hammer},        // shed
                              {7, {330, 520}, Drill},         // lanterns
                              {13, {580, 800}, Drill},        // swing
                              {12, {905, 700}, Hammer},       // birdhouse
                              {10, {210, 1020}, MagicPoof},   // flowers
                              {11, {850, 1190}, MagicPoof},   // vegetables
                              {1, {540, 1120}, Clean},        // leaves
                              {8, {420, 1420}, Paint},        // bench
                              {9, {860, 1300}, Clean},        // pond
                              {14, {240, 1440}, MagicPoof},   // picnic
                              {16, {850, 1420}, Hammer}}});   // kennel
}

}  // namespace LiveOps::Look
