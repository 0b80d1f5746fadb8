/*
 * Tests drawing by its results: most cases build a Stage, draw through Painter or add layers to
 * Screen, read the pixels back and compare single points or count those that differ. Where the
 * look alone proves little, they watch Painter's counter DrawnAnew, which shows whether a picture
 * or text was made again or reused. The window cases push SDL events and then run a frame, since
 * the application takes notice of them there. Shape outlines are checked as plain geometry, and
 * particles by their number or by where they appear in front of a camera.
 */
#include <SDL.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Application.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/Painter.h"
#include "engine/draw/ParticleEmitter.h"
#include "engine/draw/Screen.h"
#include "engine/draw/ShapeArt.h"
#include "engine/input/Pointer.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

using namespace Engine;

namespace {

// Shoelace formula: adds half the cross product of the two ends of each side, with the modulo
// joining the last corner to the first. The square from (3, 4) to (4, 5), walked by way of (4, 4),
// gives -2 + 2 + 2.5 - 1.5 = 1. Walked the other way round it gives -1, which is how a hole is
// taken off.
float SignedArea(const ShapeArt::Outline& outline) {
  float area = 0;
  for (std::size_t i = 0; i < outline.size(); ++i) {
    Vector2 a = outline[i], b = outline[(i + 1) % outline.size()];
    area += (a.x * b.y - b.x * a.y) / 2;
  }
  return area;
}

// Pure red without green or blue, so a tint shows in the red channel alone.
const char* const RedSquare = "<svg width='10' height='10'><rect width='10' height='10' fill='#f00'/></svg>";

}  // namespace

TEST(ShapeArtTest, TracesOneOutlineAroundWhatHangsTogether) {
  struct Case {
    const char* name;
    std::vector<Cell> cells;
    // One entry for each outline, in the order in which Trace returns them.
    std::vector<std::size_t> corners;
    float area;
  };
  // The ring has an outer square of 9 and a hole of 1, which leaves 8. Cells that meet only at a
  // corner must give two outlines of four corners, not one that crosses itself, and both diagonals
  // are tried. A cell named twice counts once.
  const std::vector<Case> cases{
      {"one cell", {{3, 4}}, {4}, 1},
      {"bar", {{0, 0}, {1, 0}, {2, 0}}, {4}, 3},
      {"hook", {{0, 0}, {0, 1}, {1, 1}}, {6}, 3},
      {"plus", {{1, 0}, {0, 1}, {1, 1}, {2, 1}, {1, 2}}, {12}, 5},
      {"ring", {{0, 0}, {1, 0}, {2, 0}, {0, 1}, {2, 1}, {0, 2}, {1, 2}, {2, 2}}, {4, 4}, 8},
      {"touching at a corner", {{0, 0}, {1, 1}}, {4, 4}, 2},
      {"touching at a corner, falling", {{1, 0}, {0, 1}}, {4, 4}, 2},
      {"the same cell twice", {{0, 0}, {0, 0}}, {4}, 1},
  };
  for (const Case& c : cases) {
    std::vector<std::size_t> corners;
    float area = 0;
    for (const auto& outline : ShapeArt::Trace(c.cells)) {
      corners.push_back(outline.size());
      area += SignedArea(outline);  // holes count against it
    }
    EXPECT_EQ(corners, c.corners) << c.name;
    EXPECT_FLOAT_EQ(area, c.area) << c.name;
  }
}

