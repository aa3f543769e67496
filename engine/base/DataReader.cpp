/*
 * Walks a parsed file and a type's description side by side and writes what it finds into raw
 * memory. Read wraps ReadValue in Attempt, which notes a DataError, while ReadValue picks the
 * reader for the type's kind and lets errors through. Lists, maps and members call Read again for
 * each part, so a mistake in one part doesn't stop its neighbours. The notes gather in Mistakes
 * until ThrowMistakes throws them together.
 */
#include "engine/base/DataReader.h"

#include "engine/base/AssetKey.h"
#include "engine/base/Checked.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Orbis {

namespace {

/// Long lists, such as all text keys, help nobody in a message.
std::string Listed(std::vector<std::string> names)
{
    constexpr std::size_t Most = 40;
    if (names.size() > Most) {
        names.resize(Most);
        names.emplace_back("…");
    }
    return Join(names, ", ");
}

bool TryReadInteger(const Authored& text, const Type& type, void* value)
{
    // Parsed from the text as written, not through Number(), whose float can't hold each large
    // integer: 16777217 would become 16777216. False means that the text is no number or that
    // SetInteger refused it; the caller words the error.
    const auto number = text.IsNumber() ? ParseNumber<std::int64_t>(text.Raw().Text) : std::nullopt;
    return number && type.SetInteger(value, *number);
}

void ReadNumber(const Authored& text, const Type& type, void* value)
{
    // The size tells a float from a double. A double is parsed from the written text, because
    // Number() returns a float and would drop digits.
    if (type.Size == sizeof(float))
        *static_cast<float*>(value) = text.Number();
    else if (text.IsNumber())
        *static_cast<double*>(value) = ParseNumber<double>(text.Raw().Text).value_or(0);
    else
        text.Fail("a number");
}

void ReadEnumeration(const Authored& text, const Type& type, void* value)
{
    // A known name wins; otherwise a number is tried. An unknown name fails there too, since it
    // isn't a number, and ends in the list of names.
    const auto named = text.IsText() ? type.FindValue(text.Text()) : std::nullopt;
    if (named ? type.SetInteger(value, *named) : TryReadInteger(text, type, value))
        return;
    std::vector<std::string> names;
    for (const EnumerationName& known : type.Names)
        names.emplace_back(known.Name);
    text.Fail("one of " + Listed(names));
}

bool IsShorthand(const Type& type, std::string_view word)
{
    return FindFirst(type.Shorthands, [&](const TypeShorthand& shorthand) { return Contains(shorthand.Words, word); });
}

[[noreturn]] void FailMemberName(const Authored& value, const Type& type, std::string_view name)
{
    // Shorthand words are listed ahead of members, so they are the last to be cut from a long
    // list. The name is passed as what was found, because the value itself may be fine.
    std::vector<std::string> names;
    for (const TypeShorthand& shorthand : type.Shorthands)
        names.insert(names.end(), shorthand.Words.begin(), shorthand.Words.end());
    for (const TypeMember& member : type.Members)
        names.emplace_back(member.Name);
    value.Fail(fmt::format("a member of {} ({})", type.ShortName(), Listed(names)), fmt::format("\"{}\"", name));
}

/// The name of an object's member as a value of its own, so that a map's key is read like any other.
Authored KeyAsValue(const std::string& name, const Authored& value, const Type& keyType)
{
    // Keys in a file are always text, so "12" is turned into a number unless the map's keys are
    // text themselves. The line and column are those of the entry's value, which is where a
    // mistake in the key is shown.
    const bool isNumber = keyType.Kind != TypeKind::Text && ParseNumber<std::int64_t>(name);
    const Json key{.Type = isNumber ? Json::Kind::Number : Json::Kind::Text,
        .Text = name,
        .Line = value.Raw().Line,
        .Column = value.Raw().Column};
    return Authored::Wrap(key, value.File());
}

} // namespace

void ReadAuthored(const Authored& text, const Type& type, void* value)
{
    // This reader has no type registry and no ReadReference, so a record must be of its declared
    // class, and a reference can only be null.
    DataReader reader;
    reader.Read(text, type, value);
    reader.ThrowMistakes();
}

