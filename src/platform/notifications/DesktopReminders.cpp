#include "platform/notifications/DesktopReminders.h"

#include <fmt/format.h>
#include <gio/gio.h>
#include <glib-unix.h>

#include <algorithm>
#include <cmath>
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <memory>
#include <vector>

#include "engine/base/Application.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/data/Hash.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/Json.h"
#include "engine/values/Text.h"
#include "platform/notifications/LocalNotificationService.h"

namespace Platform {

using Engine::DateTime;
using Engine::Files;

namespace {

struct Release {
  void operator()(GVariant* value) const { g_variant_unref(value); }
  void operator()(GDBusConnection* bus) const { g_object_unref(bus); }
  void operator()(GError* error) const { g_error_free(error); }
};
using Value = std::unique_ptr<GVariant, Release>;

// Who answers on the session's bus.
struct Partner {
  const char *name, *path, *interface;
};
constexpr Partner TheBus{"org.freedesktop.DBus", "/org/freedesktop/DBus", "org.freedesktop.DBus"};
constexpr Partner ServiceManager{"org.freedesktop.systemd1", "/org/freedesktop/systemd1",
                                 "org.freedesktop.systemd1.Manager"};
constexpr Partner ItsProperties{ServiceManager.name, ServiceManager.path, "org.freedesktop.DBus.Properties"};
constexpr Partner Notifier{"org.freedesktop.Notifications", "/org/freedesktop/Notifications",
                           "org.freedesktop.Notifications"};

// Failures are IoErrors.
class SessionBus {
 public:
  SessionBus() {
    GError* error = nullptr;
    _bus.reset(g_bus_get_sync(G_BUS_TYPE_SESSION, nullptr, &error));
    Check(error);
    g_dbus_connection_set_exit_on_close(_bus.get(), false);
  }

  Value Call(const Partner& partner, const char* method, GVariant* arguments = nullptr) const {
    constexpr int patience = 5000;  // milliseconds
    GError* error = nullptr;
    Value answer(g_dbus_connection_call_sync(_bus.get(), partner.name, partner.path, partner.interface,
                                             method, arguments, nullptr, G_DBUS_CALL_FLAGS_NONE, patience,
                                             nullptr, &error));
    Check(error);
    return answer;
  }

  // For what may have ended by itself.
  void End(const Partner& partner, const char* method, GVariant* arguments) const {
    try {
      Call(partner, method, arguments);
    } catch (const Engine::IoError&) {
    }
  }

  bool Lists(const Partner& partner, const char* method, const char* wanted) const {
    const Value answer = Call(partner, method);
    g_autofree const char** texts = nullptr;
    g_variant_get(answer.get(), "(^a&s)", &texts);
    return g_strv_contains(texts, wanted);
  }

  GDBusConnection* Handle() const { return _bus.get(); }

 private:
  static void Check(GError* error) {
    if (const std::unique_ptr<GError, Release> owned(error); owned) throw Engine::IoError(owned->message);
  }

