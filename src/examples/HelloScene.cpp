#include "examples/HelloScene.h"

#include "engine/draw/Camera.h"
#include "engine/draw/PictureRenderer.h"
#include "engine/draw/WorldLabel.h"
#include "engine/flow/Waits.h"
#include "engine/input/Pointer.h"
#include "engine/motion/Moves.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Format.h"

namespace Examples {

using namespace Engine;

namespace {

constexpr const char* HopsKey = "hello_hops";

// A block that hops now and then, and whenever the player touches the screen. It counts its hops, also over
// launches.
class Hopper final : public Component {
 public:
  // Designer fields: the scene below sets them before the block wakes.
  float rest = 2;
  float height = 0.6f;
  Ref<WorldLabel> counter;

  void OnEnable() override {
    ShowHops();
    StartRoutine(HopNowAndThen());
  }

  void Update() override {
    if (Pointer::Pressed()) {
      Hop();
    }
  }

 private:
  // A routine goes on over later frames and stops with its object.
  Routine HopNowAndThen() {
    while (true) {
      co_await Seconds(rest);
      Hop();
    }
  }

  void Hop() {
    if (_hop.IsActive()) {
      return;
    }
    _hop = Sequence()
               .Append(Scale(Object(), {1.15f, 0.85f, 1}, 0.1f))
               .Append(Jump(Object(), Object().Position(), height, 1, 0.4f))
               .Join(Scale(Object(), 1, 0.25f).Ease(Ease::OutBack))
               .OnComplete(this, &Hopper::CountHop);
  }

  void CountHop() {
    Preferences::SetInt(HopsKey, Preferences::GetInt(HopsKey) + 1);  // the frame's end sends it to the disk
    ShowHops();
  }

  void ShowHops() { counter->text = Text::Format("{0} hops", Preferences::GetInt(HopsKey)); }

  Tween _hop;
};

// An object template: it can be instantiated as often as needed.
const ObjectTemplate BlockTemplate("Block", [](SceneObject& block) {
  auto& shape = block.Add<ShapeRenderer>();
  shape.cells = {{0, 0}, {1, 0}, {0, 1}};
  shape.color = Color::Hex(0x22b3b8);
  block.Add<Hopper>();
});

}  // namespace

void BuildHelloScene(SceneObject& (*make)(std::string name)) {
  SceneObject& eye = make("Camera");
  eye.SetPosition({0, 0, -10});
  eye.Add<Camera>().gradient = {
      {0, Color::Hex(0x4453a8)}, {0.5f, Color::Hex(0x2a3372)}, {1, Color::Hex(0x1a2050)}};

  SceneObject& title = make("Title");
  title.SetPosition({0, 2.5f, 0});
  title.Add<WorldLabel>().text = "Tray Away";

  SceneObject& counter = make("Counter");
  counter.SetPosition({0, -2.5f, 0});

  // On the stage, the block wakes with the scene.
  SceneObject& stage = make("Stage");
  auto& hopper = Instantiate<Hopper>(BlockTemplate, &stage);
  hopper.counter = counter.Add<WorldLabel>();
  hopper.Object().SetLocalPosition({-1, 1, 0});
}

}  // namespace Examples
