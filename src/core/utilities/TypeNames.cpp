#include "core/utilities/TypeNames.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

#include "engine/values/Text.h"

namespace QuillonCore::Utilities {

std::string FullTypeName(const std::type_info& type) {
  int status = 0;
  std::unique_ptr<char, decltype(&std::free)> readable(
      abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), &std::free);
  std::string name = readable ? readable.get() : type.name();
  name = Engine::Text::Replace(
      name, "std::__cxx11::basic_string<char, std::char_traits<char>, std::allocator<char> >", "string");
  name = Engine::Text::Replace(name, "(anonymous namespace)::", "");
  name = Engine::Text::Replace(name, "::", ".");
  return name;
}

std::string ShortTypeName(const std::type_info& type) {
  std::string name = FullTypeName(type);
  auto dot = name.rfind('.', name.find('<'));  // names of template arguments keep their namespace
  return dot == std::string::npos ? name : name.substr(dot + 1);
}

bool IsOfType(const void* object, const std::type_info& seenAs, const std::type_info& wanted) {
  using Class = const abi::__class_type_info;
  constexpr std::ptrdiff_t NoHint = -1;
  return seenAs == wanted ||
         abi::__dynamic_cast(object, static_cast<Class*>(&seenAs), static_cast<Class*>(&wanted), NoHint);
}

}  // namespace QuillonCore::Utilities
