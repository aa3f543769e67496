#include "engine/base/AssetKey.h"
#include "engine/base/Records.h"
#include "engine/base/Text.h"
#include "engine/base/TypeRegistry.h"

#include <fmt/format.h>

#include <bitset>
#include <cmath>
#include <cstring>
#include <simdjson.h>

namespace Orbis {

namespace {

using Element = simdjson::dom::element;
using Entry = simdjson::dom::object::iterator;
using Kind = simdjson::dom::element_type;

constexpr std::string_view TypeTag = "_t";
constexpr std::size_t MostMembers = 256;

/// Gathers the way to the value while it unwinds, so that a sound read pays nothing for it.
struct Misfit {
    std::string Expected;
    std::string_view Found;
    std::string Way;
};

std::string_view KindName(Element json)
{
    switch (json.type()) {
    case Kind::ARRAY:
        return "Array";
    case Kind::OBJECT:
        return "Object";
    case Kind::INT64:
    case Kind::UINT64:
        return "Integer";
    case Kind::DOUBLE:
        return "Float";
    case Kind::STRING:
        return "String";
    case Kind::BOOL:
        return "Boolean";
    default:
        return "Null";
    }
}

/// Out of line, so that the sound paths need no room for a message.
[[noreturn, gnu::noinline]] void Fail(Element found, const char* expected, std::string_view detail = {})
{
    throw Misfit{expected + std::string(detail), KindName(found)};
}

template <class T>
T As(Element json, const char* expected)
{
    T value{};
    if (json.get(value))
        Fail(json, expected);
    return value;
}

/// For what comes as text: keys of maps, dates and their like, and numbers that a peer has quoted.
bool TryParse(std::string_view text, const Type& type, void* value)
{
    if (type.Kind == TypeKind::Text) {
        static_cast<std::string*>(value)->assign(text);
        return true;
    }
    if (type.Kind == TypeKind::Spelled)
        return type.Parse(value, text);
    if (type.Kind != TypeKind::Integer && type.Kind != TypeKind::Enumeration)
        return false;
    std::optional<std::int64_t> number = ParseNumber<std::int64_t>(text);
    if (!number)
        number = type.FindValue(text);
    if (!number)
        number = type.FindValue(text, true);
    return number && type.SetInteger(value, *number);
}

bool TryReadInteger(Element json, const Type& type, void* value)
{
    switch (json.type()) {
    case Kind::INT64:
        return type.SetInteger(value, json.get_int64().value_unsafe());
    case Kind::UINT64:
        if (type.IsSigned || type.Size != sizeof(std::uint64_t))
            return false;
        *static_cast<std::uint64_t*>(value) = json.get_uint64().value_unsafe();
        return true;
    case Kind::DOUBLE: {
        const double number = json.get_double().value_unsafe();
        return number == std::trunc(number) && std::abs(number) < 9e18
            && type.SetInteger(value, static_cast<std::int64_t>(number));
    }
    case Kind::STRING:
        return TryParse(json.get_string().value_unsafe(), type, value);
    default:
        return false;
    }
}

void ReadNumber(Element json, const Type& type, void* value)
{
    const std::optional<double> number
        = json.is_string() ? ParseNumber<double>(json.get_string().value_unsafe()) : As<double>(json, "a number");
    if (!number)
        Fail(json, "a number");
    if (type.Size == sizeof(float))
        *static_cast<float*>(value) = static_cast<float>(*number);
    else
        *static_cast<double*>(value) = *number;
}

bool ReadFlag(Element json)
{
    if (std::string_view text; !json.get(text) && (EqualIgnoringCase(text, "true") || EqualIgnoringCase(text, "false")))
        return EqualIgnoringCase(text, "true");
    return As<bool>(json, "true or false");
}

[[gnu::noinline]] std::string SpellValue(Element json)
{
    if (!json.is_number() && !json.is_bool())
        Fail(json, "a text");
    return simdjson::minify(json);
}

void ReadText(Element json, std::string& text)
{
    text.clear();
    if (std::string_view letters; !json.get(letters))
        text.append(letters);
    else if (!json.is_null())
        text = SpellValue(json);
}

/// Whether the texts, of one size between one word and two, agree in their first and last word.
template <std::size_t Word>
bool HaveSameEnds(std::string_view a, std::string_view b)
{
    const std::size_t last = a.size() - Word;
    return std::memcmp(a.data(), b.data(), Word) == 0 && std::memcmp(a.data() + last, b.data() + last, Word) == 0;
}

/// Comparisons of a known size need no call, which for names this short is most of the time.
bool IsSameName(std::string_view a, std::string_view b)
{
    if (a.size() != b.size() || a.size() < 4 || a.size() > 16)
        return a == b;
    return a.size() < 8 ? HaveSameEnds<4>(a, b) : HaveSameEnds<8>(a, b);
}

const TypeMember* FindMember(const Type& type, std::string_view name)
{
    if (const TypeMember* const exact = type.FindMember(name))
        return exact;
    for (const TypeMember& member : type.Members)
        if (member.Name.size() == name.size() && EqualIgnoringCase(member.Name, name))
            return &member;
    return nullptr;
}

class RecordReader {
public:
    explicit RecordReader(const RecordRules& rules) : Rules(rules) {}

