/*
 * Run picks the command by its first word and turns the outcome into the exit status: 0 when all
 * went well, 1 for a fault, 2 for a wrong call. Grading, solving and packing go through Judge,
 * which turns a bad file into a message and an empty result. Generating and grading spread the
 * slow work over threads, each number filling its own slot; whatever depends on the order of the
 * levels, such as comparing and writing them, waits until the threads have joined.
 */
#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <functional>
#include <map>
#include <mutex>
#include <thread>

#include "CompetitorLevelDataScriptable.h"
#include "Picture.h"
#include "Workshop.h"
#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Json.h"
#include "engine/values/Text.h"
#include "puzzle/levels/LevelCheck.h"
#include "puzzle/levels/LevelText.h"
#include "puzzle/remote/RcLevelCompressionDecompression.h"
#include "puzzle/remote/RcProgression.h"

// Makes and judges the levels of the game.
//   levels generate FOLDER [FIRST [LAST]]  makes the levels anew, in the same form each time
//   levels grade FOLDER                    solves every level and writes solutions.txt and README.md
//   levels solve FILE...                   prints a solution for each
//   levels pack FILE...                    prints the remote value that makes them replace built-in ones
//   levels draw FOLDER FILE...             puts a picture of each into the folder
//   levels import SOURCE FILE              makes a level of a description in the format of import/

namespace {

namespace fs = std::filesystem;
using namespace LevelTools;
using Puzzle::LevelInProgression;

constexpr int Threads = 3;
constexpr int ImportedSeconds = 180;  // a description has no time of its own

// Binary, so that the bytes arrive as they are in the file on every platform.
std::string ReadAll(const fs::path& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) throw Engine::ArgumentError("can't read " + path.string());
  return {std::istreambuf_iterator<char>(file), {}};
}

void WriteAll(const fs::path& path, const std::string& text) {
  std::ofstream file(path, std::ios::binary);
  file << text;
  // Flushing first brings out errors that would otherwise show only when the buffer is emptied on
  // closing; a file that couldn't be opened fails here as well.
  if (!file.flush()) throw Engine::ArgumentError("can't write " + path.string());
}

fs::path FileOf(const fs::path& folder, int number) {
  // 7 gives 007.json. The zeros keep the order of the names equal to that of the numbers up to
  // 999.
  return folder / fmt::format("{:03}.json", number);
}

// Calls work once for each number from first to last, in no fixed order, and returns when all are
// done; with last below first it does nothing. The work must not throw, because an exception that
// leaves a thread ends the whole program.
void InParallel(int first, int last, const std::function<void(int)>& work) {
  std::atomic<int> next = first;
  std::vector<std::thread> threads;
  for (int i = 0; i < Threads; ++i) {
    threads.emplace_back([&] {
      // The counter is shared and its increment atomic, so no two threads get the same number, and
      // a slow level holds up only the thread that has it.
      for (int number = next++; number <= last; number = next++)
        work(number);
    });
  }
  for (auto& thread : threads)
    thread.join();
}

