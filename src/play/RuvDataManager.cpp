/*
 * Turns level numbers into boards, with their time, badge and background. Within the progression
 * the wrapped index decides. Past its end a board of the same badge is drawn at random, and the
 * choice is saved with its mirroring and colour seed, so that the same number finds the same board
 * after a restart.
 */
#include "play/RuvDataManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/values/DateTime.h"
#include "metagame/ILoomwickView.h"
#include "metagame/progress/SavedRecords.h"
#include "play/BackgroundTheme.h"
#include "puzzle/Utilities.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "puzzle/remote/RcProgression.h"

namespace Play {

using Engine::Random;
using Metagame::SavedRecords;

namespace {

constexpr std::ptrdiff_t RecentBoardsKept = 20;

int BuiltInCount() {
  return Puzzle::LevelsLibrary::BuiltIn().GetLevelsCount();
}

Metagame::LevelBadge BadgeAt(int index) {
  return static_cast<Metagame::LevelBadge>(Puzzle::LevelsLibrary::BuiltIn().GetLevel(index).hardnessInt);
}

int WrappedIndexOf(int levelNumber) {
  return RUV::Core::Utilities::GetWrappedLevelIndex(levelNumber, RuvDataManager::EndlessModeWrapStart,
                                                    BuiltInCount());
}

}  // namespace

Engine::Ref<RuvDataManager> RuvDataManager::Get() {
  // Null when the data manager in charge is of another type, so callers that can't be sure must
  // check.
  return dynamic_cast<RuvDataManager*>(DataManager::Get().Get());
}

Engine::Task<void> RuvDataManager::Initialize(Engine::Ref<Metagame::ILoomwickView> view) {
  // Created before the base class starts up. Without it GetLevelScriptable falls back to the
  // built-in board.
  _remoteProgression = std::make_shared<Puzzle::RcProgression>(true);
  return DataManager::Initialize(view);
}

Engine::Task<void> RuvDataManager::LoadProgressionData() {
  LoadEndlessModeProperties();
  co_return;
}

// --- which board ---

bool RuvDataManager::IsEndless() const {
  // This looks at the player's current level, not at a number passed to the methods below. With
  // 150 boards, level 150 is still in the progression and 151 is endless.
  return BuiltInCount() < GlobalLevelIndex();
}

Puzzle::LevelInProgression RuvDataManager::GetLevelScriptable(int levelIndex) const {
  // A copy, so that putting in a remote board leaves the library as it was. Remote levels count
  // from 1, hence the added one.
  Puzzle::LevelInProgression entry = Puzzle::LevelsLibrary::BuiltIn().GetLevel(levelIndex);
  if (auto remote = _remoteProgression ? _remoteProgression->GetLevel(levelIndex + 1) : nullptr)
    entry.levelId = std::move(remote);
  return entry;
}

std::optional<int> RuvDataManager::GetLevelDefaultTimeDuration(int levelNumber) {
  return GetWrappedLevelRuntimeInformation(levelNumber, false).DefaultLevelTimeDuration;
}

Metagame::LevelRuntimeInformation RuvDataManager::GetLevelInformation(int levelNumber, Metagame::IGameMode&) {
  return GetWrappedLevelRuntimeInformation(levelNumber, true);
}

Metagame::LevelRuntimeInformation RuvDataManager::GetWrappedLevelRuntimeInformation(
    int levelNumber, bool alterLastLevelVariablesAndEndless) {
  int index = WrappedIndexOf(levelNumber);
  // Asked again for the number it remembers, it must not draw, or a restart would change the
  // board.
  if (IsEndless() && levelNumber == _endless.levelNumber) {
    index = _endless.levelIndexInProgression;
  } else if (IsEndless()) {
    index = DrawBoardLike(index);
    // Only an altering call keeps the draw. Other calls for a number that isn't remembered may
    // draw a different board each time.
    if (alterLastLevelVariablesAndEndless) RememberChoice(levelNumber, index);
  }

  const Puzzle::LevelInProgression& entry = Puzzle::LevelsLibrary::BuiltIn().GetLevel(index);
  if (alterLastLevelVariablesAndEndless) _lastLevelName = entry.name;
  // Hardness beyond the list takes the last theme: with three themes, a hardness of 5 becomes
  // index 2. The list must not be empty, or at() throws.
  const std::size_t theme = std::min<std::size_t>(entry.hardnessInt, backgroundThemes.size() - 1);
  return {.IndexInProgression = index,
          .IsEndless = IsEndless(),
          .Hashcode = Engine::DateTime::Now().ToString("HH:mm"),
          .LevelBadge = BadgeAt(index),
          .DefaultLevelTimeDuration = entry.duration,
          .LevelTheme = backgroundThemes.at(theme).Get()};
}

// --- past the end ---

// As hard as that one, and not played lately.
int RuvDataManager::DrawBoardLike(int wrappedIndex) const {
  std::vector<int> candidates;
  // The search runs from the index that the first number past the end wraps to, up to the last
  // built-in board.
  for (int index = WrappedIndexOf(BuiltInCount() + 1); index < BuiltInCount(); ++index) {
    if (BadgeAt(index) == BadgeAt(wrappedIndex) && std::ranges::count(_endless.lastIndexesUsed, index) == 0)
      candidates.push_back(index);
  }
  // When every board of this badge was played lately, repeating the wrapped one is better than
  // having none.
  if (candidates.empty()) return wrappedIndex;
  return candidates[static_cast<std::size_t>(Random::Range(0, static_cast<int>(candidates.size())))];
}

void RuvDataManager::RememberChoice(int levelNumber, int index) {
  std::vector<int>& recent = _endless.lastIndexesUsed;
  // The oldest stand in front, so trimming there lets the boards played longest ago be drawn
  // again.
  if (std::ssize(recent) > RecentBoardsKept) recent.erase(recent.begin(), recent.end() - RecentBoardsKept);
  recent.push_back(index);
  _endless.levelNumber = levelNumber;
  _endless.levelIndexInProgression = index;
  _endless.invertHorizontal = Random::Range(0, 2) == 1;
  _endless.colorSeed = Random::Range(1, 1000);
  SaveEndlessModeProperties();
}

void RuvDataManager::SaveEndlessModeProperties() const {
  SavedRecords::Write(EndlessHistoryPlayerPrefKey, _endless);
}

void RuvDataManager::LoadEndlessModeProperties() {
  _endless = SavedRecords::Read<EndlessModeProperties>(EndlessHistoryPlayerPrefKey)
                 .value_or(EndlessModeProperties());
  // A saved index may no longer fit the library. The record is then set aside and an empty one
  // used, whose level number of 0 makes the next endless level draw afresh.
  if (_endless.levelIndexInProgression >= 0 && _endless.levelIndexInProgression < BuiltInCount()) return;
  SavedRecords::SetAside(EndlessHistoryPlayerPrefKey,
                         std::make_exception_ptr(Engine::OutOfRangeError("levelIndexInProgression")));
  _endless = {};
}

std::string RuvDataManager::GetLastLevelDebugInformation() const {
  const std::string number = fmt::format("Level Number: {}", GlobalLevelIndex());
  if (!IsEndless()) return number;
  const int wrapped = WrappedIndexOf(GlobalLevelIndex()), chosen = _endless.levelIndexInProgression;
  // Indexes are shown counting from 1. Y is named for every endless board, and X joins it only
  // when the board is mirrored horizontally.
  return fmt::format(
      "{}\n Mirrored in: {}Y and colors swapped\nWrapped index: {}. [{}]\nProgression Index: {}. [{}]",
      number, _endless.invertHorizontal ? "X" : "", wrapped + 1, Engine::EnumName(BadgeAt(wrapped)),
      chosen + 1, Engine::EnumName(BadgeAt(chosen)));
}

}  // namespace Play
