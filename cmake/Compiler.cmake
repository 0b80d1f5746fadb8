# The game needs clang: with GCC its coroutines end in false warnings or wrong code, up to an error of the compiler itself.
if(NOT CMAKE_CXX_COMPILER)
  execute_process(COMMAND ${CMAKE_CURRENT_LIST_DIR}/../tools/compiler
    OUTPUT_VARIABLE clang OUTPUT_STRIP_TRAILING_WHITESPACE)
  if(NOT clang)
    message(FATAL_ERROR "The game needs clang 16 or later; tools/setup installs it.")
  endif()
  set(CMAKE_CXX_COMPILER ${clang})
endif()
