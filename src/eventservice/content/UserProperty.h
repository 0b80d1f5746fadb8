/*
 * Declares the server content that carries one named text value.
 */
#pragma once

#include <optional>

#include "eventservice/content/ServerContent.h"

namespace EventService {

class UserProperty final : public ServerContent {
 public:
  // Written into the saved file and the storage key, so a changed text would no longer match what
  // earlier runs saved.
  static constexpr const char* TypeName = "user_property";

  UserProperty(std::string name, std::string value);

  std::string Name() const override { return _name; }
  std::optional<std::string> Value() const;  // none once it is deactivated

  std::string Type() const override { return TypeName; }
  Engine::JsonValue ToDictionary() const override;
  void SetContent(Engine::JsonValue content) override;

 private:
  std::string _name;
};

}  // namespace EventService
