/*
 * Checks that drawing less still gives the right picture: frames mended in places, a card against
 * the processor, and pictures that are shrunk, turned, tinted or kept. Some tests paint on an
 * Easel, whose painter gathers strokes for a target, and compare the pixels. Others add a layer to
 * the Screen and count the pixels that the current painter draws in a frame. Random places and
 * pictures come from fixed seeds, so a failing frame can be had again.
 */
#include <dlfcn.h>
#include <gtest/gtest.h>

#include <random>
#include <thread>

#include "engine/base/Errors.h"
#include "engine/draw/CardTarget.h"
#include "engine/draw/PainterBody.h"
#include "engine/draw/ProcessorTarget.h"
#include "engine/draw/Screen.h"
#include "engine/draw/ShapeArt.h"
#include "support/Stage.h"

using namespace Engine;

// As SDL has it, but a test may have a card that takes less.
static int largestTexture = 0;
// Defined in the program itself, this is found before the function of the same name in the SDL
// library. RTLD_NEXT then looks past it for the library's own, which is asked first and whose
// answer is changed only while largestTexture isn't 0.
extern "C" int SDL_GetRendererInfo(SDL_Renderer* card, SDL_RendererInfo* info) {
  static const auto system =
      reinterpret_cast<decltype(&SDL_GetRendererInfo)>(dlsym(RTLD_NEXT, "SDL_GetRendererInfo"));
  const int result = system(card, info);
  if (largestTexture) info->max_texture_width = info->max_texture_height = largestTexture;
  return result;
}

namespace {

constexpr int Wide = 200, High = 150;

// The number goes into the SVG's id alone: the rings look the same, but each number makes a
// different source. The stroke covers radii from 8 to 20 and so reaches the picture's edges.
Image Ring(int number = 0) {
  return Image::FromSvg(
      "<svg width='40' height='40' id='r" + std::to_string(number) +
      "'><circle cx='20' cy='20' r='14' fill='none' stroke='#f80' stroke-width='12'/></svg>");
}

// One of every way to draw, each at its own place.
constexpr int Ways = 10;
// Needs at least as many places as there are Ways. The order of the strokes counts, as later ones
// cover earlier ones wherever the places overlap.
void PaintEveryWay(Painter& painter, std::span<const Vector2> places) {
  const Image box = ShapeArt::Box({.color = Color::Hex(0x5876eb), .radius = 20}), ring = Ring();
  auto at = [&](int way, float width, float height) {
    return Quad::Of({places[way].x, places[way].y, width, height});
  };
  painter.Clear(Color::Hex(0x203040));
  painter.Draw(ring, at(0, 150, 150));
  painter.Text("Level", {.size = 30, .outline = 2}, places[1], Color::Hex(0xffe000));
  painter.DrawSliced(box, at(2, 130, 110), 0.5f);
  painter.Draw(ring, at(3, 131, 140), {0.5f, 1, 1, 0.6f});
  painter.Draw(box, {places[4], {90, 40}, {-40, 90}});
  painter.Draw(Image::White(), at(5, 70, 70), Color::Hex(0x00ff80));
  painter.Draw(Image::White(), at(6, 90, 60), Color::Hex(0, 0.5f));
  // The box is as large as the whole canvas, but only the 60 by 50 of the clip may change. Without
  // PopClip the strokes below would be cut as well.
  painter.PushClip(at(7, 60, 50).Bounds());
  painter.Draw(box, Quad::Of({0, 0, Wide, High}));
  painter.PopClip();
  const Vertex corners[] = {{places[8], {}, {0, 0}},
                            {places[8] + Vector2{80, 0}, {}, {1, 0}},
                            {places[8] + Vector2{80, 80}, {}, {1, 1}}};
  painter.Triangles(corners, &ring);
  painter.Text("Win", {.size = 50}, places[9], Color::Hex(0xff4080, 0.7f), 30);
}

std::vector<Vector2> RandomPlaces(std::mt19937& random) {
  // The canvas is 200 by 150, so these places put some strokes partly over its edges.
  std::uniform_real_distribution<float> anywhere(-40, 170);
  std::vector<Vector2> places(Ways);
  std::ranges::generate(places, [&] { return Vector2{anywhere(random), anywhere(random)}; });
  return places;
}

// A painter whose insides the test can reach.
struct Easel {
  // The painter owns the body, and the plain pointer beside it is good for as long as the painter
  // lives. It is declared first, so it is set by the time the painter is made from it.
  explicit Easel(std::unique_ptr<Target> target)
      : body(new Painter::Body(std::move(target))), painter(std::unique_ptr<Painter::Body>(body)) {}

