# Copies the settings SOURCE to TARGET and writes into them which commit is built. Without git that stays empty.
cmake_path(GET SOURCE PARENT_PATH folder)
execute_process(COMMAND git rev-parse HEAD WORKING_DIRECTORY ${folder}
    OUTPUT_VARIABLE commit OUTPUT_STRIP_TRAILING_WHITESPACE ERROR_QUIET RESULT_VARIABLE result)
file(READ ${SOURCE} settings)
if(result EQUAL 0)
    string(REPLACE "\"commitId\": \"\"" "\"commitId\": \"${commit}\"" settings "${settings}")
endif()
file(WRITE ${TARGET} "${settings}")
