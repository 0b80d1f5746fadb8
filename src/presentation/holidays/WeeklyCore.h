#pragma once

#include <algorithm>
#include <optional>

#include "engine/base/Errors.h"
#include "engine/values/DayNames.h"
#include "presentation/holidays/WeeklyRules.h"

namespace Engine {
class AudioClip;
class Image;
class ObjectTemplate;
}  // namespace Engine

namespace WeeklyEvent {

// What a week gets that no rule speaks of.
template <class T>
struct WeeklyDataset {
  std::string assetIdFormat;
  bool appendWeekToAssetId = false;
  std::vector<T> defaultDataset = std::vector<T>(1);  // from week 1 on; the last serves all later ones

  const T& GetItem(int index) const {
    if (defaultDataset.empty()) throw Engine::InvalidOperationError("[WeeklyEvent] The Dataset is empty");
    return defaultDataset[std::clamp(index, 0, int(defaultDataset.size()) - 1)];
  }
  std::string GetAssetIdFormat(int weekOfYear) const {
    return appendWeekToAssetId ? assetIdFormat + std::to_string(weekOfYear) : assetIdFormat;
  }

  BOOST_DESCRIBE_CLASS(WeeklyDataset, (), (assetIdFormat, appendWeekToAssetId, defaultDataset), (), ())
};

// A designer record: which item belongs to a date. Of each kind of rule only the first that fits is asked;
// when it names nothing, the next kind is, and last the dataset. An item that reads as false is none.
template <class T>
struct WeeklyCore {
  using DateTime = Engine::DateTime;

  bool iso8601Enabled = true;
  Engine::DayOfWeek firstDayOfWeek = Engine::DayOfWeek::Monday;  // these two without ISO 8601
  Engine::WeekRule calendarWeekRule = Engine::WeekRule::FirstDay;
  WeeklyDataset<T> dataset;
  WeeklyRules<T> rules;

  int GetWeekOfYear(DateTime date) const {
    return iso8601Enabled ? date.IsoWeekOfYear() : date.WeekOfYear(calendarWeekRule, firstDayOfWeek);
  }

  std::optional<T> TryGetObject(DateTime date = DateTime::Now()) const {
    const auto set = [](const T& item) { return item ? std::optional(item) : std::nullopt; };
    const auto ruled = AskRules(date, [&](const auto& rule) { return set(rule.item); });
    return ruled ? ruled : set(dataset.GetItem(GetWeekOfYear(date) - 1));
  }

  std::optional<std::string> TryGetAssetId(DateTime date = DateTime::Now()) const {
    const auto set = [](const std::string& id) { return id.empty() ? std::nullopt : std::optional(id); };
    const auto ruled = AskRules(date, [&](const auto& rule) { return set(rule.GetAssetId()); });
    return ruled ? ruled : set(dataset.GetAssetIdFormat(GetWeekOfYear(date)));
  }

  BOOST_DESCRIBE_CLASS(WeeklyCore, (), (iso8601Enabled, firstDayOfWeek, calendarWeekRule, dataset, rules), (),
                       ())

 private:
  bool Fits(const auto& rule, DateTime date) const {
    return GetWeekOfYear(rule.DateIn(date.Year())) == GetWeekOfYear(date);
  }
  bool Fits(const PredefinePeriod<T>& rule, DateTime date) const { return rule.GetPeriod().IsInPeriod(date); }

  auto AskRules(DateTime date, const auto& read) const {
    decltype(read(FixDate<T>())) answer;
    const auto ask = [&](const auto& kind) {
      const auto first = std::find_if(kind.begin(), kind.end(), [&](const auto& rule) {
        return rule.IsEnabled() && this->Fits(rule, date);
      });
      if (!answer && first != kind.end()) answer = read(*first);
    };
    ask(rules.fixDates);
    ask(rules.fixWeekOfMonths);
    ask(rules.predefineWeeks);
    ask(rules.predefinePeriods);
    return answer;
  }
};

using WeeklyAudio = WeeklyCore<Engine::AudioClip>;
using WeeklyGameObject = WeeklyCore<Engine::ObjectTemplate>;
using WeeklySprites = WeeklyCore<Engine::Image>;
using WeeklyTexture2D = WeeklyCore<Engine::Image>;

}  // namespace WeeklyEvent
