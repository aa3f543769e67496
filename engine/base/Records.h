#pragma once
#include "engine/base/Type.h"

#include <string>
#include <string_view>
#include <type_traits>

// Described values to compact JSON and back: for what travels and what is stored. Files that people write have DataReader.
// Any thread may call these.
//
// Writing: the most derived class's members first, each class in the order of its Describe; what is not described is not
// written. Enumerations are numbers, also as keys of a map; floats are as short as reads back and always show a fraction;
// vectors are {"x", "y", "z"}; an empty std::optional or a null Ref is null.
//
// Reading: a name is matched exactly first, then without regard to case; unknown members are passed over, and a missing one
// keeps its default. Numbers and flags may come as text, an enumeration as its name.
//
// A JSON null
//   - empties a std::optional or a Ref. Use these wherever absent and empty differ;
//   - empties a plain text, list or map, and leaves a plain struct at its defaults;
//   - is an error for a plain flag, number, enumeration, vector, date, span or Guid.
namespace Orbis {

class TypeRegistry;

struct RecordRules {
    /// Ends each object with "_t", the short name of its class.
    bool WritesTypeTags = false;

    /// Every described member must stand in the JSON, if only as null.
    bool RequiresAllMembers = false;

    /// Lowers the first letter of the members' names when writing. Keys of maps stay as they are.
    bool WritesLowerCamelCase = false;

    /// The classes that may stand behind a Ref to an interface or base class. Not needed where a Ref holds just what it says.
    const TypeRegistry* Types = nullptr;

    static constexpr RecordRules Stored(const TypeRegistry* types) { return {.WritesTypeTags = true, .Types = types}; }
    static constexpr RecordRules Api() { return {.RequiresAllMembers = true}; }
    static constexpr RecordRules Hub() { return {.WritesLowerCamelCase = true}; }
};

/// Appends to `json`.
void WriteRecord(std::string& json, const Type& type, const void* value, const RecordRules& rules = {});

/// Throws FormatError with the way to the member and what was expected. It never quotes a value, which might be a secret.
/// A "_t" that is missing or unknown where one is needed is an InvalidOperationError.
void ReadRecord(std::string_view json, const Type& type, void* value, const RecordRules& rules = {});

/// The type that an instance was made of: `declared` itself or one of `types`. Throws where it is neither.
const Type& ActualType(const std::type_info& instance, const Type& declared, const TypeRegistry* types);

/// T is any described type: a struct, a class, a Ref, a list, a map.
template <class T>
std::string WriteRecord(const T& value, const RecordRules& rules = {})
{
    std::string json;
    if constexpr (std::is_polymorphic_v<T>)
        WriteRecord(json, ActualType(typeid(value), TypeOf<T>(), rules.Types), dynamic_cast<const void*>(&value), rules);
    else
        WriteRecord(json, TypeOf<T>(), &value, rules);
    return json;
}

/// For a class that is Shared, or an interface, ask for a Ref to it.
template <class T>
T ReadRecord(std::string_view json, const RecordRules& rules = {})
{
    T value{};
    ReadRecord(json, TypeOf<T>(), &value, rules);
    return value;
}

} // namespace Orbis
