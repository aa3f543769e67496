#pragma once
#include "engine/text/OutlineSource.h"

#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Orbis {

/// Icons by name. They live among the glyphs, so that icons and texts are drawn together.
class IconSet final : public OutlineSource {
public:
    /// An icon a line: its name, a space, its path in a square of 256 units.
    explicit IconSet(std::string lines);
    IconSet(const IconSet&) = delete;

    std::optional<std::uint32_t> Find(std::string_view name) const;
    std::size_t Count() const { return Paths.size(); }

    /// Icons have finer parts than letters and are drawn larger.
    float FieldPixels() const override { return 96; }
    void Draw(std::uint32_t index, DistanceField& field) const override;

private:
    const std::string Lines;
    std::vector<std::string_view> Paths;
    std::unordered_map<std::string_view, std::uint32_t> Names;
};

} // namespace Orbis