    [[gnu::always_inline]] void Read(Element json, const Type& type, void* value) const
    {
        switch (type.Kind) {
        case TypeKind::Bool:
            *static_cast<bool*>(value) = ReadFlag(json);
            return;
        case TypeKind::Integer:
        case TypeKind::Enumeration:
            if (!TryReadInteger(json, type, value))
                Fail(json, "a whole number that fits its member");
            return;
        case TypeKind::Number:
            return ReadNumber(json, type, value);
        case TypeKind::Text:
            return ReadText(json, *static_cast<std::string*>(value));
        case TypeKind::Asset:
            return ReadText(json, static_cast<AssetKey*>(value)->Key);
        case TypeKind::Spelled:
            if (!json.is_string() || !type.Parse(value, json.get_string().value_unsafe()))
                Fail(json, "the text of a ", type.ShortName());
            return;
        case TypeKind::Vector:
            return ReadVector(json, type, value);
        case TypeKind::Class:
            return ReadMembers(json, type, value);
        case TypeKind::Optional:
            return ReadOptional(json, type, value);
        case TypeKind::List:
            return ReadList(json, type, value);
        case TypeKind::Map:
            return ReadMap(json, type, value);
        case TypeKind::Record:
            return ReadTarget(json, type, value);
        case TypeKind::Reference:
            throw InvalidOperationError(
                "A reference to a scene's object cannot be read from a record: leave it out of Describe.");
        }
    }

private:
    // These stay out of Read, which then is small enough to become part of their loops.

    [[gnu::noinline]] void ReadVector(Element json, const Type& type, void* value) const
    {
        const auto object = As<simdjson::dom::object>(json, "an object");
        const Type& element = type.Element();
        for (std::size_t i = 0; i < type.Size / element.Size; i++) {
            const std::string_view name(&"xyzw"[i], 1);
            Element component;
            if (object.at_key_case_insensitive(name).get(component))
                throw Misfit{fmt::format("the member \"{}\"", name), "none"};
            Read(component, element, static_cast<char*>(value) + i * element.Size);
        }
    }

    [[gnu::noinline]] void ReadOptional(Element json, const Type& type, void* optional) const
    {
        type.Resize(optional, json.is_null() ? 0 : 1);
        if (!json.is_null())
            Read(json, type.Element(), type.At(optional, 0));
    }

    [[gnu::noinline]] void ReadList(Element json, const Type& type, void* list) const
    {
        type.Resize(list, 0);
        if (json.is_null())
            return;
        const auto items = As<simdjson::dom::array>(json, "a list");
        constexpr std::size_t MostCounted = 0xFFFFFF; // where the parser's count sticks
        if (items.size() >= MostCounted)
            Fail(json, "a shorter list");
        const Type& element = type.Element();
        type.Resize(list, items.size());
        std::size_t index = 0;
        try {
            for (const Element item : items) {
                Read(item, element, type.At(list, index));
                index++;
            }
        } catch (Misfit& misfit) {
            misfit.Way.insert(0, fmt::format("[{}]", index));
            throw;
        }
    }

    [[gnu::noinline]] void ReadMap(Element json, const Type& type, void* map) const
    {
        type.Resize(map, 0);
        if (json.is_null())
            return;
        for (const simdjson::dom::key_value_pair entry : As<simdjson::dom::object>(json, "an object")) {
            const auto readKey = [&](void* key) {
                if (!TryParse(entry.key, type.Key(), key))
                    throw Misfit{fmt::format("keys that each name a {}", type.Key().ShortName()), "another"};
            };
            Read(entry.value, type.Element(), type.Insert(map, readKey));
        }
    }

