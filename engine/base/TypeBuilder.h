#pragma once
#include "engine/base/Type.h"

#include <glm/glm.hpp>

#include <bit>
#include <map>
#include <type_traits>

namespace Orbis {

/// Fills a plain described value from authored data; DataReader.h has the whole story.
void ReadAuthored(const Authored& text, const Type& type, void* value);

template <class T>
void CopyAs(void* to, const void* from)
{
    *static_cast<T*>(to) = *static_cast<const T*>(from);
}

/// Writes a description. A class or interface declares `static void Describe(TypeBuilder<Itself>&)` and defines it in its
/// source file, one line a member. An enumeration has a free function Describe beside it.
template <class T>
class TypeBuilder {
public:
    explicit TypeBuilder(Type& type) : Result(type) {}

    /// Comes first. Also adds what needs the whole class, so that this is compiled where the description is and not
    /// wherever a type is asked for.
    void Name(std::string_view name)
    {
        Result.Name = name;
        Result.Id = &typeid(T);
        Result.Size = sizeof(T);
        if constexpr (std::is_base_of_v<Shared, T> && std::is_default_constructible_v<T>)
            Result.Create = []() -> Shared* { return new T(); };
        if constexpr (!std::is_polymorphic_v<T> && std::is_copy_assignable_v<T>)
            Result.Copy = &CopyAs<T>;
    }

    /// A base class or interface; brings its members and methods along. A virtual base has no members.
    template <class Parent>
    void Base()
    {
        if constexpr (requires(Parent* parent) { static_cast<T*>(parent); }) {
            // Any address will do: the distance to a base that is not virtual is the same in all instances.
            constexpr std::uintptr_t Anywhere = 0x10000;
            Parent* const parent = reinterpret_cast<T*>(Anywhere);
            Result.AddBase(TypeOf<Parent>(), std::ptrdiff_t(reinterpret_cast<std::uintptr_t>(parent) - Anywhere), nullptr);
        } else {
            Result.AddBase(TypeOf<Parent>(), 0, [](void* self) -> void* { return static_cast<Parent*>(static_cast<T*>(self)); });
        }
    }

    template <class Value, class Owner>
    void Member(std::string_view name, Value Owner::* member)
    {
        Add<Value>(name, member, false);
    }

    /// An authored file without this member is wrong.
    template <class Value, class Owner>
    void Required(std::string_view name, Value Owner::* member)
    {
        Add<Value>(name, member, true);
    }

    /// For listeners in scene files.
    void Method(std::string_view name, void (T::*method)())
    {
        Result.Methods.push_back(
            {name, nullptr, &Result, [method](void* self, const Authored*) { (static_cast<T*>(self)->*method)(); }});
    }

    template <class Parameter>
    void Method(std::string_view name, void (T::*method)(Parameter))
    {
        using Value = std::remove_cvref_t<Parameter>;
        const auto call = [method](void* self, const Authored* argument) {
            Value value{};
            if (argument)
                ReadAuthored(*argument, TypeOf<Value>(), &value);
            (static_cast<T*>(self)->*method)(std::move(value));
        };
        Result.Methods.push_back({name, &TypeOf<Value>, &Result, call});
    }

    /// Further words for people who write files, such as "Left" or "Style". Where one of them stands, `read` gets the whole
    /// object before the members are read, so a member that is written out has the last word.
    void Shorthand(std::vector<std::string_view> words, void (T::*read)(const Authored& whole))
    {
        const auto call = [read](void* self, const Authored& whole) { (static_cast<T*>(self)->*read)(whole); };
        Result.Shorthands.push_back({std::move(words), &Result, call});
    }

    /// Reads the value where a file writes it as a text, number or list instead of as an object.
    void ShortForm(T (*read)(const Authored& text))
    {
        Result.ReadShortForm = [read](void* value, const Authored& text) { *static_cast<T*>(value) = read(text); };
    }

    /// Makes T an asset with a file form of its own. `onWorker` promises that `load` touches neither objects nor other
    /// assets, so that a load in the background can do all of it off the main thread.
    void Loader(Ref<T> (*load)(const AssetFile& file), bool onWorker = false)
    {
        Result.Load = [load](const AssetFile& file) { return Ref<Shared>(load(file)); };
        Result.LoadsOnWorker = onWorker;
    }

    /// The value travels as text, by its Parse and ToString.
    void Spelled()
    {
        Result.Kind = TypeKind::Spelled;
        Result.Spell = [](const void* value) { return static_cast<const T*>(value)->ToString(); };
        Result.Parse = [](void* value, std::string_view text) {
            const std::optional<T> parsed = T::Parse(text);
            if (parsed)
                *static_cast<T*>(value) = *parsed;
            return parsed.has_value();
        };
    }

private:
    template <class Value>
    void Add(std::string_view name, Value T::* member, bool isRequired)
    {
        // With the common C++ ABI a pointer to a data member is its offset.
        Result.AddMember(name, &TypeOf<Value>, std::bit_cast<std::ptrdiff_t>(member), isRequired);
    }

    Type& Result;
};

template <class T>
    requires std::is_enum_v<T>
class TypeBuilder<T> {
public:
    explicit TypeBuilder(Type& type) : Result(type) {}