// Draws the same wall twice, once as one shape and once put together from clipped quarters of
// cells, and compares the pixels.
TEST(ShapeArtTest, QuartersOfWallsJoinToTheWholeShape) {
  Stage stage(RunOptions{.width = 600, .height = 600});
  // A ring around the empty cell (1, 1), with a tail at its lower right and a last cell, (4, 4),
  // that touches the tail only at a corner.
  const std::vector<Cell> wall{{0, 0}, {1, 0}, {2, 0}, {0, 1}, {2, 1}, {0, 2},
                               {1, 2}, {2, 2}, {3, 2}, {3, 3}, {4, 4}};
  auto has = [&](int x, int y) { return std::ranges::find(wall, Cell{x, y}) != wall.end(); };
  Painter& painter = Painter::Current();
  // Puts the pivot of the image on the upper left corner of the cell, 20 pixels in from the edge
  // of the screen. The pivot counts upwards from the bottom while the screen counts downwards,
  // hence 1 - pivot.y.
  auto draw = [&](const Image& image, Cell cell) {
    Vector2 size = image.Size(), pivot = image.Pivot();
    painter.Draw(image,
                 Quad::Of({20 + cell.x * ShapeArt::CellSize - pivot.x * size.x,
                           20 + cell.y * ShapeArt::CellSize - (1 - pivot.y) * size.y, size.x, size.y}));
  };
  painter.Clear({});
  draw(ShapeArt::Flat(wall, {0, 0, 0, 1}, 4, 20), {0, 0});
  Pixels whole = painter.Read();
  painter.Clear({});
  for (Cell cell : wall) {
    for (int quarter = 0; quarter < 4; ++quarter) {
      // Quarters 0 to 3 are upper left, upper right, lower left and lower right. For the lower
      // two, `above` below means the neighbour underneath: it is the vertical neighbour on the
      // side of this quarter.
      bool right = quarter % 2, bottom = quarter / 2;
      int x = cell.x + (right ? 1 : -1), y = cell.y + (bottom ? 1 : -1);
      bool beside = has(x, cell.y), above = has(cell.x, y);
      // The diagonal cell matters only if both direct neighbours are there. For cell (0, 0), the
      // upper left quarter has neither and is an OuterCorner, the upper right has only (1, 0)
      // beside it and is Horizontal, and the lower right has both (1, 0) and (0, 1) but not (1,
      // 1), so it is an InnerCorner.
      QuarterEdge edge = beside && above ? (has(x, y) ? QuarterEdge::None : QuarterEdge::InnerCorner)
                         : beside        ? QuarterEdge::Horizontal
                         : above         ? QuarterEdge::Vertical
                                         : QuarterEdge::OuterCorner;
      constexpr float Half = ShapeArt::CellSize / 2;
      // Counted in half cells: the right half of column 1 starts at 2 * 1 + 1 = 3 halves. The clip
      // keeps whatever the picture shows beyond its own quarter from painting over the neighbours.
      painter.PushClip({20 + (2 * cell.x + right) * Half, 20 + (2 * cell.y + bottom) * Half, Half, Half});
      draw(ShapeArt::Flat(ShapeArt::AroundQuarter(right, bottom, edge), {0, 0, 0, 1}, 4, 20), cell);
      painter.PopClip();
    }
  }
  Pixels joined = painter.Read();
  int different = 0;
  for (std::size_t i = 0; i < whole.rgba.size(); ++i) {
    // The top byte holds red, which is enough for a black shape without colour. Both sides become
    // int before the subtraction, as an unsigned difference would wrap around when the second is
    // larger.
    int red = int(whole.rgba[i] >> 24) - int(joined.rgba[i] >> 24);
    different += std::abs(red) > 24;
  }
  EXPECT_LT(different, 60) << "a few pixels of soft edges are drawn twice";
}

TEST(ShapeArtTest, APieceStandsOnTheCornerOfItsFirstCell) {
  Stage stage;
  const std::vector<Cell> hook{{0, 0}, {0, 1}, {-1, 1}};
  Image piece = ShapeArt::Piece(hook, Color::Hex(0xd43457));
  Vector2 size = piece.Size(), pivot = piece.Pivot();
  EXPECT_FLOAT_EQ(size.x, 2 * ShapeArt::CellSize);
  EXPECT_FLOAT_EQ(pivot.x, 0.5f);
  EXPECT_FLOAT_EQ(pivot.y, 1);
  Pixels drawn = piece.Draw(int(size.x), int(size.y));
  EXPECT_EQ(drawn.At(40, 40).a, 0) << "the empty corner";
  EXPECT_EQ(drawn.At(112 + 56, 20), Color::Hex(0xd74061)) << "the face, a little lighter than its colour";
}

// A failed load still yields an image that can be drawn and is opaque, so that the gap is seen.
// Loading the same path again gives an equal image and no second message.
TEST(ImageTest, AMissingPictureIsReportedOnceAndVisible) {
  Stage stage;
  Image missing = Image::Load("no/such/picture");
  EXPECT_TRUE(missing == Image::Load("no/such/picture"));
  EXPECT_EQ(missing.Draw(4, 4).At(1, 1).a, 1);
  EXPECT_TRUE(stage.Logged("no/such/picture"));
  EXPECT_EQ(stage.CountLogged("no/such/picture"), 1);
  // Broken SVG gives a usable image too. It has no path to name, so the message says where it came
  // from instead.
  EXPECT_TRUE(Image::FromSvg("<svg width='3'><broken"));
  EXPECT_TRUE(stage.Logged("made in code"));
}

