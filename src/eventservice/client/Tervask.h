#pragma once

#include <any>

#include "engine/flow/Task.h"
#include "engine/net/HttpMessage.h"
#include "eventservice/client/EventQueue.h"
#include "eventservice/client/GlobalParameters.h"
#include "eventservice/client/Sampler.h"
#include "eventservice/client/TransmitResponse.h"
#include "eventservice/content/ServerContentPersistence.h"

namespace EventService {

// The client of our event service: it stamps events, queues them and posts them in signed packages, again and
// again until the service has answered. It belongs to the main thread; the business layer starts and stops
// it.
class Tervask {
 public:
  static constexpr const char* Version = "1.0.0";
  // In place of a user id that is not known yet: nothing is sent until there is a real one.
  static constexpr const char* PendingUserIdTag = "PendingTervaskUserId";
  static constexpr std::size_t EventsPerPackage = 20;
  static constexpr double TransmissionSeconds = 5;

  static Tervask& Instance();
  Tervask();  // through Instance

  bool ShouldPublishHttpRequestInfo = false;

  const std::string& UserId() const { return _globalParameters.UserId; }
  void SetUserId(std::string userId);
  const std::string& SessionId() const { return _globalParameters.SessionId; }
  void SetSessionId(std::string sessionId) { _globalParameters.SessionId = std::move(sessionId); }
  const auto& CustomGlobalParameters() const { return _globalParameters.CustomGlobalParameters; }
  void SetCustomGlobalParameters(std::shared_ptr<ICustomGlobalParameters> parameters) {
    _globalParameters.CustomGlobalParameters = std::move(parameters);
  }

  // A later call only replaces the keys.
  void Setup(EnvironmentProperties environment);
  void Setup(EnvironmentProperties environment, std::string userId, std::string sessionId);
  void Start();
  void Stop();  // saves what the service has not taken yet
  bool Started() const { return _started; }

  // Nothing leaves the device: events wait, and measurements of the client itself are left out.
  void HoldBack();
  void LetGo();
  bool IsHeldBack() const { return _isHeldBack; }

  bool Queue(const std::string& eventType, const std::string& json);  // false: it is no event
  bool ShouldQueue(unsigned queuePercentage) { return _sampler.Passes(queuePercentage); }
  bool MaybeQueue(const std::string& eventType, const std::string& json, unsigned queuePercentage);
  // Sends at once. The callback may be empty.
  void TransmitWithResponse(const std::string& eventType, const std::string& json,
                            TransmitResponseCallback callback);

  static std::string GetURI(const std::string& apiKey);

 private:
  // One package on its way.
  struct Transmission {
    EventQueue::InFlight package;
    std::string userId, body;
  };

  bool IsSetup() const { return _serverContentPersistence.has_value(); }
  std::optional<Event> CreateEvent(const std::string& type, const std::string& json) const;
  void OnAnalyticsEvent(const std::string& name, const std::vector<std::any>& arguments);
  bool MaySend() const { return !_isPendingUserId && !_isHeldBack; }
  void MaybeResumeTransmissionTimer();
  Engine::Task<void> RunTimer(Engine::CancellationToken token);

  void Transmit(EventQueue::InFlight package, TransmitResponseCallback callback = {});
  Engine::Task<void> SendEventPackage(Transmission transmission, TransmitResponseCallback callback);
  TransmitResponse HandleResponse(const Transmission& transmission, const Engine::HttpResponse& response);

  EnvironmentProperties _environment;
  GlobalParameters _globalParameters;
  EventQueue _events;
  std::optional<ServerContentPersistence> _serverContentPersistence;
  Engine::CancellationSource _timer;
  Sampler _sampler;
  bool _isPendingUserId = true, _isHeldBack = false, _started = false;
  bool _firstRunOnCurrentDevice = false;
};

}  // namespace EventService
