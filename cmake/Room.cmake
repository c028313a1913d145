# A room is one folder of sources: a target of its own that sees the headers of the rooms it uses,
# and of those below them. An include that looks up doesn't compile.
#
#   room(game/sound USES game/resources engine/sound LIBRARIES OpenAL::OpenAL)
#
# Its tests are all the files of the same folder below tests/.

find_package(GTest REQUIRED)

function(room_target VARIABLE PATH)
  string(REPLACE "/" "-" NAME ${PATH})
  set(${VARIABLE} ${NAME} PARENT_SCOPE)
endfunction()

function(room PATH)
  cmake_parse_arguments(ROOM "" "" "USES;LIBRARIES" ${ARGN})
  room_target(NAME ${PATH})

  set(EVERYTHING_BELOW)
  foreach(USED ${ROOM_USES})
    room_target(USED_NAME ${USED})
    get_property(BELOW GLOBAL PROPERTY BELOW_${USED_NAME})
    list(APPEND EVERYTHING_BELOW ${BELOW} ${USED_NAME})
    list(APPEND USED_NAMES ${USED_NAME})
  endforeach()
  list(REMOVE_DUPLICATES EVERYTHING_BELOW)
  set_property(GLOBAL PROPERTY BELOW_${NAME} ${EVERYTHING_BELOW})

  # An include names no folder, and a class has its file's name: a second one would hide the first without a word.
  file(GLOB HEADERS RELATIVE ${CMAKE_SOURCE_DIR}/${PATH} CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${PATH}/*.h)
  foreach(HEADER ${HEADERS})
    get_property(OTHER GLOBAL PROPERTY ROOM_OF_${HEADER})
    if(OTHER)
      message(FATAL_ERROR "${OTHER} and ${PATH} both have a ${HEADER}")
    endif()
    set_property(GLOBAL PROPERTY ROOM_OF_${HEADER} ${PATH})
  endforeach()

  # Object libraries, so that classes which only content names are linked as well.
  file(GLOB SOURCES CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${PATH}/*.cpp)
  if(SOURCES)
    add_library(${NAME} OBJECT ${SOURCES})
    target_include_directories(${NAME} PUBLIC ${CMAKE_SOURCE_DIR}/${PATH})
    target_link_libraries(${NAME} PUBLIC ${USED_NAMES} ${ROOM_LIBRARIES})
    use_library_headers(${NAME})
  else()
    add_library(${NAME} INTERFACE)
    target_include_directories(${NAME} INTERFACE ${CMAKE_SOURCE_DIR}/${PATH})
    target_link_libraries(${NAME} INTERFACE ${USED_NAMES} ${ROOM_LIBRARIES})
  endif()

  file(GLOB TESTS CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${PATH}/*.cpp)
  if(TESTS)
    room_executable(test-${NAME} SOURCES ${TESTS} USES ${PATH} LIBRARIES folders GTest::gtest_main)
    add_test(NAME ${PATH} COMMAND test-${NAME} --gtest_brief=1)
    set_tests_properties(${PATH} PROPERTIES ENVIRONMENT
      "SDL_VIDEODRIVER=offscreen;ALSOFT_DRIVERS=null;LIBGL_ALWAYS_SOFTWARE=1")
  endif()
endfunction()

# A program that links the rooms it uses, and all rooms below them.
function(room_executable NAME)
  cmake_parse_arguments(PROGRAM "" "" "SOURCES;USES;LIBRARIES" ${ARGN})
  add_executable(${NAME} ${PROGRAM_SOURCES})
  foreach(USED ${PROGRAM_USES})
    room_target(USED_NAME ${USED})
    get_property(BELOW GLOBAL PROPERTY BELOW_${USED_NAME})
    list(APPEND ROOMS ${BELOW} ${USED_NAME})
  endforeach()
  list(REMOVE_DUPLICATES ROOMS)
  target_link_libraries(${NAME} PRIVATE ${ROOMS} ${PROGRAM_LIBRARIES})
  use_library_headers(${NAME})
endfunction()
