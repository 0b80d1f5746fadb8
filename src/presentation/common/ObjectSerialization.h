#pragma once

#include "core/nrbf/NrbfForm.h"

// Include this in source files only.
namespace LoomwickCommon::Extensions {

// Whatever has an Nrbf::Form, to bytes and back.
class ObjectSerialization {
 public:
  // No bytes for no object.
  template <class T>
  static Engine::Bytes SerializeToByteArray(const T* object) {
    return object ? Nrbf::Write(Nrbf::Form<T>::Write(*object)) : Engine::Bytes();
  }

  // None for no bytes. Broken ones are a FormatError, those of another type an InvalidCastError.
  template <class T>
  static std::optional<T> Deserialize(Engine::ByteView byteArray, const Nrbf::Binder& binder = {}) {
    if (byteArray.empty()) return std::nullopt;
    return Nrbf::Form<T>::Read(Nrbf::Read(byteArray, binder));
  }
};

}  // namespace LoomwickCommon::Extensions
