#include "analytics/core/Manager.h"

#include "analytics/Analytics.h"
#include "analytics/Services.h"
#include "engine/storage/Preferences.h"
#include "framework/RemoteConfig.h"
#include "support/RemoteValues.h"

namespace Analytics {
namespace {

using Quillon::ModuleStatus;
using testing::ElementsAre;

// Notes what it is told and drops groups and parameters. When broken, it throws before noting
// anything, so initialization, properties and events all fail alike. It passes for Firebase, which
// is why an event meant for Facebook and Appsflyer must not reach it.
struct NotingProvider final : IProvider {
  ModuleStatus status = ModuleStatus::Ready;
  bool broken = false;
  std::vector<std::string> heard;

  void Hear(std::string what) {
    if (broken) throw Engine::IoError("broken provider");
    heard.push_back(std::move(what));
  }
  ModuleStatus Status() const override { return status; }
  ProviderTypes ProviderType() const override { return ProviderTypes::Firebase; }
  int EventsSentCount() const override { return 0; }
  void Initialize(const std::string& userId) override { Hear(userId); }
  void SetUserProperty(const std::string& id, const std::string& value) override { Hear(id + "=" + value); }
  void SendEvent(const std::string&, const std::string& name, Parameters&) override { Hear(name); }
};

class ProviderManager : public testing::Test {
 protected:
  // Members are built in this order, so the stage exists before the remote configuration is asked
  // for, and it goes last.
  Stage stage;
  Quillon::RemoteConfig& remote = Quillon::RemoteConfig::Instance();
  std::shared_ptr<NotingProvider> first = std::make_shared<NotingProvider>(),
                                  second = std::make_shared<NotingProvider>();
};

TEST_F(ProviderManager, EachFetchDecidesAnewWhatIsSampledAndIgnored) {
  struct Case {
    const char* record;
    std::vector<std::string> heard;
  };
  // The stored draw is 0.25, so a rate of 0.25 still samples and 0.249 does not. Without a rate
  // the player is sampled. An empty entry in IgnoreGroups does not silence events without a group,
  // and an empty record lifts the ignoring again.
  const Case cases[] = {
      {R"({"SampleRate": 0.25})", {"analytics_sampling=True", "sampled", "ad"}},
      {R"({"SampleRate": 0.249})", {"analytics_sampling=False", "ad"}},
      {R"({"IgnoreGroups": ["ads", ""]})", {"analytics_sampling=True", "sampled"}},
      {"", {"analytics_sampling=True", "sampled", "ad"}},
  };
  Engine::Preferences::SetFloat(Manager::SampleRatePrefsKey, 0.25f);
  // The same provider is passed twice but must hear each thing once.
  Manager manager("user", remote, {first, first});
  for (const Case& c : cases) {
    first->heard.clear();
    FetchRemoteValues({{"analytics_config", c.record}});
    manager.SendEvent("", "Sampled", true);
    manager.SendEvent("ads", "ad", false);
    manager.SendEvent("", "elsewhere", ProviderTypes::Facebook | ProviderTypes::Appsflyer, false, {});
    EXPECT_EQ(first->heard, c.heard) << c.record;
  }
  // Equal values were enough at 0.25, but a rate of 0 sends nothing even when the threshold is 0.
  manager.OverrideThreshold(0);
  manager.OverrideSampleRate(0);
  EXPECT_FALSE(manager.ShouldSendSampledEvents());
}

TEST_F(ProviderManager, AProviderThatFailsDisturbsNoOther) {
  first->broken = true;
  first->status = ModuleStatus::Error;
  second->status = ModuleStatus::Initializing;
  Manager manager("user", remote, {first, second});
  manager.SendEvent("", "event", false);
  manager.SetUserProperty("Skill", "High");
  EXPECT_THAT(second->heard, ElementsAre("user", "event", "skill=High"));
  stage.Play(0.3);
  // One provider still starting outweighs the failed one; the error shows only once no provider is
  // starting any more.
  EXPECT_EQ(manager.Status(), ModuleStatus::Initializing);

  second->status = ModuleStatus::Ready;
  stage.PlayUntil([&] { return manager.Initialized(); });
  EXPECT_EQ(manager.Status(), ModuleStatus::Error);
  EXPECT_THAT(manager.NotInitializedProviders(), ElementsAre(first.get()));
  EXPECT_TRUE(stage.Logged("broken provider"));
}

TEST(Providers, RepairOrDropWhatTheirServiceWouldRefuse) {
  const auto letters = [](int count) { return std::string(count, 'a'); };
  struct Case {
    ProviderTypes provider;
    std::string name;
    Parameters parameters;
    std::string sent, complaint;
  };
  using enum ProviderTypes;
  // Firebase names are repaired or cut where possible, otherwise the event is dropped; a bad
  // parameter goes alone. A long value is cut before the emoji, not inside it, which leaves 99
  // letters. Appsflyer refuses a line break within a value but lets one at the end pass. Of two
  // parameters with the same name the first stays.
  const Case cases[] = {
      {Firebase, "two words", {}, "two_words", ""},
      {Firebase, letters(45), {}, letters(40), "will be truncated"},
      {Firebase, "first_open", {}, "", "is reserved"},
      {Firebase, "ga_event", {}, "", "`ga_event` is not allowed"},
      {Firebase, "größe", {}, "", "invalid characters"},
      {Firebase, "many", Parameters(26, {"a", 1}), "", "too many parameters (26)"},
      {Firebase, "e", {{"1st", 1}, {"google_x", 2}, {"good", 3}}, "e(good=3)", "Parameter name `"},
      {Firebase, "e", {{"v", letters(99) + "😀"}}, "e(v=\"" + letters(99) + "\")", "Parameter value `"},
      {Appsflyer, letters(101), {}, "", "is invalid"},
      {Appsflyer,
       "e",
       {{letters(51), 1}, {"lines", "a\nb"}, {"long", letters(1001)}, {"end", "a\n"}},
       "e(end=\"a\n\")",
       "is invalid"},
      {Appsflyer, "e", {{"a", 1}, {"a", 2}}, R"(e(a="1"))", "already contains"},
      {Facebook,
       "e",
       {{"a", 0.5}, {"evt_source", "mine"}, {"a", 2}},
       R"(e(a=0.5, evt_source="mine", app_version="1.0.0"))",
       "already contains"},
  };
  ServicesAlone game;
  game.Agree();
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    Platform::EventStandIn* services[] = {&Hosted(), &Social(), &Attribution()};
    // The provider types are flags, so halving 1, 2 and 4 gives the places 0, 1 and 2; the array
    // has to keep that order.
    Platform::EventStandIn& service = *services[static_cast<int>(c.provider) / 2];
    service.events.clear();
    const std::size_t reports = Crashes().Exceptions().size();
    Analytics::SendOrCacheEvent("", c.name, c.provider, c.parameters);
    EXPECT_EQ(service.events.empty() ? "" : service.events.back().ToString(), c.sent);
    EXPECT_EQ(Crashes().Exceptions().size() > reports, !c.complaint.empty());
    if (c.complaint.empty()) continue;
    EXPECT_THAT(Crashes().Exceptions().back(), testing::HasSubstr(c.complaint));
    game.Logged(c.complaint);
  }

  Analytics::SetUserProperty("user_id", "7");
  // The name is put into lower case with an underscore, and the value of 40 letters is cut to 36.
  Analytics::SetUserProperty("Long Value", letters(40));
  EXPECT_FALSE(Hosted().userProperties.contains("user_id"));
  EXPECT_EQ(Hosted().userProperties["long_value"], letters(36));
  EXPECT_TRUE(game.Logged("`user_id` is reserved") && game.Logged("Property value `"));
}

}  // namespace
}  // namespace Analytics
