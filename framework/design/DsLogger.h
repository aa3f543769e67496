#pragma once
#include "framework/Tamber.h"

#include <string>
#include <string_view>

namespace Orbis {
class Component;
}

namespace Kwex::Tamber {

/// The design system's errors, in its fixed words.
class DsLogger {
public:
    enum class SolutionType { None, Reimport };

    static void DsLogError(std::string_view object, std::string_view message, SolutionType solutionType = SolutionType::None);
    static void DsLogError(const Component& object, std::string_view message, SolutionType solutionType = SolutionType::None);
    static std::string GetSolution(SolutionType solutionType);

    /// Notes for whoever authors screens. The running game prints neither.
    static void ProgressLog(std::string_view /*message*/) {}
    static void EditorWaning(std::string_view /*message*/) {}
};

} // namespace Kwex::Tamber