TEST(ImageTest, ReadsMeasuresPivotAndSlicesFromSvg) {
  Stage stage;
  // Without width and height the size comes from the viewBox. The four slices differ, so two sides
  // that were swapped would be noticed.
  Image image = Image::FromSvg("<svg viewBox='0 0 40 20' data-pivot='0 1' data-slices='1 2 3 4'/>");
  EXPECT_EQ(image.Size(), (Vector2{40, 20}));
  EXPECT_EQ(image.Pivot(), (Vector2{0, 1}));
  EXPECT_EQ(image.Slices(), (Border{1, 2, 3, 4}));
}

TEST(PainterTest, TintsFadesAndClips) {
  Stage stage;
  Painter& painter = Painter::Current();
  painter.Clear(Color::Hex(0x000000));
  // Full red times 0.2 is the 0.2 expected at (25, 25).
  painter.Draw(Image::FromSvg(RedSquare), Quad::Of({0, 0, 50, 50}), {0.2f, 1, 1, 1});
  painter.PushClip({60, 0, 10, 10});
  // A pushed clip narrows the one before it: x from 60 to 70 and from 65 to 115 leave 65 to 70,
  // with y from 0 to 10.
  painter.PushClip({65, 0, 50, 50});
  painter.Draw(Image::White(), Quad::Of({0, 0, 540, 960}));
  painter.PopClip();
  painter.PopClip();
  painter.PushClip({0, 0, 10, 10});
  painter.PushClip({200, 200, 10, 10});  // nothing is left
  // An empty clip has to hide everything and must not be taken for no clip at all. Picture and
  // text are both tried, as both have to obey it.
  painter.Draw(Image::FromSvg(RedSquare), Quad::Of({0, 0, 540, 960}));
  painter.Text("hidden", {.size = 300}, {0, 400}, {});
  painter.PopClip();
  painter.PopClip();
  Pixels seen = painter.Read();
  EXPECT_NEAR(seen.At(25, 25).r, 0.2f, 0.01f);
  EXPECT_EQ(seen.At(67, 5), Color{});
  // The first three points lie just left of, right of and below the strip that remained. (205,
  // 205) is inside the second of the two clips that don't meet, and (100, 300) is where the
  // unclipped picture would have shown.
  for (Vector2 dark :
       {Vector2{62, 5}, Vector2{72, 5}, Vector2{67, 12}, Vector2{205, 205}, Vector2{100, 300}}) {
    EXPECT_EQ(seen.At(int(dark.x), int(dark.y)), Color::Hex(0)) << dark.x << ", " << dark.y;
  }
}

// Ten pixels are stretched over 400, so the border between the colours falls on x = 200. The two
// points are 5 pixels from it, an eighth of a source pixel: a picture made at its own small size
// and smoothly enlarged would have mixed red and green there.
TEST(PainterTest, AnEnlargedPictureOnTrianglesStaysSharp) {
  Stage stage;
  const Image halves = Image::FromSvg(
      "<svg width='10' height='10'><rect width='5' height='10' fill='#f00'/>"
      "<rect x='5' width='5' height='10' fill='#0f0'/></svg>");
  // The last pair of each vertex is its place in the picture, from 0 to 1.
  const Vertex corners[] = {{{0, 0}, {}, {0, 0}}, {{400, 0}, {}, {1, 0}}, {{400, 400}, {}, {1, 1}}};
  Painter::Current().Triangles(corners, &halves);
  const Pixels seen = Painter::Current().Read();
  EXPECT_EQ(seen.At(195, 100), Color::Hex(0xff0000));
  EXPECT_EQ(seen.At(205, 100), Color::Hex(0x00ff00));
}

TEST(PainterTest, AGrowingPictureIsRarelyDrawnAnew) {
  Stage stage(RunOptions{.drawsEveryFrame = true});
  float size = 10;
  // The layer holds `size` by reference, so the loop below changes what the next frame paints. It
  // makes the image from the same text each time, and that must find what was drawn before.
  Screen::AddLayer(0, [&](Painter& painter) {
    painter.Draw(Image::FromSvg(RedSquare), Quad::Of({0, 0, size, size}));
  });
  // 145 frames, from 10 to 298, may cost fewer than 20 new drawings. The loop leaves `size` at
  // 300, which no frame has shown yet, so the rest that follows has one exact size still to draw.
  for (; size < 300; size += 2) {
    stage.Frame();
  }
  int grown = Painter::Current().DrawnAnew();
  EXPECT_LT(grown, 20);
  stage.Frames(10);  // it rests: once more, at its exact size
  EXPECT_EQ(Painter::Current().DrawnAnew(), grown + 1);
}

