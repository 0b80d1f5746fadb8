/*
 * Tests the engine's storage against the real file system: preferences, files and records. The
 * preference tests mostly run in two halves, where a Stage on a TemporaryFolder changes values and
 * saves them when its scope ends, and a second Stage on the same folder shows what arrived. A
 * folder serves one run at a time, so the first Stage has to be gone before the second is built.
 * Trouble is made with means of the system itself, such as a file in place of a folder, a limit on
 * file sizes or a killed child process. The record tests read small JSON files through a fixture
 * that points the assets folder to a temporary one.
 */
#include <fcntl.h>
#include <gmock/gmock.h>
#include <signal.h>
#include <sys/file.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <functional>
#include <pugixml.hpp>
#include <set>
#include <thread>

#include "engine/base/Device.h"
#include "engine/base/Errors.h"
#include "engine/flow/Task.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/PreferencesXml.h"
#include "engine/storage/Profile.h"
#include "engine/storage/Records.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace StorageTests {

// A value asked for as another type counts as missing and is not converted: the int 5 read as a
// float gives the default 1.5, not 5.0. Setting a string under the same key replaces the int, so
// GetInt falls back to 0 while Has stays true.
TEST(PreferencesTest, GiveTheDefaultForMissingKeysAndOtherTypes) {
  Stage stage;
  Preferences::SetInt("coins", 5);
  EXPECT_EQ(Preferences::GetInt("coins", 1), 5);
  EXPECT_EQ(Preferences::GetFloat("coins", 1.5f), 1.5f);
  EXPECT_EQ(Preferences::GetString("coins", "none"), "none");
  Preferences::SetString("coins", "many");
  EXPECT_EQ(Preferences::GetInt("coins"), 0);
  EXPECT_TRUE(Preferences::Has("coins"));
  Preferences::Delete("coins");
  EXPECT_FALSE(Preferences::Has("coins"));
}

TEST(PreferencesTest, EveryValueSurvivesTheNextLaunch) {
  TemporaryFolder folder;
  // Texts that XML would change or refuse if written as they are: parsers turn a carriage return
  // into a line feed, control characters and bytes outside UTF-8 are not allowed, and text of mere
  // white space is easily dropped. "%41" must not come back as "A". The length 7 keeps the null
  // character and what follows it.
  const std::string texts[] = {"",
                               " ",
                               "a\r\nb\t",
                               std::string("nul\0nul", 7),
                               "100 %41 <&\"'>",
                               "🧀\n",
                               "bad \xff ",
                               "\x01\x1f\x7f\uFFFE",
                               "]]>",
                               "\n  \n"};
  {
    // Nothing here calls Flush, so the values reach the disk through the end of the Stage.
    Stage stage({.dataFolder = folder.Path()});
    for (const std::string& text : texts) {
      // The text is part of the key too, because a key is stored in an attribute and a string as
      // the content of an element, and the two need different escapes.
      Preferences::SetString("key " + text, text);
    }
    Preferences::SetInt("int", INT32_MIN);
    Preferences::SetFloat("float", 0.1f);
  }
  Stage stage({.dataFolder = folder.Path()});
  for (const std::string& text : texts) {
    EXPECT_TRUE(Preferences::Has("key " + text)) << text;
    EXPECT_EQ(Preferences::GetString("key " + text, "missing"), text);
  }
  // Both are compared exactly: the smallest int must not overflow while it is read, and 0.1f needs
  // enough digits in the file to become the same float again.
  EXPECT_EQ(Preferences::GetInt("int"), INT32_MIN);
  EXPECT_EQ(Preferences::GetFloat("float"), 0.1f);
}

TEST(PreferencesTest, TheFileNamesEachKeyInAnElementOfItsType) {
  Stage stage;
  Preferences::SetInt("level", 3);
  Preferences::SetString("name", "Ann & Bo");
  Preferences::Flush();
  // This pins the layout on disk, which files of existing players depend on. A change here needs a
  // reader that still takes the old form.
  EXPECT_THAT(Files::ReadAll(Preferences::FilePath()),
              HasSubstr("<map>\n <int name=\"level\" value=\"3\" />\n <string name=\"name\">Ann &amp; "
                        "Bo</string>\n</map>"));
}

