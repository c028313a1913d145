# The headers of libraries that most files see are read once. They are no part of the sources: each file still includes
# what it uses.
find_package(fmt REQUIRED)
find_package(glm REQUIRED)

file(WRITE ${CMAKE_BINARY_DIR}/library-headers.cpp "")
add_library(library-headers OBJECT ${CMAKE_BINARY_DIR}/library-headers.cpp)
target_link_libraries(library-headers fmt::fmt glm::glm)
target_precompile_headers(library-headers PRIVATE
  <algorithm> <filesystem> <functional> <map> <memory> <optional> <random> <string> <variant> <vector>
  <fmt/format.h> <glm/glm.hpp> <glm/gtc/matrix_transform.hpp> <glm/gtc/quaternion.hpp>)

# An update of the system brings headers that have changed and yet are old, which ninja overlooks and the compiler
# refuses. What dpkg notes of a package is as young as its files are here. The compiler comes with headers of its own.
set(NOTES /var/lib/dpkg/info)
file(GLOB PACKAGES CONFIGURE_DEPENDS ${NOTES}/libc6-dev*.list ${NOTES}/linux-libc-dev*.list
  ${NOTES}/libstdc++-*-dev*.list ${NOTES}/libclang-common-*-dev*.list ${NOTES}/libfmt-dev*.list ${NOTES}/libglm-dev*.list)
set_property(SOURCE ${CMAKE_BINARY_DIR}/CMakeFiles/library-headers.dir/cmake_pch.hxx.cxx
  APPEND PROPERTY OBJECT_DEPENDS ${PACKAGES})

# What ccache compares in place of the compiled headers, whose every copy knows its own folder.
get_target_property(HEADERS library-headers PRECOMPILE_HEADERS)
file(WRITE ${CMAKE_BINARY_DIR}/CMakeFiles/library-headers.dir/cmake_pch.hxx.pch.sum
  "${CMAKE_CXX_COMPILER_VERSION} ${CMAKE_BUILD_TYPE} fmt ${fmt_VERSION} glm ${glm_VERSION} ${HEADERS}")

function(use_library_headers TARGET)
  set(COMPILED CMakeFiles/library-headers.dir/cmake_pch.hxx.pch)
  get_target_property(SOURCES ${TARGET} SOURCES)
  set_property(SOURCE ${SOURCES} APPEND PROPERTY OBJECT_DEPENDS ${CMAKE_BINARY_DIR}/${COMPILED})
  # Relative, as seen from the build folder: so ccache finds what other clones compiled.
  target_compile_options(${TARGET} PRIVATE -include-pch ${COMPILED})
endfunction()
