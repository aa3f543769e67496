#include "game/application/ValdorProgram.h"

int main(int argumentCount, char** arguments)
{
    return Kwex::Valdor::ValdorProgram().Run(argumentCount, arguments);
}
