/*
 * Compares the game's state from frame to frame, over a restart and across the days of a long
 * stay, and turns each mismatch into a finding. AfterFrame drives the running checks and empties
 * the queue of logged errors. BeforeTheEnd stores what AfterTheStart compares with, so the two
 * belong around one restart, with BeforeAnotherKill between them if the start itself is cut off.
 * TakeCensus gathers the samples that JudgeGrowth and Growth read. All findings pass through
 * Report, which drops repeats.
 */
#include "Referee.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "Sight.h"
#include "engine/draw/Painter.h"
#include "engine/flow/Scheduler.h"
#include "engine/flow/TaskFrames.h"
#include "engine/motion/Tween.h"
#include "engine/values/DateTime.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/welcomeback/WelcomeBackBonusController.h"
#include "platform/memory/MemoryCounters.h"
#include "platform/store/LocalStore.h"
#include "store/catalog/Packs.h"
#include "store/market/GrantedTransactions.h"

using namespace Engine;
using Keys = Metagame::ConstantsLWK;
using Metagame::DataManager;

namespace {

// Fifteen censuses make thirds of five. LowsOf leans on this bound: with fewer than three a third
// would be 0, and it would index past the end.
constexpr std::size_t MovesKept = 25, LeastCensuses = 15;
constexpr int MostRepeats = 60;
constexpr int MostHelpers = 5;  // for one request, also while the game is closed

// What may come on top from one third of a stay to the next: panels and pools are made when first needed.
struct Leeway {
  const char* what;
  // The limit is earlier * (1 + share) + plus: 40 tweens may become 40 * 1.15 + 10 = 56.
  double share, plus;
};
// The names must match the keys in TakeCensus, since LowsOf looks them up with at(), which throws
// for an unknown one.
constexpr Leeway Leeways[] = {
    {"objects", 0.15, 0}, {"listeners", 0.15, 0}, {"tweens", 0.15, 10}, {"tasks", 0.15, 10}, {"MB", 0.15, 3}};

int CountObjects(const std::vector<SceneObject*>& objects) {
  int count = 0;
  for (const SceneObject* object : objects)
    count += 1 + CountObjects(object->Children());
  return count;
}

int WelcomeGifts() {
  using Gift = Metagame::WelcomeBackBonusController;
  const auto saved = Metagame::SavedRecords::Read<Metagame::WelcomeBackSaveData>(Gift::SaveKey);
  return saved ? saved->TotalClaims : 0;
}

// Moves the game on by up to 100 frames of 0.05 and stops as soon as the chest is open, so asking
// changes the state of the game.
bool AChestComes(WholeGame& game) {
  for (int frame = 0; frame < 100 && !Sight::ChestIsOpen(); ++frame)
    game.Frame(0.05);
  return Sight::ChestIsOpen();
}

int CoinsIn(const std::string& productId) {
  return Metagame::InventoryManager::GetTotalAmountOfItemsInABaseRewardsList(
      Metagame::InventoryItemId::Named(Keys::COINS_KEY), Store::Packs::RewardsOf(productId));
}

}  // namespace

void Referee::BeginTrial(std::string name) {
  _name = std::move(name);
  _isTrial = true;
  // Emptied so that a finding of an earlier run can be reported again, and the pictures are
  // numbered from 1.
  _findings.clear();
  _moves.clear();
}

// The handler only queues, and the mutex lets entries come from another thread than the one that
// runs the frames. It holds a bare pointer to this referee, which must outlive its use by the log.
void Referee::HearTheLog() {
  Log::Current().written.Add([this](const LogEntry& entry) {
    if (entry.level < LogLevel::Error) return;
    std::lock_guard lock(_errorsMutex);
    // The stack is part of the text, so the same message from two places counts as two errors.
    _errors.push_back(fmt::format("error in the log: {}: {} {}", entry.context, entry.text, entry.stack));
  });
}

void Referee::Note(std::string move) {
  _moves.push_back(fmt::format("frame {}: {}", _frames, move));
  if (_moves.size() > MovesKept) _moves.pop_front();
}

void Referee::AfterFrame(WholeGame& game) {
  std::vector<std::string> errors;
  {
    // The lock covers just the swap. Report saves a picture, and if that logged an error on this
    // thread while the lock was held, the handler would wait for itself.
    std::lock_guard lock(_errorsMutex);
    errors.swap(_errors);
  }
  for (const std::string& error : errors) {
    // Outside a trial the first occurrence is reported; in a trial the 61st of the same text.
    if (!_isTrial || ++_repeats[error] > MostRepeats) Report(game, error);
  }
  ++_frames;
  if (!Sight::GameHasStarted()) return;
  // Payments and lives are compared with the frame before, so they cannot wait for the twentieth
  // frame as the checks below do.
  WatchPayments(game);
  WatchLives(game);
  if (_frames % 20 != 0) return;
  CheckCounts(game);
  for (std::string& event : Sight::EventsOnScreen())
    _met.insert(std::move(event));
}

