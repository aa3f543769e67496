set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/bin)

set(VALDOR_SANITIZERS "" CACHE STRING "What -fsanitize= gets, such as address,undefined")
set(VALDOR_ENGINE_FLAGS "" CACHE STRING "Flags for the engine alone: it can be fast while the game is quick to compile")

add_compile_options(
    -Wall -Wextra -Werror -Wno-missing-field-initializers
    -ffp-contract=off # every client must compute the same round from the same seed
)
if(CMAKE_CXX_COMPILER_ID STREQUAL "Clang")
    add_compile_options(-Wno-missing-designated-field-initializers "SHELL:-Xclang -fno-pch-timestamp")
endif()

if(VALDOR_SANITIZERS)
    add_compile_options(-fsanitize=${VALDOR_SANITIZERS} -fno-sanitize-recover=all -fno-omit-frame-pointer)
    add_link_options(-fsanitize=${VALDOR_SANITIZERS})
endif()

find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()

find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()