// Catches DataError alone; any other exception ends the reading. An error from a nested reader may
// carry several mistakes, and each is noted on its own.
void DataReader::Attempt(const std::function<void()>& step)
{
    try {
        step();
    } catch (const DataError& error) {
        for (const std::string& mistake : error.Mistakes)
            if (!Contains(Mistakes, mistake)) // a wrong template that is used twice is still one mistake
                Mistakes.push_back(mistake);
    }
}

void DataReader::ThrowMistakes()
{
    // The exchange empties the list, so the same reader can go on to another value without
    // repeating old mistakes.
    if (!Mistakes.empty())
        throw DataError(std::exchange(Mistakes, {}));
}

void DataReader::Read(const Authored& text, const Type& type, void* value)
{
    Attempt([&] { ReadValue(text, type, value); });
}

void DataReader::ReadValue(const Authored& text, const Type& type, void* value)
{
    // The short form takes over except where a class that has members is written as an object.
    // Such a class can thus be written both ways, while a class without members goes to its short
    // form even for an object.
    if (type.ReadShortForm && !(type.Kind == TypeKind::Class && text.IsObject() && !type.Members.empty()))
        return type.ReadShortForm(value, text);
    switch (type.Kind) {
    case TypeKind::Bool:
        *static_cast<bool*>(value) = text.Flag();
        return;
    case TypeKind::Integer:
        if (!TryReadInteger(text, type, value))
            text.Fail(fmt::format("a whole number of {} bits{}", 8 * type.Size, type.IsSigned ? "" : " without sign"));
        return;
    case TypeKind::Number:
        return ReadNumber(text, type, value);
    case TypeKind::Text:
        *static_cast<std::string*>(value) = text.Text();
        return;
    case TypeKind::Enumeration:
        return ReadEnumeration(text, type, value);
    case TypeKind::Spelled:
        // The example in the message is spelled from what the value holds at that moment.
        if (!text.IsText() || !type.Parse(value, text.Text()))
            text.Fail(fmt::format("a {} such as \"{}\"", type.ShortName(), type.Spell(value)));
        return;
    case TypeKind::Vector:
        return ReadVector(text, type, value);
    case TypeKind::Class:
        return ReadMembers(text, type, value);
    case TypeKind::Optional:
        // The place must exist before it can be read into, so the optional is filled first and its
        // content is then read through At.
        type.Resize(value, text.IsNull() ? 0 : 1);
        if (!text.IsNull())
            ReadValue(text, type.Element(), type.At(value, 0));
        return;
    case TypeKind::List:
        return ReadList(text, type, value);
    case TypeKind::Map:
        return ReadMap(text, type, value);
    case TypeKind::Record:
        return ReadRecord(text, type, value);
    case TypeKind::Reference:
        // Null clears a reference without asking ReadReference, so it is allowed outside a scene
        // too.
        if (text.IsNull())
            return type.SetTarget(value, nullptr, nullptr);
        if (!ReadReference)
            text.Fail("no reference to an object outside a scene");
        return ReadReference(text, type, value);
    case TypeKind::Asset:
        return ReadAsset(text, type, value);
    }
}

/// A single number stands for all places.
void DataReader::ReadVector(const Authored& text, const Type& type, void* value)
{
    const Type& element = type.Element();
    // For three floats this is 12 / 4 = 3. A list must then have exactly three items, and the
    // first wrong one ends the whole vector, since ReadValue doesn't note mistakes itself.
    const std::size_t length = type.Size / element.Size;
    if (!text.IsNumber() && !(text.IsList() && text.Size() == length))
        text.Fail(fmt::format("a list of {} numbers", length));
    for (std::size_t i = 0; i < length; i++)
        ReadValue(text.IsList() ? text[i] : text, element, static_cast<char*>(value) + i * element.Size);
}

void DataReader::ReadList(const Authored& text, const Type& type, void* value)
{
    const std::vector<Authored> items = text.Items();
    type.Resize(value, 0); // no left-overs of a template's value
    type.Resize(value, items.size());
    // The list has its full size by now, so the places that At gives don't move while items are
    // read. A wrong item keeps its place, and later ones keep their index.
    for (std::size_t i = 0; i < items.size(); i++)
        Read(items[i], type.Element(), type.At(value, i));
}

