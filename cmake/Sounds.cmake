# Makes the sounds that content/effects.txt describes, each where scenes look for it. What is spoken is kept with them.

set(folder ${CMAKE_SOURCE_DIR}/content)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${folder}/effects.txt)
file(STRINGS ${folder}/effects.txt lines REGEX "^[^#]")
set(sounds)
foreach(line IN LISTS lines)
    string(REGEX MATCH "^([^: ]+): *(.+)$" matched "${line}")
    if(NOT matched)
        message(FATAL_ERROR "content/effects.txt: this line should say \"file: effects\": ${line}")
    endif()
    set(sound ${folder}/sounds/${CMAKE_MATCH_1}.ogg)
    separate_arguments(effects UNIX_COMMAND "${CMAKE_MATCH_2}")
    add_custom_command(
        OUTPUT ${sound}
        DEPENDS ${CMAKE_SOURCE_DIR}/tools/make-sound
        COMMAND ${CMAKE_SOURCE_DIR}/tools/make-sound ${sound} ${effects}
        COMMENT "Making ${CMAKE_MATCH_1}.ogg"
        VERBATIM)
    list(APPEND sounds ${sound})
endforeach()
add_custom_target(effects ALL DEPENDS ${sounds})
