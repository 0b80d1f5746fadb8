#include <benchmark/benchmark.h>

#include <chrono>
#include <cmath>
#include <thread>

#include "LateGame.h"
#include "ThreadTime.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "kit/Kit.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/pass/MonthlyPassViewMain.h"
#include "liveops/tournament/look/LeaderboardLook.h"
#include "liveops/weekly/WeeklyChallengeViewMain.h"
#include "liveops/wheel/FortuneWheelController.h"
#include "liveops/wheel/FortuneWheelViewMain.h"
#include "platform/memory/MemoryCounters.h"
#include "play/CameraLevelFitter.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "support/PlayedBoard.h"
#include "support/WholeGame.h"

using namespace Engine;

namespace {

// Also counts in board frames, which is how the marks are set.
void MeasureFrames(benchmark::State& state, Milliseconds boardFrame, auto&& frame) {
  const Milliseconds all = TimeOf([&] {
    for (auto _ : state) {
      frame();
    }
  });
  state.counters["board frames"] = all / double(state.iterations()) / boardFrame;
}

// A full board before its backdrop, drawn in every frame; the argument is the screen's width.
struct DrawnBoard : PlayedBoard {
  static constexpr int FullLevel = 150;

  explicit DrawnBoard(const benchmark::State& state)
      : PlayedBoard(
            Empty(),
            {.width = int(state.range(0)), .height = int(state.range(0) * 16 / 9), .drawsEveryFrame = true}) {
    camera->backdrop = Image::Load("board/backdrop");
    Load(FullLevel);
    Rest();
    constexpr int Frames = 150;
    boardFrame = TimeOf([&] {
                   for (int i = 0; i < Frames; ++i) {
                     WholeFrame();
                   }
                 }) /
                 Frames;
  }

  static Puzzle::LevelDataScriptable Empty() {
    Puzzle::LevelDataScriptable empty;
    empty.gridSize = {3, 3};
    return empty;
  }

  void Load(int number) {
    const auto& library = Puzzle::LevelsLibrary::BuiltIn();
    level = std::make_shared<Puzzle::LevelDataScriptable>(
        *library.GetLevel((number - 1) % library.GetLevelsCount()).levelId);
    controller->LoadLevel(level, {}, *camera, 30, number, theme);
    const Bounds bounds{{0, -float(level->gridSize.y), 0}, {float(level->gridSize.x), 0, 0}};
    Play::CameraLevelFitter::MoveCameraToLevel(*camera, bounds, 0, 0, nullptr);
    controller->TutorialsFinished();
  }

  void WholeFrame() {
    Painter::Current().Repaint();
    stage.Frame();
  }

  // Until every picture is sharp; gives the longest frame on the way.
  Milliseconds Rest() {
    Milliseconds longest{};
    for (int i = 0; i < 60; ++i) {
      longest = std::max(longest, TimeOf([&] { stage.Frame(); }));
      std::this_thread::sleep_for(Milliseconds(8));
    }
    return longest;
  }

  void Measure(benchmark::State& state, auto&& frame) const { MeasureFrames(state, boardFrame, frame); }

