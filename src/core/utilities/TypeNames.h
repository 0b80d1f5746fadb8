#pragma once

#include <string>
#include <typeinfo>

namespace QuillonCore::Utilities {

// Names of types for people who read logs and scene trees: "Screens.HomeView" and "HomeView".
std::string FullTypeName(const std::type_info& type);
std::string ShortTypeName(const std::type_info& type);

// Whether an object, seen as a polymorphic `seenAs`, is a `wanted`: a cast to a type known only at run time.
bool IsOfType(const void* object, const std::type_info& seenAs, const std::type_info& wanted);

template <class T>
std::string FullTypeName() {
  return FullTypeName(typeid(T));
}
template <class T>
std::string ShortTypeName() {
  return ShortTypeName(typeid(T));
}

}  // namespace QuillonCore::Utilities
