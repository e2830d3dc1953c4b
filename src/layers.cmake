# Refuses includes that lead upwards. ./check runs it.

# The files of a folder may include what lies in it and in the folders named after it.
function(layer folder)
    file(GLOB_RECURSE files ${CMAKE_CURRENT_LIST_DIR}/${folder}/*.h ${CMAKE_CURRENT_LIST_DIR}/${folder}/*.cpp)
    list(JOIN ARGV "|" allowed)
    foreach(file IN LISTS files)
        file(STRINGS ${file} includes REGEX "^#include \"")
        foreach(include IN LISTS includes)
            string(REGEX REPLACE "^#include \"(.*)\"$" "\\1" include ${include})
            if(EXISTS ${CMAKE_CURRENT_LIST_DIR}/${include} AND NOT include MATCHES "^(${allowed})(/|$)")
                message(SEND_ERROR "${file} must not include ${include}")
            endif()
        endforeach()
    endforeach()
endfunction()

layer(platform/records)
layer(platform)
layer(net/connection    platform)
layer(look              platform)
layer(core              platform look net/connection)
layer(server            platform core)
layer(net/services      platform server net/connection)
layer(stage             platform look core server)
layer(hokm              platform/records platform/Random.h core/records)
layer(../localserver    platform net/connection hokm core/records)

# The features may include each other, but not the shell, which puts them together: home and the start.
set(features player table offline online social clans shop ads events city feed guide)
foreach(feature IN LISTS features)
    layer(${feature}    platform look core server net hokm stage ${features})
endforeach()
