# The player as a library for Java hosts, built when asked for. It takes the objects that there are: they are position-
# independent, and fit into a library that binds its own symbols. Only what has a variable for each thread is compiled
# anew; the linker names such a file when it is missing here ("TPOFF32 … cannot be used with -shared").
set(with_thread_variables src/engine/draw/Sprite.cpp src/engine/scene/Component.cpp)

find_package(JNI REQUIRED COMPONENTS JVM)
add_library(lesson_player SHARED EXCLUDE_FROM_ALL bridge/LessonPlayer.cpp ${with_thread_variables})
target_include_directories(lesson_player PRIVATE . src ${JNI_INCLUDE_DIRS})
target_link_libraries(lesson_player PRIVATE PkgConfig::LIBRARIES Threads::Threads)
target_link_options(lesson_player PRIVATE -Wl,-Bsymbolic)
add_dependencies(lesson_player effects video_files)

list(JOIN with_thread_variables "|" compiled_anew)
foreach(area ${built})
    target_sources(lesson_player PRIVATE $<FILTER:$<TARGET_OBJECTS:${area}>,EXCLUDE,${compiled_anew}>)
endforeach()
