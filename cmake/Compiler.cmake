set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/bin)

set(VALDOR_SANITIZERS "" CACHE STRING "What -fsanitize= gets, such as address,undefined")
set(VALDOR_HOT_FLAGS "" CACHE STRING "Flags for the code that runs in every frame: it can be fast while the rest is quick to compile")
option(VALDOR_BATCHES "Compile the sources of a folder together, which halves a build" ON)

set(VALDOR_FLAGS
    -Wall -Wextra -Werror -Wno-missing-field-initializers -Wno-missing-designated-field-initializers
    -pthread
    -ffp-contract=off # every client must compute the same round from the same seed
)
if(VALDOR_SANITIZERS)
    list(APPEND VALDOR_FLAGS -fsanitize=${VALDOR_SANITIZERS} -fno-sanitize-recover=all -fno-omit-frame-pointer)
    add_link_options(-fsanitize=${VALDOR_SANITIZERS})
endif()
add_compile_options(${VALDOR_FLAGS})

# All trees of a user share what they have compiled: nothing that the compiler is given may name the tree's own place.
find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1 CCACHE_PCH_EXTSUM=1
        CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
    add_compile_options(-fdebug-compilation-dir=.)
endif()

find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()