TEST(PreferencesTest, ADamagedFileIsSetAsideAndReported) {
  // An empty file, one cut off, a number that is none, a wrong root and no XML at all. The one cut
  // off holds a complete "a" before the cut, yet GetInt gives the default 7, so no half of a
  // damaged file is used.
  for (const std::string damaged : {"", "<map><int name=\"a\" value=\"1\" />",
                                    "<map><int name=\"a\" value=\"x\"/></map>", "<other/>", "\x01\x02"}) {
    TemporaryFolder folder;
    folder.Write("preferences.xml", damaged);
    Stage stage({.dataFolder = folder.Path()});
    EXPECT_EQ(Preferences::GetInt("a", 7), 7);
    EXPECT_TRUE(stage.Logged("The saved game is damaged")) << damaged;
    Preferences::SetInt("a", 2);
    Preferences::Flush();
    // The damaged file keeps its bytes under a new name, which leaves the usual name free for the
    // next flush. Without the move, the flush would destroy what might still be rescued.
    EXPECT_THAT(Files::List(folder.Path()),
                ElementsAre("lock", "preferences.xml", "preferences.xml.damaged-1"));
    EXPECT_EQ(Files::ReadAll(folder.Path() + "/preferences.xml.damaged-1"), damaged);
  }
}

// A file that can't be read may be perfectly good, unlike a damaged one. So it is not set aside,
// and flushing fails as long as its content is unknown.
TEST(PreferencesTest, WhatCantBeReadForAWhileIsNeitherMovedNorWrittenOver) {
  const TemporaryFolder folder;
  const std::string path = folder.Path() + "/preferences.xml";
  {
    Stage stage({.dataFolder = folder.Path()});
    Preferences::SetInt("level", 30);
  }
  // A link to itself makes even the question whether the file exists fail, while a folder of that
  // name exists but can't be read as a file. Both stand for trouble that passes, with the true
  // file kept as ".away".
  const std::pair<const char*, std::function<void()>> failures[] = {
      {"even looking for it fails", [&] { std::filesystem::create_symlink(path, path); }},
      {"reading it fails", [&] { std::filesystem::create_directory(path); }}};
  for (const auto& [what, fail] : failures) {
    SCOPED_TRACE(what);
    std::filesystem::rename(path, path + ".away");
    fail();
    {
      Stage stage({.dataFolder = folder.Path()});
      stage.Allow("can't be read");
      EXPECT_THROW(Preferences::Flush(), IoError);  // so that the game can say so before it starts
      Preferences::SetInt("level", 1);
      // The change to level 1 must not get through either, as writing it would replace a saved
      // game that was never loaded.
      EXPECT_THROW(Preferences::Flush(), IoError);
      stage.Frame();
      EXPECT_FALSE(Preferences::ReachDisk());
    }
    // No "damaged-1" has appeared, and the obstacle still has its place.
    EXPECT_THAT(Files::List(folder.Path()), ElementsAre("lock", "preferences.xml", "preferences.xml.away"));
    std::filesystem::remove(path);
    std::filesystem::rename(path + ".away", path);
    // With the true file back, a new start finds 30. The 1 that was set in between is lost on
    // purpose, in favour of the saved game.
    Stage stage({.dataFolder = folder.Path()});
    EXPECT_EQ(Preferences::GetInt("level"), 30);
  }
}

TEST(PreferencesTest, TooLittleMemoryIsNotTakenForADamagedFile) {
  const TemporaryFolder folder;
  folder.Write("preferences.xml", PreferencesXml::Write({{"level", 30}}));
  // The allocation functions of pugixml hold for the whole process, so the old one is kept here
  // and put back before the second Stage, which has to parse the file.
  const auto allocate = pugi::get_memory_allocation_function();
  pugi::set_memory_management_functions([](std::size_t) -> void* { return nullptr; },
                                        pugi::get_memory_deallocation_function());
  {
    Stage stage({.dataFolder = folder.Path()});
    stage.Allow("can't be read");
    // Parsing without memory fails although the file is good. If that counted as damage, the file
    // would be moved away and the player would start from nothing.
    EXPECT_THROW(Preferences::Flush(), IoError);
  }
  pugi::set_memory_management_functions(allocate, pugi::get_memory_deallocation_function());
  Stage stage({.dataFolder = folder.Path()});
  EXPECT_EQ(Preferences::GetInt("level"), 30);
}

