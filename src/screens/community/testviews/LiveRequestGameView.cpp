/*
 * Binds one list row to a request: the button passes the tester's help to the controller, and
 * UpdateLayout draws the row from the request's present state.
 */
#include "screens/community/testviews/LiveRequestGameView.h"

#include "engine/values/Format.h"

namespace LiveRequestsSystem {

void LiveRequestGameView::Initialise(LiveRequestController& controller, RequestPtr request) {
  _controller = controller;
  _request = std::move(request);
  HelpButton->onClick.Add(this, [this] { _controller->UserHelpedRequest(_request); });
  UpdateLayout();
}

void LiveRequestGameView::UpdateLayout() {
  Object().SetActive(_request->IsActive);
  const int responses = _request->GetTheNumberOfResponses(), most = _controller->MaxResponsesPerRequest;
  OriginText->SetText(_request->Name);
  // The bar grows with the share of answers: 5 of 20 give 120 * 5 / 20 = 30 units.
  ProgressImage->Box().SetWidth(FullWidth * float(responses) / float(most));
  ProgressText->SetText(Engine::Text::Format("{0}/{1}", responses, most));
  HelpButton->interactable = !_request->UserResponded;
}

}  // namespace LiveRequestsSystem