// Works in two passes: the threads make drafts for each wanted number, then one loop in rising
// order picks among them. The pick depends on the levels chosen before it, so doing it inside the
// threads would make the result depend on their timing.
void Generate(const fs::path& folder, int first, int last) {
  std::map<int, std::vector<Draft>> drafts;
  std::mutex mutex;
  InParallel(first, last, [&](int number) {
    const auto begin = std::chrono::steady_clock::now();
    std::vector<Draft> made;
    for (int variant = 0; variant < 5; ++variant) {
      // Further variants are tried only while the best draft is 0.4 or more away from what is
      // wanted: if variant 0 gives one at 0.3, the other four are skipped.
      if (!made.empty() && made.front().distance < 0.4) break;
      // The recipe and the level's number are all that goes in, nothing from the clock or from
      // other threads, so that a level comes out the same however the work is spread.
      auto more = Workshop::Make(Recipe::For(number, variant), static_cast<std::uint64_t>(number));
      std::ranges::move(more, std::back_inserter(made));
      // Puts the nearest draft in front, where the check above and the pick below look for it.
      // Being stable, it leaves drafts of equal distance in the order in which the variants made
      // them.
      std::ranges::stable_sort(made, {}, &Draft::distance);
    }
    // Taken before the lock, so that waiting for other threads doesn't count.
    const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - begin;
    // Guards the map as well as the output, since inserting into a std::map from several threads
    // at once would corrupt it.
    const std::scoped_lock lock(mutex);
    fmt::print("{:3}: {} drafts, the best one {:.2f} off, {:.1f} s\n", number, made.size(),
               made.empty() ? 0 : made.front().distance, taken.count());
    std::fflush(stdout);
    drafts[number] = std::move(made);
  });

  std::vector<LevelInProgression> chosen;
  // Runs over all levels, not just the wanted ones, so that the files already there count when a
  // new board is compared. With FIRST 10 and LAST 12, levels 1 to 9 are read first and 10 has to
  // differ from each of them; a number without a file is passed over.
  for (int number = 1; number <= Recipe::Count; ++number) {
    const bool isMade = number >= first && number <= last;
    if (!isMade) {
      if (fs::exists(FileOf(folder, number))) {
        chosen.push_back(Puzzle::LevelText::Read(ReadAll(FileOf(folder, number))));
      }
      continue;
    }
    const auto& offers = drafts[number];
    // The offers are sorted by distance, so the first that resembles no chosen level is also the
    // nearest such one.
    const auto pick = std::ranges::find_if(offers, [&](const Draft& draft) {
      return std::ranges::none_of(chosen, [&](const auto& other) {
        return Workshop::LookAlike(*draft.entry.levelId, *other.levelId);
      });
    });
    // Also the case when there are no drafts at all. A file that already has this number stays as
    // it was.
    if (pick == offers.end()) {
      fmt::print("{:3}: nothing fits\n", number);
      continue;
    }
    chosen.push_back(pick->entry);
    WriteAll(FileOf(folder, number), Puzzle::LevelText::Write(pick->entry));
  }
}

// None for a file without a level that can be won; says what is wrong with it.
std::optional<Draft> Judge(const fs::path& file) try {
  Engine::Json::Faults faults;
  LevelInProgression entry = Puzzle::LevelText::Read(ReadAll(file));
  // The name comes from the file, 007a for 007a.json. Messages use it as a label, and TableRow
  // tries to read a number from it.
  entry.name = file.stem().string();
  Engine::Json::Faults::RefuseSince(0);
  // Has to come before the board is used below, as there would be nothing to dereference.
  if (!entry.levelId) throw Engine::FormatError("there is no board in it");
  // TableRow picks one of three badges with this number, so a value outside 0 to 2 must not get
  // past here.
  if (entry.hardnessInt < 0 || entry.hardnessInt > 2) throw Engine::FormatError("hardnessInt is 0, 1 or 2");
  Puzzle::LevelCheck::Require(*entry.levelId);
  auto draft = Workshop::Judge(entry);
  if (!draft) throw Engine::FormatError("no solution found");
  return draft;
} catch (const std::exception& error) {
  // Catching here also keeps errors from leaving a thread of GradeAll, and lets the other files be
  // judged.
  fmt::print(stderr, "{}: {}\n", file.string(), error.what());
  return std::nullopt;
}

// --- the table ---

