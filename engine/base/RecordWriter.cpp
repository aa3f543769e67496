#include "engine/base/AssetKey.h"
#include "engine/base/CodeName.h"
#include "engine/base/JsonText.h"
#include "engine/base/Records.h"
#include "engine/base/Text.h"
#include "engine/base/TypeRegistry.h"

#include <fmt/format.h>

#include <cmath>

namespace Orbis {

namespace {

class RecordWriter {
public:
    RecordWriter(std::string& json, const RecordRules& rules) : Out(json), Rules(rules) {}

    void Write(const Type& type, const void* value)
    {
        switch (type.Kind) {
        case TypeKind::Bool:
            Out += *static_cast<const bool*>(value) ? "true" : "false";
            return;
        case TypeKind::Integer:
        case TypeKind::Enumeration:
            return WriteInteger(type, value);
        case TypeKind::Number:
            if (type.Size == sizeof(float))
                return WriteNumber(*static_cast<const float*>(value));
            return WriteNumber(*static_cast<const double*>(value));
        case TypeKind::Text:
            return AppendJsonText(Out, *static_cast<const std::string*>(value));
        case TypeKind::Spelled:
            return AppendJsonText(Out, type.Spell(value));
        case TypeKind::Asset:
            return AppendJsonText(Out, static_cast<const AssetKey*>(value)->Key);
        case TypeKind::Vector:
            return WriteVector(type, value);
        case TypeKind::Class:
            return WriteClass(type, value);
        case TypeKind::Optional:
            return type.Count(value) ? Write(type.Element(), ItemOf(type, value, 0)) : WriteNull();
        case TypeKind::List:
            return WriteList(type, value);
        case TypeKind::Map:
            return WriteMap(type, value);
        case TypeKind::Record:
            return WriteTarget(type.Element(), type.GetTarget(value));
        case TypeKind::Reference:
            throw InvalidOperationError(
                "A reference to a scene's object cannot be written as a record: leave it out of Describe.");
        }
    }

private:
    static constexpr int DeepestNesting = 200;

    static const void* ItemOf(const Type& type, const void* list, std::size_t index)
    {
        return type.At(const_cast<void*>(list), index);
    }

    void WriteNull() { Out += "null"; }

    /// Each item ends with a comma; the last one's makes room for the bracket.
    void Close(char bracket)
    {
        if (Out.back() == ',')
            Out.pop_back();
        Out += bracket;
    }

    void WriteInteger(const Type& type, const void* value)
    {
        const std::int64_t number = type.GetInteger(value);
        Out += type.IsSigned ? std::to_string(number) : std::to_string(static_cast<std::uint64_t>(number));
    }

    /// A float stays a float: widened first, 2.1 would come out as 2.0999999.
    template <class Number>
    void WriteNumber(Number number)
    {
        if (!std::isfinite(number))
            return AppendJsonText(Out, std::isnan(number) ? "NaN" : number < 0 ? "-Infinity" : "Infinity");
        const std::string digits = fmt::to_string(number);
        Out += digits;
        if (digits.find_first_of(".e") == digits.npos)
            Out += ".0";
    }

    void WriteVector(const Type& type, const void* value)
    {
        const Type& element = type.Element();
        Out += '{';
        for (std::size_t i = 0; i < type.Size / element.Size; i++) {
            Out += {'"', "xyzw"[i], '"', ':'};
            Write(element, static_cast<const char*>(value) + i * element.Size);
            Out += ',';
        }
        Close('}');
    }

    void WriteList(const Type& type, const void* list)
    {
        Out += '[';
        for (std::size_t i = 0, count = type.Count(list); i < count; i++) {
            Write(type.Element(), ItemOf(type, list, i));
            Out += ',';
        }
        Close(']');
    }

    void WriteMap(const Type& type, const void* map)
    {
        const Type& keyType = type.Key();
        const char* const quote = keyType.Kind == TypeKind::Text || keyType.Kind == TypeKind::Spelled ? "" : "\"";
        Out += '{';
        type.ForEach(map, [&](const void* key, const void* value) {
            Out += quote;
            Write(keyType, key);
            Out += quote;
            Out += ':';
            Write(type.Element(), value);
            Out += ',';
        });
        Close('}');
    }

    void WriteTarget(const Type& declared, const Shared* target)
    {
        if (!target)
            return WriteNull();
        Write(ActualType(typeid(*target), declared, Rules.Types), dynamic_cast<const void*>(target));
    }

    void WriteClass(const Type& type, const void* instance)
    {
        if (++Depth > DeepestNesting)
            throw InvalidOperationError(fmt::format("{} holds itself, and cannot be written as a record.", type.Name));
        Out += '{';
        // The description lists bases first, so its runs of one class each are taken from the back.
        for (std::size_t end = type.Members.size(); end > 0;) {
            std::size_t start = end - 1;
            while (start > 0 && type.Members[start - 1].DeclaredBy == type.Members[start].DeclaredBy)
                start--;
            for (std::size_t i = start; i < end; i++)
                WriteMember(type.Members[i], instance);
            end = start;
        }
        if (Rules.WritesTypeTags) {
            Out += "\"_t\":";
            AppendJsonText(Out, type.ShortName());
        }
        Close('}');
        Depth--;
    }

    void WriteMember(const TypeMember& member, const void* instance)
    {
        const std::size_t firstLetter = Out.size() + 1;
        AppendJsonText(Out, member.Name);
        if (Rules.WritesLowerCamelCase)
            Out[firstLetter] = ToLowerAscii(member.Name.substr(0, 1))[0];
        Out += ':';
        Write(member.ValueType(), member.In(instance));
        Out += ',';
    }

    std::string& Out;
    const RecordRules& Rules;
    int Depth = 0;
};

} // namespace

void WriteRecord(std::string& json, const Type& type, const void* value, const RecordRules& rules)
{
    RecordWriter(json, rules).Write(type, value);
}

const Type& ActualType(const std::type_info& instance, const Type& declared, const TypeRegistry* types)
{
    if (declared.Id && *declared.Id == instance)
        return declared;
    if (const Type* const listed = types ? types->Of(instance) : nullptr)
        return *listed;
    throw InvalidOperationError(
        fmt::format("The {} to be written is a {}, which is not registered.", declared.Name, CodeNameOf(instance)));
}

} // namespace Orbis
