// What every test reads; see Precompiled.cmake.
#define GTEST_HAS_PTHREAD 1  // as its CMake target says
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Ground.h"
