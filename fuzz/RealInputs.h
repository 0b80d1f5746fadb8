// Some runs start from something real, so that the fuzzer needn't find the format first.
#pragma once

#include <algorithm>

#include "engine/data/Bytes.h"

// What the run with this seed starts from; none when it goes on from what the fuzzer has found. Each target
// that includes this file says it.
Engine::Bytes RealInput(unsigned int seed);

extern "C" std::size_t LLVMFuzzerMutate(std::uint8_t* data, std::size_t size, std::size_t largest);
extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size, std::size_t largest,
                                               unsigned int seed) {
  if (const Engine::Bytes real = RealInput(seed); !real.empty()) {
    size = std::min(real.size(), largest);
    std::copy_n(real.begin(), size, data);
  }
  return LLVMFuzzerMutate(data, size, largest);
}
