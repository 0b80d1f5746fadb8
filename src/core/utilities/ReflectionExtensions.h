#pragma once

#include <boost/describe/bases.hpp>
#include <boost/describe/class.hpp>
#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>

#include "core/utilities/TypeNames.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/flow/Task.h"

// For debug pages only; include it in source files.

namespace QuillonCore::Utilities::Extensions {

// The classes right below `Base` whose members are found through a reference to it:
//   template <> struct PublishedSubclasses<IVip> { using type = boost::mp11::mp_list<Vip>; };
// An object of any other class is searched as the nearest one that is published.
template <class Base>
struct PublishedSubclasses {
  using type = boost::mp11::mp_list<>;
};

// Reads, writes and calls what a class keeps to itself, by name, as far as the class publishes it:
//   class Vip { ... BOOST_DESCRIBE_CLASS(Vip, (), (), (), (_vipUi, Refresh)) };
//   GetReflectedField<IVipUi*>(vip, "_vipUi")
// Public members are never found. A missing member is logged, and the result is a default value; a value of
// another type is an InvalidCastError.
class ReflectionExtensions {
 public:
  template <class T, class Object>
  static T GetReflectedField(const Object& obj, std::string_view fieldName) {
    return AsRuntimeType(obj,
                         [&]<class Own>(const Own& own) { return GetField<T, Own>(own, fieldName, "for"); });
  }
  // Of the immediate base; of the class itself when it has none.
  template <class T, class Object>
  static T GetBaseTypeReflectedField(const Object& obj, std::string_view fieldName) {
    return AsRuntimeType(obj, [&]<class Own>(const Own& own) {
      return GetField<T, BaseOf<Own>>(own, fieldName, std::is_same_v<BaseOf<Own>, Own> ? "for" : "on");
    });
  }
  template <class Object, class Value>
  static void SetReflectedField(Object& obj, std::string_view fieldName, const Value& valueToSet) {
    AsRuntimeType(obj, [&]<class Own>(Own& own) {
      if (!Visit<Own, Fields>(fieldName, [&](auto pointer) { Assign(own.*pointer, valueToSet); })) {
        ReportMissing("Field " + std::string(fieldName) + " on object of type " + NameOf(own) + " not found");
      }
    });
  }

  // A property is a method without arguments that answers its value.
  template <class T, class Object>
  static T GetReflectedProperty(Object& obj, std::string_view propertyName) {
    return AsRuntimeType(obj, [&]<class Own>(Own& own) { return GetProperty<T, Own>(own, propertyName); });
  }
  template <class T, class Object>
  static T GetBaseTypeReflectedProperty(Object& obj, std::string_view propertyName) {
    return AsRuntimeType(obj,
                         [&]<class Own>(Own& own) { return GetProperty<T, BaseOf<Own>>(own, propertyName); });
  }

  template <class T, class Type>
  static T GetReflectedStaticField(std::string_view fieldName) {
    T result{};
    const bool found =
        Visit<Type, StaticFields>(fieldName, [&](auto pointer) { result = Convert<T>(*pointer); });
    if (!found) {
      ReportMissing("Static field " + std::string(fieldName) + " of type " + NameOf<T>() +
                    " not found for object of type " + NameOf<Type>());
    }
    return result;
  }
  template <class T, class Type>
  static T GetReflectedStaticProperty(std::string_view propertyName) {
    T result{};
    const bool found = Visit<Type, StaticMethods>(propertyName, [&](auto method) { Call(result, method); });
    if (!found) {
      ReportMissing("Static property " + std::string(propertyName) + " of type " + NameOf<T>() +
                    " not found for object of type " + NameOf<Type>());
    }
    return result;
  }
  template <class Type, class Value>
  static void SetReflectedStaticField(std::string_view fieldName, const Value& valueToSet) {
    const bool found =
        Visit<Type, StaticFields>(fieldName, [&](auto pointer) { Assign(*pointer, valueToSet); });
    if (!found) {
      ReportMissing("Static field " + std::string(fieldName) + " for type " + NameOf<Type>() + " not found");
    }
  }