// Plays a disk that is mounted after the game has started. Until then the data path leads to a
// different folder, and afterwards the saved game with level 30 appears in its place.
TEST(PreferencesTest, ASavedGameWhoseDiskComesLateIsNotWrittenOver) {
  const TemporaryFolder disk;
  const std::string data = disk.Path() + "/data";
  {
    Stage stage({.dataFolder = data});
    Preferences::SetInt("level", 30);
  }
  // The cases differ in what the folder below the late disk holds: no save from before the swap,
  // level 1 from an earlier start, or level 2 flushed by this very run.
  for (const std::string_view hasSaved : {"never", "at an earlier start", "meanwhile"}) {
    SCOPED_TRACE(hasSaved);
    std::filesystem::rename(data, data + ".away");
    if (hasSaved == "at an earlier start")
      disk.Write("data/preferences.xml", PreferencesXml::Write({{"level", 1}}));
    {
      Stage stage({.dataFolder = data});
      stage.Allow("Another saved game");
      Preferences::SetInt("level", 2);
      if (hasSaved == "meanwhile") Preferences::Flush();
      // Two renames stand in for the mount: the folder the game began with moves to ".below", and
      // the one with level 30 takes over the path.
      std::filesystem::rename(data, data + ".below");
      std::filesystem::rename(data + ".away", data);
      Preferences::SetInt("level", 3);
      // The path now leads to a saved game that this run has not loaded, so writing level 3 there
      // would destroy level 30. Both an explicit Flush and ReachDisk have to tell of it.
      EXPECT_THROW(Preferences::Flush(), IoError);
      stage.WaitFor([] { return !Preferences::ReachDisk(); });

      // Its own it finds again, though an older state, but only for who plays.
      std::filesystem::rename(data, data + ".away");
      std::filesystem::rename(data + ".below", data);
      stage.PassTime(60);
      // Gives a write in the background up to 100 frames and real milliseconds to happen, since a
      // check right away could miss it.
      for (int frame = 0; frame < 100; ++frame, stage.Frame())
        std::this_thread::sleep_for(std::chrono::milliseconds(1));  // what would be written takes a moment
      // Frames alone don't bring saving back, even with the first folder in place again. An
      // explicit Flush is accepted.
      EXPECT_FALSE(Preferences::ReachDisk());
      EXPECT_NO_THROW(Preferences::Flush());
    }
    // The folder in use has to go first, because a rename onto a folder with content fails. Then
    // the next case starts from level 30 again.
    std::filesystem::remove_all(data);
    std::filesystem::rename(data + ".away", data);
    Stage stage({.dataFolder = data});
    // Neither 1, 2 nor 3 has got into the folder that came late.
    EXPECT_EQ(Preferences::GetInt("level"), 30);
  }
}

TEST(PreferencesTest, AFailedFlushThrowsAndIsMadeUpFor) {
  TemporaryFolder folder;
  // A plain file where the data folder should be keeps the folder from being made, which fails
  // even for root, unlike a missing permission.
  folder.Write("data", "in the way");
  Stage stage({.dataFolder = folder.Path() + "/data"});
  Preferences::SetInt("a", 1);
  EXPECT_THROW(Preferences::Flush(), IoError);
  Files::Delete(folder.Path() + "/data");
  // Nothing has changed since the failure, so this flush writes only if the failed one has left
  // its changes marked as unsaved.
  Preferences::Flush();
  EXPECT_THAT(Files::ReadAll(Preferences::FilePath()), HasSubstr("name=\"a\""));
}

// A flush in the background has to write the values as they were at its call. Were they read
// later, 51 could slip into the write meant for 50.
TEST(PreferencesTest, FlushesInTheBackgroundArriveInOrderAndHoldNoLaterChange) {
  TemporaryFolder folder;
  Stage stage({.dataFolder = folder.Path()});
  const auto saved = [] {
    return Files::Exists(Preferences::FilePath()) ? Files::ReadAll(Preferences::FilePath()) : "";
  };
  for (int coins = 1; coins <= 50; ++coins) {
    Preferences::SetInt("coins", coins);
    Preferences::FlushInBackground();
  }
  Preferences::SetInt("coins", 51);
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
  // Reads the file until the 50th state shows up, without a frame in between. If 51 had slipped
  // in, "50" might not appear and the 20 seconds would run out.
  while (saved().find("\"50\"") == std::string::npos) {  // a frame would send the next state
    ASSERT_LT(std::chrono::steady_clock::now(), end);
  }

  Preferences::FlushInBackground();
  // The background flush has taken the change already. Flush must still wait for it, or the next
  // line could read the file too early.
  Preferences::Flush();  // has nothing new, but waits
  EXPECT_THAT(saved(), HasSubstr("\"51\""));
}

