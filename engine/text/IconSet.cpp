/*
 * Splits a text into icon names and paths, and draws a path into a distance field when its index
 * is asked for. Both are views into `Lines`, which must therefore stay unchanged as long as the
 * set lives.
 */
#include "engine/text/IconSet.h"

#include "engine/base/Text.h"
#include "engine/text/IconPath.h"

namespace Orbis {

IconSet::IconSet(std::string lines) : Lines(std::move(lines))
{
    for (const std::string_view line : Split(Lines, '\n')) {
        const std::size_t space = line.find(' ');
        if (space == line.npos)
            continue;
        // For a name that comes twice the first line counts. The second path is still added, and
        // indices go on matching places in `Paths`.
        Names.emplace(line.substr(0, space), std::uint32_t(Paths.size()));
        Paths.push_back(line.substr(space + 1));
    }
}

std::optional<std::uint32_t> IconSet::Find(std::string_view name) const
{
    const auto found = Names.find(name);
    return found == Names.end() ? std::nullopt : std::optional(found->second);
}

void IconSet::Draw(std::uint32_t index, DistanceField& field) const
{
    constexpr float square = 256;
    DrawIconPath(Paths[index], square, FieldPixels(), field);
}

} // namespace Orbis
