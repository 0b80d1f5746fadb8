/*
 * Builds the Christmas and New Year pieces for the screens and registers each builder under a
 * template name. AddHolidaySpot places a spawner, which on creation asks the theme controller for
 * what its target wears and has it made below itself. The world pieces differ in what they measure
 * by: tree and snowman keep to the drawing, the snow to its own box, and the fireworks to the
 * window around the drawing.
 */
#include "screens/holidays/look/HolidayLook.h"

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "screens/holidays/HolidayThemesGameObjectSpawner.h"
#include "screens/home/HomeProgressIndicator.h"
#include "screens/home/look/SharedPieces.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

// Hangs on the middle of the top edge, raised by 56, so the picture keeps its size however wide
// the button is.
void AddPlayButtonTrim(SceneObject& root, const char* picture) {
  root.Add<Rectangle>().Put(Place::Fill());
  AddIcon(root, picture, Place::At({0.5f, 1}, {680, 130}, {0, 56}));
}

// Stands on the meadow and grows with the world's drawing, as all that is drawn there.
void AddToMeadow(SceneObject& world, const char* picture, float x, Vector2 size) {
  constexpr float Ground = 0.345f;
  // Sizes are given for a drawing of 1080 by 1920 and turned into shares of it. The tree, 120 by
  // 168 at 0.275, gets anchors from about 0.219 to 0.331 across and from 0.345 to 0.4325 upwards.
  // With no size beyond the anchors, it scales with its parent alone.
  const Vector2 share = size / Vector2{1080, 1920};
  AddIcon(world, picture,
          {.anchorMin = {x - share.x / 2, Ground},
           .anchorMax = {x + share.x / 2, Ground + share.y},
           .position = {},
           .size = {}});
}

void BuildChristmasWorld(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Fill());
  AddToMeadow(root, "holidays/tree", 0.275f, {120, 168});
  AddToMeadow(root, "holidays/snowman", 0.727f, {100, 134});
}

// As thick in every window.
class Snowfall final : public Widget {
 public:
  Ref<ParticleEmitter> snow;

  void OnEnable() override {
    Widget::OnEnable();
    Arrange(Axis::Horizontal);
  }
  // The axis plays no part, since everything is worked out anew from the whole box. A box 1080
  // wide gives an extent of 1404 and 0.975 widths, hence a burst of 29 flakes, cut down from
  // 29.25, and a rate of 5.85.
  void Arrange(Axis) override {
    snow->extent = Box().Size() * 1.3f;
    const float widths = snow->extent.x / 1440;
    snow->bursts = {{0, static_cast<int>(30 * widths)}};
    snow->rate = 6 * widths;
  }
};

void BuildSnowfall(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Fill());
  ParticleEmitter& snow = AddBurst(root, Burst::Puff);
  root.Add<Snowfall>().snow = snow;
  snow.loops = true;
  snow.duration = 3;
  snow.shape = ParticleEmitter::Shape::Box;
  snow.life = {4, 7};
  snow.speed = {70, 150};
  snow.direction = -95;
  snow.spread = 30;
  // Without drag a flake keeps its speed and covers between 70 * 4 = 280 and 150 * 7 = 1050 units
  // in its life.
  snow.drag = 0;
  snow.size = {10, 22};
  snow.endSize = 0.7f;
}

// Lies on the window, wherever the drawing is that it dresses, and however large.
class Aloft final : public Component {
 public:
  // Repeats each frame, after the updates, so that the sky stays on the window while the drawing
  // moves or grows. It relies on being made below a spot, and on the world's rectangle having a
  // parent, which serves as the window.
  void LateUpdate() override {
    const SceneObject* world = Object().Parent()->Parent();  // of the spot; there may be none
    if (!world) return;
    const Rectangle& window = *world->Need<Rectangle>().Parent();
    Need<Rectangle>().SetSize(window.Size());
    Object().SetPosition(window.Object().Position());
  }
};

void BuildFireworks(SceneObject& root) {
  // Gets no place here because Aloft sets size and position; the rockets' anchors are shares of
  // that size.
  root.Add<Rectangle>();
  root.Add<Aloft>();
  struct Rocket {
    Vector2 place;  // of the window: free sky beside the castle
    std::uint32_t color;
    float time;
  };
  for (const Rocket& rocket : {Rocket{{0.22f, 0.63f}, 0xffd54a, 0},
                               {{0.77f, 0.65f}, 0xff7ab8, 1.1f},
                               {{0.25f, 0.66f}, 0x5fe0ff, 2.3f}}) {
    ParticleEmitter& sparks = AddBurst(root, Burst::Puff);
    sparks.Need<Rectangle>().SetAnchors(rocket.place, rocket.place);
    sparks.bursts = {{rocket.time, 44}};
    sparks.loops = true;
    // The same for all three, or they would drift apart. Bursts come at 0, 1.1 and 2.3 seconds and
    // again at 3.6, so the gaps are 1.1, 1.2 and 1.3.
    sparks.duration = 3.6f;
    sparks.shape = ParticleEmitter::Shape::Point;
    sparks.life = {1.1f, 1.7f};
    sparks.speed = {260, 420};
    sparks.drag = 2.2f;
    sparks.gravity = 70;
    sparks.size = {14, 22};
    sparks.startColor = Color::Hex(rocket.color);
    sparks.otherStartColor = Mix(sparks.startColor, White, 0.6f);
  }
}

}  // namespace

void AddHolidaySpot(Parent parent, HolidaySpot target) {
  AddWidget<Rectangle>(parent, "Holiday", Place::Fill())
      .Add<Loomwick::HolidayThemes::Scripts::HolidayThemesGameObjectSpawner>()
      .target = target;
}

void RegisterHolidayTemplates() {
  Templates::Register("ChristmasWorld", BuildChristmasWorld);
  Templates::Register("ChristmasSnowfall", BuildSnowfall);
  Templates::Register("ChristmasPlayButton",
                      [](SceneObject& root) { AddPlayButtonTrim(root, "holidays/snow_cap"); });
  // Brings a whole indicator of its own, where the play button only gets a picture on top.
  Templates::Register("ChristmasProgress", [](SceneObject& root) {
    DressProgressIndicator(root.Add<HomeProgressIndicator>(), "holidays/bauble");
  });
  Templates::Register("NewYearWorld", BuildFireworks);
  Templates::Register("NewYearPlayButton",
                      [](SceneObject& root) { AddPlayButtonTrim(root, "holidays/bunting"); });
  Templates::Register("NewYearProgress", [](SceneObject& root) {
    DressProgressIndicator(root.Add<HomeProgressIndicator>(), "holidays/party_hat");
  });
}

}  // namespace Screens::Look
