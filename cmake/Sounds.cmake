# Makes the sounds that content/phrases.txt and content/effects.txt describe, each where scenes look for it.

function(make_sounds list how)
    set(folder ${CMAKE_SOURCE_DIR}/content)
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${folder}/${list}.txt)
    file(STRINGS ${folder}/${list}.txt lines REGEX "^[^#]")
    set(sounds)
    foreach(line IN LISTS lines)
        string(REGEX MATCH "^([^: ]+): *(.+)$" matched "${line}")
        if(NOT matched)
            message(FATAL_ERROR "content/${list}.txt: this line should say \"file: ${how}\": ${line}")
        endif()
        set(sound ${folder}/sounds/${CMAKE_MATCH_1}.ogg)
        set(content ${CMAKE_MATCH_2})
        if(how STREQUAL play)
            separate_arguments(content)
        endif()
        add_custom_command(
            OUTPUT ${sound}
            DEPENDS ${CMAKE_SOURCE_DIR}/tools/make-sound
            COMMAND ${CMAKE_SOURCE_DIR}/tools/make-sound ${sound} ${how} ${content}
            COMMENT "Making ${CMAKE_MATCH_1}.ogg"
            VERBATIM)
        list(APPEND sounds ${sound})
    endforeach()
    add_custom_target(${list} ALL DEPENDS ${sounds})
endfunction()

make_sounds(phrases say)
make_sounds(effects play)