void Referee::Report(WholeGame& game, const std::string& finding) {
  // The text is the identity of a finding: one with other numbers in it counts as new.
  if (!_findings.insert(finding).second) return;
  // The size already includes this finding, so the third one of "run 7" is saved as "run-7-3".
  std::string file = fmt::format("{}-{}", _name, _findings.size());
  // The letter is taken as unsigned because isalnum is undefined for negative values.
  std::ranges::replace_if(
      file, [](unsigned char letter) { return !std::isalnum(letter); }, '-');
  const std::string picture = fmt::format("{}/{}.png", _pictureFolder, file);
  game.SavePicture(picture);
  fmt::print("{}: FOUND {}\n  in frame {}, at level {}, {}; see {}\n    {}\n", _name, finding, _frames,
             _level, DateTime(game.clock.utcTicks).ToString("yyyy-MM-dd HH:mm:ss"), picture,
             fmt::join(_moves, "\n    "));
  std::fflush(stdout);
}

void Referee::CheckCounts(WholeGame& game) {
  for (const auto& [item, count] : EventGame::Owned()) {
    if (count < 0) Report(game, "a negative count of " + item);
  }
  const int level = DataManager::Get()->GlobalLevelIndex();
  // The new level becomes the measure at once, so one fall is reported once. After ForgetTheLevel
  // the measure is 0, below which no fall is seen.
  if (const int before = std::exchange(_level, level); level < before && !_isTrial)
    Report(game, fmt::format("the level fell from {} to {}", before, level));
}

// The coins of a product come in the frame in which it counts as granted, be that today or after a kill.
void Referee::WatchPayments(WholeGame& game) {
  const auto& paid = Platform::LocalStore::Instance().Account().Transactions();
  if (paid.size() > _payments) _awaited = paid.back();
  // Keeps the highest count, so a list that shrinks and grows back does not look like a new
  // purchase.
  _payments = std::max(_payments, paid.size());
  const int coins = DataManager::Get()->GetInventoryAmountOf(Keys::COINS_KEY);
  // Must run before the return below: only if _coins follows in each frame is the gain that of a
  // single frame.
  const int gained = coins - std::exchange(_coins, coins);
  if (!_awaited || !Store::GrantedTransactions::Contains(_awaited->id)) return;
  const std::string productId = std::exchange(_awaited, std::nullopt)->productId;
  const int bought = CoinsIn(productId);
  // For 100 coins a gain of 100 to 199 passes, and 200 counts as paid twice. A product without
  // coins must bring exactly 0.
  const bool isOnce = gained >= bought && gained < 2 * bought;  // a sale's last offer brings a bonus with it
  if (gained != bought && !isOnce && !_isTrial)
    Report(game, fmt::format("{} gave {} coins, not {}", productId, gained, bought));
}

void Referee::SpendAll() {
  for (const char* item :
       {Keys::COINS_KEY, Keys::POWERUP1_KEY, Keys::POWERUP2_KEY, Keys::POWERUP3_KEY, Keys::FREEZE_KEY}) {
    if (const int count = DataManager::Get()->GetInventoryAmountOf(item); count > 0)
      DataManager::Get()->TryToConsumeInventoryItem(item, count);
  }
  // Otherwise the next frame would take the spending for a negative gain, and a purchase granted
  // in it would seem too small.
  _coins = 0;
}

// A tray that is clear never costs a life, neither here nor over a restart.
void Referee::WatchLives(WholeGame& game) {
  const int before = std::exchange(_lives, DataManager::Get()->LivesCount());
  const bool isAtHome = DataManager::Get()->CurrentState() == Metagame::GameFlowState::Home;
  if (_lives < before && !isAtHome && Sight::TrayIsClear() && !_isTrial)
    Report(game, "a clear tray has cost a life");
}

void Referee::BeforeTheEnd() {
  _hadPaid = _awaited.has_value();
  _owned = EventGame::Owned();
  // Starts the count at 1 or 0; BeforeAnotherKill adds to it. A level left open and one more kill
  // during a level make 2, so two lives may be gone after the start.
  _levelsLeftOpen = DataManager::Get()->LevelIsActive() && !Sight::TrayIsClear();
  _chestWasOpen = Sight::ChestIsOpen();
  _welcomeGifts = WelcomeGifts();
  _level = DataManager::Get()->GlobalLevelIndex();
}

