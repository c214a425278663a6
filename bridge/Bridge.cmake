# The player as a library for Java hosts, built when asked for. It takes the objects that there are: they are position-
# independent, and fit into a library that binds its own symbols. Only what has a variable for each thread is compiled
# anew; the linker names such a file when it is missing here ("TPOFF32 … cannot be used with -shared").
set(with_thread_variables src/engine/scene/Component.cpp)
list(JOIN with_thread_variables "|" compiled_anew)

find_package(JNI REQUIRED COMPONENTS JVM)
function(add_host_library name)
    add_library(${name} SHARED EXCLUDE_FROM_ALL bridge/LessonPlayer.cpp ${with_thread_variables})
    target_include_directories(${name} PRIVATE . src ${JNI_INCLUDE_DIRS})
    target_link_libraries(${name} PRIVATE PkgConfig::LIBRARIES Threads::Threads)
    # Its threads never end, so it stays when the host lets go of the classes that have loaded it.
    target_link_options(${name} PRIVATE -Wl,-Bsymbolic,-z,nodelete)
    add_dependencies(${name} effects video_files)
    foreach(area ${ARGN})
        target_sources(${name} PRIVATE $<FILTER:$<TARGET_OBJECTS:${area}>,EXCLUDE,${compiled_anew}>)
    endforeach()
endfunction()

set(for_hosts ${built})
list(REMOVE_ITEM for_hosts child)
add_host_library(lesson_player ${for_hosts})

# The same with the built-in child, for bridge/check.
add_host_library(lesson_player_with_child ${built})
set_target_properties(lesson_player_with_child PROPERTIES OUTPUT_NAME lesson_player BUILD_RPATH $ORIGIN/..
                                                          LIBRARY_OUTPUT_DIRECTORY with_child)
