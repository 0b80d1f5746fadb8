/*
 * Spoils what a game reads, one case at a time, and judges how the next start copes with it. The
 * constructor brings the game to rest, takes a snapshot of disk and clock, and makes one faultless
 * start to record the saved values, belongings, level, remote values and usual complaints. From
 * these it builds the cases, each with a step that spoils and one that judges. Try forks a process
 * per case, in which Start puts the snapshot back before the fault is applied, and counts the
 * children that don't end with status 0.
 */
#include "BadInput.h"

#include <fmt/format.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstring>
#include <filesystem>

#include "engine/storage/Files.h"
#include "engine/storage/JsonValue.h"
#include "engine/storage/Preferences.h"
#include "metagame/DataManager.h"
#include "metagame/progress/UserData.h"
#include "platform/firebase/LocalRemoteConfigService.h"

using namespace Engine;
using Metagame::DataManager;
using Platform::LocalRemoteConfigService;

namespace {

constexpr unsigned SecondsForACase = 200;  // of the processor

// A text in place of the value, or a number in place of every number in it, or every list many times as long.
struct Fault {
  // More than a label: "garbage" and "wrong type" are compared by name further down, so renaming
  // one changes what is written or expected.
  const char* name;
  // If not null it wins over the number and the repeats, and an empty text counts as given.
  const char* text;
  std::int64_t number;
  int repeats = 1;
};
constexpr Fault Faults[] = {{"empty", ""},
                            {"garbage", "{\"a\":[1,\xc3\xa4%s<"},
                            {"null", "null"},
                            {"wrong type", "[{}, \"x\", 1.5]"},
                            {"huge", nullptr, INT32_MAX},
                            {"beyond all", nullptr, INT64_MAX},
                            {"zero", nullptr, 0},
                            {"negative", nullptr, -7},
                            {"long", nullptr, 0, 1000}};

// Only an object or a list counts as a record. A bare number or word, or text that fails to parse,
// gives nullopt and is then spoilt as a whole.
std::optional<JsonValue> AsRecord(const std::string& text) {
  if (!text.starts_with('{') && !text.starts_with('[')) return std::nullopt;
  try {
    return JsonValue::Parse(text);
  } catch (const JsonError&) {
    return std::nullopt;
  }
}

void ReplaceNumbers(JsonValue& value, std::int64_t number) {
  if (value.IsNumber()) {
    value = number;
  } else if (value.Is<JsonValue::List>()) {
    for (JsonValue& element : value.AsList())
      ReplaceNumbers(element, number);
  } else if (value.Is<JsonValue::Object>()) {
    for (auto& [name, member] : value.AsObject())
      ReplaceNumbers(member, number);
  }
}

// The lists in its elements stay: together they would grow beyond all memory.
void LengthenLists(JsonValue& value, int times) {
  if (value.Is<JsonValue::List>()) {
    // The copy is needed because inserting a vector's own elements into itself would read through
    // iterators that the growth invalidates. With times at 1000, a list of 3 ends with 3000
    // elements; an empty one stays empty.
    const JsonValue::List once = value.AsList();
    for (int i = 1; i < times; ++i)
      value.AsList().insert(value.AsList().end(), once.begin(), once.end());
  } else if (value.Is<JsonValue::Object>()) {
    for (auto& [name, member] : value.AsObject())
      LengthenLists(member, times);
  }
}

// Text that is no record is itself repeated, so "ab" taken 1000 times has 2000 characters.
std::string Lengthened(const std::string& text, int times) {
  if (auto record = AsRecord(text)) {
    LengthenLists(*record, times);
    return record->ToText();
  }
  std::string longText;
  for (int i = 0; i < times; ++i)
    longText += text;
  return longText;
}

// The order of the checks matters: "long" carries the number 0, so it must be caught before the
// numbers are replaced. Under "negative", {"a":5,"b":"x"} keeps its "x" and gets -7 for the 5,
// while plain text becomes "-7" altogether.
std::string Spoilt(const std::string& text, const Fault& fault) {
  if (fault.text) return fault.text;
  if (fault.repeats > 1) return Lengthened(text, fault.repeats);
  auto record = AsRecord(text);
  if (!record) return std::to_string(fault.number);
  ReplaceNumbers(*record, fault.number);
  return record->ToText();
}

// Saved values have a type of their own, which can be wrong as well. A string under "wrong type"
// becomes the integer 3, and a number under a fault with a text becomes a string.
void SpoilSaved(const std::string& key, const std::variant<int, float, std::string>& value,
                const Fault& fault) {
  const auto* text = std::get_if<std::string>(&value);
  if (text && fault.name == std::string_view("wrong type")) {
    Preferences::SetInt(key, 3);
  } else if (text || fault.text) {
    Preferences::SetString(key, Spoilt(text ? *text : "", fault));
  } else if (std::holds_alternative<int>(value)) {
    // The clamp keeps the cast in range: INT64_MAX is stored as INT32_MAX, so for an integer
    // "beyond all" equals "huge".
    Preferences::SetInt(key, static_cast<int>(std::min<std::int64_t>(fault.number, INT32_MAX)));
  } else {
    Preferences::SetFloat(key, static_cast<float>(fault.number));
  }
}

bool IsGarbage(const Fault& fault) {
  return fault.name == std::string_view("garbage");
}

// What an event keeps of other periods changes with every wrong clock, and is not read at every start.
bool IsOfLeftPeriods(const std::string& key) {
  return key.ends_with("_LEFT");
}

// A set drops repeated texts and keeps the rest sorted, which the comparison in ExpectAComplaint
// relies on.
std::set<std::string> Complaints() {
  std::set<std::string> texts;
  for (const LogEntry& entry : Log::Current().Entries()) {
    if (entry.level != LogLevel::Info) texts.insert(entry.text);
  }
  return texts;
}

}  // namespace

