# One precompiled header for each set of flags, outside the tree: one that lay inside would carry the tree's path into every
# file compiled with it, and no other tree could take that file from the compiler cache.

find_package(Boost 1.81 REQUIRED COMPONENTS json)
find_package(fmt REQUIRED)
find_package(glm REQUIRED)
find_package(GTest REQUIRED)

execute_process(COMMAND ${PROJECT_SOURCE_DIR}/tools/shared-folder OUTPUT_VARIABLE VALDOR_SHARED OUTPUT_STRIP_TRAILING_WHITESPACE)
execute_process(COMMAND ${CMAKE_CXX_COMPILER} --version OUTPUT_VARIABLE VALDOR_COMPILER)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS cmake/Precompiled.h)

# use_precompiled(SOURCES source... [HEADERS <header>...] [FLAGS flag...])
#
# Compiles the sources with these further flags, and with cmake/Precompiled.h and the libraries' HEADERS read ahead.
function(use_precompiled)
    cmake_parse_arguments(WITH "" "" "SOURCES;HEADERS;FLAGS" ${ARGN})
    if(NOT WITH_SOURCES)
        return()
    endif()
    file(READ ${PROJECT_SOURCE_DIR}/cmake/Precompiled.h text)
    foreach(header IN LISTS WITH_HEADERS)
        string(APPEND text "#include ${header}\n")
    endforeach()
    separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS}")
    list(APPEND flags -std=c++20 ${VALDOR_FLAGS} ${WITH_FLAGS})
    if(WITH_HEADERS MATCHES gtest)
        list(APPEND flags -DGTEST_HAS_PTHREAD=1) # as its package tells the compiler
    endif()

    string(MD5 set "${flags} ${text}")
    if(NOT TARGET precompiled-${set})
        set(copy ${CMAKE_BINARY_DIR}/precompiled/${set}.h)
        file(WRITE ${copy} "${text}")
        # The compiler refuses what was made from any other headers than the installed ones, and any update may change those.
        execute_process(
            COMMAND ${CMAKE_CXX_COMPILER} ${flags} -x c++-header -M -
            COMMAND grep -o "/[^ ]*"
            COMMAND xargs cksum
            INPUT_FILE ${copy}
            OUTPUT_VARIABLE installed)
        string(MD5 key "${VALDOR_COMPILER} ${flags} ${text} ${installed}")
        set(header ${VALDOR_SHARED}/precompiled/${key}.h)
        execute_process(COMMAND touch -a -c ${header}.pch) # for tools/precompile, which deletes what has long been unused
        add_custom_command(
            OUTPUT ${header}.pch
            COMMAND ${PROJECT_SOURCE_DIR}/tools/precompile ${copy} ${header} ${CMAKE_CXX_COMPILER} ${flags}
            COMMENT "Precompiling the libraries' headers"
            VERBATIM)
        add_custom_target(precompiled-${set} DEPENDS ${header}.pch)
        set_target_properties(precompiled-${set} PROPERTIES HEADER ${header})
        add_dependencies(precompiled precompiled-${set})
    endif()
    get_target_property(header precompiled-${set} HEADER)
    set_property(SOURCE ${WITH_SOURCES} APPEND PROPERTY COMPILE_OPTIONS ${WITH_FLAGS} -Xclang -include-pch -Xclang ${header}.pch)
endfunction()

add_custom_target(precompiled) # whatever calls use_precompiled depends on it
