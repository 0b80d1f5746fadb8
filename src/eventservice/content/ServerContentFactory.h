#pragma once

#include "eventservice/content/ServerContent.h"

namespace EventService {

class ServerContentFactory {
 public:
  // nullptr, with a line in the log, for what is damaged or unknown.
  static std::shared_ptr<ServerContent> FromDictionary(const Engine::JsonValue& dictionary);
};

}  // namespace EventService