    void Name(std::string_view name)
    {
        Result.Name = name;
        Result.Id = &typeid(T);
        Result.Kind = TypeKind::Enumeration;
        Result.Size = sizeof(T);
        Result.IsSigned = std::is_signed_v<std::underlying_type_t<T>>;
        Result.Copy = &CopyAs<T>;
    }
    /// Called in data as in the code.
    template <T Enumerator>
    void Value()
    {
        Value(NameOf<Enumerator>(), Enumerator);
    }
    void Value(std::string_view name, T value) { Result.Names.push_back({name, static_cast<std::int64_t>(value)}); }

private:
    /// The compiler spells this function's own name as "... [Enumerator = Orbis::Ease::Linear]".
    template <T Enumerator>
    static constexpr std::string_view NameOf()
    {
        const std::string_view spelt = __PRETTY_FUNCTION__;
        const std::size_t start = spelt.find_last_of(": ") + 1;
        return spelt.substr(start, spelt.size() - 1 - start);
    }

    Type& Result;
};

/// Says how a T is described. Plain values, containers and handles specialise it.
template <class T>
struct TypeMaker {
    static void Make(Type& type)
    {
        TypeBuilder<T> builder(type);
        if constexpr (std::is_enum_v<T>)
            Describe(builder);
        else
            T::Describe(builder);
    }
};

template <class T>
void MakeValueType(Type& type, std::string_view name, TypeKind kind, TypeGetter element = nullptr)
{
    type.Name = name;
    type.Kind = kind;
    type.Size = sizeof(T);
    type.Id = &typeid(T);
    type.Element = element;
    type.Copy = &CopyAs<T>;
}

template <class T>
    requires std::is_arithmetic_v<T>
struct TypeMaker<T> {
    static void Make(Type& type)
    {
        if constexpr (std::is_same_v<T, bool>)
            MakeValueType<T>(type, "Bool", TypeKind::Bool);
        else if constexpr (std::is_integral_v<T>)
            MakeValueType<T>(type, "Integer", TypeKind::Integer);
        else
            MakeValueType<T>(type, "Number", TypeKind::Number);
        type.IsSigned = std::is_signed_v<T>;
    }
};

template <>
struct TypeMaker<std::string> {
    static void Make(Type& type);
};

/// Files write a rotation as three angles.
template <>
struct TypeMaker<glm::quat> {
    static void Make(Type& type);
};

template <glm::length_t Length, class T>
struct TypeMaker<glm::vec<Length, T>> {
    static_assert(sizeof(T) == 4);
    static void Make(Type& type) { MakeValueType<glm::vec<Length, T>>(type, "Vector", TypeKind::Vector, &TypeOf<T>); }
};

template <class T>
struct TypeMaker<std::optional<T>> {
    using Optional = std::optional<T>;
    static void Make(Type& type)
    {
        MakeValueType<Optional>(type, "Optional", TypeKind::Optional, &TypeOf<T>);
        type.Count = [](const void* self) -> std::size_t { return static_cast<const Optional*>(self)->has_value(); };
        type.At = [](void* self, std::size_t) -> void* { return &**static_cast<Optional*>(self); };
        type.Resize = [](void* self, std::size_t count) {
            Optional& optional = *static_cast<Optional*>(self);
            if (count == 0)
                optional.reset();
            else if (!optional)
                optional = T{};
        };
    }
};

template <class T>
struct TypeMaker<std::vector<T>> {
    using List = std::vector<T>;
    static void Make(Type& type)
    {
        MakeValueType<List>(type, "List", TypeKind::List, &TypeOf<T>);
        type.Count = [](const void* list) { return static_cast<const List*>(list)->size(); };
        type.At = [](void* list, std::size_t index) -> void* { return &(*static_cast<List*>(list))[index]; };
        type.Resize = [](void* list, std::size_t count) { static_cast<List*>(list)->resize(count); };
    }
};

template <class Key, class T, class Order>
struct TypeMaker<std::map<Key, T, Order>> {
    using Map = std::map<Key, T, Order>;
    static void Make(Type& type)
    {
        MakeValueType<Map>(type, "Map", TypeKind::Map, &TypeOf<T>);
        type.Key = &TypeOf<Key>;
        type.Count = [](const void* map) { return static_cast<const Map*>(map)->size(); };
        type.Resize = [](void* map, std::size_t) { static_cast<Map*>(map)->clear(); };
        type.Insert = [](void* map, const std::function<void(void*)>& fillKey) -> void* {
            Key key{};
            fillKey(&key);
            return &(*static_cast<Map*>(map))[std::move(key)];
        };
        type.ForEach = [](const void* map, const std::function<void(const void*, const void*)>& visit) {
            for (const auto& entry : *static_cast<const Map*>(map))
                visit(&entry.first, &entry.second);
        };
    }
};

template <class T>
struct TypeMaker<Ref<T>> {
    static void Make(Type& type)
    {
        MakeValueType<Ref<T>>(type, "Record", TypeKind::Record, &TypeOf<std::remove_const_t<T>>);
        type.GetTarget = [](const void* ref) { return static_cast<const Ref<T>*>(ref)->Whole(); };
        type.SetTarget
            = [](void* ref, Shared* whole, void* target) { *static_cast<Ref<T>*>(ref) = {static_cast<T*>(target), whole}; };
    }
};

template <class T>
const Type& TypeOf()
{
    static const Type type(&TypeMaker<T>::Make);
    return type;
}

} // namespace Orbis
