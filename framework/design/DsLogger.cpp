/*
 * Writes design system errors to the console as one text: the object, the message and a fixed
 * piece of advice chosen by the solution type. The overload for components only builds the
 * object's name, then hands over to the one for strings.
 */
#include "framework/design/DsLogger.h"

#include "engine/base/Console.h"
#include "engine/objects/Component.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

void DsLogger::DsLogError(std::string_view object, std::string_view message, SolutionType solutionType)
{
    Console::Error(fmt::format("Kelto Design System: obj '{}' \n{}.{}", object, message, GetSolution(solutionType)));
}

void DsLogger::DsLogError(const Component& object, std::string_view message, SolutionType solutionType)
{
    DsLogError(fmt::format("{} ({})", object.OwnerName(), object.Description().ShortName()), message, solutionType);
}

std::string DsLogger::GetSolution(SolutionType solutionType)
{
    switch (solutionType) {
    case SolutionType::None:
        // The error then ends with the full stop after its message.
        return {};
    case SolutionType::Reimport:
        return "Solucoes para o problema:"
               "1 - Abra o template do objeto e verifique se os DsLayoutChanger têm layouts registrados."
               "2 - Reimporte ou atualize o asset."
               "3 - Apague o asset e restaure-o do controle de versão."
               "4 - Pergunte a quem criou o asset se houve uma mudança de design.";
    }
    // Only a number cast to the enum from outside its values gets here.
    throw ArgumentError("solutionType");
}

} // namespace Kwex::Tamber