    [[gnu::noinline]] void ReadTarget(Element json, const Type& type, void* ref) const
    {
        if (json.is_null())
            return type.SetTarget(ref, nullptr, nullptr);
        const Type& declared = type.Element();
        const Type& actual = declared.Create && !Rules.WritesTypeTags ? declared : TaggedType(json, declared);
        Shared* const made = actual.Create();
        const auto record = Ref<Shared>::Adopt(made, made);
        void* const instance = dynamic_cast<void*>(made);
        Read(json, actual, instance);
        type.SetTarget(ref, made, actual.Cast(instance, declared));
    }

    const Type& TaggedType(Element json, const Type& declared) const
    {
        std::string_view tag;
        const bool hasTag = !json.at_key(TypeTag).get(tag);
        if (declared.Create && (!hasTag || tag == declared.ShortName()))
            return declared;
        if (!json.is_object())
            throw InvalidOperationError(fmt::format(
                "esse converter deveria tratar apenas casos de OBJETOS que possuem _t. JTokenType = {}", KindName(json)));
        if (const Type* const named = Rules.Types ? Rules.Types->Find(tag, &declared) : nullptr; named && named->Create)
            return *named;
        if (declared.Create)
            return declared;
        throw InvalidOperationError(fmt::format("Unknown type '{}' implementing interface {}", tag, declared.Name));
    }

    /// Peers mostly keep the order of the description: as long as they do, nothing is searched or noted.
    [[gnu::noinline]] void ReadMembers(Element json, const Type& type, void* instance) const
    {
        if (json.is_null())
            return;
        const auto object = As<simdjson::dom::object>(json, "an object");
        const Entry end = object.end();
        Entry entry = object.begin();
        const auto last = type.Members.end();
        auto member = type.Members.begin();
        for (; entry != end && member != last && IsSpelled(member->Name, entry.key()); ++entry, ++member)
            ReadMember(entry.value(), *member, instance);
        if (entry != end || member != last)
            ReadOtherMembers(entry, end, type, static_cast<std::size_t>(member - type.Members.begin()), instance);
    }

    /// Whether the key is the name as these rules write it.
    [[gnu::always_inline]] bool IsSpelled(std::string_view name, std::string_view key) const
    {
        if (!Rules.WritesLowerCamelCase || key.empty())
            return IsSameName(name, key);
        const char initial
            = name.front() >= 'A' && name.front() <= 'Z' ? static_cast<char>(name.front() - 'A' + 'a') : name.front();
        return key.front() == initial && IsSameName(name.substr(1), key.substr(1));
    }

    [[gnu::noinline]] void ReadOtherMembers(
        Entry entry, Entry end, const Type& type, std::size_t readInOrder, void* instance) const
    {
        std::bitset<MostMembers> seen;
        for (; entry != end; ++entry)
            if (const TypeMember* const member = FindMember(type, entry.key())) {
                ReadMember(entry.value(), *member, instance);
                seen.set(static_cast<std::size_t>(member - type.Members.data()));
            }
        for (std::size_t i = readInOrder; Rules.RequiresAllMembers && i < type.Members.size(); i++)
            if (!seen.test(i))
                throw Misfit{fmt::format("the member \"{}\"", type.Members[i].Name), "none"};
    }

    [[gnu::always_inline]] void ReadMember(Element json, const TypeMember& member, void* instance) const
    {
        try {
            Read(json, member.ValueType(), member.In(instance));
        } catch (Misfit& misfit) {
            misfit.Way.insert(0, fmt::format(".{}", member.Name));
            throw;
        }
    }

    const RecordRules& Rules;
};

} // namespace

void ReadRecord(std::string_view json, const Type& type, void* value, const RecordRules& rules)
{
    // A parser's buffers take many times the text's size: each thread keeps them for the usual texts, not for a giant.
    constexpr std::size_t LargestKept = 2 << 20;
    thread_local simdjson::dom::parser idle;
    simdjson::dom::parser parser = std::exchange(idle, simdjson::dom::parser()); // a record's constructor may read, too

    if (constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF"; json.starts_with(ByteOrderMark))
        json.remove_prefix(ByteOrderMark.size());
    Element root;
    if (const simdjson::error_code error = parser.parse(json.empty() ? "" : json.data(), json.size()).get(root))
        throw FormatError(fmt::format("The text is not JSON: {}", simdjson::error_message(error)));
    try {
        RecordReader(rules).Read(root, type, value);
    } catch (const Misfit& misfit) {
        throw FormatError(fmt::format("${}: expected {}, found {}.", misfit.Way, misfit.Expected, misfit.Found));
    }
    if (json.size() <= LargestKept)
        idle = std::move(parser);
}

} // namespace Orbis