TEST(PreferencesTest, AFailureInTheBackgroundIsNotTakenForSuccess) {
  TemporaryFolder folder;
  folder.Write("data", "in the way");
  Stage stage({.dataFolder = folder.Path() + "/data"});
  Preferences::SetInt("a", 1);
  Preferences::FlushInBackground();
  // The write that fails is the one in the background, but the error comes out here, where the
  // caller can handle it. Returning quietly because nothing new is set would hide the loss.
  EXPECT_THROW(Preferences::Flush(), IoError);
  // Clears the way before the Stage ends and saves once more.
  Files::Delete(folder.Path() + "/data");
}

TEST(PreferencesTest, NothingIsWrittenAfterDeletingAllForGood) {
  TemporaryFolder folder;
  {
    Stage stage({.dataFolder = folder.Path()});
    Preferences::SetInt("a", 1);
    Preferences::Flush();
    Preferences::DeleteAllAndLock();
    // Changes after DeleteAllAndLock still run without an error, but neither the Flush below nor
    // the end of the Stage may bring them to the disk.
    Preferences::SetInt("a", 2);
    Preferences::Flush();
  }
  Stage stage({.dataFolder = folder.Path()});
  EXPECT_FALSE(Preferences::Has("a"));
}

TEST(PreferencesTest, DeletingAllForGoodIsMadeUpForWhenItFails) {
  TemporaryFolder folder;
  folder.Write("data", "in the way");
  {
    Stage stage({.dataFolder = folder.Path() + "/data"});
    Preferences::SetInt("a", 1);
    EXPECT_THROW(Preferences::DeleteAllAndLock(), IoError);
    Preferences::SetInt("a", 2);
    // The deletion has failed, yet the lock holds. With the obstacle gone, the end of the Stage
    // can make up for the deletion, and the value 2 must not be saved with it.
    Files::Delete(folder.Path() + "/data");
  }
  Stage stage({.dataFolder = folder.Path() + "/data"});
  // The file exists but holds no "a": what is made up for is the empty state.
  EXPECT_TRUE(Files::Exists(Preferences::FilePath()));
  EXPECT_FALSE(Preferences::Has("a"));
}

TEST(PreferencesTest, AFullDiskLeavesTheLastCompleteFlush) {
  TemporaryFolder folder;
  Stage stage({.dataFolder = folder.Path()});
  Preferences::SetInt("a", 1);
  Preferences::Flush();
  const std::string complete = Files::ReadAll(Preferences::FilePath());
  // With 50000 characters the new state is well above the limit of 20000 bytes set below, so its
  // write breaks off partway.
  Preferences::SetString("long", std::string(50000, 'x'));

  // Beyond this size every write fails, as on a full disk.
  rlimit room;
  ASSERT_EQ(::getrlimit(RLIMIT_FSIZE, &room), 0);
  // Only the soft limit is lowered. A hard limit once lowered could not be raised again without
  // privileges, and the whole process would keep it.
  const rlimit little{20000, room.rlim_max};
  // Writing beyond the limit raises SIGXFSZ, which ends the process by default. Once it is
  // ignored, the write fails with an error instead, as the test needs.
  auto* handler = ::signal(SIGXFSZ, SIG_IGN);
  ::setrlimit(RLIMIT_FSIZE, &little);
  EXPECT_THROW(Preferences::Flush(), IoError);
  ::setrlimit(RLIMIT_FSIZE, &room);
  ::signal(SIGXFSZ, handler);

  // The half-written file is gone, and the last complete one is byte for byte as before.
  EXPECT_THAT(Files::List(folder.Path()), ElementsAre("lock", "preferences.xml"));
  EXPECT_EQ(Files::ReadAll(Preferences::FilePath()), complete);
}