  // CallViaReflection(store, "InitializeMarket"), or CallViaReflection<int>(...) for its result.
  template <class T = void, class Object, class... Args>
  static T CallViaReflection(Object& obj, std::string_view methodName, const Args&... args) {
    return AsRuntimeType(obj, [&]<class Own>(Own& own) {
      return CallMethod<T, Own, Methods>(methodName, MissingMethod(own, methodName), own, args...);
    });
  }
  template <class Type, class T = void, class... Args>
  static T CallStaticViaReflection(std::string_view methodName, const Args&... args) {
    return CallMethod<T, Type, StaticMethods>(
        methodName, "Static method " + std::string(methodName) + " on type " + NameOf<Type>() + " not found",
        args...);
  }
  // For a method that answers a task. A missing one gives a task that has ended well; a failing one a failed
  // task.
  template <class T = void, class Object, class... Args>
  static Engine::Task<T> CallAsyncViaReflection(Object& obj, std::string_view methodName,
                                                const Args&... args) {
    Engine::Task<T> task;
    try {
      const bool found = AsRuntimeType(obj, [&]<class Own>(Own& own) {
        return Visit<Own, Methods>(methodName, [&](auto method) { Call(task, method, own, args...); });
      });
      if (found) {
        return task ? task : throw Engine::NullReferenceError();
      }
    } catch (...) {
      return Engine::Task<T>::FromError(std::current_exception());
    }
    ReportMissing(MissingMethod(obj, methodName));
    if constexpr (std::is_void_v<T>) {
      return Engine::Task<void>::Finished();
    } else {
      return Engine::Task<T>::FromResult(T());
    }
  }

 private:
  static constexpr unsigned Hidden = boost::describe::mod_private | boost::describe::mod_protected;
  static constexpr unsigned Fields = Hidden;
  static constexpr unsigned Methods = Hidden | boost::describe::mod_function;
  static constexpr unsigned InheritedMethods = boost::describe::mod_protected | boost::describe::mod_function;
  static constexpr unsigned StaticFields = Hidden | boost::describe::mod_static;
  static constexpr unsigned StaticMethods = Methods | boost::describe::mod_static;

  template <class T>
  static std::string NameOf() {
    return FullTypeName<T>();
  }
  template <class Object>
  static std::string NameOf(const Object& obj) {
    return FullTypeName(typeid(obj));
  }
  template <class Object>
  static std::string MissingMethod(const Object& obj, std::string_view methodName) {
    return "Method " + std::string(methodName) + " on object of type " + NameOf(obj) + " not found";
  }
  static void ReportMissing(const std::string& text) { Engine::Log::Exception(Engine::ArgumentError(text)); }

  template <class Object, class = void>
  struct BaseType {
    using type = Object;
  };
  template <class Object>
  struct BaseType<Object, std::enable_if_t<boost::describe::has_describe_bases<Object>::value>> {
    template <class... Bases>
    static auto First(boost::mp11::mp_list<Bases...>) -> Object;
    template <class First_, class... Bases>
    static auto First(boost::mp11::mp_list<First_, Bases...>) -> typename First_::type;
    using type = decltype(First(
        boost::mp11::mp_rename<boost::describe::describe_bases<Object, boost::describe::mod_any_access>,
                               boost::mp11::mp_list>()));
  };
  template <class Object>
  using BaseOf = typename BaseType<std::remove_const_t<Object>>::type;

  // Calls `use` with the object as the published class that it really is.
  template <class Object, class Use>
  static std::invoke_result_t<Use, Object&> AsRuntimeType(Object& obj, Use use) {
    return AsOneOf(typename PublishedSubclasses<std::remove_const_t<Object>>::type(), obj, use);
  }
  template <class Object, class Use>
  static std::invoke_result_t<Use, Object&> AsOneOf(boost::mp11::mp_list<>, Object& obj, Use use) {
    return use(obj);
  }
  template <class First, class... Others, class Object, class Use>
  static std::invoke_result_t<Use, Object&> AsOneOf(boost::mp11::mp_list<First, Others...>, Object& obj,
                                                    Use use) {
    using Subclass = std::conditional_t<std::is_const_v<Object>, const First, First>;
    auto* own = dynamic_cast<Subclass*>(&obj);
    return own ? AsRuntimeType(*own, use) : AsOneOf(boost::mp11::mp_list<Others...>(), obj, use);
  }

