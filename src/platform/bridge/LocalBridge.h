#pragma once

#include <map>
#include <mutex>

#include "platform/bridge/Bridge.h"

namespace Platform {

// An object of the stand-in's side that has a state of its own, and so answers for itself.
struct LocalObject : BridgeObject {
  using BridgeObject::BridgeObject;
  virtual BridgeValue Answer(const std::string& operation, const BridgeValues& arguments) = 0;
};

// The stand-in: it answers for the classes that the game knows and keeps every call. Answers can be replaced.
class LocalBridge final : public Bridge {
 public:
  using Answer = std::function<BridgeValue(const BridgeValues& arguments)>;
  struct Request {
    std::string className, operation;
    BridgeValues arguments;
  };

  // The operation that makes an object; a class without it gives plain ones.
  static constexpr const char* Constructor = "<init>";

  static LocalBridge& Instance();
  LocalBridge();  // through Instance

  // Operations and fields alike, of the class and of its objects.
  void SetAnswer(const std::string& className, const std::string& operation, BridgeValue value);
  void SetReaction(const std::string& className, const std::string& operation, Answer answer);
  void RemoveAnswer(const std::string& className, const std::string& operation);  // as though it were missing

  std::vector<Request> Requests() const;
  std::vector<Request> Requests(const std::string& className, const std::string& operation) const;

  BridgeValue Call(const std::string& className, const std::string& operation,
                   const BridgeValues& arguments) override;
  BridgeValue Get(const std::string& className, const std::string& field) override;
  BridgeValue Call(const BridgeValue::Object& object, const std::string& operation,
                   const BridgeValues& arguments) override;
  BridgeValue Get(const BridgeValue::Object& object, const std::string& field) override;
  BridgeValue::Object Create(const std::string& className, const BridgeValues& arguments) override;
  BridgeValue::Object CurrentActivity() override { return _activity; }

 private:
  BridgeValue Ask(const std::string& className, const std::string& operation, const BridgeValues& arguments);
  void AnswerAsPlugins();
  void AnswerAsAndroid();
  void AnswerAsProfileSays();

  mutable std::mutex _mutex;
  std::map<std::pair<std::string, std::string>, Answer> _answers;
  std::vector<Request> _requests;
  BridgeValue::Object _activity;
};

}  // namespace Platform