// Uses a second process, as two started games would be. The child holds the folder, reports
// through the pipe and then sleeps until it is killed.
TEST(PreferencesTest, TwoGamesNeverShareAFolder) {
  TemporaryFolder folder;
  int pipe[2];
  ASSERT_EQ(::pipe(pipe), 0);
  const pid_t other = ::fork();
  if (other == 0) {
    Engine::Run run({.dataFolder = folder.Path()});
    // The empty literal still has its closing null, which is the one byte sent. It goes out after
    // Run is built, so the parent can't go on before the folder is taken.
    while (::write(pipe[1], "", 1) == 1) {
      ::pause();
    }
    ::_exit(1);
  }
  char ready;
  ASSERT_EQ(::read(pipe[0], &ready, 1), 1);
  // Deletes the lock file too. The folder must still count as taken, so the claim can't rest on
  // that file alone.
  for (const std::string& name : Files::List(folder.Path()))
    Files::Delete(folder.Path() + "/" + name);  // as who leaves for good, or unpacks an older copy
  EXPECT_THROW(Engine::Run({.dataFolder = folder.Path()}), IoError);
  ::kill(other, SIGKILL);
  ::waitpid(other, nullptr, 0);
  ::close(pipe[0]);
  ::close(pipe[1]);

  int lock = -1;  // all that a game of an earlier version asks for
  {
    Engine::Run run({.dataFolder = folder.Path()});
    lock = ::open((folder.Path() + "/lock").c_str(), O_RDWR | O_CLOEXEC);
    // A flock belongs to the opened file and not to the process, so this second open conflicts
    // with the one held by the run, even within one process.
    EXPECT_EQ(::flock(lock, LOCK_EX | LOCK_NB), -1);
  }
  // Works once the run has ended. Now the roles are turned round: someone who holds only this lock
  // has to keep a new run out.
  ASSERT_EQ(::flock(lock, LOCK_EX | LOCK_NB), 0);
  EXPECT_THROW(Engine::Run({.dataFolder = folder.Path()}), IoError);
  ::close(lock);
}

// The exit code of what runs in a process that gets no new thread.
int WithoutThreads(const std::function<bool()>& work) {
  // The work runs in a child because the lowered limits and the changed user can't be taken back.
  const pid_t poor = ::fork();
  if (poor == 0) {
    // The limit counts the processes and threads of the user, and the child itself already makes
    // one, so each further thread is refused.
    const rlimit none{1, 1};
    // Exit code 2 means that the conditions could not be set up, which keeps it apart from 1 for
    // work that gave false.
    if (::geteuid() == 0 && ::setresuid(65534, 65534, 65534) != 0) ::_exit(2);  // no limit holds for root
    if (::setrlimit(RLIMIT_NPROC, &none) != 0) ::_exit(2);
    ::_exit(work() ? 0 : 1);
  }
  int status = 0;
  ::waitpid(poor, &status, 0);
  // A child ended by a signal has no exit code and gives -1, which fits neither 0 nor 1 in the
  // tests.
  return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
}

TEST(PreferencesTest, WithoutThreadsTheGameSavesAndWorksAllTheSame) {
  const TemporaryFolder folder;
  // Under root the child goes on as another user, who must be able to create the data folder in
  // here.
  ASSERT_EQ(::chmod(folder.Path().c_str(), 0777), 0);
  const std::string data = folder.Path() + "/data";
  EXPECT_EQ(WithoutThreads([&] {
              // First makes sure that threads are really refused, as the test would otherwise pass
              // without testing anything.
              try {
                std::thread([] {}).join();
                return false;  // it does get threads
              } catch (const std::system_error&) {
              }
              Engine::Run run({.dataFolder = data});
              Preferences::SetInt("coins", 5);
              run.Step(0.02);
              // One Step has to be enough for the save and, further down, for the task, as there
              // is no thread that could finish them later.
              const bool isSaved = Files::ReadAll(Preferences::FilePath()).find("coins") != std::string::npos;
              const Task<int> work = Workers::Start([] { return 7; });
              run.Step(0.02);
              Preferences::SetInt("coins", 6);
              Preferences::Flush();
              return isSaved && work.Done() && work.Result() == 7;
            }),
            0);
}

// Writes a row of equal numbers, one flush after the other, until it is killed. Tells of each that is done.
[[noreturn]] void WriteForEver(const std::string& folder, int done) {
  Run run({.dataFolder = folder});
  // Goes on from the round the last writer saved, so the numbers grow across all writers. Without
  // a file it starts at 0 + 1.
  for (int round = Preferences::GetInt("0") + 1;; ++round) {
    for (int key = 0; key < 50; ++key) {
      Preferences::SetInt(std::to_string(key), round);
    }
    // The letter follows from the round, so the reader can work it out: round 27 gives 27 % 26 =
    // 1, hence 'b'. The length gives a kill the chance to fall into the middle of a write.
    Preferences::SetString("long", std::string(20000, static_cast<char>('a' + round % 26)));
    Preferences::Flush();
    if (::write(done, "", 1) != 1) {
      ::_exit(1);
    }
  }
}

