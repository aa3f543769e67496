#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"

#include <string>
#include <vector>

namespace Kwex::Valdor {

enum class PtrShape { Unknown, Triangle, Square };
enum class PtrColor { Unknown, Orange, Yellow };
enum class PtrNumber { Unknown, One, Two, Three, Four };
void Describe(TypeBuilder<PtrShape>& type);
void Describe(TypeBuilder<PtrColor>& type);
void Describe(TypeBuilder<PtrNumber>& type);

/// The three marks of a tile, or the hint of a section, which leaves one of them unknown.
struct PtrSection {
    bool operator==(const PtrSection&) const = default;

    /// Of a hint: whether a tile with these marks stays.
    bool Admits(const PtrSection& tile) const;

    void DisableShape() { Shape = PtrShape::Unknown; }
    void DisableColor() { Color = PtrColor::Unknown; }
    void DisableNumber() { Number = PtrNumber::Unknown; }
    std::string ToString() const;

    PtrShape Shape{};
    PtrColor Color{};
    PtrNumber Number{};
};

/// Those of one turn, in the order of the course.
using PtrHints = std::vector<PtrSection>;

} // namespace Kwex::Valdor
