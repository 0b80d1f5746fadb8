/*
 * Answers several sharing plug-ins on the bridge with one dialog that offers to copy the text.
 * Each reaction turns its own order of arguments into a ShareRequest and calls Share, which
 * records the request and starts Show without waiting for it. Show awaits the service's answer,
 * opens the dialog and passes the result on through Tell. Only the Facebook reactions hand over a
 * callback and report to a listener.
 */
#include "platform/sharing/LocalShareSheet.h"

#include "engine/base/Application.h"
#include "engine/draw/Clipboard.h"
#include "platform/KeepLatest.h"
#include "platform/Say.h"
#include "platform/bridge/LocalBridge.h"
#include "platform/popups/AlertPanel.h"

namespace Platform {

namespace {

const std::string& LastText(const BridgeValues& arguments) {
  // There must be at least one argument, since the index is the size less one.
  return arguments.at(arguments.size() - 1).As<std::string>();
}

// Their last argument is the message, or else the file's path.
void AnswerAsSocialApp(LocalBridge& bridge, const std::string& app,
                       std::initializer_list<const char*> operations) {
  for (const char* operation : operations) {
    // The name is copied into the reaction, which runs after this function has returned.
    bridge.SetReaction("com.brisoka.android.nativesharing." + app + "Sharing", operation,
                       [app](const BridgeValues& arguments) {
                         ShareSheet::Current().Share({.title = app, .text = LastText(arguments)});
                         return nullptr;
                       });
  }
}

// Activity, what is shared, listener.
void AnswerAsFacebook(LocalBridge& bridge, const char* operation, bool sharesText) {
  bridge.SetReaction("com.brisoka.android.nativesharing.FacebookSharing", operation,
                     [sharesText](const BridgeValues& arguments) {
                       const auto listener = arguments.at(2).As<BridgeValue::Listener>();
                       // Numbered before Share records this request: with two in the list, the
                       // post is local-3.
                       const std::string post =
                           "local-" + std::to_string(LocalShareSheet::Instance().shares.size() + 1);
                       // An image isn't read as text, so its dialog has a title and buttons but no
                       // message.
                       ShareSheet::Current().Share(
                           {.title = "Facebook", .text = sharesText ? arguments.at(1).As<std::string>() : ""},
                           [listener, post](ShareResult result) {
                             if (result == ShareResult::Shared) return listener->onCall("onSuccess", {post});
                             if (result == ShareResult::NotShared) return listener->onCall("onCancel", {});
                             // Unknown ends here, which Show gives when the awaited answer throws
                             // an IoError.
                             listener->onCall("onError", {"The service failed."});
                           });
                       return nullptr;
                     });
}

}  // namespace

ShareSheet& ShareSheet::Current() {
  return LocalShareSheet::Instance();
}

LocalShareSheet& LocalShareSheet::Instance() {
  static Engine::RunLocal<LocalShareSheet> instance;
  return *instance;
}

void LocalShareSheet::AnswerOn(LocalBridge& bridge) {
  AnswerAsSocialApp(bridge, "Messenger", {"shareMessage", "shareImage"});
  AnswerAsSocialApp(bridge, "Twitter", {"shareMessage", "shareImage"});
  AnswerAsSocialApp(bridge, "WhatsApp", {"shareMessage"});
  AnswerAsSocialApp(bridge, "Instagram", {"shareImage", "shareVideo"});
  AnswerAsFacebook(bridge, "shareLink", true);
  AnswerAsFacebook(bridge, "shareVideo", true);
  AnswerAsFacebook(bridge, "shareImage", false);

  constexpr const char* dialog = "com.brisoka.android.nativeplugins.NativeShare";
  bridge.SetReaction(dialog, "startCustomIntent", [](const BridgeValues& arguments) {
    Instance().Share({.text = LastText(arguments)});
    return nullptr;
  });
  bridge.SetReaction(dialog, "startPlayStoreIntent", [](const BridgeValues& arguments) {
    // The last argument is the beginning; the game's identifier completes it.
    Instance().Share({.text = LastText(arguments) + Engine::Application::Current().identifier});
    return nullptr;
  });
  bridge.SetReaction("com.quillon.SharingAndroidHelper", "OpenChooser", [](const BridgeValues& arguments) {
    const auto text = [&](std::size_t index) { return arguments.at(index).As<std::string>(); };
    Instance().Share({.title = text(0), .subject = text(2), .text = text(1)});
    return nullptr;
  });
}

void LocalShareSheet::Share(ShareRequest request, Engine::Callback<ShareResult> onEnded) {
  // Recorded before the dialog, so a failed or cancelled share is in the list too; the request is
  // moved away only afterwards.
  KeepLatest(shares, request);
  Show(std::move(request), std::move(onEnded)).Detach();
}

Engine::Task<void> LocalShareSheet::Show(ShareRequest request, Engine::Callback<ShareResult> onEnded) {
  const auto end = [this, onEnded](ShareResult result) { Tell("Ended", [=] { onEnded(result); }).Detach(); };
  try {
    co_await Answer("Share");
  } catch (const Engine::IoError&) {
    // Without an answer no dialog appears, and the caller still gets a result.
    co_return end(ShareResult::Unknown);
  }
  const bool isGerman = SpeaksGerman();
  // The dialog outlives this coroutine, so the callback holds its own copy of the text and of end.
  // The back key counts as the negative button, thus as NotShared.
  AlertPanel::Show({.title = request.title.empty() ? request.target : request.title,
                    .message = request.text,
                    .positive = isGerman ? "Kopieren" : "Copy",
                    .negative = isGerman ? "Abbrechen" : "Cancel"},
                   [text = request.text, end](AlertPanel::Button button, const std::string&) {
                     const bool agreed = button == AlertPanel::Button::Positive;
                     // Copied before the result is told, so the receiver already finds the text
                     // there.
                     if (agreed) Engine::Clipboard::SetText(text);
                     end(agreed ? ShareResult::Shared : ShareResult::NotShared);
                   });
}

}  // namespace Platform
