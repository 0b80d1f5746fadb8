/*
 * Opens the system's notice, question and input dialogs and shows which button was answered last.
 * The dialogs report through callbacks, which write into the page's fields, and the text rows read
 * those fields. The chain test opens five notices one after another, each from the answer to the
 * one before, and checks that every answer arrived exactly once.
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"

namespace DebugMenu {

namespace {

// Shows each kind of the system's dialogs, and what came back from it.
class NativePopupsDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Native Popups"; }

  void OnStart() override {
    AddText("Last Response", [this] { return _response; });
    AddText("Test 5 Popups", [this] { return ChainState(); });
    AddButton<&NativePopupsDebugPage::Notify>("Notify");
    AddButton<&NativePopupsDebugPage::Question>("Question");
    AddButton<&NativePopupsDebugPage::StartChain>("Test 5 Notices");
    AddButton<&NativePopupsDebugPage::TestInput>("Test Input");
  }

 private:
  static constexpr int ChainLength = 5;

  NativePopups::Action Answer(const std::string& response) {
    // The answer comes after this method has returned, so the callback carries a Ref to the page
    // and its own copy of the response.
    return [page = Engine::Ref(this), response] { page->_response = response; };
  }

  void Notify() {
    NativePopups::Notify("Notify Title", "Notify Message Notify Message Notify Message Notify Message", "OK",
                         Answer("Notify OK"));
  }

  void Question() {
    NativePopups::Question("Question Title",
                           "Question Message Question Message Question Message Question Message", "YES",
                           Answer("Question YES"), "NO", Answer("Question NO"));
  }

  static void TestInput() {
    // The entered text is shown in a second dialog and doesn't become the last response.
    const auto echo = [](const std::string& text) { NativePopups::Notify("You entered: " + text); };
    NativePopups::Input("Input Title", "Input Message Input Message Input Message", "Input hint", "OK", echo,
                        "Cancel", nullptr);
  }

  void StartChain() {
    // Zeroing both lets the test be run again, and takes the sum off -1, the mark of a chain never
    // started.
    _noticesResponseSum = _noticesResponseCount = 0;
    ShowNotice(1, 1);
  }

  // Each notice adds to a digit of its own, so the sum tells how often each was answered.
  void ShowNotice(int number, int digit) {
    const auto answered = [page = Engine::Ref(this), number, digit] {
      page->_response = Format("Notify {0} OK", number);
      page->_noticesResponseSum += digit;
      ++page->_noticesResponseCount;
      // The digits run 1, 10, 100, 1000, 10000. The fifth answer opens nothing more, which ends
      // the chain.
      if (number < ChainLength) page->ShowNotice(number + 1, digit * 10);
    };
    NativePopups::Notify(Format("Notify {0} Title", number), Format("Notify {0} Message", number), "OK",
                         answered);
  }

  std::string ChainState() const {
    if (_noticesResponseSum == -1) return "Not Started";
    const std::string sum = "\nSum " + Ui::ToColoredString(_noticesResponseSum);
    if (_noticesResponseCount < ChainLength) {
      return Colors::ToGray("Responses " + Ui::ToColoredString(_noticesResponseCount) + " / 5" + sum);
    }
    // Five single answers add up to 11111. If the second notice were answered twice, its digit
    // would be 2, and the sum would differ even though the count had reached 5.
    if (_noticesResponseSum == 11111) return Ui::Bold(Colors::ToGreen("SUCCESS"));
    return Colors::ToGray(Ui::Bold(Colors::ToRed("FAILURE")) + sum);
  }

  std::string _response;
  int _noticesResponseSum = -1, _noticesResponseCount = 0;
};

}  // namespace

void AddNativePopupsDebugPage() {
  DebugPages::Add<NativePopupsDebugPage>();
}

}  // namespace DebugMenu