  Milliseconds boardFrame{};
};

Kit::Popup OpenPopup(int order) {
  const Kit::Popup popup = Kit::MakePopup(SceneObject::Make("Popup"),
                                          {.order = order, .title = "A gift", .picture = "kit/gift_pile"});
  Kit::AddLabel(Kit::AddBody(popup), {.text = "Come back every day to collect all of your gifts!"});
  Kit::AddButtons(popup, {{.text = "Collect"}, {.text = "Later"}});
  return popup;
}

void AtBothSizes(benchmark::internal::Benchmark* measurement) {
  measurement->ArgName("width")->Arg(540)->Arg(1080)->Unit(benchmark::kMillisecond);
}

void ResizeFor(const benchmark::State& state) {
  Screen::Resize(int(state.range(0)), int(state.range(0) * 16 / 9));
}

// The reference: every pixel of a full board is drawn.
void BoardFrame(benchmark::State& state) {
  DrawnBoard board(state);
  board.Measure(state, [&] { board.WholeFrame(); });
}
BENCHMARK(BoardFrame)->Apply(AtBothSizes);

// Wanted: under 0.1 board frames.
void FrameInWhichNothingChanged(benchmark::State& state) {
  DrawnBoard board(state);
  board.Measure(state, [&] { board.stage.Frame(); });
}
BENCHMARK(FrameInWhichNothingChanged)->Apply(AtBothSizes);

// This and the next two, wanted: under 2.5 board frames.
void FrameWithAMovingPiece(benchmark::State& state) {
  DrawnBoard board(state);
  SceneObject& piece = *board.controller->GetPieces().front()->modelsParent;
  float way = 0;
  board.Measure(state, [&] {
    piece.SetLocalPosition({std::sin(way += 0.1f), 0, 0});
    board.stage.Frame();
  });
}
BENCHMARK(FrameWithAMovingPiece)->Apply(AtBothSizes);

// `fading`: the upper one comes and goes all the time, so that every pixel changes.
void FrameWithTwoPopups(benchmark::State& state) {
  DrawnBoard board(state);
  OpenPopup(1);
  const Kit::Popup upper = OpenPopup(2);
  board.Rest();
  float way = 0;
  board.Measure(state, [&] {
    upper.group->alpha = state.range(1) ? 0.6f + 0.4f * std::sin(way += 0.1f) : 1;
    board.stage.Frame();
  });
}
BENCHMARK(FrameWithTwoPopups)
    ->ArgNames({"width", "fading"})
    ->ArgsProduct({{540, 1080}, {0, 1}})
    ->Unit(benchmark::kMillisecond);

void FrameOfAScrollingList(benchmark::State& state) {
  DrawnBoard board(state);
  Canvas& canvas = Kit::AddCanvas(SceneObject::Make("List"));
  Kit::AddDuskWorld(canvas);
  auto& content = AddWidget<Rectangle>(canvas, "Content", Place::Fill());
  for (int row = 0; row < 14; ++row) {
    auto& plate = Kit::AddPlate(content, Place::At({0.5f, 1}, {1000, 150}, {0, -165.f * float(row)}));
    Kit::AddLabel(plate, {.text = "Player number " + std::to_string(row)});
  }
  board.Rest();
  int frame = 0;
  board.Measure(state, [&] {
    content.SetAnchoredPosition({0, float(++frame * 7 % 300)});
    board.stage.Frame();
  });
}
BENCHMARK(FrameOfAScrollingList)->Apply(AtBothSizes);

// Wanted: under 2.5 board frames. The player's row passes both edges, and the stadium moves above it.
void FrameOfTheScrollingLeaderboard(benchmark::State& state) {
  using namespace LiveOps::Tournament;
  DrawnBoard board(state);
  const Look::Stadium stadium = Look::AddStadium(Kit::AddCanvas(SceneObject::Make("Tournament")));
  TournamentWebView& list = Look::AddLeaderboard(Look::AddListWell(stadium));
  for (int rank = 1; rank <= 50; ++rank) {
    auto& row = Instantiate<TournamentLeaderboardEntry>(Look::RowTemplate, &list.EntriesHolder());
    row.ApplyData(rank, "Player " + std::to_string(rank), 220 - 4 * rank, nullptr, {}, rank == 24, {});
    list.Append(row);
  }
  board.Rest();
  float way = 0;
  board.Measure(state, [&] {
    list.scrollRect->SetVerticalPosition(0.5f + 0.5f * std::cos(way += 0.01f));
    board.stage.Frame();
  });
}
BENCHMARK(FrameOfTheScrollingLeaderboard)->Apply(AtBothSizes);

void MeasureScrolling(benchmark::State& state, Milliseconds boardFrame, WholeGame& game, ScrollView& ladder) {
  float way = 0;
  const auto scroll = [&] {
    ladder.SetVerticalPosition(0.5f + 0.5f * std::cos(way += 0.01f));
    game.Frame();
  };
  game.Play(2);
  while (way < 3.2f) {  // every picture has been drawn once
    scroll();
  }
  MeasureFrames(state, boardFrame, scroll);
}

// Wanted: under 2.5 board frames. The pass's thirty tiers, half of them reached, over the real home screen.
void FrameOfTheScrollingLadder(benchmark::State& state) {
  const Milliseconds boardFrame = DrawnBoard(state).boardFrame;
  WholeGame game({.level = 22, .events = {"Pass"}, .drawsEveryFrame = true});
  ResizeFor(state);
  auto& pass = *LiveOps::MonthlyPassController::Get();
  pass.Data().tutorialCompleted = true;
  pass.DebugAddStars(100, false);
  game.Tap("Continue");
  MeasureScrolling(state, boardFrame, game, *game.Find<LiveOps::MonthlyPassViewMain>().scrollRect);
}
BENCHMARK(FrameOfTheScrollingLadder)->Apply(AtBothSizes)->Iterations(600);

// Wanted: the same.
void FrameOfTheScrollingWeek(benchmark::State& state) {
  const Milliseconds boardFrame = DrawnBoard(state).boardFrame;
  WholeGame game({.level = 25, .events = {"Weekly"}, .drawsEveryFrame = true});
  ResizeFor(state);
  game.Tap("Continue");
  game.Tap("WeeklyBanner/Open");
  MeasureScrolling(state, boardFrame, game, *game.Find<LiveOps::WeeklyChallengeViewMain>().scrollRect);
}
BENCHMARK(FrameOfTheScrollingWeek)->Apply(AtBothSizes)->Iterations(600);

// Wanted: under 2.5 board frames. The wheel turns before its rays, and all lamps blink.
void FrameOfTheSpinningWheel(benchmark::State& state) {
  const Milliseconds boardFrame = DrawnBoard(state).boardFrame;
  WholeGame game({.level = 20, .events = {"Wheel"}, .drawsEveryFrame = true});
  ResizeFor(state);
  game.Tap("FortuneWheelButton");
  game.Play(1);
  LiveOps::FortuneWheelController::Get()->View().generator->DebugSetSpinSpeed(60);
  game.Tap("Spin");
  game.Play(1);
  Screen::Read();  // every picture at its full size
  MeasureFrames(state, boardFrame, [&] { game.Frame(); });
}
BENCHMARK(FrameOfTheSpinningWheel)->Apply(AtBothSizes)->Iterations(600);

// Measures a second at a time, and reports the dearest under its name.
struct DearestSecond {
  void Measure(WholeGame& game, const std::string& name) {
    constexpr int Frames = 60;
    const double cost = TimeOf([&] { game.Frames(Frames); }) / Frames / boardFrame;
    if (double& most = state.counters["board frames"].value; cost > most) {
      most = cost;
      state.SetLabel(name);
    }
  }