std::string TableRow(int number, const Draft& draft) {
  static constexpr const char* Badges[] = {"", "hard", "extra hard"};
  const auto& level = *draft.entry.levelId;
  const auto made = Engine::Text::TryParseInt(draft.entry.name);  // none for 007a
  const Mechanic* fresh = made ? Recipe::NewIn(*made) : nullptr;
  const Grade& grade = draft.grade;
  // The values have to follow the columns at the end of TableHead. The number is the place in the
  // folder, not the name: with 001 to 007 and 007a before it, 008.json gets row 9. A duration of
  // 125 seconds is shown as 2:05.
  return fmt::format(
      "| {} | {} x {} | {} | {} | {} | {} | {} | {} | {:.1f} | {}% | {}% | {:.0f} | {} | {}:{:02} |\n",
      number, level.gridSize.x, level.gridSize.y, level.GetTotalNumberOfPotentialPieces(),
      fresh ? NameOf(*fresh) : "", grade.moves, grade.shifts, grade.ahead, grade.waiting, grade.choice,
      grade.deadEnds, draft.wins, grade.score, Badges[draft.entry.hardnessInt], draft.entry.duration / 60,
      draft.entry.duration % 60);
}

// Copied as it stands to the top of README.md. It ends with the head of the table and a line
// break, so that rows can follow directly. The text describes the checks of NameFlaws in words, so
// a change to one calls for a change to the other.
constexpr const char* TableHead = R"(# The levels

One file a level, played in the order of their names. `solutions.txt` holds a way to win each of them: the
place of the piece, then its steps (U, D, L, R), one drag after the other.

The program `levels` makes the levels from 5 on, solves all of them and writes this table:

    tools/build release levels
    build/release/tools/levels generate assets/levels [FIRST [LAST]]
    build/release/tools/levels grade assets/levels

`generate` writes over the levels of these numbers, or all from 5 on, and so over what you have made or changed. It
composes boards, then changes them bit by bit until they ask for what their place in the curve wants. `grade`
refuses a level in which a game can end dead without "No more moves", and names

- the locks, ice and other things that nobody would miss,
- levels without a badge that are a trap: one kind of careless player loses more than a game in five, or more than
  one in ten after ten pieces have left,
- walls: levels that most people lose again and again, though nothing warns them, or nearly always despite a badge,
- badges after level 80 on levels that nobody ever loses,
- levels without a badge in which the time runs out for somebody slow who knows what to do,
- levels without a badge that are harder than one beside them that has one,
- boards on which fewer than three pieces can carry a token of the events,
- boards that look like an earlier one,
- levels with games that the solver gives up: they may be lost or not.

A level of your own is JSON like `001.json`, the shortest one; `007a.json` is played after `007.json`. `duration`
counts seconds, and `hardnessInt` is the badge: 1 hard, 2 extra hard. `levelId` is the board. Its cells are
`[column,row]`, from `[0,0]` in the upper left corner, and the outermost ones hold walls (`obstacles`) and exits. An
exit's `position` is its left or upper end, a piece's the cell around which its shape lies. What is left out has its
usual value. The sources in `src/puzzle/levels/` name the rest: `LevelDataScriptable.h` the board's lists (gates are
`inGameObstacles`), `ElementRecords.h` all that a piece, exit, gate or crate can have, `Vocabulary.h` colours and
shapes, `PieceStructures.cpp` the cells of each shape. Run `grade` when you are done: the tests play as
`solutions.txt` says.

    build/release/tools/levels solve FILE...        prints a way to win each, or what is wrong with it
    build/release/tools/levels draw FOLDER FILE...  puts a picture of each into the folder

`levels pack FILE...` prints what the remote value `custom_progression` has to hold for such files to replace the
built-in levels after which they are named, and below it a profile with which to try them. Such a board keeps the
time and the badge of the one that it replaces; `pack` says so when a slow player needs more.

- **Moves**: drags of the stored solution. **Room**: those of them that only make room for others.
- **Ahead**: the most of these in a row: how far a player has to think ahead.
- **Wait**: pieces that can't leave at first. **Choice**: how many can leave at a time, on average.
- **Traps**: how many careless games end dead, of the kind of player who loses more. One kind pulls out whatever can
  leave and makes room only when nothing can; the other takes any piece that at most one drag frees.
- **Won**: how many games are won in time by somebody who thinks as far as most people do: pulls out what can leave,
  sees what one drag would free, else clears the way of the piece with the fewest others before it.
