# Fails if src/layers.cmake doesn't allow an include.

function(layer folder)
    set(src ${CMAKE_CURRENT_LIST_DIR})
    file(GLOB_RECURSE files ${src}/${folder}/*.h ${src}/${folder}/*.cpp)
    list(JOIN ARGV "|" allowed)
    foreach(file IN LISTS files)
        file(STRINGS ${file} includes REGEX "^#include \"")
        foreach(include IN LISTS includes)
            string(REGEX REPLACE "^#include \"(.*)\"$" "\\1" include ${include})
            if(EXISTS ${src}/${include} AND NOT include MATCHES "^(${allowed})(/|$)")
                message(SEND_ERROR "${file} must not include ${include}")
            endif()
        endforeach()
    endforeach()
endfunction()

function(feature)
    layer(${ARGN} platform look core server net hokm stage)
endfunction()

include(${CMAKE_CURRENT_LIST_DIR}/../src/layers.cmake)