TEST(PreferencesTest, AKilledWriterLeavesACompleteFlush) {
  TemporaryFolder folder;
  int last = 0;
  // The kill comes i * 731 microseconds after the first report, from 0 up to 13889 for the last
  // writer, so it hits different moments of a flush.
  for (int i = 0; i < 20; ++i) {
    int pipe[2];
    ASSERT_EQ(::pipe(pipe), 0);
    const pid_t writer = ::fork();
    if (writer == 0) {
      WriteForEver(folder.Path(), pipe[1]);
    }
    ::close(pipe[1]);
    char first;
    // The parent has closed its own writing end, so a writer that dies early ends this read with 0
    // instead of leaving it to wait for good.
    ASSERT_EQ(::read(pipe[0], &first, 1), 1) << "the writer has ended";
    ::usleep(i * 731 % 15000);
    ::kill(writer, SIGKILL);
    ::waitpid(writer, nullptr, 0);
    ::close(pipe[0]);

    Stage stage({.dataFolder = folder.Path()});
    const int round = Preferences::GetInt("0");
    // The writer has reported at least one finished flush, and that one must have survived, so the
    // round has to be higher than before.
    ASSERT_GT(round, last);
    // A mix of two flushes would show as keys with different rounds.
    for (int key = 1; key < 50; ++key) {
      ASSERT_EQ(Preferences::GetInt(std::to_string(key)), round);
    }
    EXPECT_EQ(Preferences::GetString("long"), std::string(20000, static_cast<char>('a' + round % 26)));
    last = round;
  }
}

// What another user of the computer could have left where the game's folder comes to stand.
TEST(FilesTest, FollowNoLink) {
  TemporaryFolder folder;
  const std::string victim = folder.Path() + "/victim", data = folder.Path() + "/data";
  std::ofstream(victim) << "precious";
  std::filesystem::create_directory(data);
  // The links lie on the target and on a likely name for the temporary file. Writing through
  // either would change the victim.
  for (const char* name : {"/scores", "/scores.new"})
    std::filesystem::create_symlink(victim, data + name);
  {
    Engine::Run run({.dataFolder = data});
    Files::WriteAtomically(data + "/scores", "12");
    EXPECT_EQ(Files::ReadAll(data + "/scores"), "12");
    EXPECT_EQ(Files::ReadAll(victim), "precious");
    Files::WriteAtomically(data + "/new/scores", "12");
    // A folder made on the way to a file is open to its owner alone, whatever the usual
    // permissions of the process are.
    struct stat facts {};
    ASSERT_EQ(::stat((data + "/new").c_str(), &facts), 0);
    EXPECT_EQ(facts.st_mode & 0777, 0700u);
  }
}

TEST(FilesTest, DoNotServeInAStrangersFolder) {
  if (::geteuid() != 0) GTEST_SKIP() << "only root can give a folder away";
  const TemporaryFolder folder;
  ASSERT_EQ(::chown(folder.Path().c_str(), 12345, 12345), 0);
  EXPECT_THROW(Engine::Run({.dataFolder = folder.Path()}), InvalidOperationError);

  ASSERT_EQ(::chown(folder.Path().c_str(), 0, 0), 0);
  // The folder belongs to root here while the claim is made by another user. Mode 0777 is
  // accepted, but the same with the sticky bit is refused, since there the owner of a file does
  // matter.
  const std::pair<mode_t, bool> cases[] = {{0755, false},
                                           {0777, true},     // a disk that knows no owners
                                           {01777, false}};  // /tmp
  for (const auto& [mode, serves] : cases) {
    ASSERT_EQ(::chmod(folder.Path().c_str(), mode), 0);
    // WithoutThreads serves here for giving up root. Despite its name the result is 0 when the
    // claim succeeds and 1 when it is refused.
    const int refused = WithoutThreads([&] {  // and not as root
      try {
        return Files::Claim(folder.Path()) != nullptr;
      } catch (const Error&) {
        return false;
      }
    });
    EXPECT_EQ(refused, serves ? 0 : 1) << std::oct << mode;
  }
}

TEST(FilesTest, WorkTheSameOnDiskAndInMemory) {
  TemporaryFolder disk;
  // The same steps run with a folder on disk and without one, so that a difference between the two
  // kinds of storage shows up.
  for (const std::string& folder : {disk.Path() + "/data", std::string()}) {
    Stage stage({.dataFolder = folder});
    const std::string path = Files::Join(Files::PersistentFolder(), "scores/best.txt");
    EXPECT_THROW(Files::ReadAll(path), IoError);
    EXPECT_EQ(Files::Size(path), std::nullopt);
    Files::WriteAtomically(path, "first");
    // Replaces the first content, and the null character inside must not end the text: 3 bytes go
    // in and 3 come out.
    Files::WriteAtomically(path, std::string("a\0b", 3));
    EXPECT_EQ(Files::ReadAll(path), std::string("a\0b", 3));
    EXPECT_EQ(Files::Size(path), 3);
    Files::Move(path, path + "2");
    EXPECT_THAT(Files::List(Files::PersistentFolder()), testing::Contains("scores"));
    EXPECT_THAT(Files::List(Files::PersistentFolder() + "/scores"), ElementsAre("best.txt2"));
    // Delete takes a folder with its content. Listing the missing folder then gives an empty list,
    // whereas reading a missing file throws.
    Files::Delete(Files::PersistentFolder() + "/scores");
    EXPECT_FALSE(Files::Exists(path + "2"));
    EXPECT_THAT(Files::List(Files::PersistentFolder() + "/scores"), ElementsAre());
  }
}

