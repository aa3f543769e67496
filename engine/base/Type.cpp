/*
 * Fills type descriptions and answers look-ups in them by name or value. The constructor enters
 * the type as its own first base, then lets `make` add the rest. AddBase copies what the base has
 * at that moment, so the base must be fully described by then, and look-ups search one flat list.
 */
#include "engine/base/Type.h"

#include "engine/base/Checked.h"
#include "engine/base/Text.h"

#include <bit>
#include <cstring>

namespace Orbis {

static_assert(std::endian::native == std::endian::little, "whole numbers of any size are read by their low bytes");

// After 64 types the bits repeat, so a matching mark only means "perhaps", and FindBase still
// compares addresses. The counter is atomic because types may be first used on different threads.
static std::uint64_t NextMark()
{
    static std::atomic<unsigned> count{0};
    return std::uint64_t{1} << count++ % 64;
}

Type::Type(void (*make)(Type&)) : Mark(NextMark()), MarksOfBases(Mark)
{
    Bases.push_back({this, 0, nullptr, nullptr});
    make(*this);
}

Type::~Type() = default;

const TypeMember* Type::FindMember(std::string_view name) const
{
    return FindFirst(Members, [&](const TypeMember& member) { return member.Name == name; });
}

const TypeMethod* Type::FindMethod(std::string_view name) const
{
    return FindFirst(Methods, [&](const TypeMethod& method) { return method.Name == name; });
}

std::int64_t Type::GetInteger(const void* value) const
{
    std::int64_t number = 0;
    std::memcpy(&number, value, Size);
    const std::size_t unused = 64 - 8 * Size;
    // Shifting up and back spreads the sign bit: the single byte 0xFF gives -1 if signed, 255 if
    // not. Size must be 1 to 8.
    return IsSigned ? number << unused >> unused : number;
}

bool Type::SetInteger(void* value, std::int64_t number) const
{
    const std::size_t unused = 64 - 8 * Size;
    // A signed number fits if it survives the shifts: 200 in one byte comes back as -56 and is
    // refused. Unsigned, 300 >> 8 leaves 1 and is refused. With eight bytes the shift would be by
    // 64, which is undefined, hence the test of `unused`.
    if (IsSigned ? number << unused >> unused != number : number < 0 || (unused > 0 && number >> (64 - unused) != 0))
        return false;
    if (Size == sizeof(int)) // by far the most common, and a copy of known size is one instruction
        std::memcpy(value, &number, sizeof(int));
    else
        std::memcpy(value, &number, Size);
    return true;
}

std::optional<std::string_view> Type::FindName(std::int64_t value) const
{
    const auto* const found = FindFirst(Names, [&](const EnumerationName& known) { return known.Value == value; });
    return found ? std::optional(found->Name) : std::nullopt;
}

std::optional<std::int64_t> Type::FindValue(std::string_view name, bool ignoreCase) const
{
    const auto matches
        = [&](const EnumerationName& known) { return ignoreCase ? EqualIgnoringCase(known.Name, name) : known.Name == name; };
    const auto* const found = FindFirst(Names, matches);
    return found ? std::optional(found->Value) : std::nullopt;
}

std::string Type::NameOrNumber(std::int64_t value) const
{
    const auto name = FindName(value);
    return name ? std::string(*name) : std::to_string(value);
}

void Type::AddBase(const Type& base, std::ptrdiff_t offset, void* (*find)(void*))
{
    // Members are found by fixed offsets, which a virtual base does not have.
    if (find && !base.Members.empty())
        throw InvalidOperationError(std::string(base.Name) + " has members: derive from it without `virtual`.");
    MarksOfBases |= base.MarksOfBases;
    for (const TypeBase& known : base.Bases) {
        if (find)
            Bases.push_back({known.Base, 0, find, &base});
        else
            Bases.push_back({known.Base, known.Offset + offset, known.Find, known.Found});
    }
    for (TypeMember member : base.Members) {
        member.Offset += offset;
        Members.push_back(member);
    }
    // Copied unchanged, so callers must first cast the instance to DeclaredBy, which is what Call
    // expects.
    Methods.insert(Methods.end(), base.Methods.begin(), base.Methods.end());
    Shorthands.insert(Shorthands.end(), base.Shorthands.begin(), base.Shorthands.end());
}

void Type::AddMember(std::string_view name, TypeGetter type, std::ptrdiff_t offset, bool isRequired)
{
    // The getter is stored and not called, as the member's type may still be under construction.
    Members.push_back({name, type, offset, isRequired, this});
}

} // namespace Orbis
