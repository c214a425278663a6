# precompile(NAME) compiles cmake/NAME.h once; use_precompiled(TARGET NAME) gives it to all sources of a target. CMake's
# own way puts absolute paths into every command, and then work trees can't share what ccache holds.

separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} -std=c++20")

function(precompile name)
    set(compile ${CMAKE_CXX_COMPILER} ${flags} -I${CMAKE_SOURCE_DIR}/src -fpch-instantiate-templates
                -x c++-header ${CMAKE_SOURCE_DIR}/cmake/${name}.h)
    add_custom_command(
        OUTPUT ${name}.pch
        DEPENDS cmake/${name}.h
        DEPFILE ${name}.pch.d
        COMMAND ${compile} -Xclang -fno-pch-timestamp -MD -MT ${name}.pch -MF ${name}.pch.d -o ${name}.pch
        # What ccache compares in place of the file, which differs from tree to tree.
        COMMAND ${compile} -E -P -o ${name}.pch.sum
        COMMENT "Precompiling ${name}.h"
        VERBATIM)
    add_custom_target(precompile_${name} DEPENDS ${name}.pch)
endfunction()

function(use_precompiled target name)
    add_dependencies(${target} precompile_${name})
    target_compile_options(${target} PRIVATE "SHELL:-include-pch ${name}.pch")
    get_target_property(sources ${target} SOURCES)
    set_property(SOURCE ${sources} APPEND PROPERTY OBJECT_DEPENDS ${CMAKE_BINARY_DIR}/${name}.pch)
endfunction()
