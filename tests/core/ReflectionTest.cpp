/*
 * Checks access to class members by name through ReflectionExtensions, against a small hierarchy
 * described with Boost.Describe. Service and Market list their members for lookup, and the
 * PublishedSubclasses specialisation ties Market to Service, so that a Service reference can lead
 * to Market's members. The tests read, write and call members by text and compare results and log
 * lines. A name that isn't found gives a default value and a log entry, while a found field of
 * another type throws.
 */
#include <gmock/gmock.h>

#include "core/utilities/ReflectionExtensions.h"
#include "support/Stage.h"

namespace {

using QuillonCore::Utilities::Extensions::ReflectionExtensions;

class Service {
 public:
  virtual ~Service() = default;
  int open = 1;

 protected:
  int Retries() const { return _retries; }

 private:
  int Secret() const { return 1; }
  int _retries = 3;
  std::unique_ptr<std::string> _owner = std::make_unique<std::string>("shop");

  // The lists hold the bases, then the public, protected and private members. A member missing
  // here has no descriptor, so extend the lists along with the class.
  BOOST_DESCRIBE_CLASS(Service, (), (open), (Retries), (_retries, _owner, Secret))
};

class Market : public Service {
 public:
  int opened = 0;

 private:
  std::string _name = "market";
  inline static int _count = 7;

  void Open(int times) { opened += times; }
  int Opened() const { return opened; }
  Engine::Task<int> Load() { co_return opened; }
  Engine::Task<int> Fail() {
    throw Engine::InvalidOperationError("closed");
    // Never reached, but it makes Fail a coroutine, so the throw goes to the task's promise
    // instead of straight out of the call.
    co_return 0;
  }
  // Not a coroutine: it hands back an empty task, whose Result is expected to throw
  // NullReferenceError.
  Engine::Task<int> Forget() { return {}; }
  static int Twice(int value) { return 2 * value; }

  BOOST_DESCRIBE_CLASS(Market, (Service), (opened), (),
                       (_name, _count, Open, Opened, Load, Fail, Forget, Twice))
};

}  // namespace

// A specialisation must stand in a namespace that encloses the template, so the unnamed namespace
// is closed here and reopened below.
template <>
struct QuillonCore::Utilities::Extensions::PublishedSubclasses<Service> {
  using type = boost::mp11::mp_list<Market>;
};

namespace {

TEST(Reflection, SearchesWhatAnObjectReallyIsAndWhatItInherits) {
  Stage stage;
  Market market;
  Service& service = market;
  EXPECT_EQ(ReflectionExtensions::GetReflectedField<std::string>(service, "_name"), "market");
  EXPECT_EQ(ReflectionExtensions::GetBaseTypeReflectedField<int>(service, "_retries"), 3);
  EXPECT_EQ(ReflectionExtensions::GetReflectedProperty<int>(service, "Retries"), 3);
  // Secret would return 1, so the 0 shows that its body did not run.
  EXPECT_EQ(ReflectionExtensions::CallViaReflection<int>(service, "Secret"), 0);  // private to the base
  EXPECT_TRUE(stage.Logged("Method Secret on object of type Market not found"));
}

TEST(Reflection, ReadsWritesAndCallsWhatAClassPublishes) {
  Stage stage;
  Market market;
  EXPECT_EQ(ReflectionExtensions::GetReflectedField<std::string>(market, "_name"), "market");
  EXPECT_EQ(ReflectionExtensions::GetBaseTypeReflectedField<int>(market, "_retries"), 3);
  EXPECT_EQ(*ReflectionExtensions::GetBaseTypeReflectedField<std::string*>(market, "_owner"), "shop");
  ReflectionExtensions::SetReflectedField(market, "_name", "bazaar");
  EXPECT_EQ(ReflectionExtensions::GetReflectedField<std::string>(market, "_name"), "bazaar");

  ReflectionExtensions::CallViaReflection(market, "Open", 2);
  EXPECT_EQ(ReflectionExtensions::CallViaReflection<int>(market, "Opened"), 2);
  EXPECT_EQ(ReflectionExtensions::GetReflectedProperty<int>(market, "Opened"), 2);
  EXPECT_EQ(ReflectionExtensions::CallAsyncViaReflection<int>(market, "Load").Result(), 2);

  EXPECT_EQ((ReflectionExtensions::CallStaticViaReflection<Market, int>("Twice", 4)), 8);
  ReflectionExtensions::SetReflectedStaticField<Market>("_count", 8);
  EXPECT_EQ((ReflectionExtensions::GetReflectedStaticField<int, Market>("_count")), 8);
}

TEST(Reflection, MissingMembersAreLoggedAndWrongTypesRefused) {
  Stage stage;
  Market market;
  EXPECT_EQ(ReflectionExtensions::GetReflectedField<int>(market, "_retries"), 0);  // of the base
  EXPECT_TRUE(stage.Logged("Field _retries of type int not found for object of type Market"));
  // A new Market holds 0 in opened anyway; it is the log line that shows the lookup missed.
  EXPECT_EQ(ReflectionExtensions::GetReflectedField<int>(market, "opened"), 0);  // public
  EXPECT_TRUE(stage.Logged("Field opened of type int not found"));
  ReflectionExtensions::CallViaReflection(market, "Close");
  EXPECT_TRUE(stage.Logged("Method Close on object of type Market not found"));
  // With no such method the caller still gets a finished task, not an empty one.
  EXPECT_TRUE(ReflectionExtensions::CallAsyncViaReflection(market, "Close").Succeeded());
  EXPECT_TRUE(stage.Logged("Method Close on object of type Market not found"));

  EXPECT_THROW(ReflectionExtensions::GetReflectedField<int>(market, "_name"), Engine::InvalidCastError);
  EXPECT_THROW(ReflectionExtensions::CallAsyncViaReflection<int>(market, "Fail").Result(),
               Engine::InvalidOperationError);
  EXPECT_THROW(ReflectionExtensions::CallAsyncViaReflection<int>(market, "Forget").Result(),
               Engine::NullReferenceError);
}

}  // namespace
