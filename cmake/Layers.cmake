# How every target of the project is compiled, and how a folder becomes a library.
add_library(house_rules INTERFACE)
target_include_directories(house_rules INTERFACE ${PROJECT_SOURCE_DIR}/src)
target_compile_options(house_rules INTERFACE -Wall -Wextra -Werror -Wno-missing-field-initializers)
if(TRAY_SANITIZE)
  target_compile_options(house_rules INTERFACE -fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
  target_link_options(house_rules INTERFACE -fsanitize=address,undefined)
endif()
find_program(MOLD mold)
if(MOLD)
  target_link_options(house_rules INTERFACE -fuse-ld=mold)
endif()

# add_layer(name): one static library from every source file below src/name.
# Game layers may call each other through their interfaces, so programs link them as one group.
function(add_layer name)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${name}/*.cpp)
  if(NOT sources)
    return()
  endif()
  add_library(${name} STATIC ${sources})
  # Where a build that isn't installed finds the assets; only the files that look for them know.
  set(storage ${sources})
  list(FILTER storage INCLUDE REGEX "/engine/storage/")
  set_source_files_properties(${storage} PROPERTIES COMPILE_DEFINITIONS "TRAY_ASSETS=\"${PROJECT_SOURCE_DIR}/assets\"")
  target_link_libraries(${name} PUBLIC house_rules outside)
  set_property(GLOBAL APPEND PROPERTY TRAY_LAYERS ${name})
endfunction()

# link_game(target): links every layer into a program.
function(link_game target)
  get_property(layers GLOBAL PROPERTY TRAY_LAYERS)
  list(JOIN layers "," group)
  target_link_libraries(${target} PRIVATE "$<LINK_GROUP:RESCAN,${group}>" house_rules outside)
endfunction()
