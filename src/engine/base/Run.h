#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

namespace Engine {

enum class StartPhase { CodeLoaded, BeforeFirstScene, AfterFirstScene };

// One line of the ordered start-up list (src/app/StartUp.cpp).
struct StartStep {
  StartPhase phase;
  std::string name;
  std::function<void()> action;
};

struct RunOptions {
  std::string dataFolder;  // where saved files go; empty: kept in memory, nothing touches the disk
  bool window = false;     // a real window; otherwise everything is drawn off screen
  std::string title;       // the window's
  int width = 540, height = 960;
  bool drawsEveryFrame = false;  // off screen too; otherwise only when a picture is asked for
  std::vector<StartStep> startUp;
  std::string firstScene;  // loaded between the second and the third phase; may be empty
};

// Owns everything that lives while the program runs. Tests make one, step it and drop it; only one exists at
// a time.
class Run {
 public:
  // Throws IoError when another game uses the data folder.
  explicit Run(RunOptions options = {});
  ~Run();
  Run(const Run&) = delete;
  Run& operator=(const Run&) = delete;

  static Run& Current();  // throws InvalidOperationError outside a run
  static bool Exists();

  const RunOptions& Options() const { return _options; }

  // For a step whose place among the others does not matter: it runs after those of the list in its phase.
  void AddStep(StartStep step) { _options.startUp.push_back(std::move(step)); }
  // Runs the start-up list and loads the first scene. A step that throws is logged and the next one runs.
  void Start();
  // One frame; `seconds` have passed since the last one.
  void Step(double seconds);
  // Real time, until the application quits or `atMost` seconds have passed (0: no limit).
  void Loop(double atMost = 0);
  // Focus lost, quit notice, preferences flush, then destruction. The destructor does it when nobody did.
  void Close();

  // --- for RunLocal ---
  std::uint64_t Serial() const { return _serial; }
  void* Local(std::size_t index, std::atomic<std::uint64_t>& madeIn, std::shared_ptr<void> (*make)());

 private:
  void RunPhase(StartPhase phase);

  RunOptions _options;
  std::shared_ptr<void> _claim;  // of the data folder
  std::uint64_t _serial;
  std::mutex _localsMutex;
  struct LocalValue {
    std::size_t index;
    std::atomic<std::uint64_t>* madeIn;  // the run that the RunLocal believes its value to be from
    std::shared_ptr<void> value;
  };
  std::vector<LocalValue> _locals;  // in the order of making
  bool _started = false, _closed = false;
};

std::size_t NextRunLocalIndex();

// A process-wide instance that is made on first use and gone with the run:
//   static RunLocal<Registry> registry;  ...  registry->Add(x);
template <class T>
class RunLocal {
 public:
  T& Get() {
    Run& run = Run::Current();
    if (_serial.load(std::memory_order_acquire) == run.Serial()) {
      return *_value.load(std::memory_order_relaxed);
    }
    T* value = static_cast<T*>(
        run.Local(Index(), _serial, [] { return std::shared_ptr<void>(std::make_shared<T>()); }));
    _value.store(value, std::memory_order_relaxed);
    _serial.store(run.Serial(), std::memory_order_release);
    return *value;
  }
  T& operator*() { return Get(); }
  T* operator->() { return &Get(); }

 private:
  std::size_t Index() {
    std::size_t none = 0;
    if (_index.load() == 0) {
      _index.compare_exchange_strong(none, NextRunLocalIndex());
    }
    return _index;
  }

  std::atomic<std::size_t> _index{0};
  std::atomic<std::uint64_t> _serial{0};
  std::atomic<T*> _value{nullptr};
};

}  // namespace Engine
