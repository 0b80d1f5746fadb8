/*
 * Builds a system alert for each kind of popup and ties its buttons to the caller's actions. Each
 * dialog method fills a listener of its own, describes the dialog and shows it with that listener
 * as the last step. Answers arrive on the platform's thread and are handed to the main thread
 * through ThreadManager. The only state kept here is the function that supplies the default button
 * caption.
 */
#include "framework/popups/AndroidNativePopups.h"

#include "core/threading/ThreadManager.h"
#include "engine/base/Application.h"
#include "engine/base/Run.h"
#include "framework/popups/AlertDialog.h"

namespace Quillon::Android {

using QuillonCore::ThreadManager;

namespace {

// The platform calls back on a thread of its own.
INativePopups::Action OnMainThread(const INativePopups::Action& action) {
  // An empty action stays empty. Wrapped, it would look callable and end in a call of an empty
  // function on the main thread.
  if (!action) return nullptr;
  return [action] { ThreadManager::RunOnMainThread(action); };
}

// Empty until SetOkText is called; until then a notice's default caption is "OK".
Engine::RunLocal<std::function<std::string()>> okText;

}  // namespace

void NativePopups::SetOkText(std::function<std::string()> text) {
  *okText = std::move(text);
}

void NativePopups::Notify(const std::string& message, const Action& onButtonClicked) {
  // The caption is asked for at each notice, so it can follow a change of language.
  Notify(Engine::Application::Current().productName, message, *okText ? (*okText)() : "OK", onButtonClicked);
}

void NativePopups::Notify(const std::string& title, const std::string& message, const std::string& buttonText,
                          const Action& onButtonClicked) {
  AlertResponseListener listener;
  listener.OnPositiveResponse.Add(OnMainThread(onButtonClicked));
  AlertDialog().SetTitle(title).SetMessage(message).SetPositiveText(buttonText).ShowAlert(listener);
}

void NativePopups::Question(const std::string& title, const std::string& message,
                            const std::string& positiveButtonText, const Action& onPositiveButtonClicked,
                            const std::string& negativeButtonText, const Action& onNegativeButtonClicked,
                            const Action& onLeft) {
  AlertResponseListener listener;
  listener.OnPositiveResponse.Add(OnMainThread(onPositiveButtonClicked));
  listener.OnNegativeResponse.Add(OnMainThread(onNegativeButtonClicked));
  // The dialog below gets no neutral caption. With onLeft empty, a neutral answer runs the same
  // action as the negative button.
  listener.OnNeutralResponse.Add(OnMainThread(onLeft ? onLeft : onNegativeButtonClicked));
  AlertDialog()
      .SetTitle(title)
      .SetMessage(message)
      .SetPositiveText(positiveButtonText)
      .SetNegativeText(negativeButtonText)
      .ShowAlert(listener);
}

void NativePopups::Input(const std::string& title, const std::string& message, const std::string& hint,
                         const std::string& positiveButtonText, const TextAction& onPositiveButtonClicked,
                         const std::string& negativeButtonText, const Action& onNegativeButtonClicked) {
  InputAlertResponseListener listener;
  if (onPositiveButtonClicked) {
    // OnMainThread takes only actions without arguments, so the text action is wrapped here by
    // hand.
    listener.OnPositiveResponse.Add([onPositiveButtonClicked](const std::string& text) {
      // The text is captured by value because the reference may be gone by the time the main
      // thread runs this.
      ThreadManager::RunOnMainThread([onPositiveButtonClicked, text] { onPositiveButtonClicked(text); });
    });
  }
  listener.OnNegativeResponse.Add(OnMainThread(onNegativeButtonClicked));
  AlertDialog()
      .SetTitle(title)
      .SetMessage(message)
      .SetHintText(hint)
      .SetPositiveText(positiveButtonText)
      .SetNegativeText(negativeButtonText)
      .ShowInput(listener);
}

}  // namespace Quillon::Android