  benchmark::State& state;
  Milliseconds boardFrame = DrawnBoard(state).boardFrame;
};

// Wanted: under 2.5 board frames.
void FrameOfEveryScreen(benchmark::State& state) {
  DearestSecond dearest{state};
  EventGame game(WithEveryEvent(true));
  ResizeFor(state);
  for (auto _ : state) {
    OpenEveryScreen(game, [&](const std::string& name) {
      game.Play(1);
      Screen::Read();  // every picture at its full size
      dearest.Measure(game, name);
    });
  }
}
BENCHMARK(FrameOfEveryScreen)->Apply(AtBothSizes)->Iterations(1);

// Wanted: the same, from the confetti to the next button. It is the second win: the first draws the pictures.
void FrameAfterAWin(benchmark::State& state) {
  DearestSecond dearest{state};
  WholeGame game({.level = 30, .drawsEveryFrame = true});
  ResizeFor(state);
  game.WinLevel();
  game.LeaveResults();
  for (auto _ : state) {
    game.WinLevel();
    for (int second = 1; second <= 7; ++second) {
      dearest.Measure(game, "second " + std::to_string(second));
    }
  }
}
BENCHMARK(FrameAfterAWin)->Apply(AtBothSizes)->Iterations(1);

// Wanted: under 50 ms each. Nothing of these has been drawn before.
void LongestFrame(benchmark::State& state) {
  DrawnBoard board(state);
  auto longestAfter = [&](auto&& change) {
    const Milliseconds first = TimeOf([&] { change(), board.stage.Frame(); });
    return std::max(first, board.Rest()).count();
  };
  for (auto _ : state) {
    state.counters["level, ms"] = longestAfter([&] {
      board.camera->backdrop = Image::Load("board/backdrop_hard");
      board.Load(160);
    });
    state.counters["screen, ms"] =
        longestAfter([] { Kit::AddDuskWorld(Kit::AddCanvas(SceneObject::Make("Home"))); });
    state.counters["popup, ms"] = longestAfter([] { OpenPopup(1); });
  }
}
BENCHMARK(LongestFrame)->Apply(AtBothSizes)->Iterations(1);

// Wanted: under 200 MB, and flat. Run it alone: it counts what the process holds.
void MemoryAfterManyLevels(benchmark::State& state) {
  DrawnBoard board(state);
  for (auto _ : state) {
    for (int number = 1; number <= 500; ++number) {
      board.Load(number);
      board.stage.Frames(2);
      Screen::Read();  // every picture at its full size
      if (number % 250 == 0) {
        state.counters["MB after " + std::to_string(number)] = Platform::MemoryCounters::Now().reserved;
      }
    }
  }
}
BENCHMARK(MemoryAfterManyLevels)->ArgName("width")->Arg(540)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