void Referee::BeforeAnotherKill() {
  const auto player = DataManager::Get();
  _levelsLeftOpen += player && player->LevelIsActive();
}

void Referee::AfterTheStart(WholeGame& game) {
  CheckCounts(game);
  // With a purchase pending the belongings are not compared, as the goods would change them. Only
  // WatchPayments empties _awaited, so AfterFrame has to run while the game plays on.
  if (_hadPaid) {
    game.Play(3);  // it comes again
    if (_awaited) Report(game, _awaited->productId + " was paid for and has not come after a restart");
    return;
  }
  for (const auto& [item, change] : EventGame::GainedSince(_owned)) {
    const bool isLife = item == Keys::LIVES_KEY, isStreak = item.starts_with(Keys::WINNING_STREAK_KEY);
    const bool isPenalty =
        change < 0 && ((isLife && -change <= _levelsLeftOpen) || (isStreak && _levelsLeftOpen > 0));
    const bool timePassed = (isLife && change == 1) || (item.ends_with("_unlimited") && change == -5);
    // AChestComes is asked last because it plays frames: only a gain without an open chest
    // beforehand is worth them.
    const bool isNewChest = change > 0 && !_chestWasOpen && AChestComes(game);  // earned before the end
    const bool isGift = change > 0 && WelcomeGifts() > _welcomeGifts;           // paid before its popup shows
    // The first levels open by themselves, and take the boosters that are chosen, one each.
    const bool isBooster = item == Keys::BOOSTER1_KEY || item == Keys::BOOSTER2_KEY;
    // One for the level open now and one for each that was left open: with two left open, up to 3
    // of a booster may be gone.
    const bool isUsed = isBooster && -change <= 1 + _levelsLeftOpen && DataManager::Get()->LevelIsActive();
    const bool isHelp = item == Keys::LIVES_BANK_KEY && change > 0 && change <= MostHelpers;
    if (!isPenalty && !timePassed && !isNewChest && !isGift && !isUsed && !isHelp)
      Report(game, fmt::format("{} changed by {} over a restart", item, change));
  }
}

void Referee::TakeCensus() {
  // Pictures have a bound of their own. A sanitizer brings its own allocator, of which nothing is counted.
  const double pictures = double(Painter::Current().BytesKept()) / (1 << 20);
  const double memory = std::max(0.0, Platform::MemoryCounters::Now().allocated - pictures);
  _censuses.push_back(
      {{"objects", CountObjects(Scenes::AllRoots())},
       {"listeners", CallbackCensus::Count()},
       {"tweens", Tweens::Count()},
       {"tasks", TaskFrames::Count() + Scheduler::Current().Waiting(WaitPhase::Update).Count()},
       {"MB", memory}});
}

// Lows rather than averages, so that a passing peak does not count as growth. With 20 censuses a
// third is 6: the lows are those of 8 to 13 and of 14 to 19, counted from 0, and the first eight
// are left out.
std::array<double, 2> Referee::LowsOf(const std::string& what) const {
  const std::size_t third = _censuses.size() / 3;
  const auto lowFrom = [&](std::size_t first) {
    double low = _censuses[first].at(what);
    for (std::size_t day = first; day < first + third; ++day)
      low = std::min(low, _censuses[day].at(what));
    return low;
  };
  return {lowFrom(_censuses.size() - 2 * third), lowFrom(_censuses.size() - third)};
}

void Referee::JudgeGrowth(WholeGame& game) {
  if (_censuses.size() < LeastCensuses) return;
  for (const auto& [what, share, plus] : Leeways) {
    // If the low of the objects was 1000, a later low of 1100 passes and one of 1200 is reported,
    // as the limit is 1150.
    if (const auto [earlier, later] = LowsOf(what); later > earlier * (1 + share) + plus)
      Report(game, fmt::format("{} grew from {:.0f} to {:.0f}", what, earlier, later));
  }
}

std::string Referee::Growth() const {
  if (_censuses.size() < LeastCensuses) return "too short a stay to judge growth";
  std::vector<std::string> lines;
  // The format applies to each of the two lows, which gives "objects 1000 > 1100".
  for (const Leeway& leeway : Leeways)
    lines.push_back(fmt::format("{} {:.0f}", leeway.what, fmt::join(LowsOf(leeway.what), " > ")));
  return fmt::format("{}", fmt::join(lines, ", "));
}

// AfterFrame looks for events on every twentieth frame, so one whose panel was up only in between
// still counts as not met.
std::vector<std::string> Referee::EventsNotMet() const {
  std::vector<std::string> events = Sight::Events();
  std::erase_if(events, [&](const std::string& event) { return _met.contains(event); });
  return events;
}