TEST(PainterTest, EveryScriptHasAWidthAndNoTextBreaks) {
  Stage stage;
  TextStyle style{.size = 40};
  Painter& painter = Painter::Current();
  // After the scripts come a character beyond the first 65536, bytes that aren't UTF-8, a sequence
  // cut off in the middle, a lone joiner and control characters. These may have no width, so zero
  // is allowed, but not a negative one.
  for (const char* text :
       {"Level 24", "Größe", "Привет", "你好", "こんにちは", "안녕", "مرحبا", "שלום", "สวัสดี", "😀",
        "\U0001F9F8", "\U00020BB7", "\xff\xfe", "a\xe2\x82", "\u200d", "\n\t"}) {
    painter.Clear(Color::Hex(0x000000));
    painter.Text(text, style, {20, 100}, {});
    auto measured = painter.Measure(text, style);
    EXPECT_GE(measured.width, 0) << text;
    // The height of a line must not depend on which font supplied the characters, or lines would
    // jump with their content.
    EXPECT_FLOAT_EQ(measured.lineHeight, painter.Measure("x", style).lineHeight) << text;
  }
  EXPECT_GT(painter.Measure("你好", style).width, 60);
  // A font commonly shows a box for a character it lacks, so an emoji exactly as wide as the box
  // was probably not found.
  for (const char* emoji : {"🦄", "🍀", "🎉", "👑"})
    EXPECT_NE(painter.Measure(emoji, style).width, painter.Measure("□", style).width) << emoji;
  EXPECT_EQ(painter.Measure("", style).width, 0);
}

// Otherwise it looks thin: a digit before an umlaut makes two parts.
TEST(PainterTest, ALineOfSeveralPartsIsWhiteUpToItsEdges) {
  Stage stage;
  Fonts fonts;
  const Fonts::Drawn line = fonts.Draw("1 Größe", {.size = 40}, 0);
  // Ends the test here on failure, because the surface is dereferenced next.
  ASSERT_TRUE(line.surface);
  const SDL_Surface& surface = *line.surface;
  int grey = 0, drawn = 0;
  for (int y = 0; y < surface.h; ++y) {
    // The pitch counts bytes and may be more than the width times four, so the row is found
    // through a char pointer.
    const auto* row =
        reinterpret_cast<const Uint32*>(static_cast<const char*>(surface.pixels) + y * surface.pitch);
    for (int x = 0; x < surface.w; ++x) {
      // The top byte is alpha, the lowest a colour channel. Soft edges should fade through alpha
      // and keep their colour white; a visible pixel below 250 has been mixed with something dark.
      drawn += row[x] >> 24 > 0;
      grey += row[x] >> 24 > 0 && (row[x] & 0xff) < 250;
    }
  }
  EXPECT_GT(drawn, 100);
  EXPECT_EQ(grey, 0);
}

// A window that is drawn larger asks for every text at many sizes.
TEST(PainterTest, ManySizesOfTextKeepFewFontFilesOpen) {
  Stage stage;
  // 190 sizes, each with Latin and Chinese characters, which may need different fonts. A file kept
  // open for each size would go past the limit below.
  for (float size = 10; size < 200; ++size) {
    EXPECT_GT(Painter::Current().Measure("Ab \u4e2d", {.size = size}).width, size);
  }
  // On Linux this folder has one entry for each file the process holds open.
  auto openFiles = std::filesystem::directory_iterator("/proc/self/fd");
  EXPECT_LT(std::distance(begin(openFiles), end(openFiles)), 120);
}

