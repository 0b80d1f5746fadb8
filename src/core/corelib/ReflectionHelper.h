#pragma once

#include <any>
#include <functional>
#include <map>
#include <string>
#include <vector>

namespace Corvanto::Core {

// What a type lets others use by name. Objects travel as std::any holding a pointer to them.
struct ReflectedType {
  struct Member {
    std::function<std::any(const std::any& target)> get;
    std::function<std::any(const std::any& target, const std::vector<std::any>& arguments)> invoke;
    std::function<std::any(const std::any& target)> makeHandler;  // a callback of this method
    std::function<void(const std::any& publisher, const std::any& handler, bool add)> changeHandlers;
  };

  std::string fullName, shortName;
  std::map<std::string, Member, std::less<>> members;
};

// Finds types and uses their members by name, as far as they were published (see PublishType.h). Whatever
// fails is logged and gives an empty value.
class ReflectionHelper {
 public:
  static void Publish(ReflectedType type);

  // By its full name; with `unknownNamespace` also by its short one, of which the last published counts.
  static const ReflectedType* FindType(const std::string& typeName, bool unknownNamespace);
  static std::vector<const ReflectedType*> FindAllTypes(const std::string& typeName, bool unknownNamespace);

  static std::any GetProperty(const std::string& className, const std::string& propertyName,
                              const std::any& target);
  static std::any Invoke(const std::string& className, const std::string& methodName, const std::any& target,
                         const std::vector<std::any>& arguments);

  // Connects a method of `target` with a callback list of `publisher`.
  static void AddEventHandler(const std::string& publisherClassName, const std::string& publisherEventName,
                              const std::any& publisher, const std::string& targetClassName,
                              const std::string& targetMethodName, const std::any& target);
  static void RemoveEventHandler(const std::string& publisherClassName, const std::string& publisherEventName,
                                 const std::any& publisher, const std::string& targetClassName,
                                 const std::string& targetMethodName, const std::any& target);
};

}  // namespace Corvanto::Core