  // Calls `use` with the pointer to the member of that name; false when the class publishes none.
  template <class Type, unsigned kind, class Use>
  static bool Visit(std::string_view name, Use use) {
    bool found = false;
    if constexpr (boost::describe::has_describe_members<std::remove_const_t<Type>>::value) {
      boost::mp11::mp_for_each<boost::describe::describe_members<std::remove_const_t<Type>, kind>>(
          [&](auto member) {
            if (!found && name == member.name) {
              found = true;
              use(member.pointer);
            }
          });
    }
    if constexpr ((kind == Methods || kind == InheritedMethods) &&
                  boost::describe::has_describe_bases<std::remove_const_t<Type>>::value) {
      boost::mp11::mp_for_each<
          boost::describe::describe_bases<std::remove_const_t<Type>, boost::describe::mod_public>>(
          [&]<class Base>(Base) {
            found = found || Visit<typename Base::type, InheritedMethods>(name, use);
          });
    }
    return found;
  }

  template <class T, class Value>
  static T Convert(const Value& value) {
    if constexpr (std::is_same_v<T, std::remove_cvref_t<Value>>) {
      return value;
    } else if constexpr (std::is_class_v<std::remove_cvref_t<Value>> &&
                         std::is_convertible_v<const Value&, T>) {
      return value;
    } else if constexpr (std::is_pointer_v<T> && requires { static_cast<T>(value.get()); }) {
      return value.get();
    } else if constexpr (std::is_pointer_v<T> && std::is_pointer_v<Value> &&
                         std::is_convertible_v<Value, T>) {
      return value;
    } else {
      throw Engine::InvalidCastError();
    }
  }
  template <class Target, class Value>
  static void Assign(Target& target, const Value& value) {
    constexpr bool sameKind = std::is_arithmetic_v<Target> == std::is_arithmetic_v<Value>;
    if constexpr (sameKind && std::is_assignable_v<Target&, const Value&>) {
      target = value;
    } else {
      throw Engine::InvalidCastError();
    }
  }

  template <class T, class Type, class Object>
  static T GetField(const Object& obj, std::string_view fieldName, const char* preposition) {
    T result{};
    const bool found =
        Visit<Type, Fields>(fieldName, [&](auto pointer) { result = Convert<T>(obj.*pointer); });
    if (!found) {
      ReportMissing("Field " + std::string(fieldName) + " of type " + NameOf<T>() + " not found " +
                    preposition + " object of type " + NameOf(obj));
    }
    return result;
  }
  template <class T, class Type, class Object>
  static T GetProperty(Object& obj, std::string_view propertyName) {
    T result{};
    const bool found = Visit<Type, Methods>(propertyName, [&](auto method) { Call(result, method, obj); });
    if (!found) {
      ReportMissing("Property " + std::string(propertyName) + " of type " + NameOf<T>() +
                    " not found on object of type " + NameOf(obj));
    }
    return result;
  }

  template <class T, class Type, unsigned kind, class... Args>
  static T CallMethod(std::string_view methodName, const std::string& missing, Args&... args) {
    if constexpr (std::is_void_v<T>) {
      if (!Visit<Type, kind>(methodName, [&](auto method) { Call(method, args...); })) {
        ReportMissing(missing);
      }
    } else {
      T result{};
      if (!Visit<Type, kind>(methodName, [&](auto method) { Call(result, method, args...); })) {
        ReportMissing(missing);
      }
      return result;
    }
  }
  template <class Method, class... Args>
    requires(std::is_pointer_v<Method> || std::is_member_pointer_v<Method>)
  static void Call(Method method, Args&... args) {
    if constexpr (std::is_invocable_v<Method, Args&...>) {
      std::invoke(method, args...);
    } else {
      throw Engine::ArgumentError("The arguments do not fit the method.");
    }
  }
  // A method without a result leaves the default value.
  template <class T, class Method, class... Args>
    requires(std::is_pointer_v<Method> || std::is_member_pointer_v<Method>)
  static void Call(T& result, Method method, Args&... args) {
    if constexpr (!std::is_invocable_v<Method, Args&...>) {
      throw Engine::ArgumentError("The arguments do not fit the method.");
    } else if constexpr (std::is_void_v<std::invoke_result_t<Method, Args&...>>) {
      std::invoke(method, args...);
    } else {
      result = Convert<T>(std::invoke(method, args...));
    }
  }
};

}  // namespace QuillonCore::Utilities::Extensions
