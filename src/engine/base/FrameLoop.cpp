/*
 * Runs a frame by walking a tree of tagged steps, phase by phase in the order of the children. The
 * fixed phase repeats until the game time left over is too short for another step; the remainder
 * then tells the update phase how far to interpolate physics. Get hands out a copy of the tree and
 * Set replaces the whole, so changing the loop takes a copy, an edit and a Set.
 */
#include "engine/base/FrameLoop.h"

#include <memory>

#include "engine/base/Application.h"
#include "engine/base/FrameTime.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/draw/Screen.h"
#include "engine/flow/Scheduler.h"
#include "engine/motion/Tween.h"
#include "engine/objects/World.h"
#include "engine/physics/Physics.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Interface.h"
#include "engine/ui/PointerEvents.h"

namespace Engine {

namespace {

// Tags of the engine's own steps.
struct PostedActions {};
struct Touches {};
struct InterfaceLayout {};
struct ComponentSteps {};
struct PhysicsSteps {};
struct Routines {};
struct Tweening {};
struct SavedValues {};
struct DeferredDestruction {};
struct SceneLoading {};
struct Drawing {};

struct Installed {
  std::shared_ptr<const LoopNode> root = std::make_shared<LoopNode>(FrameLoop::Default());
};

RunLocal<Installed> installed;

// What the clock alone changes can wait for the player. Where a tool keeps the saved games of two computers
// alike, one that was left open would go on making its old state the newest.
void SaveWhatWasPlayed() {
  Preferences::FlushInBackground(Screen::IsInUse() || Application::Current().IsPaused());
}

// A node's own action comes before its children. When it throws, Guarded logs the error, and the
// children and later steps still run.
void RunNode(const LoopNode& node) {
  if (node.update) {
    Log::Guarded("frame loop", node.update);
  }
  for (const LoopNode& child : node.children) {
    RunNode(child);
  }
}

void RunFixedSteps(const LoopNode& phase) {
  FrameTime& time = FrameTime::Current();
  time.inFixedStep = true;
  // With 0.05 s left and steps of 0.02 s, the phase runs twice and leaves 0.01. Repeated
  // subtraction can turn a full step into 0.0199999999; without this margin that step would wait
  // for the next frame. What is left may therefore end slightly below zero.
  constexpr double Rounding = 1e-6;
  while (time.fixedLeft >= Time::FixedStep() - Rounding) {
    time.fixedLeft -= Time::FixedStep();
    RunNode(phase);
  }
  time.inFixedStep = false;
}

}  // namespace

// A tag identifies a step only within its phase: ComponentSteps stands in three of them. In the
// last phase, destruction and loading come before layout and drawing, and the EndOfFrame routines
// resume after the frame is drawn.
LoopNode FrameLoop::Default() {
  auto step = [](std::type_index tag, void (*action)()) { return LoopNode{tag, {}, Callback<>(action)}; };
  return {
      typeid(FrameLoop),
      {
          {typeid(FixedPhase),
           {
               step(typeid(ComponentSteps), [] { World::Current().FixedUpdate(); }),
               step(typeid(PhysicsSteps), [] { Physics::Step(Time::FixedStep()); }),
               step(typeid(Routines), [] { Scheduler::Current().Resume(WaitPhase::FixedStep); }),
           }},
          {typeid(UpdatePhase),
           {
               step(typeid(PhysicsSteps),
                    [] { Physics::Interpolate(FrameTime::Current().fixedLeft / Time::FixedStep()); }),
               step(typeid(PostedActions), [] { Scheduler::Current().RunPosted(); }),
               step(typeid(Touches), [] { PointerEvents::Current().Step(); }),
               step(typeid(ComponentSteps), [] { World::Current().Update(); }),
               step(typeid(Routines), [] { Scheduler::Current().Resume(WaitPhase::Update); }),
               step(typeid(Tweening), [] { Tweens::Update(); }),
           }},
          {typeid(LateUpdatePhase), {step(typeid(ComponentSteps), [] { World::Current().LateUpdate(); })}},
          {typeid(AfterLateUpdatePhase),
           {
               step(typeid(SavedValues), SaveWhatWasPlayed),
               step(typeid(DeferredDestruction), [] { World::Current().DestroyDeferred(); }),
               step(typeid(SceneLoading), [] { World::Current().FinishLoading(); }),
               step(typeid(InterfaceLayout), [] { Interface::Current().Prepare(); }),
               step(typeid(Drawing), [] { Screen::DrawFrame(); }),
               step(typeid(Routines), [] { Scheduler::Current().Resume(WaitPhase::EndOfFrame); }),
           }},
      }};
}

LoopNode FrameLoop::Get() {
  return *installed->root;
}

void FrameLoop::Set(LoopNode root) {
  installed->root = std::make_shared<LoopNode>(std::move(root));
}

void FrameLoop::RunFrame() {
  const auto root = installed->root;  // a step may install another tree: it counts from the next frame
  // Only the root's children run: an action on the root itself is not called, and a FixedPhase
  // node deeper in the tree runs once like any other.
  for (const LoopNode& phase : root->children) {
    if (phase.tag == typeid(FixedPhase)) {
      RunFixedSteps(phase);
    } else {
      RunNode(phase);
    }
  }
}

}  // namespace Engine
