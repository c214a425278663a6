# Makes C++ tables of the interface texts. A line "Key<tab>text" of the English file is a member of the struct TYPE and
# its default; other files replace some of these texts. So a mistyped, repeated or misplaced key doesn't compile.
#
#     embed_texts(TYPE FOLDER [TABLE LANGUAGE]...)
#
# writes the header texts/TYPE.h, in which TYPE{} is English, and TYPE.cpp with each TABLE made from LANGUAGE.tsv.

function(read_rows result file replacement)
    set(rows "")
    if(EXISTS ${file})
        set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${file})
        file(READ ${file} rows)
        string(REPLACE "\"" "\\\"" rows "${rows}")
        string(REGEX REPLACE "([A-Za-z0-9]+)\t([^\n]*)\n" "${replacement}" rows "${rows}")
    endif()
    set(${result} "${rows}" PARENT_SCOPE)
endfunction()

function(embed_texts type folder)
    set(english ${CMAKE_CURRENT_SOURCE_DIR}/${folder}/en.tsv)
    read_rows(members ${english} "    std::string_view \\1 = \"\\2\";\n")
    read_rows(keys ${english} "    {\"\\1\", &${type}::\\1},\n")

    set(declarations "")
    set(definitions "")
    while(ARGN)
        list(POP_FRONT ARGN table language)
        read_rows(texts ${CMAKE_CURRENT_SOURCE_DIR}/${folder}/${language}.tsv "    .\\1 = \"\\2\",\n")
        string(APPEND declarations "extern const ${type} ${table};\n")
        string(APPEND definitions "constinit const ${type} ${table}{\n${texts}};\n")
    endwhile()

    configure_file(src/texts/TextTable.h.in generated/texts/${type}.h @ONLY)
    configure_file(src/texts/TextTable.cpp.in generated/texts/${type}.cpp @ONLY)
    target_sources(texts PRIVATE ${CMAKE_BINARY_DIR}/generated/texts/${type}.cpp)
endfunction()
