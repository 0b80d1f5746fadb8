# The headers of the standard library and of GoogleTest are parsed once a build folder instead of once a file.
function(precompile name header)
  string(TOUPPER "${CMAKE_BUILD_TYPE}" type)
  separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}}")
  get_target_property(house_options house_rules INTERFACE_COMPILE_OPTIONS)
  set(source ${PROJECT_SOURCE_DIR}/cmake/${header})
  add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/${name}.pch
    COMMAND ${CMAKE_CXX_COMPILER} -std=c++20 ${flags} ${house_options} -x c++-header ${source} -o ${name}.pch
            -Xclang -fno-pch-timestamp -fpch-instantiate-templates
    DEPENDS ${source} ${PROJECT_SOURCE_DIR}/cmake/Standard.h WORKING_DIRECTORY ${CMAKE_BINARY_DIR} VERBATIM)
  add_custom_target(${name}_headers DEPENDS ${CMAKE_BINARY_DIR}/${name}.pch)

  # Lets ccache tell precompiled headers apart by what is in them, not by the folder where they were made.
  file(SHA256 ${source} own)
  file(SHA256 ${PROJECT_SOURCE_DIR}/cmake/Standard.h standard)
  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/${name}.pch.sum CONTENT "${own}${standard}")
endfunction()

function(use_precompiled name folder)
  get_property(targets DIRECTORY ${folder} PROPERTY BUILDSYSTEM_TARGETS)
  if(TRAY_SANITIZE)
    list(REMOVE_ITEM targets engine)  # optimised more than the headers were
  endif()
  foreach(target ${targets})
    add_dependencies(${target} ${name}_headers)
    target_compile_options(${target} PRIVATE "SHELL:-include-pch ${name}.pch")
  endforeach()
endfunction()

if(NOT TRAY_APART AND NOT TRAY_FUZZ AND CMAKE_CXX_COMPILER_ID STREQUAL "Clang")
  precompile(standard Standard.h)
  precompile(testing Testing.h)
  foreach(folder src bench tools)
    use_precompiled(standard ${folder})
  endforeach()
  use_precompiled(testing tests)
endif()
