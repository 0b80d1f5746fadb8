#pragma once

#include <string>
#include <vector>

#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/base/Callback.h"
#include "engine/flow/Task.h"
#include "metagame/rewards/IWeeklyTokenSource.h"

namespace LiveOps {

struct WeeklyChallengeContent;

// Holds the pictures and text keys of the week's theme. After a failed load the former ones stay.
class WeeklyChallengeWeekLoader final
    : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<WeeklyChallengeWeekLoader>,
      public Metagame::IWeeklyTokenSource {
 public:
  static constexpr const char* TitleFallback = "Weekly challenge title";

  void OnAwake() override { Current() = this; }

  void LoadAssetsForWeek(const std::string& contentName) { Load(contentName).Detach(); }
  bool DidDoFirstLoad() const override { return _loaded; }  // the latest load has succeeded
  void WhenLoaded(Engine::Callback<> then);                 // at once when it is
  Engine::Task<Engine::Image> GetLargeSprite();             // waits for that too

  const std::string& TitleKey() const { return _titleKey; }
  const std::string& DescriptionKey() const { return _descriptionKey; }
  Engine::Image LargeSprite() const { return _largeSprite; }
  Engine::Image SmallSprite() const { return _smallSprite; }
  Engine::Image CollectableSprite() const override { return _collectableSprite; }

 private:
  Engine::Task<void> Load(std::string contentName);
  void OnAtlasLoaded(const WeeklyChallengeContent& content);

  std::string _titleKey, _descriptionKey;
  Engine::Image _largeSprite, _smallSprite, _collectableSprite;
  std::vector<Engine::Callback<>> _waiting;
  bool _loaded = false;
};

}  // namespace LiveOps
