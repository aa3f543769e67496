# add_room(NAME [FOLDER folder] [WITHOUT regex] [USES room...])
#
# A library of all sources below the folder, but for Main.cpp and those that match WITHOUT. It links the rooms that it
# USES, and the build stops where one of its files includes a header of any other.
function(add_room name)
    cmake_parse_arguments(ROOM "" "FOLDER;WITHOUT" "USES" ${ARGN})
    cmake_path(APPEND CMAKE_CURRENT_SOURCE_DIR ${ROOM_FOLDER} OUTPUT_VARIABLE folder)
    file(GLOB_RECURSE files CONFIGURE_DEPENDS ${folder}/*.cpp ${folder}/*.h)
    list(FILTER files EXCLUDE REGEX "/Main\\.cpp$")
    if(ROOM_WITHOUT)
        list(FILTER files EXCLUDE REGEX "^${folder}/${ROOM_WITHOUT}")
    endif()

    file(RELATIVE_PATH reach ${PROJECT_SOURCE_DIR} ${folder})
    foreach(used IN LISTS ROOM_USES)
        get_target_property(more ${used} ROOM_REACH)
        list(APPEND reach ${more})
    endforeach()
    list(REMOVE_DUPLICATES reach)
    list(JOIN reach "|" allowed)
    add_custom_command(
        OUTPUT ${name}.includes-checked
        COMMAND ${PROJECT_SOURCE_DIR}/tools/check-includes ${name}.includes-checked "${allowed}" ${files}
        DEPENDS ${files}
        COMMENT "Checking what ${name} includes"
        VERBATIM)
    add_custom_target(${name}-includes DEPENDS ${name}.includes-checked)

    add_library(${name} STATIC ${files} ${PROJECT_SOURCE_DIR}/cmake/Precompiled.h)
    add_dependencies(${name} ${name}-includes)
    set_target_properties(${name} PROPERTIES ROOM_REACH "${reach}" LINKER_LANGUAGE CXX)
    target_include_directories(${name} PUBLIC ${PROJECT_SOURCE_DIR})
    target_link_libraries(${name} PUBLIC ${ROOM_USES})
    target_precompile_headers(${name} PRIVATE ${PROJECT_SOURCE_DIR}/cmake/Precompiled.h)
endfunction()