  // Reads the target directly, not through the painter, so a caller has to Present() first to find
  // its strokes there.
  Pixels AsItStands() const {
    Pixels pixels{Wide, High, std::vector<std::uint32_t>(Wide * High)};
    body->target->Read(pixels);
    return pixels;
  }
  // Every stroke whole, with nothing left out.
  Pixels DrawnPlainly() const {
    // A fresh target gets the strokes one by one, each with its full area as the only patch.
    // Called after Present(), it relies on the body still holding the strokes of that frame.
    ProcessorTarget plain(Wide, High);
    for (const Stroke& stroke : body->strokes) {
      plain.Draw({.patches = {{&stroke, stroke.area}}});
    }
    // This only provides a buffer of the right size; the plain target's pixels replace what is in
    // it.
    Pixels pixels = AsItStands();
    plain.Read(pixels);
    return pixels;
  }

  Painter::Body* body;
  Painter painter;
};

// PixelsDrawn() is a running total, so a frame's share is the difference around it.
std::int64_t PixelsOfAFrame(Stage& stage) {
  const std::int64_t before = Painter::Current().PixelsDrawn();
  stage.Frame();
  return Painter::Current().PixelsDrawn() - before;
}

}  // namespace

TEST(RedrawTest, AFrameMendedInPlacesEqualsOneDrawnWhole) {
  Stage stage;
  Easel easel(std::make_unique<ProcessorTarget>(Wide, High));
  std::mt19937 random(7);
  std::vector<Vector2> places = RandomPlaces(random);
  for (int frame = 0; frame < 240; ++frame) {
    // One moves for a while, so that what lies below it is kept; now and then that moves too.
    Vector2& moving = places[frame / 12 % Ways];
    moving = frame % 12 ? moving + Vector2{2, 1} : RandomPlaces(random).front();
    places[random() % Ways].x += frame % 5 == 0 ? 3 : 0;
    PaintEveryWay(easel.painter, places);
    easel.body->Present();
    ASSERT_TRUE(easel.AsItStands().rgba == easel.DrawnPlainly().rgba) << "frame " << frame;
  }
}

TEST(RedrawTest, ACardDrawsWhatTheProcessorDraws) {
  Stage stage;
  // The renderer draws into this surface, which therefore comes first and is freed last.
  SdlPtr<SDL_Surface> surface(SDL_CreateRGBSurfaceWithFormat(0, Wide, High, 32, SDL_PIXELFORMAT_RGB888));
  Easel card(std::make_unique<CardTarget>(SdlPtr<SDL_Renderer>(SDL_CreateSoftwareRenderer(surface.get()))));
  Easel processor(std::make_unique<ProcessorTarget>(Wide, High));
  std::mt19937 random(3);
  for (int frame = 0; frame < 5; ++frame) {
    const std::vector<Vector2> places = RandomPlaces(random);
    PaintEveryWay(card.painter, places);
    PaintEveryWay(processor.painter, places);
    const Pixels one = card.painter.Read(), other = processor.painter.Read();
    int different = 0;  // only edges may be
    for (int i = 0; i < Wide * High; ++i) {
      const Color a = one.At(i % Wide, i / Wide), b = other.At(i % Wide, i / Wide);
      // Each comparison adds 0 or 1, so this counts the pixels whose channels differ by more than
      // 0.15 in sum. Up to a twentieth of the canvas, 1500 pixels, may do so.
      different += std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) > 0.15f;
    }
    EXPECT_LT(different, Wide * High / 20);
  }
}

TEST(RedrawTest, APictureShrinksToWhatTheCardTakes) {
  SdlPtr<SDL_Surface> screen(SDL_CreateRGBSurfaceWithFormat(0, Wide, High, 32, SDL_PIXELFORMAT_RGB888));
  SdlPtr<SDL_Renderer> card(SDL_CreateSoftwareRenderer(screen.get()));
  SdlPtr<SDL_Surface> picture(SDL_CreateRGBSurfaceWithFormat(0, 300, 40, 32, SurfaceFormat));
  SDL_FillRect(picture.get(), nullptr, 0x80ff8000);
  const Texture texture(std::move(picture), false);
  largestTexture = 100;
  // The limit holds for every renderer in the program, so it is lifted again however this test
  // ends.
  const Finally all([] { largestTexture = 0; });
  SDL_Point size;
  SDL_QueryTexture(texture.On(card.get()), nullptr, nullptr, &size.x, &size.y);
  // Each side is held to the limit on its own: 300 becomes 100, while 40 fits and stays.
  EXPECT_TRUE(size.x == 100 && size.y == 40) << size.x << " x " << size.y;
  EXPECT_EQ(texture.Width(), 300) << "what is drawn of it counts in its own pixels";
}