TEST(PreferencesTest, APlayerKeepsTheIdentifierThatTheyAreKnownBy) {
  for (const bool playedAnEarlierVersion : {false, true}) {
    const TemporaryFolder folder;
    // Preferences without an identifier mark a player from before identifiers were stored.
    if (playedAnEarlierVersion) folder.Write("preferences.xml", PreferencesXml::Write({{"coins", 3}}));
    std::set<std::string> identifiers;
    for (int starts = 0; starts < 2; ++starts) {
      Stage stage({.dataFolder = folder.Path()});
      identifiers.insert(Device::Current().uniqueIdentifier);
    }
    // Two starts put one entry into the set, so the identifier has lasted. It equals that of the
    // machine only for the earlier player, who is known by it, while a new player gets a different
    // one.
    EXPECT_EQ(identifiers.size(), 1u);
    EXPECT_EQ(identifiers.contains(Device::IdentifierOfThisMachine()), playedAnEarlierVersion);
  }
}

TEST(FilesTest, HalfWrittenOnesGoAndThePlayersOwnStay) {
  const TemporaryFolder disk;
  const char* halfWritten[] = {"data/preferences.xml.a1B2c3.new",
                               "data/cache/values.json.a1B2c3.half-written",
                               "data-store/account.json.a1B2c3.half-written"};
  // These look similar on purpose: "report.backup.new" even has a middle part of six letters, just
  // like "a1B2c3", and must still stay.
  const char* own[] = {"data/thesis.new", "data/letters/report.backup.new", "data-letters/a.half-written"};
  for (const char* name : halfWritten)
    disk.Write(name, "<ma");
  for (const char* name : own)
    disk.Write(name, "precious");
  Stage stage({.dataFolder = disk.Path() + "/data"});
  // Brings the folder "data-store" into use, whose leftover has to go as well. Nobody asks for
  // "data-letters", so its file is left alone.
  Files::FolderBesideTheData("store");
  for (const char* name : halfWritten)
    EXPECT_FALSE(Files::Exists(disk.Path() + "/" + name)) << name;
  for (const char* name : own)
    EXPECT_TRUE(Files::Exists(disk.Path() + "/" + name)) << name;
}

TEST(FilesTest, ANameFromOutsideStaysInsideItsFolder) {
  EXPECT_EQ(Files::Join("/data", "a/./b.txt"), "/data/a/b.txt");
  // Refused are names for the folder itself, climbing out even by a detour, absolute paths and
  // backslashes, which separate folders on Windows.
  for (std::string name : {"", ".", "..", "../x", "a/../../x", "/etc/passwd", "a\\..\\b"}) {
    EXPECT_THROW(Files::Join("/data", name), ArgumentError) << name;
  }
  // A system call would stop at the null character and open "a", a different file from the one
  // checked.
  EXPECT_THROW(Files::Join("/data", std::string_view("a\0b", 3)), ArgumentError);
}

// The initial values are what a record keeps for fields that its file leaves out: Starter has no
// items and gets "coins".
struct Bundle {
  int price = 100;
  std::vector<std::string> items{"coins"};
  Record<Bundle> better;
};
// Lists the fields by name for reading and writing JSON. A new field has to be added here as well.
BOOST_DESCRIBE_STRUCT(Bundle, (), (price, items, better))

class RecordsTest : public testing::Test {
 protected:
  RecordsTest() {
    ::setenv("TRAY_ASSETS_DIR", folder.Path().c_str(), 1);
    // The two bundles name each other as the better one, so loading has to cope with a circle.
    folder.Write("records/shop/Starter.Bundle.json", R"({"price": 5, "better": "Large"})");
    folder.Write("records/shop/Large.Bundle.json", R"({"items": ["gems"], "better": "Starter"})");
  }
  // The variable holds for the whole process and would otherwise lead later tests to a deleted
  // folder.
  ~RecordsTest() override { ::unsetenv("TRAY_ASSETS_DIR"); }