- **Grade**: all of these but **Won** in one number. A calm player has about a third of the time left.

| Level | Size | Pieces | New | Moves | Room | Ahead | Wait | Choice | Traps | Won | Grade | Badge | Time |
|--:|:-:|--:|---|--:|--:|--:|--:|--:|--:|--:|--:|---|--:|
)";

using Drafts = std::vector<std::optional<Draft>>;  // by number

// A badge is a warning: the levels around it are easier, or at least not clearly harder.
bool IsHarderThanABadgeBeside(const Drafts& drafts, int number) {
  // In points of the score: beside a level of 5.0, a badge on one of 4.5 passes, while one below
  // 4.0 is reported.
  constexpr double Clearly = 1;
  const auto level = drafts.begin() + number;
  const auto hasBadge = [](const auto& draft) { return draft && draft->entry.hardnessInt > 0; };
  // Reads the score of the level itself, so there has to be a draft at this number.
  const auto isEasier = [&](const auto& draft) {
    return draft->grade.score < (*level)->grade.score - Clearly;
  };
  // Finds the nearest badge on each side, however far away, passing over numbers without a draft.
  // The reverse iterator made from level starts at the one before it; the forward search starts at
  // level itself, which does no harm because a level with a badge is ruled out below.
  const auto next = std::find_if(level, drafts.end(), hasBadge);
  const auto last = std::find_if(std::make_reverse_iterator(level), drafts.rend(), hasBadge);
  return !hasBadge(*level) &&
         ((next != drafts.end() && isEasier(*next)) || (last != drafts.rend() && isEasier(*last)));
}

// What a player would hold against the level, though it can be won.
void NameFlaws(const Drafts& drafts, int number) {
  // Needs a draft at this number, and all the others judged already, because it looks at
  // neighbours on both sides. What it prints are remarks, which don't count as faults.
  const Draft& draft = *drafts[static_cast<std::size_t>(number)];
  const Grade& grade = draft.grade;
  const std::string& name = draft.entry.name;
  for (Mechanic mechanic : draft.needless)
    fmt::print("{}: nobody would miss the {}\n", name, NameOf(mechanic));
  if (grade.unclear > 0)
    fmt::print("{}: in {} games it is unclear whether they are lost\n", name, grade.unclear);
  if (Workshop::IsTrap(grade, draft.entry.hardnessInt))
    fmt::print("{}: a trap without a badge, {}% of the games end dead, {}% late\n", name, grade.deadEnds,
               grade.lateEnds);
  const int hardness = draft.entry.hardnessInt;
  if (Workshop::IsWall(draft.wins, hardness))
    fmt::print("{}: a wall{}, won in {}% of the games\n", name, hardness > 0 ? "" : " without a badge",
               draft.wins);
  if (Workshop::IsFalseAlarm(number, draft.wins, hardness))
    fmt::print("{}: has a badge, but is won in {}% of the games\n", name, draft.wins);
  // Exactly enough time passes: with 180 seconds given, a need of 180 is fine and 181 is reported.
  if (hardness == 0 && draft.entry.duration < grade.slowSeconds)
    fmt::print("{}: a slow player needs {} of {} seconds\n", name, grade.slowSeconds, draft.entry.duration);
  if (Workshop::LacksRoom(number, *draft.entry.levelId))
    fmt::print("{}: fewer than three pieces can carry a token\n", name);
  if (IsHarderThanABadgeBeside(drafts, number))
    fmt::print("{}: harder than a level with a badge beside it\n", name);
  // Looks only at lower numbers, so that a pair is named once, at the later level. Levels before
  // FirstMade are not compared against.
  for (int other = Recipe::FirstMade; other < number; ++other) {
    const auto& earlier = drafts[static_cast<std::size_t>(other)];
    if (earlier && Workshop::LookAlike(*draft.entry.levelId, *earlier->entry.levelId))
      fmt::print("{}: looks like {}\n", name, earlier->entry.name);
  }
}