TEST(PainterTest, ATurningPanelIsDrawnOnce) {
  Stage stage;
  Painter& painter = Painter::Current();
  Image panel = ShapeArt::Box({.color = Color::Hex(0x5876eb)});
  // Only the angle changes: `right` has length 1, so the sides stay 150 and 100 and the scale
  // stays 150 / 300 = 0.5. `down` is `right` turned by a quarter. One drawing must therefore serve
  // about thirty angles.
  for (float turn = 0.1f; turn < 3; turn += 0.1f) {
    Vector2 right{std::cos(turn), std::sin(turn)}, down{-right.y, right.x};
    painter.DrawSliced(panel, {{200, 200}, right * 150, down * 100}, (right * 150).Length() / 300);
  }
  EXPECT_EQ(painter.DrawnAnew(), 1);
}

// The button is painted half transparent so that both mistakes show: parts that overlap are denser
// along the joint, and parts with a gap let the background through.
TEST(PainterTest, APictureInNinePartsHasNoSeam) {
  Stage stage(RunOptions{.width = 60, .height = 60});
  const Image button = Image::FromSvg(
      "<svg viewBox='0 0 40 40' data-slices='20 20 20 20'><rect width='40' height='40' fill='#fff'/></svg>");
  Quad place;
  Screen::AddLayer(0, [&](Painter& painter) { painter.DrawSliced(button, place, 1, {1, 1, 1, 0.5f}); });
  // A middle of 0.3 pixels, and ends of 19.5 each.
  for (const Quad& one : {Quad::Of({10.3f, 10.3f, 40.3f, 40.3f}), Quad::Of({10, 10, 39, 39})}) {
    place = one;
    const Pixels pixels = Screen::Read();
    // Walks along one row and one column through the joints, comparing with a single pixel of the
    // button.
    for (int at = 10; at < 49; ++at) {
      EXPECT_EQ(pixels.At(at, 20), pixels.At(20, 20)) << at;
      EXPECT_EQ(pixels.At(20, at), pixels.At(20, 20)) << at;
    }
    // Makes sure that there is a button at all; otherwise an empty screen would pass the loop
    // above.
    EXPECT_NE(pixels.At(20, 20), pixels.At(5, 5));
  }
}

// Layers are added in the order 2, 1, 0 but painted from the lowest number up, so 2 ends on top.
TEST(ScreenTest, LayersPaintInTheirOrderAndSurviveAnError) {
  Stage stage(RunOptions{.width = 20, .height = 20});
  auto fill = [](std::uint32_t color) {
    // Copies the colour, since the parameter is gone by the time the layer paints.
    return [color](Painter& painter) {
      painter.Draw(Image::White(), Quad::Of({0, 0, 20, 20}), Color::Hex(color));
    };
  };
  // Kept in a variable because RemoveLayer finds the layer by its callback.
  Callback<Painter&> top = fill(0x00ff00);
  Screen::AddLayer(2, top);
  Screen::AddLayer(1, fill(0x0000ff));
  Screen::AddLayer(0, [](Painter& painter) {
    // This clip is still pushed when the error is thrown. If it stayed, the layers above would
    // reach only the first pixel and (10, 10) would be empty.
    painter.PushClip({0, 0, 1, 1});
    throw Error("broken layer");
  });
  EXPECT_EQ(Screen::Read().At(10, 10), Color::Hex(0x00ff00));
  Screen::RemoveLayer(top);
  EXPECT_EQ(Screen::Read().At(10, 10), Color::Hex(0x0000ff));
  EXPECT_TRUE(stage.Logged("broken layer"));
  Screen::Resize(40, 30);
  EXPECT_EQ(Screen::Read().width, 40);
}

TEST(ScreenTest, SavesAPng) {
  Stage stage;
  const TemporaryFolder folder;
  const std::string path = folder.Path() + "/screen.png";
  Screen::Save(path);
  EXPECT_GT(std::filesystem::file_size(path), 100u);
  // An ordinary new file shows which permissions the process gives by default; the saved picture
  // must have the same and not the narrower ones of a temporary file.
  std::ofstream(folder.Path() + "/other");
  EXPECT_EQ(std::filesystem::status(path).permissions(),
            std::filesystem::status(folder.Path() + "/other").permissions());
  // /dev/null is no folder, so nothing can be created beneath it.
  EXPECT_THROW(Screen::Save("/dev/null/x.png"), IoError);
  Screen::Save("/dev/pts/ptmx");  // as with /dev/null, the device stays
}

