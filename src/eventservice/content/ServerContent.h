#pragma once

#include <memory>
#include <string>

#include "engine/storage/JsonValue.h"

namespace EventService {

// Something that the service has said about a player. Game code hears of it on the core event dispatcher,
// under its type, with a std::shared_ptr<ServerContent> as the one argument.
class ServerContent : public std::enable_shared_from_this<ServerContent> {
 public:
  virtual ~ServerContent() = default;

  virtual std::string Type() const = 0;
  virtual std::string Name() const = 0;  // a later one of the same type and name takes its place
  virtual Engine::JsonValue ToDictionary() const = 0;

  bool Active() const { return _active; }  // false: the service has taken it back
  const Engine::JsonValue& Content() const;
  virtual void SetContent(Engine::JsonValue content) { _content = std::move(content); }
  void OverrideContent(Engine::JsonValue content);
  void Deactivate() { OverrideContent(nullptr); }
  void Dispatch();

 protected:
  Engine::JsonValue _content;

 private:
  bool _active = true;
};

}  // namespace EventService