  // Gives the message as a text, so that tests can look for parts of it. Other kinds of errors
  // pass through and fail the test.
  static std::string ErrorOf(const std::string& name) {
    try {
      Records::Get<Bundle>(name);
    } catch (const RecordError& error) {
      return error.what();
    }
    return "no error";
  }

  TemporaryFolder folder;
};

TEST_F(RecordsTest, AreOneObjectHoweverTheyAreFound) {
  Stage stage;
  auto starter = Records::Get<Bundle>("Starter");
  EXPECT_EQ(starter->price, 5);
  EXPECT_THAT(starter->items, ElementsAre("coins"));
  EXPECT_EQ(Records::Get<Bundle>("shop/Starter.Bundle.json"), starter);
  // Large comes before Starter, so the order follows the paths and not the order in which the
  // records were asked for.
  EXPECT_THAT(Records::All<Bundle>(), ElementsAre(starter->better.Get(), starter));
  EXPECT_EQ(starter->better->better.Get(), starter);
  // A reference is written with its full path, although the file says just "Large".
  EXPECT_THAT(Json::Write(*starter), HasSubstr(R"("better":"shop/Large.Bundle.json")"));
  // An empty name asks for the one record of the type, which is ambiguous with two of them.
  EXPECT_THAT(ErrorOf(""), HasSubstr("Several records answer to \"Bundle\""));
}

TEST_F(RecordsTest, ASlipCostsOnlyWhatItStandsIn) {
  // Holds three slips beside one good value: an unknown field, a number among texts and a
  // reference to nothing. Each is logged with its place, and the rest is kept, so items becomes
  // "a", "b".
  folder.Write("records/Slips.Bundle.json",
               R"({"prise": 5, "price": 7, "items": ["a", 5, "b"], "better": "Lost"})");
  folder.Write("records/Cut.Bundle.json", R"({"price": 7, "ite)");
  Stage stage;
  const auto slips = Records::Get<Bundle>("Slips");
  EXPECT_EQ(slips->price, 7);
  EXPECT_THAT(slips->items, ElementsAre("a", "b"));
  EXPECT_FALSE(slips->better);
  EXPECT_TRUE(stage.Logged("records/Slips.Bundle.json: no field is called \"prise\""));
  EXPECT_TRUE(stage.Logged("records/Slips.Bundle.json: items[1]: expected a text, found a number"));
  EXPECT_TRUE(stage.Logged("records/Slips.Bundle.json: better: There is no record Lost.Bundle.json"));

  // A file that is no valid JSON is lost as a whole: the 7 before the cut is not used, and the
  // default 100 stands.
  EXPECT_EQ(Records::Get<Bundle>("Cut")->price, 100);
  EXPECT_TRUE(stage.Logged("Could not read " + folder.Path() + "/records/Cut.Bundle.json: parse error"));
}

TEST_F(RecordsTest, AShippedSlipIsNoneOfTheProfiles) {
  folder.Write("records/Slip.Bundle.json", R"({"price": "5", "better": "Large"})");
  // The profile changes the very record that has the slip, by emptying its items and replacing its
  // reference. CheckProfile must still not blame the profile for the price, which came as a text
  // with the game.
  Stage stage(Profile({R"({"records": {"Slip.Bundle": {"items": []}},
      "replace": {"better": {"amount": "price", "items": {"Large": {"with": "Starter"}}}}})"})
                  .Over({}));
  Records::Register<Bundle>();
  EXPECT_NO_THROW(Records::CheckProfile());
  EXPECT_THAT(Records::Get<Bundle>("Slip")->items, ElementsAre());
  EXPECT_TRUE(stage.Logged("records/Slip.Bundle.json: price: expected a whole number"));
}

TEST_F(RecordsTest, AMissingOneIsAnErrorUnlessDefaultsDo) {
  Stage stage;
  EXPECT_THAT(ErrorOf("Lost"), HasSubstr("There is no record Lost.Bundle.json"));
  // A path that leads out of the records gets the same answer as a missing record and so reveals
  // nothing about other files.
  EXPECT_THAT(ErrorOf("../../secret.json"), HasSubstr("There is no record"));
  const auto standIn = Records::GetOrDefault<Bundle>("Lost");
  EXPECT_EQ(standIn->price, 100);
  EXPECT_EQ(Records::GetOrDefault<Bundle>("Lost"), standIn);
  EXPECT_TRUE(stage.Logged("There is no record Lost.Bundle.json"));
}

}  // namespace StorageTests
