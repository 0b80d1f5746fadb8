# The standard headers are parsed once a build folder, which halves the time of a build. The release build goes
# without, so that a forgotten #include shows.
if(TRAY_FUZZ OR NOT CMAKE_CXX_COMPILER_ID STREQUAL "Clang" OR CMAKE_BUILD_TYPE STREQUAL "Release")
  return()
endif()

string(TOUPPER "${CMAKE_BUILD_TYPE}" type)
separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}}")
get_target_property(house_options house_rules INTERFACE_COMPILE_OPTIONS)
set(source ${PROJECT_SOURCE_DIR}/cmake/Standard.h)
add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/standard.pch
  COMMAND ${CMAKE_CXX_COMPILER} -std=c++20 ${flags} ${house_options} -x c++-header ${source} -o standard.pch
          -Xclang -fno-pch-timestamp -fpch-instantiate-templates
  DEPENDS ${source} WORKING_DIRECTORY ${CMAKE_BINARY_DIR} VERBATIM)
add_custom_target(standard_headers DEPENDS ${CMAKE_BINARY_DIR}/standard.pch)
target_compile_options(house_rules INTERFACE "SHELL:-include-pch standard.pch")

# Lets ccache tell precompiled headers apart by what is in them, not by the folder where they were made.
file(SHA256 ${source} sum)
file(WRITE ${CMAKE_BINARY_DIR}/standard.pch.sum "${sum}")