BadInput::BadInput(Monkey& monkey) : _monkey(monkey), _game(monkey.Game()) {
  _monkey.ComeToRest();
  _disk = WholeGame::ReadDisk();
  _now = _game.clock.utcTicks;

  Start();
  _saved = SavedValues();
  // Belongings and level must be taken before TryTheGame, which wins a level and so changes both.
  _owned = EventGame::Owned();
  _level = DataManager::Get()->GlobalLevelIndex();
  _monkey.TryTheGame();
  // Read only after the game has been tried, so that complaints and remote keys that turn up
  // during play are included as well.
  _usualComplaints = Complaints();
  const auto& remote = LocalRemoteConfigService::Instance();
  _remoteKeysRead = remote.KeysAskedFor();
  for (const std::string& key : _remoteKeysRead)
    _remote[key] = remote.GetValue(key).StringValue();
  for (const std::string& key : remote.Keys())
    _remote[key] = remote.GetValue(key).StringValue();
  // Leaves no game running, since Try forks later and only the forking thread lives on in a child.
  _game.KillLeaving(_disk);

  // The cases hold references into _saved, _disk and _remote, so these must be complete by now and
  // stay unchanged afterwards.
  AddSavedCases();
  AddRemoteCases();
  AddClockCases();
}

// The spoiling step is passed on rather than called here, so it runs inside the start, after disk
// and clock have been put back.
void BadInput::Start(std::function<void()> prepare) {
  _game.KillLeaving(_disk);
  _game.clock.utcTicks = _now;
  _monkey.StartWith(std::move(prepare));
}

PreferenceValues BadInput::SavedValues() {
  // Without the flush the file could lack values that were set but not yet written.
  Preferences::Flush();
  return PreferencesXml::Read(Files::ReadAll(Preferences::FilePath()));
}

