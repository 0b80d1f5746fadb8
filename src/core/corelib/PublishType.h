/*
 * Wraps the members that Boost.Describe lists for a class in type-erased functions, and hands them
 * to ReflectionHelper::Publish as one ReflectedType. PublishType passes each member pointer to
 * FieldMember or MethodMember, whose lambdas keep the pointer and receive the object only when
 * they are called. They reach that object through ObjectOf.
 */
#pragma once

#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>

#include "core/corelib/ReflectionHelper.h"
#include "core/utilities/TypeNames.h"
#include "engine/base/Callback.h"
#include "engine/base/Errors.h"

// Include this in source files only.

namespace Corvanto::Core {

namespace Reflected {

// The std::any must hold exactly a T*. A pointer to a derived class or to const doesn't match, and
// ends in the same error as an empty any or a null pointer.
template <class T>
T& ObjectOf(const std::any& target) {
  T* const* object = std::any_cast<T*>(&target);
  if (!object || !*object) {
    throw Engine::NullReferenceError();
  }
  return **object;
}

// A copyable value is copied, so changing the result leaves the object alone. A field that can't
// be copied is given as a pointer into its object, valid only as long as that lives.
template <class Value>
std::any ToAny(Value&& value) {
  if constexpr (std::is_copy_constructible_v<std::remove_cvref_t<Value>>) {
    return std::any(std::forward<Value>(value));
  } else {
    return std::any(&value);
  }
}

// Callers spell out Result and Parameters, and Method is deduced, so that const and non-const
// methods share this body.
template <class T, class Result, class... Parameters, class Method>
ReflectedType::Member MakeMethod(Method method) {
  ReflectedType::Member member;
  member.invoke = [method](const std::any& target, const std::vector<std::any>& arguments) {
    T& object = ObjectOf<T>(target);
    if (arguments.size() != sizeof...(Parameters)) {
      throw Engine::ArgumentError("Parameter count mismatch.");
    }
    return [&]<std::size_t... i>(std::index_sequence<i...>) -> std::any {
      const auto call = [&]() -> Result {
        // any_cast converts nothing: an int passed for a float parameter throws std::bad_any_cast.
        return (object.*method)(std::any_cast<std::remove_cvref_t<Parameters>>(arguments[i])...);
      };
      if constexpr (std::is_void_v<Result>) {
        call();
        return {};
      } else {
        return ToAny(call());
      }
    }(std::index_sequence_for<Parameters...>());
  };
  // A method that takes nothing and returns something can also be read like a property.
  if constexpr (sizeof...(Parameters) == 0 && !std::is_void_v<Result>) {
    member.get = [method](const std::any& target) { return ToAny((ObjectOf<T>(target).*method)()); };
  }
  member.makeHandler = [method](const std::any& target) {
    return std::any(Engine::Callback<Parameters...>(&ObjectOf<T>(target), method));
  };
  return member;
}
template <class T, class Result, class Owner, class... Parameters>
ReflectedType::Member MethodMember(Result (Owner::*method)(Parameters...)) {
  return MakeMethod<T, Result, Parameters...>(method);
}
template <class T, class Result, class Owner, class... Parameters>
ReflectedType::Member MethodMember(Result (Owner::*method)(Parameters...) const) {
  return MakeMethod<T, Result, Parameters...>(method);
}

// The handler must hold the Callback type with the list's own Args, otherwise any_cast throws and
// the list stays as it was.
template <class... Args>
void ChangeHandlers(Engine::CallbackList<Args...>& list, const std::any& handler, bool add) {
  const auto callback = std::any_cast<Engine::Callback<Args...>>(handler);
  add ? list.Add(callback) : list.Remove(callback);
}

template <class T, class Value, class Owner>
ReflectedType::Member FieldMember(Value Owner::*field) {
  ReflectedType::Member member;
  member.get = [field](const std::any& target) { return ToAny(ObjectOf<T>(target).*field); };
  // Holds only for fields that ChangeHandlers accepts as a callback list. For others
  // changeHandlers stays empty, which ReflectionHelper treats as a missing member.
  if constexpr (requires(Value& list, std::any handler) { ChangeHandlers(list, handler, true); }) {
    member.changeHandlers = [field](const std::any& publisher, const std::any& handler, bool add) {
      ChangeHandlers(ObjectOf<T>(publisher).*field, handler, add);
    };
  }
  return member;
}

}  // namespace Reflected

// Lets ReflectionHelper use what a class describes with BOOST_DESCRIBE_CLASS, private members included.
template <class T>
void PublishType() {
  using namespace boost::describe;
  ReflectedType type{
      QuillonCore::Utilities::FullTypeName<T>(), QuillonCore::Utilities::ShortTypeName<T>(), {}};
  constexpr unsigned all = mod_any_access | mod_inherited;
  boost::mp11::mp_for_each<describe_members<T, all>>(
      [&](auto field) { type.members[field.name] = Reflected::FieldMember<T>(field.pointer); });
  // Members are kept by name alone, so of several overloads the last one listed remains.
  boost::mp11::mp_for_each<describe_members<T, all | mod_function>>(
      [&](auto method) { type.members[method.name] = Reflected::MethodMember<T>(method.pointer); });
  ReflectionHelper::Publish(std::move(type));
}

}  // namespace Corvanto::Core