bool EndsSilently(const std::string& name, const Draft& draft) {
  // Unlike the remarks of NameFlaws this counts as a fault: it raises the number that GradeAll
  // returns and makes Pack refuse the file.
  if (draft.grade.silentEnds == 0) return false;
  fmt::print(stderr, "{}: a game can end dead, and the board doesn't say so\n", name);
  return true;
}

// Returns the number of faults: one for each file that Judge refuses and one for each level that
// can end dead unannounced.
int GradeAll(const fs::path& folder) {
  const std::vector<fs::path> files = Puzzle::LevelsLibrary::FilesIn(folder);
  if (files.empty()) throw Engine::ArgumentError("there are no levels in " + folder.string());
  const fs::path tableFile = folder / "README.md", solutionsFile = folder / "solutions.txt";
  // Writing through a link would overwrite the file it points to, perhaps outside the folder.
  // Checked before the long solving, so that a refusal comes at once.
  for (const fs::path& file : {tableFile, solutionsFile}) {  // the folder may be a stranger's
    if (fs::is_symlink(file)) throw Engine::ArgumentError(file.string() + " is a link; remove it first");
  }
  const int count = static_cast<int>(files.size());
  // One longer than the files, so that the index is the level's number and slot 0 stays empty.
  Drafts drafts(files.size() + 1);
  InParallel(1, count, [&](int number) {
    const auto index = static_cast<std::size_t>(number);
    // Needs no lock: the vector has its full size before the threads start, and each number writes
    // to its own element.
    drafts[index] = Judge(files[index - 1]);
  });
  std::string table = TableHead, solutions;
  int faults = 0;
  for (int number = 1; number <= count; ++number) {
    const auto& draft = drafts[static_cast<std::size_t>(number)];
    // A refused file gets no row and no solution, but its number stays taken: if the third fails,
    // the next line still begins with 004.
    if (!draft) {
      ++faults;
      continue;
    }
    faults += EndsSilently(draft->entry.name, *draft);
    NameFlaws(drafts, number);
    table += TableRow(number, *draft);
    solutions += fmt::format("{:03}: {}\n", number, draft->solution);
  }
  // Both files are written even when there were faults, with the levels that could be judged.
  WriteAll(tableFile, table);
  WriteAll(solutionsFile, solutions);
  return faults;
}

// Each file is named after the level whose place it takes.
bool Pack(const std::vector<std::string>& files) {
  // All or nothing: the first refused file ends the command before any value is printed, and the
  // reason has by then gone to stderr.
  std::vector<Puzzle::RcLevel> levels;
  for (const std::string& file : files) {
    // 030.json gives 30; a name like 007a is refused, because there is no built-in level of that
    // number to replace.
    const auto number = Engine::Text::TryParseInt(fs::path(file).stem().string());
    if (!number) throw Engine::ArgumentError(file + " isn't named after a level, like 030.json");
    const auto draft = Judge(file);
    if (!draft || EndsSilently(file, *draft)) return false;
    // The packed value takes only the number and the board, so the time of the file itself plays
    // no part and that of the built-in level is what a player gets. A number without a built-in
    // file ends in the error of ReadAll.
    const int time =
        Puzzle::LevelText::Read(ReadAll(FileOf(Engine::Assets::Path("levels"), *number))).duration;
    if (time < draft->grade.slowSeconds)
      fmt::print(stderr, "{}: a slow player needs {} seconds, and the level that it replaces gives {}\n",
                 file, draft->grade.slowSeconds, time);
    levels.push_back(Puzzle::RcLevelCompressionDecompression::CompressLevel(*number, *draft->entry.levelId));
  }
  const std::string value = Puzzle::RcProgression::Write(levels);
  Engine::JsonValue profile;
  profile["remote"][Puzzle::RcProgression::RemoteConfigKey] = value;
  // The value, an empty line, then the profile. Warnings go to stderr, so this output can be
  // redirected unmixed.
  fmt::print("{}\n\n{}\n", value, profile.ToText());
  return true;
}

