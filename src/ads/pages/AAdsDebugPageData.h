#pragma once

#include <functional>

#include "ads/Ads.h"
#include "ads/mediation/IMediation.h"
#include "core/utilities/ColorUtilities.h"
#include "core/utilities/UiUtilities.h"
#include "debug/menu/DebugMenuPage.h"

namespace Ads::DebugPages {

using QuillonCore::DebugSystem::DebugMenuPage;
using QuillonCore::Utilities::ColorUtilities;
using QuillonCore::Utilities::UiUtilities;

// Neither makes the module; nullptr without it.
inline Ads* CurrentAds() {
  return Ads::UnsafeInstance();
}
inline IMediation* CurrentMediation() {
  return CurrentAds() ? CurrentAds()->Mediation() : nullptr;
}

// A button's action on one of the module's wrappers; it does nothing while that is missing.
template <class Wrapper, class Action>
Engine::Callback<> OnWrapper(Wrapper* (Ads::*wrapper)() const, Action action) {
  return [=] {
    if (Wrapper* found = CurrentAds() ? (CurrentAds()->*wrapper)() : nullptr) std::invoke(action, *found);
  };
}

template <class T>
std::string ValueLine(std::string_view name, const T& value) {
  std::string line;
  return UiUtilities::AppendValue(line, name, value);
}

// One section of the page "Ads". It lives as long as the page; its rows only while it is shown.
class AAdsDebugPageData {
 public:
  explicit AAdsDebugPageData(DebugMenuPage& page) : Page(page) {}
  virtual ~AAdsDebugPageData() = default;

  virtual std::string Name() const = 0;
  virtual void PopulatePage() = 0;
  std::string CommonInfo() const;  // its status, or what it lacks for one

 protected:
  virtual std::string GetInfo() const = 0;

  DebugMenuPage& Page;
};

// A section about one kind of advertisement.
class AAdTypeDebugPageData : public AAdsDebugPageData {
 protected:
  AAdTypeDebugPageData(DebugMenuPage& page, QZAdType type, std::string word)
      : AAdsDebugPageData(page), _word(std::move(word)), _type(type) {}

  virtual std::shared_ptr<IAdMediationUnit> UnitOf(const IMediation& mediation) const = 0;
  virtual std::string GetUnitInfo(const IAdMediationUnit& unit) const;
  virtual std::string GetEvents() const = 0;
  virtual std::string GetUnitIds() const;

  std::shared_ptr<IAdMediationUnit> Unit() const {
    return CurrentMediation() ? UnitOf(*CurrentMediation()) : nullptr;
  }
  void AddStats(const std::string& word);
  void AddEventsIdsAndBans();

  static std::string CurrentAdapterLine(const std::string& prefix, const IAdMediationUnit& unit);
  static std::string PreviousAdapterLine(const std::string& prefix, const IAdMediationUnit& unit);
  static std::string ClassNameOf(const IAdMediationUnit* unit);
  static std::string GetAdUnitInfo(const IAdMediationUnit* unit);

  const std::string _word;  // in its status

 private:
  std::string GetInfo() const final;
  std::string GetAdBans() const;

  const QZAdType _type;
};

}  // namespace Ads::DebugPages