  std::unique_ptr<GDBusConnection, Release> _bus;
};

// The bus takes nothing else.
const char* Utf8(const std::string& text) {
  if (!g_utf8_validate(text.c_str(), -1, nullptr)) throw Engine::FormatError("No UTF-8: " + text);
  return text.c_str();
}

GVariant* Texts(const std::vector<std::string>& texts) {
  std::vector<const char*> list;
  for (const std::string& text : texts)
    list.push_back(Utf8(text));
  return g_variant_new_strv(list.data(), gssize(list.size()));
}

// --- the service manager ---

// Each data folder has reminders of its own.
std::string UnitsOf(const std::string& file) {
  return fmt::format("tray_away-{:08x}-", Engine::Crc32(file));
}

// Read as the program starts: a newer version that takes its place later gives this one another name.
const std::string Program = [] {
  std::error_code unknown;
  return std::filesystem::read_symlink("/proc/self/exe", unknown).string();
}();

// A click starts the game the way it was started this time.
std::vector<std::string> OwnCommand() {
  std::vector<std::string> words = Engine::Text::Split(Files::ReadAll("/proc/self/cmdline"), '\0');
  words.pop_back();  // behind the last end
  words.front() = Program;
  if (words.size() > 2 && words[1] == DesktopReminders::Option)
    words.erase(words.begin() + 1, words.begin() + 3);
  return words;
}

// Desktops tell the service manager at each login; bare window managers don't.
bool KnowsDisplay(const SessionBus& bus) {
  const Value answer =
      bus.Call(ItsProperties, "Get", g_variant_new("(ss)", ServiceManager.interface, "Environment"));
  g_autoptr(GVariant) settings = nullptr;
  g_variant_get(answer.get(), "(v)", &settings);
  g_auto(GStrv) texts = g_variant_dup_strv(settings, nullptr);
  return g_environ_getenv(texts, "DISPLAY") || g_environ_getenv(texts, "WAYLAND_DISPLAY");
}

// The service manager may not know what only this session has set: where the files are, and the language.
// The display that it does know holds: this session's may be gone by then.
std::vector<std::string> OwnSettings(const SessionBus& bus) {
  std::vector<const char*> names{"XDG_DATA_HOME", "TRAY_ASSETS_DIR", "LANGUAGE",
                                 "LC_ALL",        "LC_MESSAGES",     "LANG"};
  if (!KnowsDisplay(bus)) names.insert(names.end(), {"DISPLAY", "WAYLAND_DISPLAY", "XAUTHORITY"});
  std::vector<std::string> settings;
  for (const char* name : names) {
    if (const char* value = std::getenv(name)) settings.push_back(std::string(name) + "=" + value);
  }
  return settings;
}

// The folder may be gone when the reminder is due, or already now: that mustn't keep it from coming. What
// stands behind a line break in its name would be a setting of the unit, such as another command.
std::string OwnFolder() {
  std::error_code gone;
  const std::string folder = std::filesystem::current_path(gone).string();
  const bool canBeNamed = !folder.empty() && folder.find_first_of("\n\r") == folder.npos;
  return "-" + (canBeNamed ? folder : "/");
}

// When the program has moved, that is no failure. Of the two forms only `ExecStart` outlasts that the service
// manager reads its files anew, as many upgrades have it do; but there a dollar would stand for a setting.
GVariant* CommandSetting(const std::vector<std::string>& words) {
  const bool hasDollar =
      std::ranges::any_of(words, [](const auto& word) { return word.find('$') != word.npos; });
  const char* form = hasDollar ? "('ExecStartEx', <[(%s, %@as, ['ignore-failure', 'no-env-expand'])]>)"
                               : "('ExecStart', <[(%s, %@as, true)]>)";
  return g_variant_new_parsed(form, Utf8(words[0]), Texts(words));
}

void TakeBack(const SessionBus& bus, const std::string& file) {
  const std::string pattern = UnitsOf(file) + "*", own = Files::ReadAll("/proc/self/cgroup");
  const Value units = bus.Call(ServiceManager, "ListUnitsByPatterns",
                               g_variant_new_parsed("(@as [], [%s])", pattern.c_str()));
  const Value list(g_variant_get_child_value(units.get(), 0));
  for (std::size_t i = 0; i < g_variant_n_children(list.get()); ++i) {
    const Value unit(g_variant_get_child_value(list.get(), i));
    const char* name = nullptr;
    g_variant_get_child(unit.get(), 0, "&s", &name);
    const bool isThisGame = own.find(name) != own.npos;  // which a click has opened
    if (!isThisGame) bus.End(ServiceManager, "StopUnit", g_variant_new("(ss)", name, "replace"));
  }
}

void Order(const SessionBus& bus, const std::string& file, DateTime time) {
  std::vector<std::string> words = OwnCommand();
  words.insert(words.begin() + 1, {DesktopReminders::Option, file});

  const std::string unit = UnitsOf(file) + std::to_string(DateTime::UtcNow().Ticks());
  // A moment that has passed when the order arrives would never come.
  const DateTime soon = DateTime::UtcNow().AddSeconds(1);
  const double due = std::ceil((std::max(time, soon) - DateTime::UnixEpoch()).TotalSeconds());
  // What the game has opened, as a browser, stays.
  bus.Call(ServiceManager, "StartTransientUnit",
           g_variant_new_parsed(
               "(%s, 'fail', [('TimersCalendar', <[('OnCalendar', %s)]>), ('AccuracyUSec', <uint64 1000000>),"
               " ('RemainAfterElapse', <false>)],"
               " [(%s, [%@(sv), ('WorkingDirectory', <%s>), ('Environment', <%@as>),"
               " ('KillMode', <'process'>)])])",
               (unit + ".timer").c_str(), fmt::format("@{:.0f}", due).c_str(), (unit + ".service").c_str(),
               CommandSetting(words), Utf8(OwnFolder()), Texts(OwnSettings(bus))));
}

// The file lies in a folder beside the game's data, which may have been moved or deleted since.
bool HasSavedGame(const std::string& file) {
  const std::string beside = std::filesystem::path(file).parent_path().string();
  return Files::Exists(beside.substr(0, beside.rfind('-')) + "/preferences.xml");
}

// --- what the player sees ---

// A reminder on the player's desktop, as long as this lives.
class ShownReminder {
 public:
  ShownReminder(const SessionBus& bus, const SystemNotification& reminder) : _bus(bus) {
    _signals = g_dbus_connection_signal_subscribe(bus.Handle(), Notifier.name, Notifier.interface, nullptr,
                                                  Notifier.path, nullptr, G_DBUS_SIGNAL_FLAGS_NONE, Hear,
                                                  this, nullptr);
    std::string text = reminder.text;
    if (bus.Lists(Notifier, "GetCapabilities", "body-markup")) {
      g_autofree char* escaped = g_markup_escape_text(text.c_str(), -1);
      text = escaped;
    }
    const std::string& game = Engine::Application::Current().productName;
    std::string icon = Engine::Assets::Path("pictures/icons/" + reminder.largeIcon + ".svg");
    if (!Files::Exists(icon)) icon = Engine::Assets::Path("pictures/icons/app.svg");
    const Value answer =
        bus.Call(Notifier, "Notify",
                 g_variant_new_parsed(
                     "(%s, uint32 0, %s, %s, %s, ['default', %s], {'desktop-entry': <'tray_away'>}, -1)",
                     Utf8(game), Utf8(icon), Utf8(reminder.title), Utf8(text), Utf8(game)));
    g_variant_get(answer.get(), "(u)", &_id);
  }

