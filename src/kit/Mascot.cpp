/*
 * Puts the mascot together from the parts of one drawing, animates it with clips written as key
 * frames, and builds the pointing hand. Clips find their parts by path, such as
 * "Figure/Top/sprout", so the names given while building must match those in the clips. The two
 * mascots have different trees: the guiding one keeps all but its feet under "Top", the cheering
 * one has no "Top" but a "Shadow". Their clips can't be exchanged.
 */
#include "kit/Mascot.h"

#include "engine/ui/Group.h"
#include "kit/Motion.h"

namespace Kit {

using namespace Engine;

namespace {

// A point of the drawing, whose origin lies between the feet and whose y goes down, as a pivot of a part.
Vector2 JointOf(const Image& part, Vector2 point) {
  // For a part from (-50, -100) with size 100 x 80, the point (0, -80) is a share of (0.5, 0.25)
  // and so the pivot (0.5, 0.75). The part must not be empty, as its size divides.
  const Vector2 share = (point - part.Frame().Min()) / part.Size();
  return {share.x, 1 - share.y};
}

// `parent` has no size and lies on the origin of the drawing.
Picture& AddLimb(Parent parent, const std::string& id, Vector2 joint = {}) {
  const Image image = Image::Load("kit/mascot#" + id);
  // The joint is both position and pivot, so a part lands where the drawing has it whatever the
  // joint is; the joint just sets the point it turns around.
  Place place = Place::Center(image.Size(), {joint.x, -joint.y});
  place.pivot = JointOf(image, joint);
  auto& limb = AddWidget<Picture>(parent, id, place);
  limb.image = image;
  limb.blocksTouches = false;
  return limb;
}

void AddFigure(SceneObject& root) {
  // Puts the drawing's origin, between the feet, 215 below the middle of the box, 10 above its
  // lower edge. It is a Group so that a clip can fade the whole figure.
  auto& figure = AddWidget<Group>(root, "Figure", Place::Center({}, {0, -215}));
  AddLimb(figure, "foot-left");
  AddLimb(figure, "foot-right");
  // Holds what bobs while the mascot idles; the feet stay outside and keep still.
  auto& top = AddWidget<Rectangle>(figure, "Top", Place::Center({}));
  // Arms and sprout come before the body, which covers their joints; the faces come last, on top
  // of it.
  AddLimb(top, "arm-left", {-130, -160});
  AddLimb(top, "arm-right", {130, -160});
  AddLimb(top, "sprout", {0, -330});
  for (const char* id : {"body", "bow-tie", "face"}) {
    AddLimb(top, id);
  }
  // The other faces lie ready but unseen until MakeFace swaps them in.
  AddLimb(top, "face-glad").SetAlpha(0);
  AddLimb(top, "face-wink").SetAlpha(0);
}

Clip& MakeFace(Clip& clip, const std::string& face, float from, float to) {
  constexpr float Change = 0.01f;
  return clip.Fade("Figure/Top/face", {{from, 1}, {from + Change, 0}, {to, 0}, {to + Change, 1}})
      .Fade("Figure/Top/" + face, {{from, 0}, {from + Change, 1}, {to, 1}, {to + Change, 0}});
}

Clip MascotAppears() {
  Clip clip;
  // Stretched on the way up, squashed at 0.54 just after landing at 0.48.
  clip.Scale("Figure", {{0, 0.05},
                        {0.25f, {0.92, 1.1, 1}, Ease::OutQuad},
                        {0.45f, 1},
                        {0.54f, {1.12, 0.86, 1}},
                        {0.75f, 1}})
      .Move("Figure", {{0, {0, 0, 0}}, {0.25f, {0, 110, 0}, Ease::OutQuad}, {0.48f, {0, 0, 0}, Ease::InQuad}})
      .Rotate("Figure/Top/arm-left", {{0, -100}, {0.45f, -90}, {0.8f, 0}})
      .Rotate("Figure/Top/arm-right", {{0, 40}, {0.45f, 35}, {0.8f, 0}})
      .Rotate("Figure/Top/sprout", {{0.3f, 0}, {0.55f, 18}, {0.8f, 0}});
  return MakeFace(clip, "face-glad", 0, 0.7f);
}

Clip MascotIdles() {
  Clip clip;
  // Each track ends on the value it starts with, so the clip repeats without a jump.
  clip.Move("Figure/Top",
            {{0, {0, 0, 0}}, {0.7f, {0, -9, 0}}, {1.4f, {0, 0, 0}}, {2.1f, {0, -9, 0}}, {2.8f, {0, 0, 0}}})
      .Rotate("Figure/Top/sprout", {{0, 0}, {0.9f, 8}, {2, -8}, {2.8f, 0}})
      .Rotate("Figure/Top/arm-right", {{0, 0}, {0.35f, 12}, {0.7f, 0}, {1.05f, 12}, {1.4f, 0}});
  return MakeFace(clip, "face-glad", 2.2f, 2.34f);
}

Clip MascotDisappears() {
  Clip clip;
  clip.Rotate("Figure/Top/arm-right", {{0, 0}, {0.1f, 45}, {0.2f, 15}, {0.3f, 45}})
      .Scale("Figure", {{0.2f, 1}, {0.3f, 1.08}, {0.45f, 0.05, Ease::InQuad}})
      .Fade("Figure", {{0.42f, 1}, {0.45f, 0}});
  // The plain face returns from 0.45 on, when the figure has faded out.
  return MakeFace(clip, "face-wink", 0, 0.45f);
}

Clip MascotCheers() {
  Clip clip;
  // The hop peaks at 0.28, where the shadow is smallest; both are back at 0.56, and the squash
  // follows.
  clip.Move("Figure", {{0, {0, 0, 0}}, {0.28f, {0, 70, 0}, Ease::OutQuad}, {0.56f, {0, 0, 0}, Ease::InQuad}})
      .Scale("Figure", {{0, 1}, {0.14f, {0.96, 1.05, 1}}, {0.56f, 1}, {0.63f, {1.08, 0.9, 1}}, {0.72f, 1}})
      .Rotate("Figure", {{0, 0}, {0.28f, 5}, {0.56f, 0}})
      .Rotate("Figure/cheer-arm-left", {{0, 25}, {0.28f, -8}, {0.72f, 25}})
      .Rotate("Figure/cheer-arm-right", {{0, -25}, {0.28f, 8}, {0.72f, -25}})
      .Rotate("Figure/sprout", {{0, 0}, {0.2f, -10}, {0.5f, 10}, {0.72f, 0}})
      .Scale("Shadow", {{0, 1}, {0.28f, 0.75, Ease::OutQuad}, {0.56f, 1, Ease::InQuad}});
  return clip;
}

Animator& MakeMascot(Rectangle& box) {
  box.SetSizeDelta({540, 450});
  AddFigure(box.Object());
  auto& animator = box.Add<Animator>();
  animator.unscaled = true;
  // "appear" plays once and hands over to "idle"; "disappear" names no state to follow it.
  animator.states = {
      {"idle", MascotIdles(), 0}, {"appear", MascotAppears(), 1, "idle"}, {"disappear", MascotDisappears()}};
  return animator;
}

}  // namespace

const ObjectTemplate MascotTemplate("Mascot", [](SceneObject& root) { MakeMascot(root.Add<Rectangle>()); });

Animator& AddMascot(Parent parent, Vector2 position, float scale) {
  auto& box = AddWidget<Rectangle>(parent, "Mascot", Place::Center({}, position));
  // The scale sits on the outer box, as the clips set the scale of the figure inside and would
  // overwrite it there.
  box.Object().SetLocalScale(scale);
  return MakeMascot(box);
}

Animator& AddCheeringMascot(Parent parent, Vector2 position) {
  auto& box = AddWidget<Rectangle>(parent, "Mascot", Place::Center({540, 450}, position));
  auto& shadow = AddWidget<Picture>(box, "Shadow", Place::Center({300, 40}, {0, -235}));
  shadow.image = Image::FromSvg(
      "<svg width='300' height='40'><ellipse cx='150' cy='20' rx='150' ry='20' fill='#14144e' "
      "opacity='0.35'/></svg>");
  shadow.blocksTouches = false;

  auto& figure = AddWidget<Rectangle>(box, "Figure", Place::Center({}, {0, -215}));
  AddLimb(figure, "cheer-arm-left", {-130, -170});
  AddLimb(figure, "cheer-arm-right", {130, -170});
  AddLimb(figure, "sprout", {0, -330});
  for (const char* id : {"cheer-foot-left", "cheer-foot-right", "body", "bow-tie", "cheer-face"}) {
    AddLimb(figure, id);
  }
  auto& animator = box.Add<Animator>();
  animator.unscaled = true;
  animator.states = {{"cheer", MascotCheers(), 0}};
  return animator;
}

Rectangle& AddHand(Parent parent, Vector2 tip, bool bounces) {
  constexpr Vector2 FingerTip{0.36f, 0.97f};
  constexpr float Bounce = 18;
  auto& hand = AddWidget<Rectangle>(parent, "Hand", Place::Center({}, tip));
  hand.Object().SetAngle(14);
  const Image image = Image::Load("kit/hand");
  // The drift goes 18 to either side, so a glove resting at -18 moves between -36 and 0: its
  // finger touches the tip but doesn't pass it.
  Place place = Place::Center(image.Size() * 1.15f, {0, bounces ? -Bounce : 0});
  place.pivot = FingerTip;
  auto& glove = AddWidget<Picture>(hand, "Glove", place);
  glove.image = image;
  glove.blocksTouches = false;
  if (bounces) {
    Drift(glove, {0, Bounce}, 0.8f);
  }
  return hand;
}

}  // namespace Kit
