/*
 * Reads one week's content record by name, keeps its pictures and text keys, then lets those who
 * waited go on. Load clears _loaded and OnAtlasLoaded sets it again after filling the fields; the
 * callbacks of WhenLoaded and the polling in GetLargeSprite both depend on that one flag.
 */
#include "liveops/weekly/WeeklyChallengeWeekLoader.h"

#include <utility>

#include "engine/flow/Waits.h"
#include "engine/storage/LoadLater.h"
#include "engine/storage/Records.h"
#include "framework/Debug.h"
#include "liveops/weekly/WeeklyChallengeContent.h"

namespace LiveOps {

namespace {

Engine::Image ReportedIfMissing(Engine::Image sprite, const char* message) {
  if (!sprite) Quillon::Debug::LogHandledException({std::make_exception_ptr(Engine::Error(message)), ""});
  return sprite;
}

}  // namespace

// The name is taken by value because the detached coroutine can outlive the call, and with it the
// caller's string.
Engine::Task<void> WeeklyChallengeWeekLoader::Load(std::string contentName) {
  _loaded = false;
  const auto content =
      co_await Engine::LoadLater<Engine::Record<WeeklyChallengeContent>>(contentName, DestroyToken());
  OnAtlasLoaded(*content);
}

void WeeklyChallengeWeekLoader::OnAtlasLoaded(const WeeklyChallengeContent& content) {
  _smallSprite = ReportedIfMissing(content.BannerOfWeek(), "No small sprite found for current week");
  _largeSprite = ReportedIfMissing(content.MainBackgroundOfWeek(), "No large sprite found for current week");
  _collectableSprite =
      ReportedIfMissing(content.CollectableSprite(), "No collect icon sprite found for current week");
  _titleKey = content.WeekTitleKey();
  _descriptionKey = content.WeekDescriptionKey();
  _loaded = true;
  // The queue is emptied before the first call, so a callback that starts another load and waits
  // again joins a fresh queue, not the list being walked.
  for (const Engine::Callback<>& then : std::exchange(_waiting, {}))
    then();
}

void WeeklyChallengeWeekLoader::WhenLoaded(Engine::Callback<> then) {
  _loaded ? then() : _waiting.push_back(std::move(then));
}

Engine::Task<Engine::Image> WeeklyChallengeWeekLoader::GetLargeSprite() {
  co_await Engine::Until([this] { return _loaded; }, DestroyToken());
  co_return _largeSprite;
}

}  // namespace LiveOps