  ~ShownReminder() {
    g_dbus_connection_signal_unsubscribe(_bus.Handle(), _signals);
    _bus.End(Notifier, "CloseNotification", g_variant_new("(u)", _id));
  }

  // False when the player, the game or the time takes it away.
  bool IsClicked(double atMostSeconds) {
    const guint end = g_unix_signal_add(SIGTERM, End, this);
    const guint late = g_timeout_add_seconds(guint(atMostSeconds), End, this);
    while (!_isOver)
      g_main_context_iteration(nullptr, true);
    g_source_remove(end);
    g_source_remove(late);
    return _isClicked;
  }

 private:
  static int End(void* self) {
    static_cast<ShownReminder*>(self)->_isOver = true;
    return G_SOURCE_CONTINUE;
  }

  static void Hear(GDBusConnection*, const char*, const char*, const char*, const char* signal,
                   GVariant* details, void* self) {
    auto& shown = *static_cast<ShownReminder*>(self);
    guint32 id = 0;
    g_variant_get_child(details, 0, "u", &id);
    if (id != shown._id) return;
    shown._isClicked |= std::string_view(signal) == "ActionInvoked";  // which also closes it
    shown._isOver = shown._isClicked || std::string_view(signal) == "NotificationClosed";
  }

  const SessionBus& _bus;
  guint _signals = 0;
  guint32 _id = 0;
  bool _isOver = false, _isClicked = false;
};

}  // namespace

bool DesktopReminders::ArePossible() {
  try {
    const SessionBus bus;
    return bus.Lists(TheBus, "ListNames", ServiceManager.name) &&
           (bus.Lists(TheBus, "ListNames", Notifier.name) ||
            bus.Lists(TheBus, "ListActivatableNames", Notifier.name));
  } catch (const Engine::IoError&) {
    return false;
  }
}

void DesktopReminders::Plan(const std::string& file, std::optional<DateTime> next) {
  try {
    const SessionBus bus;
    TakeBack(bus, file);
    if (next) Order(bus, file, *next);
  } catch (const std::exception& error) {
    Engine::Log::Warning(std::string("The desktop can't plan reminders: ") + error.what(), "Notifications");
  }
}

bool DesktopReminders::Show(const std::string& file) {
  if (!HasSavedGame(file)) return false;  // a click would begin a new one

  const Engine::Run run;  // for the clock
  const auto state = Engine::Json::Read<LocalNotificationService::State>(Files::ReadAll(file));
  const auto due = state.LatestShown(), next = state.Next();
  const SessionBus bus;
  if (next) Order(bus, file, next->fireTime);
  if (!due) return false;

  constexpr double month = 30 * 24 * 3600;
  const double untilNext = next ? (next->fireTime - DateTime::UtcNow()).TotalSeconds() : month;
  if (!ShownReminder(bus, *due).IsClicked(std::clamp(untilNext, 0.0, month))) return false;
  Engine::Log::Guarded("Notifications", [&] {  // on a full disk the game opens without knowing why
    Files::WriteAtomically(TappedFile(file), Engine::Json::Write(*due));
  });
  return true;
}

}  // namespace Platform
