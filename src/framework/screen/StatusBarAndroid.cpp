/*
 * Shows or hides Android's status bar through the Java bridge. Applier records the wishes in a
 * shared state, and a changed wish leads to ApplyUIStates, which takes the insets controller from
 * API level 30 on and flag bits below that. Changes to the window are posted through
 * runOnUiThread, since Android wants views touched on that thread. The state is atomic because the
 * caller writes it while the UI thread reads it, so posted work takes whatever is wanted when it
 * runs.
 */
#include "framework/screen/StatusBarAndroid.h"

#include "engine/base/Run.h"
#include "framework/native/NativeAndroid.h"
#include "platform/bridge/Bridge.h"

namespace Quillon {

using Platform::Bridge;
using Platform::BridgeListener;
using Platform::BridgeValue;
using Platform::BridgeValues;

namespace {

// Android's own values.
constexpr int SYSTEM_UI_FLAG_HIDE_NAVIGATION = 2;
constexpr int SYSTEM_UI_FLAG_FULLSCREEN = 4;
constexpr int SYSTEM_UI_FLAG_IMMERSIVE_STICKY = 4096;
constexpr int SYSTEM_UI_FLAG_LIGHT_STATUS_BAR = 8192;
constexpr int FLAG_FORCE_NOT_FULLSCREEN = 2048;
constexpr int WINDOW_FLAG_FULLSCREEN = 1024;
constexpr int WINDOW_FLAG_LAYOUT_IN_SCREEN = 256;
constexpr int WINDOW_FLAG_TRANSLUCENT_STATUS = 67108864;
constexpr int WINDOW_INSETS_STATUS_BAR = 1;
constexpr int WINDOW_INSETS_NAVIGATION_BAR = 2;
constexpr int INSETS_CONTROLLER_API_VERSION = 30;
// As a mask for setFlags, -1 has each bit set, so the window's flags are replaced as a whole.
constexpr int AllBits = -1, Transparent = 0;

// The first two hold what is wanted, the last two the bits last sent or read back. Since both
// wishes start as false, asking for false at first sends nothing.
struct State {
  std::atomic<bool> statusBarVisible{false}, statusBarTextColorBlack{false};
  std::atomic<int> lastSetUiVisibilityValue{0}, lastWindowSetFlags{0};
};
Engine::RunLocal<State> state;

BridgeValue::Object Ask(const BridgeValue::Object& object, const char* operation) {
  return Bridge::Current().Call(object, operation).As<BridgeValue::Object>();
}
BridgeValue::Object Window() {
  return Ask(Bridge::Current().CurrentActivity(), "getWindow");
}
void Tell(const BridgeValue::Object& object, const char* operation, const BridgeValue& argument) {
  Bridge::Current().Call(object, operation, BridgeValues{argument});
}

}  // namespace

StatusBarAndroid::Applier& StatusBarAndroid::Applier::SetStatusBarVisibility(bool visible) {
  _isStatusBarVisible = visible;
  return *this;
}
StatusBarAndroid::Applier& StatusBarAndroid::Applier::SetStatusBarTextColorBlack(bool black) {
  _isStatusBarTextColorBlack = black;
  return *this;
}

void StatusBarAndroid::Applier::Apply() const {
  const auto change = [](std::atomic<bool>& wanted, std::optional<bool> value) {
    // An unset wish leaves the state alone. The exchange stores the new value and yields the old
    // one in a single step.
    return value && wanted.exchange(*value) != *value;
  };
  // Both are worked out before the test below, since || would skip the second store once the first
  // is true.
  const bool barChanges = change(state->statusBarVisible, _isStatusBarVisible);
  const bool textChanges = change(state->statusBarTextColorBlack, _isStatusBarTextColorBlack);
  if (barChanges || textChanges) ApplyUIStates();
}

void StatusBarAndroid::ApplyUIStates() {
  if (GetSDKInt() >= INSETS_CONTROLLER_API_VERSION) {
    RunOnAndroidUiThread([] {
      SetStatusBarStatusNewApi();
      HideNavigationStatusNewApi();
    });
    return;
  }
  // Without black text the bits are 2 + 4 + 4096 = 4102; with it, 12294.
  SetSystemUiVisibility(SYSTEM_UI_FLAG_HIDE_NAVIGATION | SYSTEM_UI_FLAG_FULLSCREEN |
                        SYSTEM_UI_FLAG_IMMERSIVE_STICKY |
                        (state->statusBarTextColorBlack ? SYSTEM_UI_FLAG_LIGHT_STATUS_BAR : 0));
  // Hidden gives 256 + 1024 = 1280, visible 256 + 67108864 + 2048 = 67111168.
  SetFlags(WINDOW_FLAG_LAYOUT_IN_SCREEN |
           (state->statusBarVisible ? WINDOW_FLAG_TRANSLUCENT_STATUS | FLAG_FORCE_NOT_FULLSCREEN
                                    : WINDOW_FLAG_FULLSCREEN));
}

int StatusBarAndroid::GetSDKInt() {
  return Bridge::Current().Get("android.os.Build$VERSION", "SDK_INT").As<int>();
}

void StatusBarAndroid::RunOnAndroidUiThread(std::function<void()> action) {
  // Runnable has just the one method, so the arguments passed in are ignored.
  const auto run = [action = std::move(action)](const std::string&, const BridgeValues&) { action(); };
  Tell(Bridge::Current().CurrentActivity(), "runOnUiThread",
       std::make_shared<const BridgeListener>(BridgeListener{"java.lang.Runnable", run}));
}

// --- Android 11 and later ---

void StatusBarAndroid::SetStatusBarStatusNewApi() {
  const auto window = Window();
  // The bits of older versions would interfere.
  Tell(Ask(window, "getDecorView"), "setSystemUiVisibility", 0);
  if (state->statusBarVisible) {
    Tell(window, "setDecorFitsSystemWindows", false);  // the game goes on below the bar
    Tell(window, "setStatusBarColor", Transparent);
  }
  Tell(Ask(window, "getInsetsController"), state->statusBarVisible ? "show" : "hide",
       WINDOW_INSETS_STATUS_BAR);
}

void StatusBarAndroid::HideNavigationStatusNewApi() {
  Tell(Ask(Window(), "getInsetsController"), "hide", WINDOW_INSETS_NAVIGATION_BAR);
}

// --- up to Android 10 ---

std::atomic<int>& StatusBarAndroid::LastSetUiVisibilityValue() {
  return state->lastSetUiVisibilityValue;
}
std::atomic<int>& StatusBarAndroid::LastWindowSetFlags() {
  return state->lastWindowSetFlags;
}

void StatusBarAndroid::SetSystemUiVisibility(int value) {
  // The value is stored before the post, because SetSystemUiVisibilityInThread takes no argument
  // and reads it from there.
  if (LastSetUiVisibilityValue().exchange(value) != value) {
    RunOnAndroidUiThread(SetSystemUiVisibilityInThread);
  }
}

void StatusBarAndroid::SetFlags(int value) {
  if (LastWindowSetFlags().exchange(value) != value) RunOnAndroidUiThread(SetFlagsInThread);
}

void StatusBarAndroid::SetSystemUiVisibilityInThread() {
  const auto view = Ask(Window(), "getDecorView");
  Tell(view, "setOnSystemUiVisibilityChangeListener", nullptr);
  Tell(view, "setSystemUiVisibility", LastSetUiVisibilityValue().load());
  // Reads back what the system really kept. If it drops a bit of 4102, the stored value differs
  // and the next request for 4102 is sent again.
  LastSetUiVisibilityValue() = Bridge::Current().Call(view, "getSystemUiVisibility").As<int>();
}

void StatusBarAndroid::SetFlagsInThread() {
  Bridge::Current().Call(Window(), "setFlags", {LastWindowSetFlags().load(), AllBits});
  // Read back as for the view, so SetFlags sends again what the system has altered.
  LastWindowSetFlags() = NativeAndroid::GetWindowFlags();
}

}  // namespace Quillon
