/*
 * Keeps the published types and resolves class and member names among them anew at each request.
 * GetProperty, Invoke and the two handler methods run inside Guarded: Find looks up the wanted
 * function of the member, which is then called with the caller's objects. A type must have been
 * published before a request names it.
 */
#include "core/corelib/ReflectionHelper.h"

#include <deque>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"

namespace Corvanto::Core {

namespace {

// A deque, because adding at its end leaves the existing elements in place. FindType and
// FindAllTypes hand out pointers to them, which a growing vector would invalidate.
Engine::RunLocal<std::deque<ReflectedType>> types;

// The part of a member that does what is asked of it.
template <class Part>
const Part& Find(const std::string& className, const std::string& memberName,
                 Part ReflectedType::Member::*part) {
  // Only the full name counts here. An unknown one is logged by FindType, and once more by Guarded
  // with the error thrown below.
  const ReflectedType* type = ReflectionHelper::FindType(className, false);
  if (!type) {
    throw Engine::NullReferenceError();
  }
  auto member = type->members.find(memberName);
  // A member may exist without the wanted part: a method with parameters has no `get`, a plain
  // field no `invoke`.
  if (member == type->members.end() || !(member->second.*part)) {
    throw Engine::NullReferenceError();
  }
  return member->second.*part;
}

// Also catches what the called member itself throws. The empty result looks the same as that of a
// void method that succeeded, so callers can tell them apart only by the log.
std::any Guarded(const std::string& failure, const std::function<std::any()>& action) {
  try {
    return action();
  } catch (...) {
    Engine::Log::Info("Reflection: Failed to " + failure + ": " + Engine::TextOf(std::current_exception()));
    return {};
  }
}

// Both parts are found and the handler is made before the list is touched, so a failure up to
// there changes nothing. Removing builds a new callback from the same target and method instead of
// using the one that was added.
void UpdateEventHandler(bool add, const std::string& publisherClassName,
                        const std::string& publisherEventName, const std::any& publisher,
                        const std::string& targetClassName, const std::string& targetMethodName,
                        const std::any& target) {
  Guarded("remove handler " + publisherClassName + "." + publisherEventName, [&] {
    const auto& change = Find(publisherClassName, publisherEventName, &ReflectedType::Member::changeHandlers);
    const auto& makeHandler = Find(targetClassName, targetMethodName, &ReflectedType::Member::makeHandler);
    change(publisher, makeHandler(target), add);
    return std::any();
  });
}

}  // namespace

void ReflectionHelper::Publish(ReflectedType type) {
  types->push_back(std::move(type));
}

// A full name always goes before a short one, and of several types with the same full name the
// first published is taken. A miss is logged even if the caller is only asking.
const ReflectedType* ReflectionHelper::FindType(const std::string& typeName, bool unknownNamespace) {
  auto found = FindAllTypes(typeName, false);
  if (!found.empty()) {
    return found.front();
  }
  if (unknownNamespace) {
    found = FindAllTypes(typeName, true);
  }
  if (!found.empty()) {
    return found.back();
  }
  Engine::Log::Info("Reflection: Failed to find type " + typeName);
  return nullptr;
}

// Compares either the short name or the full one, not both, and gives the matches in the order of
// publishing. FindType relies on that order for its first and last. No match gives an empty list
// without a log entry.
std::vector<const ReflectedType*> ReflectionHelper::FindAllTypes(const std::string& typeName,
                                                                 bool unknownNamespace) {
  std::vector<const ReflectedType*> found;
  for (const ReflectedType& type : *types) {
    if ((unknownNamespace ? type.shortName : type.fullName) == typeName) {
      found.push_back(&type);
    }
  }
  return found;
}

std::any ReflectionHelper::GetProperty(const std::string& className, const std::string& propertyName,
                                       const std::any& target) {
  return Guarded("get property " + className + "." + propertyName,
                 [&] { return Find(className, propertyName, &ReflectedType::Member::get)(target); });
}

// The number and types of the arguments are checked by the `invoke` function itself, and a
// mismatch is logged like any other failure.
std::any ReflectionHelper::Invoke(const std::string& className, const std::string& methodName,
                                  const std::any& target, const std::vector<std::any>& arguments) {
  return Guarded("call " + className + "." + methodName, [&] {
    return Find(className, methodName, &ReflectedType::Member::invoke)(target, arguments);
  });
}

void ReflectionHelper::AddEventHandler(const std::string& publisherClassName,
                                       const std::string& publisherEventName, const std::any& publisher,
                                       const std::string& targetClassName,
                                       const std::string& targetMethodName, const std::any& target) {
  UpdateEventHandler(true, publisherClassName, publisherEventName, publisher, targetClassName,
                     targetMethodName, target);
}

void ReflectionHelper::RemoveEventHandler(const std::string& publisherClassName,
                                          const std::string& publisherEventName, const std::any& publisher,
                                          const std::string& targetClassName,
                                          const std::string& targetMethodName, const std::any& target) {
  UpdateEventHandler(false, publisherClassName, publisherEventName, publisher, targetClassName,
                     targetMethodName, target);
}

}  // namespace Corvanto::Core