void BadInput::AddSavedCases() {
  for (const Fault& fault : Faults) {
    for (const auto& entry : _saved) {
      const auto* text = std::get_if<std::string>(&entry.second);
      // A complaint is due only where a text that used to parse no longer does. Garbage in a plain
      // string can't be told from a valid value, and so isn't expected to be noticed.
      const bool isUnreadable = IsGarbage(fault) && text && AsRecord(*text) && !IsOfLeftPeriods(entry.first);
      _cases.push_back({fmt::format("saved {}: {}", entry.first, fault.name),
                        [&] { SpoilSaved(entry.first, entry.second, fault); },
                        [&, isUnreadable] {
                          // Losses are judged before the game is tried, because playing changes
                          // level and belongings. Complaints come last, as some values may be read
                          // only on the way.
                          ExpectNothingLostBut(entry.first);
                          _monkey.TryTheGame();
                          if (isUnreadable) ExpectAComplaint();
                        }});
    }
    for (const auto& file : _disk) {
      const std::string name = std::filesystem::path(file.first).filename();
      // The preferences are spoilt key by key above, so their file is left out here.
      if (name.ends_with(".xml")) continue;  // the preferences
      _cases.push_back({fmt::format("file {}: {}", name, fault.name),
                        [&] { Files::WriteAtomically(file.first, Spoilt(file.second, fault)); },
                        [&] {
                          ExpectNothingLostBut({});
                          _monkey.TryTheGame();
                        }});
    }
    // With every saved value spoilt, losses are unavoidable; the game need only be playable.
    const auto spoilAll = [&] {
      for (const auto& [key, value] : _saved)
        SpoilSaved(key, value, fault);
    };
    _cases.push_back({fmt::format("all {}: saved", fault.name), spoilAll, [&] { _monkey.TryTheGame(); }});
  }
}

void BadInput::AddRemoteCases() {
  const auto serve = [this](const std::string& only, const Fault& fault) {
    // Works on a copy, so _remote keeps the faultless values for the other cases. An empty name
    // spoils them all.
    auto values = _remote;
    for (auto& [key, text] : values) {
      if (only.empty() || key == only) text = Spoilt(text, fault);
    }
    LocalRemoteConfigService::Instance().PutInForce(values);
    LocalRemoteConfigService::Instance().Serve(values);
  };
  for (const Fault& fault : Faults) {
    // The key and the serve lambda are copied, as they are gone when the case runs; the fault may
    // be a reference, since the table is static.
    const auto add = [&](std::string name, const std::string& key, bool isRecord) {
      _cases.push_back({std::move(name), [=, &fault] { serve(key, fault); },
                        [&, isRecord] {
                          ExpectNothingLostBut({});
                          _monkey.TryTheGame();
                          if (isRecord && IsGarbage(fault)) ExpectAComplaint();
                        }});
    };
    for (const auto& [key, text] : _remote)
      add(fmt::format("remote {}: {}", key, fault.name), key,
          AsRecord(text) && _remoteKeysRead.contains(key));
    add(fmt::format("all {}: remote", fault.name), {}, true);
  }
}

void BadInput::AddClockCases() {
  for (const int days : {-365, -30, -1, 1, 30, 365}) {
    // For -30 days this is -2,592,000 seconds' worth of ticks.
    const std::int64_t ticks = days * HandClock::TicksPerSecond * 24 * 3600;
    _cases.push_back({fmt::format("all clocks: {:+} days", days),
                      [=, this] { _game.clock.utcTicks += ticks; },
                      [=, this] {
                        // The first start has run under the wrong clock. The game then quits,
                        // which gives it the chance to save, and starts again at the right time,
                        // so what is judged is the lasting harm.
                        _game.Quit();
                        _game.clock.utcTicks = _now;
                        _monkey.StartWith({});
                        // A jump forward may use up what is held for a time, so items ending in
                        // "_unlimited" may shrink. After a jump back nothing may.
                        ExpectNothingLostBut(days > 0 ? "_unlimited" : "");
                        if (days < 0) ExpectEventsAsTheyWere();
                        _monkey.TryTheGame();
                      }});
  }
}

void BadInput::ExpectAComplaint() {
  // True when each complaint of this run is also a usual one, a silent run included. With {a, b}
  // as usual, {a} is reported and {a, c} is not.
  if (std::ranges::includes(_usualComplaints, Complaints())) _monkey.Report("not a word in the log");
}

