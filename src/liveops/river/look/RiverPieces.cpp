/*
 * Builds the small objects of the river board: its pictures, the player tokens and the splash.
 * MakeRiverToken assembles a token around a body object and hands it the splash template, whose
 * builder is BuildRiverSplash. The pictures come through AddRiverPiece, which fixes the scenery
 * folder to "river".
 */
#include "liveops/river/look/RiverPieces.h"

#include "engine/motion/Animator.h"
#include "liveops/look/Scenery.h"
#include "liveops/river/board/RiverAdventureDeathSplash.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

void BuildRiverSplash(SceneObject& root) {
  // A rectangle of no size, so the picture and the drops are centred on the very point where the
  // splash is put.
  root.Add<Rectangle>().Put(Place::Center({0, 0}));
  AddRiverPiece(root, "splash");
  auto& animator = root.Add<Animator>();
  animator.unscaled = true;
  // The picture pops from 0.2 to full size in 0.25 s, stays opaque until 0.35 s, then fades while
  // still growing to 1.15. Both tracks end at 0.8 s.
  animator.states = {{"Splash", Clip()
                                    .Scale("splash", {{0, 0.2f}, {0.25f, 1, Ease::OutBack}, {0.8f, 1.15f}})
                                    .Fade("splash", {{0, 1}, {0.35f, 1}, {0.8f, 0}})}};

  ParticleEmitter& drops = AddBurst(root, Burst::Puff);
  drops.bursts = {{0, 10}};
  drops.size = {12, 24};
  drops.speed = {350, 650};
  drops.spread = 70;
  drops.gravity = 1500;
  root.Add<RiverAdventureDeathSplash>().myParticleSystem = drops;
}

const ObjectTemplate RiverSplashTemplate("RiverSplash", BuildRiverSplash);

}  // namespace

Picture& AddRiverPiece(Parent parent, const std::string& name, Vector2 position) {
  return AddScenery(parent, "river", name, position);
}

RiverAdventureBot& MakeRiverToken(SceneObject& root) {
  auto& token = root.Add<RiverAdventureBot>();
  token.canvasGroup = root.Add<Group>();
  // Tokens let touches through to whatever lies beneath them.
  token.canvasGroup->blocksTouches = false;
  token.canvasGroup->Box().Put(Place::Center({76, 76}));
  // The pictures and the name hang under the body, so moving or scaling it carries them all while
  // the root keeps its place.
  token.body = AddSpot(root, "Body").Object();
  token.playerFrame = AddRiverPiece(*token.body, "token_frame").Object();
  token.myImage = AddRiverPiece(*token.body, "token");
  AddRiverPiece(*token.body, "token_face");
  token.myName = AddLabel(
      *token.body, {.size = 23, .oneLine = true, .shadow = 2, .place = Place::Center({66, 30}, {0, -10})});
  token.myName->markup = false;  // players write these
  token.playerColor = Gold;
  token.deathSplash = RiverSplashTemplate;
  return token;
}

ObjectTemplate RiverTokenTemplate() {
  return {"RiverToken", [](SceneObject& root) { MakeRiverToken(root); }};
}

}  // namespace LiveOps::Look