TEST(ScreenTest, AWindowTellsOfFocusPauseAndPointer) {
  // SDL's dummy driver needs no display. It has to be chosen before the Stage opens its window.
  SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
  Stage stage(RunOptions{.window = true, .width = 100, .height = 200});
  stage.Frames(2);
  Application& application = Application::Current();
  // Sends one window event, lets one frame handle it and returns focus and pause.
  auto window = [&](Uint8 what) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = what;
    SDL_PushEvent(&event);
    stage.Frame();
    return std::pair(application.HasFocus(), application.IsPaused());
  };
  EXPECT_EQ(window(SDL_WINDOWEVENT_FOCUS_GAINED), std::pair(true, false));
  // Losing the focus takes effect only after a delay: one frame later it is still there, after
  // another half second it is gone. Gaining it works at once.
  EXPECT_EQ(window(SDL_WINDOWEVENT_FOCUS_LOST), std::pair(true, false)) << "a quick hand is back at once";
  stage.Play(0.5);
  EXPECT_FALSE(application.HasFocus());
  EXPECT_EQ(window(SDL_WINDOWEVENT_FOCUS_GAINED), std::pair(true, false));
  // Minimizing pauses and takes the focus without that delay. Restoring ends the pause only; the
  // focus comes back with an event or a press of its own.
  EXPECT_EQ(window(SDL_WINDOWEVENT_MINIMIZED), std::pair(false, true));
  EXPECT_EQ(window(SDL_WINDOWEVENT_RESTORED), std::pair(false, false));

  SDL_Event press{};
  press.type = SDL_MOUSEBUTTONDOWN;
  press.button.button = SDL_BUTTON_LEFT;
  press.button.x = 30;
  press.button.y = 50;
  SDL_PushEvent(&press);
  stage.Frame();
  EXPECT_TRUE(Pointer::Pressed());
  // SDL counts y from the top, Pointer from the bottom: 200 - 50 = 150.
  EXPECT_EQ(Pointer::Position(), (Vector2{30, 150}));
  EXPECT_TRUE(application.HasFocus()) << "who plays is here";

  // A press that is taken away in the frame in which it came doesn't stay.
  SDL_Event lost{};
  lost.type = SDL_WINDOWEVENT;
  lost.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
  stage.Frame();
  press.type = SDL_MOUSEBUTTONUP;
  SDL_PushEvent(&press);
  stage.Frames(2);
  press.type = SDL_MOUSEBUTTONDOWN;
  SDL_PushEvent(&press);
  SDL_PushEvent(&lost);
  stage.Frames(2);
  EXPECT_FALSE(Pointer::Held());
  // The loss of focus sent above is still waiting out its delay. This press cancels it, so the
  // focus remains after half a second.
  SDL_PushEvent(&press);
  stage.Play(0.5);
  EXPECT_TRUE(application.HasFocus()) << "a press in between";

  // The graphics card has forgotten everything.
  auto drawn = [&] {
    int before = Painter::Current().DrawnAnew();
    Painter::Current().Draw(Image::FromSvg(RedSquare), Quad::Of({0, 0, 10, 10}));
    Painter::Current().Text("Text", {}, {0, 50}, {});
    return Painter::Current().DrawnAnew() - before;
  };
  EXPECT_EQ(drawn(), 2);
  EXPECT_EQ(drawn(), 0);
  SDL_Event reset{.type = SDL_RENDER_DEVICE_RESET};
  SDL_PushEvent(&reset);
  stage.Frame();
  EXPECT_EQ(drawn(), 2);

  // A listener that throws must neither undo the new size nor end the frame; its error goes to the
  // log.
  Screen::Resized().Add([] { throw Error("too small"); });
  Screen::Resize(90, 190);
  stage.Frame();
  EXPECT_TRUE(stage.Logged("too small"));
  EXPECT_EQ(Screen::Size(), (Vector2{90, 190}));

  // A listener can refuse through the reference when the window is to be closed. SDL_QUIT goes
  // past it.
  application.closing.Add([](bool& closes) { closes = false; });
  window(SDL_WINDOWEVENT_CLOSE);
  EXPECT_FALSE(application.WantsToQuit());
  SDL_Event quit{.type = SDL_QUIT};
  SDL_PushEvent(&quit);
  stage.Frame();
  EXPECT_TRUE(application.WantsToQuit()) << "the system doesn't ask";
}