void BadInput::ExpectNothingLostBut(const std::string& key) {
  const bool levelHasChanged = DataManager::Get()->GlobalLevelIndex() != _level;
  if (levelHasChanged && key != Metagame::UserData::Data::GameDataCacheKey)
    _monkey.Report("the level has changed");
  for (const auto& [item, change] : EventGame::GainedSince(_owned)) {
    // An item without the suffix keeps its whole name, since rfind then gives npos.
    const std::string plain = item.substr(0, item.rfind("_unlimited"));
    // The check for an empty key is essential: any item ends with an empty string, and every loss
    // would be excused.
    const bool isSpoilt = !key.empty() && (strcasestr(key.c_str(), plain.c_str()) || item.ends_with(key));
    // Without its number the first level opens by itself, and takes the boosters that are chosen.
    const bool isUsed = levelHasChanged && change == -1 && item.find("booster") != item.npos;
    // Only losses count; gains pass. A change of -3 is reported as 3 lost.
    if (change < 0 && !isSpoilt && !isUsed) _monkey.Report(fmt::format("{} {} are lost", -change, item));
  }
}

void BadInput::ExpectEventsAsTheyWere() {
  const PreferenceValues now = SavedValues();
  for (const auto& [key, value] : _saved) {
    const auto* text = std::get_if<std::string>(&value);
    if (!text || !strcasestr(text->c_str(), "eventEndTime") || IsOfLeftPeriods(key)) continue;
    if (strcasestr(text->c_str(), R"("firstTimeShowing":true)")) continue;  // not begun: nothing to lose
    // A key that is missing or no longer a string reads as "gone", which differs from the old text
    // and so gets reported.
    const auto* found = now.contains(key) ? std::get_if<std::string>(&now.at(key)) : nullptr;
    std::string after = found ? *found : "gone";
    // What opens by itself once a day may do so again.
    constexpr std::string_view Due = R"("FirstTimeShowing":true)", Seen = R"("FirstTimeShowing":false)";
    // Texts that were true before have been skipped above, so turning the first true into false
    // undoes just the permitted change.
    const std::size_t due = after.find("LastTimeShown") != after.npos ? after.find(Due) : after.npos;
    if (due != after.npos) after.replace(due, Due.size(), Seen);
    if (after != *text) _monkey.Report(fmt::format("{} was {}, and is {}", key, *text, after));
  }
}

bool BadInput::Holds(const Case& one) {
  return _monkey.Holds(one.name, [&] {
    Start(one.spoil);
    one.judge();
  });
}

// An empty choice.only is found in every name and selects all cases. choice.jobs must be at least
// 1, as awaitOne needs a running child to wait for.
bool BadInput::Try(const Choice& choice) {
  std::map<pid_t, std::string> running;
  int tried = 0, failed = 0;
  const auto awaitOne = [&] {
    int status = 0;
    // Whichever child ends first is taken, and its process id leads back to the name of the case.
    const auto ended = running.extract(wait(&status));
    if (WIFSIGNALED(status)) fmt::print("{}: FOUND {}\n", ended.mapped(), strsignal(WTERMSIG(status)));
    // Both an exit with 1 and a death by signal give a status other than 0.
    failed += status != 0;
  };
  for (const Case& one : _cases) {
    if (one.name.find(choice.only) == std::string::npos) continue;
    if (std::ssize(running) >= choice.jobs) awaitOne();
    // Fork copies text still in the buffer, which a child could then print a second time.
    std::fflush(stdout);
    const pid_t child = fork();  // no run is open, so there are no threads
    if (child < 0) throw IoError(strerror(errno));
    if (child == 0) {
      // Processor time isn't used up while other jobs have the machine. At 200 seconds the soft
      // limit sends SIGXCPU, which by default ends the process; the hard limit one second later
      // kills it.
      const rlimit limit{SecondsForACase, SecondsForACase + 1};
      setrlimit(RLIMIT_CPU, &limit);
      // Leaves without running the exit handlers and static destructors copied from the parent.
      _exit(Holds(one) ? 0 : 1);
    }
    running[child] = one.name;
    ++tried;
  }
  while (!running.empty())
    awaitOne();
  fmt::print("Bad input: {} saved keys, {} remote keys; {} cases tried, {} failed\n", _saved.size(),
             _remote.size(), tried, failed);
  // A choice that matches no case counts as a failure, so a mistyped name can't pass.
  return tried > 0 && failed == 0;
}
