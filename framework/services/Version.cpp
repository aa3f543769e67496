#include "framework/services/Version.h"

#include "engine/base/Text.h"

namespace Kwex::Tamber {

/// They compare part by part, and a missing part ranks below 0.
static std::vector<int> PartsOf(std::string_view version)
{
    std::vector<int> parts;
    for (const std::string_view piece : Split(version, '.'))
        parts.push_back(ParseNumber<int>(Trim(piece)).value_or(-1));
    if (parts.size() < 2 || parts.size() > 4 || std::ranges::min(parts) < 0)
        throw FormatError("\"" + std::string(version) + "\" is not a version of two to four numbers.");
    return parts;
}

void Version::Describe(TypeBuilder<Version>& type)
{
    type.Name("Kwex.Tamber.Tolvo.Domain.Version");
    type.Base<IRoot>();
    type.Member("Id", &Version::Id);
    type.Member("LastBootedVersion", &Version::LastBootedVersion);
}
LIST_TYPE(Version);

bool Version::CanBePlayedOffline() const
{
    if (IsBlank(Current))
        throw InvalidOperationError("CurrentApplicationVersion não foi setado");
    return PartsOf(Current) <= PartsOf(LastBootedVersion);
}

void Version::SetCurrentApplicationVersion(std::string versionNumber)
{
    if (IsBlank(versionNumber))
        throw InvalidOperationError("versionNumber não pode ser vazio");
    Current = std::move(versionNumber);
}

} // namespace Kwex::Tamber
