/*
 * Collects the texts of a dialog through setters that can be chained, then shows it as an alert or
 * as a question with an input field. Showing doesn't change the request, so it can be shown again.
 */
#pragma once

#include <optional>
#include <string>

#include "framework/popups/AlertResponseListener.h"
#include "framework/popups/InputAlertResponseListener.h"

namespace Quillon::Android {

// One request for a dialog. A button whose text isn't set isn't shown.
class AlertDialog {
 public:
  static constexpr const char* NativeAlertClassName = "com.brisoka.qncore.nativepopups.NativeAlert";

  AlertDialog& SetTitle(std::string text) { return Set(_title, std::move(text)); }
  AlertDialog& SetMessage(std::string text) { return Set(_message, std::move(text)); }
  AlertDialog& SetPositiveText(std::string text) { return Set(_positiveText, std::move(text)); }
  AlertDialog& SetNegativeText(std::string text) { return Set(_negativeText, std::move(text)); }
  AlertDialog& SetNeutralText(std::string text) { return Set(_neutralText, std::move(text)); }
  // Only ShowInput uses it, just as only ShowAlert uses the neutral text.
  AlertDialog& SetHintText(std::string text) { return Set(_hintText, std::move(text)); }

  void ShowAlert(const AlertResponseListener& listener) const;
  void ShowInput(const InputAlertResponseListener& listener) const;
  // Static, as it takes nothing from a request and can be called without one.
  static void Close();

 private:
  using Text = std::optional<std::string>;
  // Returns the same object, so SetTitle("A").SetMessage("B") fills one request. Setting a field
  // again replaces its text.
  AlertDialog& Set(Text& field, std::string text) {
    field = std::move(text);
    return *this;
  }

  Text _title, _message, _positiveText, _negativeText, _neutralText, _hintText;
};

}  // namespace Quillon::Android