// One that can't be played as it is, is written all the same, to be mended by hand.
bool Import(const fs::path& source, const fs::path& target) {
  using RUV::Competitor::Scripts::CompetitorLevelDataScriptable;
  const auto description = Engine::Json::Read<CompetitorLevelDataScriptable>(ReadAll(source));
  // A fresh board each time, since MigrateLevel adds coloured and hidden cells to those already
  // there.
  auto level = std::make_shared<Puzzle::LevelDataScriptable>();
  // If a code is in no table this throws before anything is written, so the target keeps its old
  // content.
  CompetitorLevelDataScriptable::MigrateLevel(description._levelDataPureClass, *level);
  WriteAll(target, Puzzle::LevelText::Write({.levelId = level, .duration = ImportedSeconds}));
  // Checks only how the board is built and doesn't solve it, so a status of 0 doesn't mean that it
  // can be won.
  const std::string fault = Puzzle::LevelCheck::FindFault(*level);
  if (!fault.empty()) fmt::print(stderr, "{}: {}\n", target.string(), fault);
  return fault.empty();
}

int Run(const std::vector<std::string>& words) {
  if (words.size() >= 2 && words[0] == "generate") {
    const int first = words.size() > 2 ? std::stoi(words[2]) : Recipe::FirstMade;
    // A lone FIRST makes just that level: 12 means 12 to 12, 12 20 means 12 to 20, and no number
    // at all means from FirstMade to Count.
    const int last = words.size() > 3 ? std::stoi(words[3]) : words.size() > 2 ? first : Recipe::Count;
    Generate(words[1], first, last);
    return 0;
  }
  if (words.size() == 2 && words[0] == "grade") {
    return GradeAll(words[1]) == 0 ? 0 : 1;
  }
  if (words.size() >= 2 && words[0] == "solve") {
    bool allAreWon = true;
    for (std::size_t i = 1; i < words.size(); ++i) {
      const auto draft = Judge(words[i]);
      if (draft) fmt::print("{}: {}\n", words[i], draft->solution);
      // Only notes the failure and goes on, so that each file gets its solution or its message.
      allAreWon &= draft.has_value();
    }
    return allAreWon ? 0 : 1;
  }
  if (words.size() >= 2 && words[0] == "pack") {
    return Pack({words.begin() + 1, words.end()}) ? 0 : 1;
  }
  if (words.size() >= 3 && words[0] == "draw") {
    for (std::size_t i = 2; i < words.size(); ++i) {
      // Doesn't go through Judge, so a board that can't be won, or breaks a rule, can still be
      // looked at. In turn, a file that can't be read ends the command, and those after it are not
      // drawn.
      const auto entry = Puzzle::LevelText::Read(ReadAll(words[i]));
      if (!entry.levelId) throw Engine::FormatError(words[i] + ": there is no board in it");
      Picture::Save(*entry.levelId, fs::path(words[1]) / (fs::path(words[i]).stem().string() + ".png"));
    }
    return 0;
  }
  if (words.size() == 3 && words[0] == "import") {
    return Import(words[1], words[2]) ? 0 : 1;
  }
  // Reached for an unknown command and also for a known one with the wrong number of words.
  fmt::print(stderr,
             "levels generate FOLDER [FIRST [LAST]] | grade FOLDER | solve FILE... | pack FILE... | "
             "draw FOLDER FILE... | import SOURCE FILE\n");
  return 2;
}

}  // namespace

int main(int count, char** arguments) {
  try {
    // Leaves out the first argument, the name of the program, so that words[0] is the command.
    return Run({arguments + 1, arguments + count});
  } catch (const std::exception& error) {
    // Errors on the main thread end here, from an unreadable file to a FIRST that is no number.
    fmt::print(stderr, "levels: {}\n", error.what());
    return 1;
  }
}
