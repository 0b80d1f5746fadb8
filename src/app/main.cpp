#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <iostream>
#include <string>

#include "app/StartUp.h"
#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/draw/Painter.h"
#include "engine/values/Text.h"

namespace {

constexpr const char* Help =
    "tray_away [options]\n"
    "  --off-screen       draw without a window (chosen by itself when there is no display)\n"
    "  --seconds N        end after N seconds\n"
    "  --picture FILE     save the last frame as a PNG\n"
    "  --data FOLDER      where saved files go; empty: keep nothing\n"
    "  --scene NAME       begin with another scene\n"
    "  --size WxH         size of the window, 540x960 if not given\n";

struct Arguments {
  bool offScreen = false;
  double seconds = 0;
  std::string picture, scene;
  std::string data = App::DataFolder();
  int width = 540, height = 960;
};

// False when something is not understood.
bool Read(int count, char** texts, Arguments& arguments) {
  for (int i = 1; i < count; ++i) {
    const std::string name = texts[i];
    if (name == "--off-screen") {
      arguments.offScreen = true;
      continue;
    }
    if (i + 1 == count) {
      return false;
    }
    const std::string value = texts[++i];
    if (name == "--seconds") {
      const auto seconds = Engine::Text::TryParseDouble(value);
      if (!seconds) {
        return false;
      }
      arguments.seconds = *seconds;
    } else if (name == "--picture") {
      arguments.picture = value;
    } else if (name == "--data") {
      arguments.data = value;
    } else if (name == "--scene") {
      arguments.scene = value;
    } else if (name != "--size" ||
               std::sscanf(value.c_str(), "%5dx%5d", &arguments.width, &arguments.height) != 2 ||
               std::min(arguments.width, arguments.height) < 1) {
      return false;
    }
  }
  return true;
}

bool HasDisplay() {
  return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
}

void Play(Arguments arguments) {
  if (!arguments.offScreen && !HasDisplay()) {
    std::cout << "There is no display: the game runs off screen for a few seconds and saves a picture.\n";
    arguments.offScreen = true;
    arguments.seconds = arguments.seconds > 0 ? arguments.seconds : 4;
    arguments.picture = arguments.picture.empty() ? "tray_away.png" : arguments.picture;
  }

  Engine::RunOptions options = App::Options(arguments.scene);
  options.dataFolder = arguments.data;
  options.window = !arguments.offScreen;
  options.drawsEveryFrame = true;
  options.width = arguments.width;
  options.height = arguments.height;
  Engine::Run run(options);
  run.Start();
  run.Loop(arguments.seconds);
  if (!arguments.picture.empty()) {
    Engine::Painter::Current().Save(arguments.picture);
    std::cout << "The last picture: " << arguments.picture << "\n";
  }
}

}  // namespace

int main(int count, char** texts) {
  Arguments arguments;
  if (!Read(count, texts, arguments)) {
    std::cout << Help;
    return count == 2 && !std::strcmp(texts[1], "--help") ? 0 : 2;
  }
  try {
    Play(arguments);
    return 0;
  } catch (const Engine::Error& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
