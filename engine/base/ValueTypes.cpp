// The descriptions of the small values, whose own headers stay free of them.
#include "engine/base/Authored.h"
#include "engine/base/Colour.h"
#include "engine/base/DateTime.h"
#include "engine/base/Guid.h"
#include "engine/base/Rect.h"
#include "engine/base/Type.h"

namespace Orbis {

void TypeMaker<std::string>::Make(Type& type)
{
    MakeValueType<std::string>(type, "Text", TypeKind::Text);
}

void TypeMaker<Quaternion>::Make(Type& type)
{
    MakeValueType<Quaternion>(type, "Orbis.Quaternion", TypeKind::Vector, &TypeOf<float>);
    // Besides its full form, a rotation can be written as three numbers, which FromAngles turns
    // into a quaternion.
    TypeBuilder<Quaternion>(type).ShortForm([](const Authored& text) { return FromAngles(text.Vector<3>()); });
}

void TimeSpan::Describe(TypeBuilder<TimeSpan>& type)
{
    type.Name("Orbis.TimeSpan");
    type.Spelled();
}

void DateTime::Describe(TypeBuilder<DateTime>& type)
{
    type.Name("Orbis.DateTime");
    type.Spelled();
}

void Guid::Describe(TypeBuilder<Guid>& type)
{
    type.Name("Orbis.Guid");
    type.Spelled();
}

// Takes a list of numbers or a text. Any other kind of value leaves the optional empty and so ends
// in the same error as a text that can't be parsed.
static Colour ReadColour(const Authored& text)
{
    // Three numbers get a fourth component of 1: 0.5, 0, 0 is read as 0.5, 0, 0, 1. A list of any
    // other length is read as four.
    if (text.IsList())
        return Colour::FromVector(text.Size() == 3 ? Vector4(text.Vector<3>(), 1) : text.Vector<4>());
    const auto colour = text.IsText() ? Colour::Parse(text.Text()) : std::nullopt;
    // The dereference below relies on Fail not returning.
    if (!colour)
        text.Fail("a colour: #RRGGBB, #RRGGBBAA or a name of the theme");
    return *colour;
}

void Colour::Describe(TypeBuilder<Colour>& type)
{
    type.Name("Orbis.Colour");
    type.Spelled();
    type.ShortForm(&ReadColour);
}

void Rect::Describe(TypeBuilder<Rect>& type)
{
    type.Name("Orbis.Rect");
    type.Member("Left", &Rect::Left);
    type.Member("Bottom", &Rect::Bottom);
    type.Member("Right", &Rect::Right);
    type.Member("Top", &Rect::Top);
    // The list has no keys, so position alone gives each number its meaning. Another order here
    // would silently change what existing data says.
    type.ShortForm([](const Authored& text) {
        const Vector4 edges = text.Vector<4>();
        return Rect{edges[0], edges[1], edges[2], edges[3]};
    });
}

} // namespace Orbis
