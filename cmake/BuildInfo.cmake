# Writes when and from which revision the program was built, for its settings. Run each time that it has been linked.
cmake_path(GET CMAKE_CURRENT_LIST_DIR PARENT_PATH root)
execute_process(COMMAND git -C ${root} rev-parse --short HEAD OUTPUT_VARIABLE hash OUTPUT_STRIP_TRAILING_WHITESPACE ERROR_QUIET)
string(TIMESTAMP date "%Y-%m-%dT%H:%M:%S+00:00" UTC)
file(CONFIGURE OUTPUT ${root}/build/made/tamber/build.json CONTENT [[{
    "Kwex.Tamber.Core.Interface.IBuildInfoSettings": {"_t": "BuildInfoSettings", "BuildDate": "@date@", "GitHash": "@hash@"}
}
]] @ONLY)
