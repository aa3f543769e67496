# batch_sources(RESULT SIZE source...)
#
# Files that each include up to SIZE sources of one folder, so that a new source changes no other folder's batches. They name
# their sources from the top of the tree, and so are the same in every tree.
function(batch_sources result size)
    if(NOT VALDOR_BATCHES)
        set(${result} ${ARGN} PARENT_SCOPE)
        return()
    endif()
    set(batches "")
    foreach(source IN LISTS ARGN)
        file(RELATIVE_PATH source ${PROJECT_SOURCE_DIR} ${source})
        cmake_path(GET source PARENT_PATH folder)
        math(EXPR number "(0${count_${folder}}) / ${size}")
        math(EXPR count_${folder} "0${count_${folder}} + 1")
        set(batch ${CMAKE_BINARY_DIR}/batches/${folder}/${number}.cpp)
        list(APPEND batches ${batch})
        string(APPEND text_${folder}/${number}.cpp "#include \"${source}\"\n")
    endforeach()
    list(REMOVE_DUPLICATES batches)
    foreach(batch IN LISTS batches)
        file(RELATIVE_PATH name ${CMAKE_BINARY_DIR}/batches ${batch})
        set(before "")
        if(EXISTS ${batch})
            file(READ ${batch} before)
        endif()
        if(NOT before STREQUAL "${text_${name}}")
            file(WRITE ${batch} "${text_${name}}")
        endif()
    endforeach()
    set(${result} ${batches} PARENT_SCOPE)
endfunction()

# add_code(TARGET SOURCES source... [BATCH size] [HOT regex] [HEADERS <header>...])
#
# Gives the target its sources: in batches, over a precompiled header, and with VALDOR_HOT_FLAGS where their path matches HOT.
function(add_code target)
    cmake_parse_arguments(CODE "" "BATCH;HOT" "SOURCES;HEADERS" ${ARGN})
    list(TRANSFORM CODE_SOURCES PREPEND ${CMAKE_CURRENT_SOURCE_DIR}/ REGEX "^[^/]")
    if(CODE_BATCH)
        batch_sources(CODE_SOURCES ${CODE_BATCH} ${CODE_SOURCES})
    endif()
    target_sources(${target} PRIVATE ${CODE_SOURCES})
    target_include_directories(${target} PUBLIC ${PROJECT_SOURCE_DIR})
    add_dependencies(${target} precompiled)

    if(CODE_HOT)
        set(hot ${CODE_SOURCES})
        list(FILTER hot INCLUDE REGEX "${CODE_HOT}")
        list(FILTER CODE_SOURCES EXCLUDE REGEX "${CODE_HOT}")
        use_precompiled(SOURCES ${hot} HEADERS ${CODE_HEADERS} FLAGS ${VALDOR_HOT_FLAGS})
    endif()
    use_precompiled(SOURCES ${CODE_SOURCES} HEADERS ${CODE_HEADERS})
endfunction()

# A library of which every file is linked, also one that only data refers to: see LIST_TYPE.
function(add_whole_library name)
    add_library(${name} OBJECT)
    target_sources(${name} INTERFACE $<$<STREQUAL:$<TARGET_PROPERTY:TYPE>,EXECUTABLE>:$<TARGET_OBJECTS:${name}>>)
endfunction()

# add_room(NAME [FOLDER folder] [WITHOUT regex] [USES room...] [FLOORS floor...] [what add_code takes])
#
# A library of all sources below the folder, but for Main.cpp and those that match WITHOUT. It links the rooms that it USES, and
# the build stops where one of its files includes a header of any other, or of a floor above its own.
function(add_room name)
    cmake_parse_arguments(ROOM "" "FOLDER;WITHOUT;BATCH;HOT" "USES;FLOORS;HEADERS" ${ARGN})
    cmake_path(APPEND CMAKE_CURRENT_SOURCE_DIR ${ROOM_FOLDER} OUTPUT_VARIABLE folder)
    file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${folder} ${folder}/*.cpp ${folder}/*.h)
    list(FILTER files EXCLUDE REGEX "^Main\\.cpp$")
    if(ROOM_WITHOUT)
        list(FILTER files EXCLUDE REGEX "^${ROOM_WITHOUT}")
    endif()
    list(TRANSFORM files PREPEND ${folder}/)

    file(RELATIVE_PATH own ${PROJECT_SOURCE_DIR} ${folder})
    set(reach ${own})
    foreach(used IN LISTS ROOM_USES)
        get_target_property(more ${used} ROOM_REACH)
        list(APPEND reach ${more})
    endforeach()
    list(REMOVE_DUPLICATES reach)
    list(JOIN reach " " allowed)
    list(JOIN ROOM_FLOORS " " floors)
    add_custom_command(
        OUTPUT ${name}.includes-checked
        COMMAND ${PROJECT_SOURCE_DIR}/tools/check-includes ${own} "${ROOM_WITHOUT}" "${allowed}" "${floors}"
        COMMAND touch ${name}.includes-checked
        DEPENDS ${files}
        COMMENT "Checking what ${name} includes"
        VERBATIM)
    add_custom_target(${name}-includes DEPENDS ${name}.includes-checked)

    add_whole_library(${name})
    add_dependencies(${name} ${name}-includes)
    set_target_properties(${name} PROPERTIES ROOM_REACH "${reach}")
    target_link_libraries(${name} PUBLIC ${ROOM_USES})
    list(FILTER files INCLUDE REGEX "\\.cpp$")
    if(NOT ROOM_BATCH)
        set(ROOM_BATCH 16)
    endif()
    add_code(${name} SOURCES ${files} BATCH ${ROOM_BATCH} HOT "${ROOM_HOT}" HEADERS ${ROOM_HEADERS})
endfunction()