TEST(ScreenTest, AWindowFitsItsDisplay) {
  SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
  Stage stage(RunOptions{.window = true, .width = 1200, .height = 2400});
  // Read once before listening, in case the size was already fitted when the window opened.
  Vector2 told = Screen::Size();
  Screen::Resized().Add([&] { told = Screen::Size(); });
  stage.Frame();
  SDL_Rect display;
  ASSERT_EQ(SDL_GetDisplayUsableBounds(0, &display), 0);
  EXPECT_LT(told.y, display.h);
  // Shrinking keeps the shape: 2400 / 1200 = 2.
  EXPECT_NEAR(told.y / told.x, 2, 0.01f);
}

// As on a phone: away from the player nothing moves, and coming back is no leap in time.
TEST(ScreenTest, AHiddenWindowHoldsTheGame) {
  struct Counter : Component {
    void Update() override {
      ++frames;
      longest = std::max(longest, Time::UnscaledDelta());
    }
    int frames = 0;
    float longest = 0;
  };
  SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
  // Runs the real loop, as the test is about real time. The namespace is needed because the test
  // class inherits a member called Run, which would hide this one.
  Engine::Run run(RunOptions{.window = true, .width = 100, .height = 200});
  run.Start();
  auto& counter = SceneObject::Make("Counter").Add<Counter>();
  // Returns how many updates happened in the given time after the event.
  auto framesAfter = [&](Uint8 what, double seconds) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = what;
    SDL_PushEvent(&event);
    int before = counter.frames;
    run.Loop(seconds);
    return counter.frames - before;
  };
  framesAfter(SDL_WINDOWEVENT_SHOWN, 0.03);
  EXPECT_EQ(framesAfter(SDL_WINDOWEVENT_MINIMIZED, 0.15), 1) << "the one in which all hear of it";
  // Forgets the longest step so far, so that only those after the return count. The window was
  // hidden for 0.15 seconds; a step that included this would break the limit of 0.14.
  counter.longest = 0;
  EXPECT_GE(framesAfter(SDL_WINDOWEVENT_RESTORED, 0.06), 2);
  EXPECT_LT(counter.longest, 0.14f);
}

TEST(ParticleTest, WhatFliesMayStayBehind) {
  Stage stage;
  auto& emitter = stage.Add<ParticleEmitter>();
  // A particle without speed that lives for 10 seconds stays where it was put, so any movement
  // comes from the emitter.
  emitter.speed = {0, 0};
  emitter.life = {10, 10};
  emitter.startColor = emitter.otherStartColor = emitter.endColor = {1, 0, 0, 1};
  auto& camera = stage.Add<Camera>();
  camera.Object().SetPosition({0, 0, -5});
  camera.background = {0, 0, 0, 1};
  for (bool staysBehind : {false, true}) {
    emitter.staysBehind = staysBehind;
    // The particle of the first round would still be alive in the second.
    emitter.Clear();
    emitter.Object().SetPosition({});
    emitter.Emit(1);
    stage.Frame();
    emitter.Object().SetPosition({1, 0, 0});
    emitter.Object().SetAngle(90);
    Pixels shown = Screen::Read();
    int middle = shown.width / 2;
    // The particle was emitted at the origin, which is the middle of the picture. Looking there
    // and at the emitter's new place shows that it is at one of them and not at both.
    EXPECT_EQ(shown.At(middle, shown.height / 2).r > 0.5f, staysBehind);
    int moved = int(camera.WorldToScreen({1, 0, 0}).x);
    EXPECT_EQ(shown.At(moved, shown.height / 2).r > 0.5f, !staysBehind);
  }
}

TEST(ParticleTest, BurstsFlyAndEnd) {
  Stage stage;
  SceneObject& object = stage.Make();
  // Switched off while it is set up, so that the emitter starts with these bursts when the object
  // is switched on.
  object.SetActive(false);
  auto& emitter = object.Add<ParticleEmitter>();
  // Pairs of time and number: 10 at once and 5 after 0.2 seconds. At 0.4 all 15 live; the first
  // end at 1.0 and the others at 1.2, so by 1.4 none are left and the duration of 0.5 is over as
  // well.
  emitter.bursts = {{0, 10}, {0.2f, 5}};
  emitter.life = {1, 1};
  emitter.duration = 0.5f;
  object.SetActive(true);
  EXPECT_EQ(emitter.Count(), 10);
  stage.Play(0.4);
  EXPECT_EQ(emitter.Count(), 15);
  stage.Play(1);
  EXPECT_FALSE(emitter.IsAlive());
  object.SetActive(false);
  object.SetActive(true);
  EXPECT_EQ(emitter.Count(), 10) << "it starts again with its object";
}
