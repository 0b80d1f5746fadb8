/*
 * Sends log lines to a Java object through the platform bridge. The public operations differ only
 * in the method name that they pass on; the overloads of Call arrange one or two texts into an
 * argument list, and Send makes the call on an object that it keeps.
 */
#pragma once

#include "engine/base/Run.h"
#include "platform/bridge/Bridge.h"

namespace Quillon::Android {

// The way to the logging plug-in. Each operation takes a message, or a tag and a message.
class NativeLogger {
 public:
  // Looked up at run time, so it must match the full name of the Java class.
  static constexpr const char* NativeLoggerClassName = "com.brisoka.android.nativeplugins.NativeLogger";

  static void Verbose(const auto&... texts) { Call("v", texts...); }
  static void Debug(const auto&... texts) { Call("d", texts...); }
  static void Info(const auto&... texts) { Call("i", texts...); }
  static void Warning(const auto&... texts) { Call("w", texts...); }
  static void Error(const auto&... texts) { Call("e", texts...); }
  static void Wtf(const auto&... texts) { Call("wtf", texts...); }

 private:
  // The two overloads fix what the operations accept: a message, or a tag and then a message. Any
  // other number of texts doesn't compile.
  static void Call(const char* method, const std::string& message) { Send(method, {message}); }
  static void Call(const char* method, const std::string& tag, const std::string& message) {
    Send(method, {tag, message});
  }
  static void Send(const char* method, const Platform::BridgeValues& texts) {
    struct Plugin {
      Platform::BridgeValue::Object object = Platform::Bridge::Current().Create(NativeLoggerClassName);
    };
    // Static, so the object is kept between calls; the initializer of Plugin's member creates it,
    // not each log line.
    static Engine::RunLocal<Plugin> plugin;
    Platform::Bridge::Current().Call(plugin->object, method, texts);
  }
};

}  // namespace Quillon::Android
