#pragma once

#include <string>
#include <typeinfo>

namespace QuillonCore::Utilities {

// Names of types for people who read logs and scene trees: "Screens.HomeView" and "HomeView".
std::string FullTypeName(const std::type_info& type);
std::string ShortTypeName(const std::type_info& type);

template <class T>
std::string FullTypeName() {
  return FullTypeName(typeid(T));
}
template <class T>
std::string ShortTypeName() {
  return ShortTypeName(typeid(T));
}

}  // namespace QuillonCore::Utilities
