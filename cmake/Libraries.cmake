# The libraries that the engine stands on, gathered behind one target.
set(CMAKE_FIND_USE_SYSTEM_ENVIRONMENT_PATH OFF)  # the folders in PATH may have other versions, as those of conda
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(Boost 1.77 REQUIRED)
find_package(fmt REQUIRED)
find_package(nlohmann_json REQUIRED)
find_package(ZLIB REQUIRED)
find_package(OpenSSL REQUIRED)
find_package(CURL REQUIRED)
find_package(ICU REQUIRED COMPONENTS i18n uc data)
find_package(box2d 2.4 REQUIRED)
find_package(OpenAL REQUIRED)
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)
pkg_check_modules(SDL REQUIRED IMPORTED_TARGET sdl2 SDL2_image SDL2_ttf x11 xscrnsaver)
pkg_check_modules(GIO REQUIRED IMPORTED_TARGET gio-2.0)
pkg_check_modules(SNDFILE REQUIRED IMPORTED_TARGET sndfile)
pkg_check_modules(PUGIXML REQUIRED IMPORTED_TARGET pugixml)
unset(CMAKE_FIND_USE_SYSTEM_ENVIRONMENT_PATH)

add_library(outside INTERFACE)
target_link_libraries(outside INTERFACE
  Threads::Threads Boost::boost fmt::fmt nlohmann_json::nlohmann_json ZLIB::ZLIB
  OpenSSL::SSL OpenSSL::Crypto CURL::libcurl ICU::i18n ICU::uc ICU::data box2d::box2d
  OpenAL::OpenAL PkgConfig::SDL PkgConfig::SNDFILE PkgConfig::PUGIXML)
