/*
 * Runs the game, or SteerPhone with the remaining arguments when the first is exactly "--phone".
 */
#include "game/application/ValdorProgram.h"

int main(int argumentCount, char** arguments)
{
    using Kwex::Valdor::ValdorProgram;
    if (argumentCount > 1 && std::string_view(arguments[1]) == "--phone")
        return ValdorProgram::SteerPhone({arguments + 2, arguments + argumentCount});
    return ValdorProgram().Run(argumentCount, arguments);
}
