# Headers that most files read are parsed once a build folder instead of once a file: the standard library for
# the lower floors, these floors too for the features, and GoogleTest besides for the tests.
function(precompile name header)
  string(TOUPPER "${CMAKE_BUILD_TYPE}" type)
  separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}}")
  get_target_property(house_options house_rules INTERFACE_COMPILE_OPTIONS)
  set(compile ${CMAKE_CXX_COMPILER} -std=c++20 ${flags} ${house_options} -I${PROJECT_SOURCE_DIR}/src
              -x c++-header ${PROJECT_SOURCE_DIR}/cmake/${header})
  add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/${name}.pch
    COMMAND ${compile} -o ${name}.pch -MD -MF ${name}.d -Xclang -fno-pch-timestamp -fpch-instantiate-templates
    # Lets ccache tell precompiled headers apart by what is in them, not by the folder where they were made.
    COMMAND ${compile} -E -P -o ${name}.text
    COMMAND sh -c "sha256sum <${name}.text >${name}.pch.sum"
    DEPFILE ${CMAKE_BINARY_DIR}/${name}.d WORKING_DIRECTORY ${CMAKE_BINARY_DIR}
    COMMAND_EXPAND_LISTS VERBATIM)
  add_custom_target(${name}_headers DEPENDS ${CMAKE_BINARY_DIR}/${name}.pch)
endfunction()

function(use_precompiled name)
  foreach(target ${ARGN})
    add_dependencies(${target} ${name}_headers)
    target_compile_options(${target} PRIVATE "SHELL:-include-pch ${name}.pch")
  endforeach()
endfunction()

# Others than Ninja compile in folders of their own, where they would not find them.
if(CMAKE_GENERATOR STREQUAL "Ninja" AND NOT TRAY_APART AND NOT TRAY_FUZZ)
  precompile(standard Standard.h)
  precompile(ground Ground.h)
  precompile(testing Testing.h)

  foreach(folder src bench tools tests)
    get_property(in_${folder} DIRECTORY ${folder} PROPERTY BUILDSYSTEM_TARGETS)
  endforeach()
  set(lower_floors platform core framework presentation kit)
  list(REMOVE_ITEM in_src engine ${lower_floors})
  if(NOT TRAY_FAST_ENGINE)  # else it is optimised more than the headers were
    list(APPEND lower_floors engine)
  endif()
  use_precompiled(standard ${lower_floors} ${in_bench} ${in_tools})
  use_precompiled(ground ${in_src})
  use_precompiled(testing ${in_tests})
endif()
