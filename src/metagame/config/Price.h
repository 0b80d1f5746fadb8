#pragma once

namespace Metagame {

// In coins, or what they buy. Records refuse one below zero, which would pay whoever buys.
class Price {
 public:
  constexpr Price(int amount = 0) : _amount(amount) {}
  constexpr operator int() const { return _amount; }

 private:
  int _amount;
};

}  // namespace Metagame

namespace Engine {

class JsonValue;
struct JsonStyle;
template <class T>
struct JsonForm;

template <>
struct JsonForm<Metagame::Price> {
  static JsonValue Write(const Metagame::Price& price, const JsonStyle&);
  static void Read(const JsonValue& from, Metagame::Price& to);
};

}  // namespace Engine
