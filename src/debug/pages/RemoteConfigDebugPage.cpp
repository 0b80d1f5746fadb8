/*
 * Lists the remote config's keys with their values and sources, below the state of the last fetch
 * and the fetch settings. The page follows the config, and on an update it throws its entry rows
 * away and makes them anew from the present keys. Each key owns three neighbouring controls in
 * _entryRows, and its button finds the other two by their position.
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "engine/draw/Clipboard.h"
#include "engine/storage/JsonValue.h"
#include "engine/values/DateTime.h"
#include "framework/Debug.h"
#include "framework/RemoteConfig.h"
#include "platform/firebase/RemoteConfigService.h"

namespace DebugMenu {

namespace {

using Platform::RemoteConfigService;
using Platform::RemoteConfigValue;

// Every remote value in force, with where it came from. A tap on a key unfolds its value.
class RemoteConfigDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Remote Config"; }

  void OnStart() override {
    // The status row and the two texts below it are given functions, not values, so they can show
    // a fetch that ends after the page was opened.
    AddText("Status: ", [] { return Engine::EnumName(Remote().Status()); });
    AddLongText("Config Info", GetConfigInfo);
    AddLongText("ConfigSettings", GetConfigSettings);
    AddText("Values", "");
    Remote().Follow({this, &RemoteConfigDebugPage::UpdateLayout});
  }

 private:
  static Quillon::IRemoteConfig& Remote() { return Quillon::RemoteConfig::Instance(); }

  void UpdateLayout() {
    RemoveItems(_entryRows);
    for (const std::string& key : Remote().Keys()) {
      AddEntry(key, Remote().GetValue(key));
    }
  }

  void AddEntry(const std::string& key, const RemoteConfigValue& value) {
    // The keys come from the config's own list, so a value without a source is unexpected. It is
    // logged, but the entry is still shown, with its source in red.
    if (value.source == RemoteConfigValue::Source::None) {
      Quillon::Debug::LogException(
          Engine::Error("Static value shown for key " + key + ", in a list of know keys"));
    }
    const std::string pretty = Prettify(value.StringValue());
    // The row number is taken before the three controls are stored, so it is the place the key
    // button will get. In an empty list the first key gets 0 and toggles 1 and 2, the second gets
    // 3 and toggles 4 and 5.
    const Engine::Ref<Control> keyButton = AddButton(key, {this, [this, row = _entryRows.size()] {
                                                             EnableItem(*_entryRows[row + 1]);
                                                             EnableItem(*_entryRows[row + 2]);
                                                           }});
    // The text is copied into the callback, so what lands on the clipboard is the indented form
    // shown on the page.
    Control& copy = AddButton("Copy", [pretty] { Engine::Clipboard::SetText(pretty); });
    copy.Object().SetLocalScale({0.8f, 0.8f, 1});
    Control& text = AddLongText("", "Source: " + ColorizeSource(value.source) + "\n\n" + pretty);
    // The order must stay button, copy, text, since the tap counts on it.
    _entryRows.insert(_entryRows.end(), {keyButton, copy, text});
    // EnableItem flips the present state, so this call folds the new control away and the first
    // tap brings it back.
    EnableItem(copy);
    EnableItem(text);
  }

  // A toggle, not a setter: calling it twice changes nothing.
  static void EnableItem(Control& item) { item.Object().SetActive(!item.Object().ActiveSelf()); }

  static std::string Prettify(const std::string& json) {
    try {
      // Parsing and writing back gives the indentation. Text that isn't JSON throws and is
      // returned untouched.
      return Engine::JsonValue::Parse(json).ToText(/*indented=*/true);
    } catch (const Engine::JsonError&) {
      return json;  // many values are plain texts
    }
  }

  static std::string ColorizeSource(RemoteConfigValue::Source source) {
    if (source == RemoteConfigValue::Source::Remote) return Colors::ToGreen("RemoteValue");
    if (source == RemoteConfigValue::Source::Default) return Colors::ToYellow("DefaultValue");
    return Colors::ToRed("StaticValue");
  }

  static std::string GetConfigInfo() {
    const auto info = RemoteConfigService::Current().Info();
    // There is no info to read until the service has some, so the optional must be checked before
    // the fields are used.
    if (!info) return "Not yet ready.";
    return Format(
        Engine::Culture::Of("en-US"),
        "LastFetchStatus: {0}\nFetchTime: {1}\nLastFetchFailureReason: {2}\nThrottledEndTime: {3}\n",
        Engine::EnumName(info->lastFetchStatus), info->fetchTime,
        Engine::EnumName(info->lastFetchFailureReason), info->throttledEndTime);
  }

  static std::string GetConfigSettings() {
    const auto settings = RemoteConfigService::Current().Settings();
    // The minimum interval is written twice, in milliseconds and as a duration, which is easier to
    // read when it is long.
    return Format("FetchTimeout: {0}ms\nMinFetchInterval: {1}ms ({2:g})\n",
                  settings.fetchTimeout.TotalMilliseconds(),
                  settings.minimumFetchInterval.TotalMilliseconds(), settings.minimumFetchInterval);
  }

  std::vector<Engine::Ref<Control>> _entryRows;  // three for each key: its button, the copy button, its value
};

}  // namespace

void AddRemoteConfigDebugPage() {
  DebugPages::Add<RemoteConfigDebugPage>({.tabColor = FrameworkTabColor});
}

}  // namespace DebugMenu
