/*
 * Builds the effects of the power-ups and of breaking crates in code and hands each to its field
 * of the LevelController. Hammer, lightning and bomb share one pattern: a clip written around the
 * moment Blow goes to AddStroke, which makes the moving object, and then the sprites named in the
 * clip are added below it. Clip, shake and particles each keep their own time, so all take it from
 * the same Blow. The magnet has no clip; its controller gets the parts and a few durations
 * instead.
 */
#include "puzzle/look/Effects.h"

#include "engine/draw/ParticleEmitter.h"
#include "engine/motion/Animator.h"
#include "puzzle/effects/BombEffectController.h"
#include "puzzle/effects/CrateBreakEffectController.h"
#include "puzzle/effects/ExecuteActionOnAnimationAlert.h"
#include "puzzle/effects/ExplosionShake.h"
#include "puzzle/effects/HammerEffectController.h"
#include "puzzle/effects/MagnetEffectController.h"
#include "puzzle/look/Labels.h"
#include "puzzle/look/Themes.h"

namespace Puzzle::Look {

using Engine::Clip;
using Engine::Color;
using Engine::Ease;
using Engine::Image;
using Engine::ParticleEmitter;
using Engine::SceneObject;
using Engine::Vector3;

namespace {

// Base of the sorting orders, to which the helpers add. In a strike, from back to front: shockwave
// 0, smoke 1, flash 2, debris 3, then the striking object from 4 up.
constexpr int EffectOrder = 20;
constexpr auto Hit = ExecuteActionOnAnimationAlert::Alert;

// --- particles ---

ParticleEmitter& AddParticles(SceneObject& parent, const std::string& name, std::vector<const char*> pictures,
                              int order) {
  // The emitter sits on a child of its own, so a caller can move it without moving its siblings.
  auto& particles = parent.AddChild(name).Add<ParticleEmitter>();
  for (const char* picture : pictures) {
    particles.images.push_back(Image::Load(std::string("board/") + picture));
  }
  particles.sortingOrder = EffectOrder + order;
  return particles;
}

// Pieces of the toy, thrown about at a moment of the effect.
ParticleEmitter& AddDebris(SceneObject& parent, float at, int count, float force) {
  auto& debris = AddParticles(parent, "Debris", {"chunk1", "chunk2", "chunk1"}, 3);
  debris.bursts = {{at, count}};
  debris.duration = at + 0.1f;
  debris.life = {0.5f, 0.9f};
  // Speed and gravity grow together with the force, so a stronger blow throws farther at a similar
  // curve: force 10 gives speeds from 4 to 10 and gravity 16.
  debris.speed = {force * 0.4f, force};
  debris.gravity = force * 1.6f;
  debris.drag = 0.8f;
  debris.size = {0.2f, 0.46f};
  debris.endSize = 0.35f;
  debris.angle = {0, 360};
  debris.spin = {-500, 500};
  debris.endColor = {1, 1, 1, 0.9f};
  return debris;
}

// The width scales the place, speed and size of the puffs alike: at 2 they start within 0.6 and
// measure 0.7 to 1.2.
ParticleEmitter& AddSmoke(SceneObject& parent, float at, int count, float width) {
  auto& smoke = AddParticles(parent, "Smoke", {"smoke"}, 1);
  smoke.bursts = {{at, count}};
  smoke.duration = at + 0.1f;
  smoke.shape = ParticleEmitter::Shape::Circle;
  smoke.extent = {width * 0.3f, 0};
  smoke.life = {0.45f, 0.8f};
  smoke.speed = {width * 0.6f, width * 1.5f};
  smoke.drag = 3;
  smoke.size = {width * 0.35f, width * 0.6f};
  // Grows to one and a half times its size, unlike the debris, which shrinks.
  smoke.endSize = 1.5f;
  smoke.angle = {0, 360};
  smoke.spin = {-60, 60};
  return smoke;
}

// --- hammer, lightning and bomb ---

// The moving part of a strike: what its clip moves, and the shake that begins with the blow.
struct Stroke {
  // What AddStroke made and the caller still has to finish: sprites go below root, and the shake
  // lacks its strength and duration.
  SceneObject& root;
  ExplosionShake& shake;
};

// Takes the clip by value, since it adds the event for the blow and moves it into the animator.
// The sprites don't exist yet at this point; their names and nesting must later match the paths in
// the clip, such as "Bomb/Spark".
Stroke AddStroke(StrikeEffect& effect, Clip clip, float blow) {
  SceneObject& root = effect.Object().AddChild("Effect");
  // The event marks the blow within the clip under the name that ExecuteActionOnAnimationAlert
  // defines.
  root.Add<Engine::Animator>().states = {{.name = "Strike", .clip = std::move(clip.Event(blow, Hit))}};
  effect.effectParent = root;
  effect.executeActionOnAnimationAlert = root.Add<ExecuteActionOnAnimationAlert>();
  effect.colorEffectsDatabase = EffectColors();
  auto& shake = root.Add<ExplosionShake>();
  // The shake counts its own delay, so it needs the same moment as the event.
  shake.delay = blow;
  effect.explosionShake = shake;
  return {root, shake};
}

// Returns the object instead of the picture, so that callers can place it or hang another sprite
// below it.
SceneObject& AddSprite(SceneObject& parent, const std::string& name, const std::string& picture, int order) {
  return AddPicture(parent, name, picture, EffectOrder + order).Object();
}

// Swings from the right and strikes its object's origin.
HammerEffectController& AddHammer(SceneObject& parent) {
  // End leaves time for the debris: thrown at 0.42, it lives 0.9 at most and is gone by 1.32.
  constexpr float Blow = 0.42f, End = 1.5f;
  auto& effect = parent.AddChild("Hammer").Add<HammerEffectController>();
  effect.audioClip.audioToPlay = "strike";
  Clip clip(End);
  // The hammer swings back by 42 degrees until 0.3, then 110 degrees forward within 0.12, rebounds
  // a little and shrinks away by 0.8. Flash and wave start 0.01 before the blow at scale 0, so
  // that they grow out of the hit.
  clip.Scale("Hammer", {{0, 0}, {0.16f, 1, Ease::OutBack}, {0.66f, 1}, {0.8f, 0, Ease::InQuad}})
      .Rotate("Hammer", {{0, {0, 0, 0}},
                         {0.3f, {0, 0, -42}, Ease::OutQuad},
                         {Blow, {0, 0, 68}, Ease::InCubic},
                         {0.5f, {0, 0, 50}, Ease::OutQuad},
                         {0.6f, {0, 0, 56}, Ease::InOutSine}})
      .Scale("Flash", {{Blow - 0.01f, 0}, {Blow + 0.06f, 1, Ease::OutQuad}, {Blow + 0.2f, 1.25f}})
      .Fade("Flash", {{Blow + 0.04f, 1}, {Blow + 0.18f, 0}})
      .Scale("Wave", {{Blow - 0.01f, 0}, {Blow + 0.35f, 1, Ease::OutCubic}})
      .Fade("Wave", {{Blow, 0.9f}, {Blow + 0.35f, 0, Ease::InQuad}});
  const Stroke stroke = AddStroke(effect, std::move(clip), Blow);
  stroke.shake.shakeAmount = 1.6f;
  stroke.shake.shakeDuration = 0.7f;
  AddSprite(stroke.root, "Wave", "shockwave", 0);
  AddSprite(stroke.root, "Flash", "flash", 2);
  // The sprite stands to the side of the origin, where flash, wave and particles are, so that its
  // turn carries it onto the target.
  AddSprite(stroke.root, "Hammer", "hammer", 5).SetLocalPosition({2.15f, -0.05f, 0});
  effect.smokeParticles = AddSmoke(stroke.root, Blow, 9, 1);
  // The debris is listed for colouring with the colours set in AddStroke; the smoke has a field of
  // its own.
  effect.particlesToColor = {AddDebris(stroke.root, Blow, 18, 7)};
  return effect;
}

// A ring closes in on its object's origin and crackles; then the bolt comes down from above the screen.
HammerEffectController& AddLightning(SceneObject& parent) {
  // Arrives is 0.63, when the bolt sets out; it is down at 0.71, just ahead of the blow at 0.75.
  // The debris is gone by 1.65, before End.
  constexpr float Blow = 0.75f, Arrives = Blow - 0.12f, End = 1.9f;
  auto& effect = parent.AddChild("Lightning").Add<HammerEffectController>();
  effect.audioClip.audioToPlay = "thunder";
  Clip clip(End);
  // The ring shrinks from 2.6 to 0.8, then collapses between Arrives and Blow, handing over to the
  // bolt. After the blow the bolt changes its width alone, 1.35, 0.85, 1.15, which makes it
  // flicker while its length stays.
  clip.Scale("Aim", {{0, 2.6f}, {0.4f, 0.8f, Ease::OutCubic}, {Arrives, 0.95f}, {Blow, 0.5f}})
      .Fade("Aim", {{0, 0}, {0.15f, 1}, {Arrives, 1}, {Blow, 0}})
      .Scale("Aim/Sign", {{0.15f, 0}, {0.4f, 1.1f, Ease::OutBack}})
      .Fade("Aim/Sign", {{Arrives, 1}, {Blow, 0}})
      .Move("Bolt", {{Arrives, {0, 5, 0}}, {Blow - 0.04f, {0, 0, 0}, Ease::InQuad}})
      .Scale("Bolt", {{Blow, 1},
                      {Blow + 0.06f, {1.35f, 1, 1}},
                      {Blow + 0.14f, {0.85f, 1, 1}},
                      {Blow + 0.22f, {1.15f, 1, 1}},
                      {Blow + 0.5f, {0.4f, 1, 1}}})
      .Fade("Bolt", {{Arrives, 0}, {Arrives + 0.04f, 1}, {Blow + 0.3f, 1}, {Blow + 0.5f, 0}})
      .Scale("Flash", {{Blow - 0.04f, 0}, {Blow + 0.06f, 1.4f, Ease::OutQuad}, {Blow + 0.3f, 1.7f}})
      .Fade("Flash", {{Blow + 0.06f, 1}, {Blow + 0.3f, 0}})
      .Scale("Wave", {{Blow - 0.01f, 0}, {Blow + 0.45f, 1.8f, Ease::OutCubic}})
      .Fade("Wave", {{Blow, 0.9f}, {Blow + 0.45f, 0, Ease::InQuad}});
  const Stroke stroke = AddStroke(effect, std::move(clip), Blow);
  stroke.shake.shakeAmount = 2;
  stroke.shake.shakeDuration = 0.8f;
  AddSprite(stroke.root, "Wave", "shockwave", 0);
  AddSprite(stroke.root, "Flash", "flash", 2);
  // The sign is a child of the ring, as the path "Aim/Sign" demands, and so its scale is
  // multiplied by that of the ring.
  AddSprite(AddSprite(stroke.root, "Aim", "thunder_aim", 4), "Sign", "thunder_sign", 5);
  AddSprite(stroke.root, "Bolt", "thunderbolt", 6);
  effect.smokeParticles = AddSmoke(stroke.root, Blow, 12, 1.3f);
  effect.particlesToColor = {AddDebris(stroke.root, Blow, 26, 8)};
  return effect;
}

// Drops onto a cell, swells while its fuse burns, and bursts.
BombEffectController& AddBomb(SceneObject& parent) {
  // The debris is gone by 1.7, again before End.
  constexpr float Blow = 0.8f, End = 2;
  auto& effect = parent.AddChild("Bomb").Add<BombEffectController>();
  effect.audioClip.audioToPlay = "bomb";
  // Leads from the upper left corner of a cell to its middle, as MiddleOf does.
  effect.bombPositionOffset = {0.5f, -0.5f, EffectDepth};
  Clip clip(End);
  // Shrinking from 1.9 to 0.9 reads as a fall towards the board; at 0.28 the bomb is squashed by
  // the landing, wider and lower. The pulses then grow up to 1.4 just before the blow, and at 0.82
  // the bomb is gone, while the flash that opened at 0.75 covers the spot.
  clip.Scale("Bomb", {{0, 1.9f},
                      {0.2f, 0.9f, Ease::InQuad},
                      {0.28f, {1.12f, 0.86f, 1}},
                      {0.36f, 0.95f},
                      {0.48f, 1.05f},
                      {0.58f, 0.92f},
                      {0.68f, 1.15f},
                      {Blow - 0.03f, 1.4f, Ease::InQuad},
                      {Blow + 0.02f, 0}})
      .Fade("Bomb", {{0, 0}, {0.12f, 1}})
      .Rotate("Bomb", {{0, {0, 0, -25}}, {0.28f, {0, 0, 0}}, {0.5f, {0, 0, -7}}, {0.7f, {0, 0, 7}}})
      .Rotate("Bomb/Spark", {{0, {0, 0, 0}}, {Blow, {0, 0, 540}, Ease::Linear}})
      .Scale("Bomb/Spark", {{0, 0.7f}, {0.2f, 1.1f}, {0.4f, 0.7f}, {0.6f, 1.2f}, {Blow, 0.9f}})
      .Scale("Flash", {{Blow - 0.05f, 0}, {Blow + 0.07f, 1.9f, Ease::OutQuad}, {Blow + 0.25f, 2.3f}})
      .Fade("Flash", {{Blow + 0.06f, 1}, {Blow + 0.24f, 0}})
      .Scale("Wave", {{Blow - 0.01f, 0}, {Blow + 0.45f, 2.4f, Ease::OutCubic}})
      .Fade("Wave", {{Blow, 1}, {Blow + 0.45f, 0, Ease::InQuad}});
  const Stroke stroke = AddStroke(effect, std::move(clip), Blow);
  stroke.shake.shakeAmount = 2.6f;
  stroke.shake.shakeDuration = 1.2f;
  AddSprite(stroke.root, "Wave", "shockwave", 0);
  AddSprite(stroke.root, "Flash", "flash", 2);
  SceneObject& bomb = AddSprite(stroke.root, "Bomb", "bomb", 5);
  // As a child of the bomb, the spark follows its tilt and pulses and disappears with it when the
  // scale reaches 0.
  AddSprite(bomb, "Spark", "spark", 6).SetLocalPosition({0.54f, 0.66f, 0});
  effect.smokeParticles = AddSmoke(stroke.root, Blow, 16, 1.7f);
  effect.particlesToColor = {AddDebris(stroke.root, Blow, 30, 10)};
  return effect;
}

// --- magnet ---

ParticleEmitter& AddImpact(SceneObject& pole) {
  auto& impact = AddParticles(pole, "Impact", {"chunk1", "chunk2", "lightning"}, 7);
  // Waits to be started, since the moment of impact isn't known here; the burst at 0 then comes
  // without delay.
  impact.playOnEnable = false;
  impact.bursts = {{0, 14}};
  impact.duration = 0.1f;
  impact.life = {0.3f, 0.6f};
  impact.speed = {2, 6};
  impact.spread = 200;
  impact.gravity = 8;
  impact.size = {0.12f, 0.3f};
  impact.endSize = 0.3f;
  impact.angle = {0, 360};
  impact.spin = {-400, 400};
  return impact;
}

ParticleEmitter& AddSparks(SceneObject& parent) {
  auto& sparks = AddParticles(parent, "Sparks", {"lightning"}, 6);
  sparks.playOnEnable = false;
  // Unlike the bursts elsewhere, this one runs on at 26 a unit of time until it is stopped, so it
  // too must not start by itself.
  sparks.loops = true;
  sparks.rate = 26;
  sparks.shape = ParticleEmitter::Shape::Box;
  sparks.extent = {2, 0.7f};
  sparks.life = {0.12f, 0.28f};
  sparks.speed = {0.5f, 2};
  sparks.direction = 90;
  sparks.spread = 60;
  sparks.size = {0.3f, 0.7f};
  sparks.angle = {-50, 50};
  sparks.startColor = Color::Hex(0xfff3a8);
  sparks.otherStartColor = Color::Hex(0x9fe8ff);
  return sparks;
}

// The controller drives this effect through references to its parts: the body, both poles with
// their impacts, and the sparks. Each reference has to be set here, as no clip looks the parts up
// by name.
MagnetEffectController& AddMagnet(SceneObject& parent) {
  auto& effect = parent.AddChild("Magnet").Add<MagnetEffectController>();
  effect.audioClip.audioToPlay = "magnet";
  effect.colorEffectsDatabase = EffectColors();
  effect.offsetPosition = {0, 0.8f, EffectDepth};  // over the rim: room for the buttons below
  // The pieces float while the magnet rises, and it closes right after the last one.
  effect.liftDelay = effect.floatDuration = 0.6f;

  SceneObject& root = effect.Object().AddChild("Effect");
  effect.magnetEffectParent = root;
  SceneObject& body = AddSprite(root, "Body", "magnet", 4);
  body.SetLocalScale(0.85f);
  effect.magnet = body;
  SceneObject& left = root.AddChild("LeftPole");
  // The poles are children of the root, not of the body, so the body's scale of 0.85 doesn't
  // change their places; the two mirror each other around the middle.
  left.SetLocalPosition({-0.65f, 0.65f, -0.4f});
  SceneObject& right = root.AddChild("RightPole");
  right.SetLocalPosition({0.65f, 0.65f, -0.4f});
  effect.leftPole = left;
  effect.rightPole = right;
  effect.leftImpact = AddImpact(left);
  effect.rightImpact = AddImpact(right);
  effect.electrifiedEffect = AddSparks(root);
  effect.electrifiedEffect->Object().SetLocalPosition({0, 1.05f, -0.1f});
  // The sparks are missing on purpose from this list: they have two colours of their own.
  effect.particlesToColor = {effect.leftImpact, effect.rightImpact};
  auto& shake = root.Add<ExplosionShake>();
  shake.shakeAmount = 1.5f;
  shake.shakeDuration = 0.3f;
  // Shakes the body alone; poles and sparks are its siblings and keep still.
  shake.target = body;
  effect.impactShake = shake;
  return effect;
}

// --- crates ---

SceneObject& AddSplinters(SceneObject& parent) {
  // Boards and smoke share one root, so that switching it on or off affects both together.
  SceneObject& root = parent.AddChild("Splinters");
  auto& splinters = AddParticles(root, "Boards", {"splinter"}, 3);
  splinters.bursts = {{0, 22}};
  splinters.duration = 0.1f;
  splinters.shape = ParticleEmitter::Shape::Box;
  splinters.extent = {1.4f, 1.4f};
  splinters.life = {0.6f, 1};
  splinters.speed = {2, 7};
  splinters.gravity = 13;
  splinters.size = {0.45f, 0.85f};
  splinters.endSize = 0.5f;
  splinters.angle = {0, 360};
  splinters.spin = {-480, 480};
  AddSmoke(root, 0, 8, 1.3f).startColor = Color::Hex(0xe8d3b4);
  // Inactive from the start, so the bursts at 0 don't go off along with the board.
  root.SetActive(false);
  return root;
}

CrateBreakEffectController& AddCrateBreak(SceneObject& parent) {
  // Four complete sets of splinters, so that several crates can break without sharing an emitter.
  constexpr int AtOnce = 4;
  auto& effect = parent.AddChild("CrateBreak").Add<CrateBreakEffectController>();
  effect.audioClip.audioToPlay = "break";
  effect.offset = {0, 0, EffectDepth};
  for (int i = 0; i < AtOnce; ++i) {
    effect.breakEffects.emplace_back(AddSplinters(effect.Object()));
  }
  return effect;
}

}  // namespace

// Hangs all effects below one child of the board's object and stores each in the controller. The
// hammer and the lightning are of the same class and differ in clip, sound and strength, so they
// must not be mixed up here.
void AddEffects(RUV::Core::LevelController& board) {
  SceneObject& effects = board.Object().AddChild("Effects");
  board.hammerEffect = AddHammer(effects);
  board.lightningEffect = AddLightning(effects);
  board.bombEffectController = AddBomb(effects);
  board.magnetEffectController = AddMagnet(effects);
  board.crateBreakEffectController = AddCrateBreak(effects);
}

}  // namespace Puzzle::Look