TEST(RedrawTest, ATurnedPictureEndsAsIfNothingLayAroundIt) {
  Stage stage;
  // Draws the same 30 by 20 pixels with a clear margin around them. The quad begins further back
  // by the margin along both of its sides, which have length one for each pixel, so the inner
  // pixels land at the same place for every margin. Only the treatment of the edge can then make a
  // difference.
  const auto drawnWith = [](int margin) {
    Pixels picture{30 + 2 * margin, 20 + 2 * margin, {}};
    picture.rgba.resize(std::size_t(picture.width) * picture.height);
    std::mt19937 random(5);
    for (int i = 0; i < 30 * 20; ++i) {
      // The lowest byte is the alpha; 255 makes the inner pixels opaque, while resize() has left
      // the margin at 0.
      picture.rgba[(i / 30 + margin) * picture.width + i % 30 + margin] = std::uint32_t(random()) | 255;
    }
    const Vector2 right{0.8f, 0.6f}, down{-0.6f, 0.8f};
    const Quad place{Vector2{60.3f, 40.6f} - (right + down) * float(margin), right * float(picture.width),
                     down * float(picture.height)};
    Easel easel(std::make_unique<ProcessorTarget>(Wide, High));
    easel.painter.Draw(Image::FromPixels(std::move(picture)), place);
    return easel.painter.Read();
  };
  const Pixels bare = drawnWith(0), framed = drawnWith(12);
  for (int i = 0; i < Wide * High; ++i) {
    const Color a = bare.At(i % Wide, i / Wide), b = framed.At(i % Wide, i / Wide);
    ASSERT_LT(std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b), 0.05f) << i;
  }
}

TEST(RedrawTest, ATurnedWhitePictureTakesItsTintAsIfDrawnInIt) {
  Stage stage;
  const auto drawn = [](std::uint32_t rgb, Color tint) {
    Pixels picture{60, 40, std::vector<std::uint32_t>(60 * 40, rgb << 8 | 200)};
    std::mt19937 random(5);
    // The first 12 rows get a random alpha, the rest keeps 200. The seed is the same in both
    // calls, so the white and the orange picture differ in colour alone.
    std::generate_n(picture.rgba.begin(), 60 * 12, [&] { return rgb << 8 | std::uint32_t(random() & 255); });
    Easel easel(std::make_unique<ProcessorTarget>(Wide, High));
    easel.painter.Clear(Color::Hex(0x2060c0));
    easel.painter.Draw(Image::FromPixels(std::move(picture)), {{90.3f, 10.6f}, {96, 72}, {-48, 64}}, tint);
    return easel.painter.Read();
  };
  const Pixels white = drawn(0xffffff, Color::Hex(0xff8010, 0.8f)), orange = drawn(0xff8010, {1, 1, 1, 0.8f});
  for (int i = 0; i < Wide * High; ++i) {
    const Color a = white.At(i % Wide, i / Wide), b = orange.At(i % Wide, i / Wide);
    ASSERT_LT(std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b), 0.04f) << i;
  }
}

TEST(RedrawTest, ATurnedPictureLosesNoSpeckInFlatColour) {
  Stage stage;
  for (int step = 0; step < 64; ++step) {
    Pixels picture{64, 64, std::vector<std::uint32_t>(64 * 64, 0x000000ff)};
    // The one red pixel walks through an 8 by 8 block, a place for each step, while the angle
    // changes too. The quad keeps the picture's size of 64, so the red over the whole canvas
    // should add up to about one pixel, however it is spread.
    picture.rgba[(24 + step / 8) * 64 + 24 + step % 8] = 0xff0000ff;
    const Vector2 right = Vector2{std::cos(step + 0.1f), std::sin(step + 0.1f)} * 64, down{-right.y, right.x};
    Easel easel(std::make_unique<ProcessorTarget>(Wide, High));
    easel.painter.Draw(Image::FromPixels(std::move(picture)),
                       {Vector2{100, 75} - (right + down) / 2, right, down});
    easel.body->Present();
    float red = 0;
    for (const std::uint32_t pixel : easel.AsItStands().rgba) {
      red += float(pixel >> 24) / 255;
    }
    EXPECT_NEAR(red, 1, 0.2) << step;
  }
}

