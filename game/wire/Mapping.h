#pragma once
#include "engine/base/Lists.h"
#include "engine/base/Require.h"
#include "engine/base/Type.h"
#include "game/wire/Shape.h"

// What the mappings from wire to domain are written with.
namespace Kwex::Valdor::Wire {

/// Throws where the backend sent null.
template <class T>
const T& Present(const std::optional<T>& value)
{
    if (!value)
        ThrowNullReference();
    return *value;
}

template <class T>
const T& Present(const std::optional<T>& value, std::string_view name)
{
    if (!value)
        Require::ThrowMissing(name);
    return *value;
}

/// The domain's form of a shape, of a list of shapes, or of either that must be present.
template <class Shape, class... Context>
auto Mapped(const Shape& shape, const Context&... context)
{
    return shape.ToDomain(context...);
}

template <class Shape, class... Context>
auto Mapped(const std::vector<Shape>& shapes, const Context&... context)
{
    return Select(shapes, [&](const Shape& shape) { return shape.ToDomain(context...); });
}

template <class T, class... Context>
auto Mapped(const std::optional<T>& value, const Context&... context)
{
    return Mapped(Present(value), context...);
}

/// Null gives a null Ref, or a value at its defaults.
template <class Shape, class... Context>
auto MappedOrNone(const std::optional<Shape>& shape, const Context&... context)
{
    return shape ? shape->ToDomain(context...) : decltype(shape->ToDomain(context...)){};
}

/// By the member's exact name or by number; a number without a name is kept.
template <class Enumeration>
std::optional<Enumeration> FindNamed(std::string_view text)
{
    if (const auto named = TypeOf<Enumeration>().FindValue(text))
        return static_cast<Enumeration>(*named);
    if (const auto number = ParseNumber<std::int32_t>(text))
        return static_cast<Enumeration>(*number);
    return std::nullopt;
}

/// Throws the complaint, with the text in place of a "{}".
template <class Enumeration>
Enumeration ParseNamed(std::string_view text, std::string_view complaint = "Requested value '{}' was not found.")
{
    if (const auto value = FindNamed<Enumeration>(text))
        return *value;
    throw ArgumentError(ReplaceAll(complaint, "{}", text));
}

/// An entry of a closed list of words.
template <class Value>
struct Word {
    std::string_view Text;
    Value Meaning;
};

template <class Value, std::size_t Count>
std::optional<Value> FindWord(const Word<Value> (&words)[Count], std::string_view text)
{
    const Word<Value>* const found = FindBy(words, &Word<Value>::Text, text);
    return found ? std::optional(found->Meaning) : std::nullopt;
}

/// The error for any other text has that text as its message.
template <class Value, std::size_t Count>
Value ParseWord(const Word<Value> (&words)[Count], const std::string& text)
{
    if (const auto meaning = FindWord(words, text))
        return *meaning;
    throw InvalidOperationError(text);
}

} // namespace Kwex::Valdor::Wire
