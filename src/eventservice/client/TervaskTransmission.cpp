/*
 * Takes a package from the queue to the service and settles what becomes of it. Transmit completes
 * the global parameters and builds the body, SendEventPackage signs and posts it, and
 * HandleResponse either puts the package back into the queue or forgets it. Only then do the
 * callback and, after a readable success, the core event dispatcher hear of the outcome. The
 * package must stay in flight until one of those two ends is reached.
 */
#include <fmt/format.h>

#include "core/corelib/EventDispatcher.h"
#include "core/corelib/Json.h"
#include "engine/values/Text.h"
#include "eventservice/TervaskEndpoints.h"
#include "eventservice/client/Post.h"
#include "eventservice/client/RequestBody.h"
#include "eventservice/client/Tervask.h"
#include "eventservice/client/TervaskLogger.h"
#include "eventservice/client/TextMember.h"
#include "eventservice/content/ServerContentFactory.h"
#include "eventservice/metrics/TervaskDatadogReporter.h"

namespace EventService {

using Corvanto::Core::Json;
using Engine::HttpError;
using Engine::HttpResponse;
using Engine::JsonValue;

namespace {

std::string Unreachable(const std::string& body) {
  return "Unable to reach Tervask server, going to requeue events from request body: " + body;
}

void ReportNoAnswer(const HttpResponse& response, const std::string& body) {
  // Being offline is an ordinary state and is logged as information; other transport failures are
  // errors.
  if (response.error == HttpError::NoConnection) {
    Logger().Info(Unreachable(body));
    return;
  }
  Logger().Error(fmt::format(
      "Exception caught during event transmission, going to requeue events from request body: {}. "
      "For more information check exception: {}",
      body, response.errorText));
}

void ReportRejection(const HttpResponse& response, const std::string& body) {
  Logger().Error(
      fmt::format("Http request was rejected by the server, resulting in the error status code:{}, going to "
                  "skip response processing, and discard the events. Request body: with body {}",
                  response.status, body));
  if (!response.body.empty())
    Logger().Error("Request rejection response from server: " + response.body + ".");
}

std::vector<std::shared_ptr<ServerContent>> ContentsOf(const JsonValue::Object& answer) {
  std::vector<std::shared_ptr<ServerContent>> contents;
  const JsonValue* listed = answer.Find("content");
  // An answer without a list of contents is still a success, with nothing in it.
  if (!listed || !listed->Is<JsonValue::List>()) return contents;
  for (const JsonValue& element : listed->AsList()) {
    // A bad element is logged and left out without spoiling the ones around it.
    if (!element.Is<JsonValue::Object>()) {
      Logger().Error("Invalid content format " + Json::Serialize(element));
    } else if (auto content = ServerContentFactory::FromDictionary(element)) {
      contents.push_back(std::move(content));
    }
  }
  return contents;
}

TransmitResponse ProcessServerResponse(const std::string& text, const Package& package, std::string userId) {
  Logger().Info("Server response received with success: " + text);
  ServerResponse response{.userId = std::move(userId)};
  for (const Event& event : package)
    response.originClientEvents.insert(event.type);
  try {
    // Both text that is not JSON and JSON that is not an object are meant to end in the catch,
    // which returns no response.
    response.contents = ContentsOf(Json::Deserialize(text).AsObject());
  } catch (const Engine::Error& error) {
    Logger().Error(
        fmt::format("Caught the following exception during ProcessServerResponse: {}", error.what()));
    return {TransmitResponseError::FailedToParseResponseFromServer};
  }
  return {TransmitResponseError::None, std::move(response)};
}

}  // namespace

std::string Tervask::GetURI(const std::string& apiKey) {
  return Engine::Text::Replace(TervaskEndpoints::Get().Address, "{key}", apiKey);
}

// Only while the user id is known: events from before get it now.
void Tervask::Transmit(EventQueue::InFlight package, TransmitResponseCallback callback) {
  Logger().Verbose("Transmitting events");
  // The first event speaks for the whole package, since the body has room for one set of global
  // parameters. The package must not be empty.
  std::string globalsJson = package->front().globalParametersJson;
  JsonValue globals = Json::Deserialize(globalsJson);
  std::string userId = TextMember(globals, "user_id").value_or("");
  // This id is for the response only; the global parameters stay as they were written.
  if (userId.empty()) userId = UserId();
  // Events made before the id was known carry the placeholder. If the id is now "42",
  // "user_id":"PendingTervaskUserId" becomes "user_id":"42" before the body is built.
  if (userId == PendingUserIdTag) {
    globals["user_id"] = userId = UserId();
    globalsJson = Json::Serialize(globals);
  }
  if (userId.empty()) TervaskDatadogReporter::CountMissingKey("user_id");

  // This sorts the package in place, so front() may be a different event afterwards. The global
  // parameters were copied out before that.
  std::string body = BuildBody(*package, globalsJson, Engine::Clock::Current().UtcTicks());
  Logger().Info("Event package is " + body);
  // Nobody waits for the task, so an exception that escapes it can only be logged here.
  SendEventPackage({package, std::move(userId), std::move(body)}, std::move(callback))
      .Detach(
          [](std::exception_ptr error) { Logger().Error("Error transmitting: " + Engine::TextOf(error)); });
}

// The arguments are taken by value because the coroutine outlives the call to Transmit.
Engine::Task<void> Tervask::SendEventPackage(Transmission transmission, TransmitResponseCallback callback) {
  // Read before the wait, since the package is back in the queue or forgotten by the time the
  // count is logged.
  const std::size_t count = transmission.package->size();
  const EnvironmentProperties& own = transmission.package->front().keys;
  // The keys stamped on the event come first, so a package made before a change of keys is still
  // addressed and signed with its own. The client's present keys only fill in for empty ones.
  const std::string apiKey = own.ApiKey.empty() ? _environment.ApiKey : own.ApiKey;
  const std::string checksum =
      Checksum(transmission.body, own.HmacKey.empty() ? _environment.HmacKey : own.HmacKey);
  Engine::HttpHeaders headers{{"Accept", "application/json"}, {"apikey", apiKey}, {"checksum", checksum}};
  Logger().Info("Added headers to the request: Accept apikey checksum");
  Logger().Info("Making HTTP request");
  // The body is copied into the request because HandleResponse quotes it when something goes
  // wrong.
  const HttpResponse answer =
      co_await Post(GetURI(apiKey), std::move(headers), transmission.body, ShouldPublishHttpRequestInfo);

  const TransmitResponse outcome = HandleResponse(transmission, answer);
  if (callback) callback(outcome);
  // No response is set when sending failed, the service refused or its answer could not be read,
  // so nothing is published then.
  if (!outcome.response) co_return;
  Corvanto::Core::EventDispatcher<>::GlobalInstance().Publish(ServerResponse::EventDispatcherEventName,
                                                              {*outcome.response});
  Logger().Info(fmt::format("Dispatched tervask response for {} client events with {} server contents", count,
                            outcome.response->contents.size()));
}

// Ends the package's flight: it goes back into the queue unless the service has taken or refused it.
TransmitResponse Tervask::HandleResponse(const Transmission& transmission, const HttpResponse& response) {
  TransmitResponse outcome{TransmitResponseError::FailedToTransmit};
  if (response.error != HttpError::None) {
    ReportNoAnswer(response, transmission.body);
    _events.Requeue(transmission.package);
    return outcome;
  }
  // Counted only here, where there is a status; a request without an answer has returned above.
  TervaskDatadogReporter::SendCounterMetric("evt_http_req_status", SampleRate::OnePercent,
                                            {{"status_code", std::to_string(response.status)}});
  // Whole-number division leaves the hundreds: 204 gives 2 and 404 gives 4. Post does not follow
  // redirects, so a 302 arrives here as 3 and takes the default branch.
  switch (response.status / 100) {
    case 2:
      outcome = ProcessServerResponse(response.body, *transmission.package, transmission.userId);
      break;
    case 4:
      ReportRejection(response, transmission.body);
      outcome.error = TransmitResponseError::InvalidRequest;
      break;
    case 5:
      // A server error is treated like a missing connection: the package is queued again and the
      // outcome stays FailedToTransmit.
      Logger().Warning(Unreachable(transmission.body));
      _events.Requeue(transmission.package);
      return outcome;
    default:
      Logger().Error(fmt::format(
          "Http request response with unexpected status code:{}, going to skip response processing "
          "for server contents.",
          response.status));
  }
  // Reached by everything the service has answered except a 5xx. A 2xx whose text could not be
  // read ends here too, because the events were taken and must not be sent twice.
  _events.Forget(transmission.package);
  return outcome;
}

}  // namespace EventService