TEST(RedrawTest, WhatIsUnchangedOrCoveredIsNotDrawn) {
  Stage stage(RunOptions{.drawsEveryFrame = true});
  Vector2 place{20, 20};
  const Image panel = ShapeArt::Box({.color = Color::Hex(0x5876eb)});
  // The layer holds place by reference, so a change made between two frames shows in the next one.
  Screen::AddLayer(0, [&](Painter& painter) {
    painter.Draw(Ring(), Quad::Of({place.x, place.y, 40, 40}));
    painter.DrawSliced(panel, Quad::Of({50, 300, 440, 400}), 0.5f);
  });
  // With nothing left out it would be 518400 for the screen, 1600 for the ring and 176000 for the
  // panel, 696000 in all. The bound of 606400 can only be kept by skipping part of what the panel
  // hides.
  EXPECT_LT(PixelsOfAFrame(stage), 540 * 960 + 440 * 400 / 2) << "little is drawn below the panel";
  EXPECT_EQ(PixelsOfAFrame(stage), 0);

  place.x += 3;
  const std::int64_t moved = PixelsOfAFrame(stage);
  // Old and new place together cover 43 by 40 pixels, so a mended frame stays far below the whole
  // screen.
  EXPECT_TRUE(moved > 40 * 40 && moved < 8000) << moved;

  place = {200, 500};
  // This frame clears the ring's old place, which costs pixels, so it isn't counted. Afterwards
  // the ring goes from x = 200 to 230, within the panel's 50 to 490.
  stage.Frame();
  place.x += 30;
  EXPECT_EQ(PixelsOfAFrame(stage), 0) << "it moves behind the panel";
}

TEST(RedrawTest, WhatRestsBelowAFadingVeilIsNotDrawnAgain) {
  Stage stage(RunOptions{.drawsEveryFrame = true});
  float veil = 0;
  Screen::AddLayer(0, [&](Painter& painter) {
    painter.Draw(Image::White(), Quad::Of({0, 0, 540, 960}), Color::Hex(0x00ff80, 0.5f));
    painter.Draw(Image::White(), Quad::Of({0, 0, 540, 960}), Color::Hex(0, veil += 0.05f));
  });
  stage.Frames(8);
  // One screenful is the veil alone; painting the green below it again would cost at least
  // another. The frames before this one give the painter time to notice that only the veil
  // changes.
  EXPECT_EQ(PixelsOfAFrame(stage), 540 * 960);
}

TEST(RedrawTest, ALargePictureIsCoarseUntilAWorkerHasDrawnIt) {
  Stage stage(RunOptions{.drawsEveryFrame = true});
  // The edge at 271 is odd, so in a picture of half the size it would fall inside a pixel and come
  // out blurred. That is what isSharp looks for at 270 and 271.
  const Image halves =
      Image::FromSvg("<svg width='540' height='960'><path d='M0 0H271V960H0Z' fill='#fff'/></svg>");
  Screen::AddLayer(0, [&](Painter& painter) { painter.Draw(halves, Quad::Of({0, 0, 540, 960})); });
  auto isSharp = [](const Pixels& seen) { return seen.At(270, 9).r > 0.99f && seen.At(271, 9).r < 0.01f; };

  stage.Frame();
  EXPECT_EQ(Painter::Current().Read().At(100, 100), Color{}) << "something is there at once";
  EXPECT_FALSE(isSharp(Painter::Current().Read()));
  // A finished picture shows only in a later frame, so each wait is followed by one. The tries end
  // after some ten seconds, and the check below then fails instead of hanging.
  for (int tries = 0; tries < 2000 && !isSharp(Painter::Current().Read()); ++tries) {
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
    stage.Frame();
  }
  EXPECT_TRUE(isSharp(Painter::Current().Read()));
}

TEST(RedrawTest, KeptPicturesStayWithinBoundsAndThoseInUseStay) {
  Stage stage;
  Easel easel(std::make_unique<ProcessorTarget>(Wide, High));
  // At four bytes a pixel a ring of 150 by 150 takes 90000 bytes, so about 11 fit into this
  // capacity and most of the 61 have to go.
  easel.body->textures.capacity = 1 << 20;
  for (int frame = 1; frame <= 60; ++frame) {
    easel.painter.Clear({});
    easel.painter.Draw(Ring(0), Quad::Of({0, 0, 150, 150}));
    easel.painter.Draw(Ring(frame), Quad::Of({0, 0, 150, 150}));
    easel.body->textures.NextFrame();
    ASSERT_LE(easel.painter.BytesKept(), 1u << 20);
  }
  // 60 rings used once and Ring(0) drawn a single time. Had it been dropped in between, although
  // every frame uses it, the count would be higher.
  EXPECT_EQ(easel.painter.DrawnAnew(), 61);
}
