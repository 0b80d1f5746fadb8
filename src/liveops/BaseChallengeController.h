#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/objects/Component.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"
#include "liveops/schedule/EventWindow.h"
#include "metagame/challenges/IChallenge.h"
#include "metagame/rewards/AnimationOrigin.h"
#include "metagame/rewards/BaseReward.h"
#include "metagame/time/IConnectable.h"
#include "presentation/shared/IPopupHandler.h"

namespace Metagame {
class AppTime;
}

namespace LiveOps {

struct BaseChallengeProperties;
class ChallengeActivatorPanel;
class ChallengeDataManager;
class ChallengeDevMenu;
class ChallengeEndedPanel;
class ChallengeInfoPanel;
class ChallengeMainPanel;
class ChallengeShowButton;

// What all timed events share; the home view makes one for each and keeps it for the run. An event derives
// from it through ChallengeControllerOf. One source file a topic: start and views, schedule.
class BaseChallengeController : public Engine::Component,
                                public Metagame::IChallenge,
                                public Presentation::IPopupHandler,
                                public Metagame::IConnectable {
 public:
  using DateTime = Engine::DateTime;
  using TimeSpan = Engine::TimeSpan;

  static constexpr const char* OfflineLocalizationKey = "lwk_ch_offline";
  static constexpr const char* OfflineLocalizationFallback = "Offline";
  static constexpr const char* EndedLocalizationKey = "lwk_ch_ended";
  static constexpr const char* EndedLocalizationFallback = "Ended";

  // --- wired by the template; all but the record may be absent ---
  Engine::Ref<ChallengeDataManager> challengeDataManager;
  Engine::Ref<ChallengeActivatorPanel> challengeActivatorPanel;
  Engine::Ref<ChallengeMainPanel> challengeMainPanel;
  Engine::Ref<ChallengeEndedPanel> challengeEndedPanel;
  Engine::Ref<ChallengeInfoPanel> infoView;
  Engine::ObjectTemplate devMenuPrefab;
  Engine::Ref<Engine::SceneObject> devMenuParent;

  // --- state ---
  bool Initialised = false, DateDataUpdated = false;
  std::string TimeRemainingString;
  DateTime EventStartDate;  // a midnight
  DateTime ActivationTime;
  DateTime EndOfEventTime;  // the zero time when there is no window
  int MinimumStartHours = 0;
  Engine::Ref<ChallengeDevMenu> DevMenu;

  // --- what an event must say ---
  virtual std::string AdBansName() const = 0;
  // Calls one of the Apply...Window operations, then brings its own state and its buttons up to date. Runs at
  // the start, with new remote values, when the focus returns, and when online time arrives.
  virtual void UpdateDateData() = 0;
  virtual void OnShowButtonClick() = 0;
  // And HandlePopupToShow().

  // --- what it may say ---
  // An override calls this, then subscribes to what it follows.
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  bool CanProceedToGameplay() const override { return Initialised; }
  Presentation::SequencePriority SequencePriority() const override {
    return Presentation::SequencePriority::AfterChest;
  }
  int Priority() const override;  // of its category, for this kind of player
  virtual bool IsUnlocked() const;
  virtual void OnDayChanged(DateTime) { UpdateDateData(); }
  virtual void OnComplete() {}
  virtual void DevelopmentReset() {}  // forgets the period's progress
  virtual void SetNewEndTime(DateTime newEnd);
  virtual TimeSpan GetTimeUntilEndOfEventForRemainingTime() const { return TimeUntilEndOfEvent(); }
  virtual bool CanActivatorBeShown() const;
  virtual bool CanEndedBeShown() const;
  virtual void DisableButtonsOnScreen();
  virtual void EnableButtonsOnScreen(bool ignoreRestrictions = false);
  void OnApplicationFocusCallback(bool hasFocus) override;

  // --- schedule ---
  static Metagame::AppTime& GetAppTime();
  static DateTime Now();
  static DateTime HomeNow();  // for moments that are saved and measured from; windows keep to Now
  static bool HasOnlineTime();
  void ForceUpdateDates() { UpdateDateData(); }
  TimeSpan TimeUntilEndOfEvent() const { return EndOfEventTime - Now(); }
  bool IsEventPeriodActive() const { return TimeUntilEndOfEvent() > TimeSpan(); }
  bool IsEnabled() const;  // may be seen now; else the log says why not
  bool IsActive() const;   // and the player has met it in this window
  bool IsLocked() const;   // shows a lock; never while IsUnlocked
  bool IsOffline() const;  // needs online time and has none
  // Whether the stored period is over, by a clock that can be trusted. Ask before telling the player so.
  bool IsPeriodOver() const;
  void ChangeConnectivityStatus(bool connected) final;

  // --- the time that is left ---
  void UpdateChallengeTimeRemaining() final;
  std::string ChangeTimeRemaining(TimeSpan time) const;
  void UpdateTimeRemainingOnButtons(const std::string& text);

  // --- panels and buttons; absent ones are skipped ---
  bool IsVisible() const;  // one of the three panels
  bool IsOpenNow() const;  // and it has all three
  void ShowActivatorPanel();
  void ShowMainPanel();
  void ShowEndedPanel();
  void ShowInfoView(bool animated);
  void CloseActivatorPanel(bool instant);
  void CloseMainPanel(bool instant);
  void CloseEndedPanel(bool instant);
  void CloseAllPanels(bool instant);
  ChallengeActivatorPanel* GetActivatorPanel() const { return challengeActivatorPanel; }
  ChallengeMainPanel* GetMainPanel() const { return challengeMainPanel; }
  ChallengeEndedPanel* GetEndedPanel() const { return challengeEndedPanel; }
  ChallengeShowButton* GetChallengeHomeButton() const { return _homeButton; }
  ChallengeShowButton* GetChallengeResultsButton() const { return _resultsButton; }
  void MakeDevMenu();  // Initialise does on a test device
  void OpenDevMenu();  // on any device; its panel must be on screen
  void SendMyselfToPopup() final;

  // --- rewards ---
  // Into the inventory at once; they fly when the open panel has closed. Record the claim in the same frame,
  // before any animation.
  void GrantRewards(const Metagame::Rewards& rewards);
  // Of an offer that was taken, whose items the player has already. A slow payment may outlast the panel, and
  // then the counters follow at once.
  void ShowPurchase(const Metagame::Rewards& rewards);
  void CacheReceivedRewards(const Metagame::Rewards& rewards);  // only the flight
  // The show of rewards that are granted already; they too fly when the open panel has closed.
  Engine::Task<void> ShowChest(Metagame::AnimationOrigin chest, Metagame::Rewards rewards);
  Metagame::Rewards GetRewardsReceivedCacheCloned() const { return _rewardsReceivedCache; }
  void ClearRewardsReceivedCache() { _rewardsReceivedCache.clear(); }

  virtual BaseChallengeProperties& Properties() const;
  const std::string& GetChallengeName() const;
  ChallengeDataManager& GetDataManager() const { return *challengeDataManager; }

 protected:
  virtual std::shared_ptr<BaseChallengeProperties> GetPropertiesFromConfiguration() const = 0;

  // These set the dates and DateDataUpdated, store the end of a window that holds now, and say whether one
  // does. Here alone the calendar leads from one period to another: when the time can be trusted, and the
  // stored period's end needs no showing. Until then the event stays in the window that it has stored.
  bool ApplyWindow(const EventWindow& window);
  bool ApplyWeeklyWindow(const DateHandler& settings, WeekShift shift = WeekShift::OnSunday);
  bool ApplyWeeklyWindows(const std::vector<DateHandler>& list, WeekShift shift = WeekShift::None);
  // Whether the player still has to see how the stored period ended. It is kept until then, and no other
  // begins.
  virtual bool HasEndToShow() const { return false; }
  virtual void PayWhatIsOwed() {}  // before the period's record is put aside
  virtual void ForgetPeriod() { DevelopmentReset(); }
  void EndPeriod() { PutPeriodAside(false); }  // once its end has been shown
  // The time has settled, and is online time if the event needs that; the makers' schedule is there.
  bool CalendarIsTrusted() const;

  // For HandlePopupToShow: at midnight the home screen asks before the event has heard of the new day.
  void CatchUpWithCalendar();
  // For OnDayChanged.
  void FollowDays();
  void FollowHours();

  bool guardsFocus = false;  // a change of focus within 5 s of the last one is passed over

 private:
  void AddButtons(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results);
  void InitialisePanels();
  void TakeDatesOf(const EventWindow& window);
  bool GoTo(const EventWindow& window);  // these two are false while an end waits to be shown
  bool TryLeavePeriod();
  void PutPeriodAside(bool endIsToShow);
  std::string WhyNotEnabled() const;
  bool FocusIsTooFrequent(bool hasFocus);

  Engine::Ref<ChallengeShowButton> _homeButton, _resultsButton;
  mutable std::shared_ptr<BaseChallengeProperties> _properties;
  Metagame::Rewards _rewardsReceivedCache;
  DateTime _lastOnAppFocus;
  bool _knowsTheTime = false;
};

// A line of the log, with the events' tag.
void LogEvent(const std::string& message);

}  // namespace LiveOps