void DataReader::ReadMap(const Authored& text, const Type& type, void* value)
{
    const auto entries = text.Members();
    type.Resize(value, 0);
    for (const auto& entry : entries) {
        // Insert takes the key through this callback and returns the place of the entry's value,
        // so the key is read before the value.
        const auto readKey = [&](void* key) { Read(KeyAsValue(entry.first, entry.second, type.Key()), type.Key(), key); };
        Read(entry.second, type.Element(), type.Insert(value, readKey));
    }
}

void DataReader::ReadRecord(const Authored& text, const Type& type, void* value)
{
    if (text.IsNull())
        return type.SetTarget(value, nullptr, nullptr);
    // Throws before anything is made, so a wrong type leaves the old target as it was.
    const Type& actual = ReadType(text, type.Element());
    Shared* const made = actual.Create();
    const auto record = Ref<Shared>::Adopt(made, made);
    // Gives the start of the complete object, which may differ from the address of its Shared
    // part. Casts and member access below count from there.
    void* const instance = dynamic_cast<void*>(made);
    // Set before the members are read, so a record with mistakes is still in place with whatever
    // could be read.
    type.SetTarget(value, made, actual.Cast(instance, type.Element()));
    ReadValue(text, actual, instance);
}

void DataReader::ReadAsset(const Authored& text, const Type& type, void* value) const
{
    if (!text.IsText() && !text.IsNull())
        text.Fail(fmt::format("the key of a {}", type.Element().ShortName()));
    AssetKey& asset = *static_cast<AssetKey*>(value);
    asset = {text.IsText() ? text.Text() : ""};
    // Null leaves an empty key, which is not reported as an asset in use.
    if (NoteAsset && !asset.Key.empty())
        NoteAsset(text, type.Element());
}

const Type& DataReader::ReadType(const Authored& text, const Type& expected) const
{
    const std::optional<Authored> tag = text.Find(TypeTag);
    const Type* type = &expected;
    // The registry is only needed for a name other than the expected one. A type without Create
    // can't be made, so a base class of that sort needs a tag; the error points at the tag if
    // there is one, else at the whole value.
    if (tag && tag->Text() != expected.ShortName())
        type = Types ? Types->Find(tag->Text(), &expected) : nullptr;
    if (!type || !type->Create)
        tag.value_or(text).Fail(fmt::format("\"_t\" with the name of a listed {}", expected.ShortName()));
    return *type;
}

void DataReader::ReadChanges(const Authored& text, const Type& type, void* instance)
{
    if (!text.IsObject())
        text.Fail(fmt::format("an object with the members of {}", type.ShortName()));
    // Shorthands run before the members, wherever they stand in the file, so a member written out
    // overrides what a shorthand has set. One with several words present is still read once. The
    // cast is needed because a base class may have declared it.
    for (const TypeShorthand& shorthand : type.Shorthands)
        if (FindFirst(shorthand.Words, [&](std::string_view word) { return text.Has(word); }))
            Attempt([&] { shorthand.Read(type.Cast(instance, *shorthand.DeclaredBy), text); });
    for (std::size_t i = 0; i < text.Size(); i++) {
        const std::string& name = text.Names()[i];
        if (name == TypeTag || IsShorthand(type, name))
            continue;
        if (const TypeMember* const member = type.FindMember(name))
            Read(text[i], member->ValueType(), member->In(instance));
        else
            Attempt([&] { FailMemberName(text[i], type, name); });
    }
}

void DataReader::ReadMembers(const Authored& text, const Type& type, void* instance)
{
    // Required members are checked only here, not in ReadChanges. Has looks at what is written, so
    // a member whose value was wrong isn't reported as missing as well.
    ReadChanges(text, type, instance);
    for (const TypeMember& member : type.Members)
        if (member.IsRequired && !text.Has(member.Name))
            Attempt([&] { text.Fail(fmt::format("the member \"{}\" of {}", member.Name, type.ShortName())); });
}

} // namespace Orbis
