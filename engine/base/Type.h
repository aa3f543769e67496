#pragma once
#include "engine/base/Ref.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace Orbis {

class AssetFile;
class Authored;
struct Type;

using TypeGetter = const Type& (*)(); // asked late, as described classes may name each other

enum class TypeKind {
    Bool,
    Integer,     // of any Size, signed or not
    Number,      // float or double
    Text,        // std::string
    Enumeration, // a number without a name is kept
    Spelled,     // a value that travels as text: DateTime, TimeSpan, Guid, Colour
    Vector,      // two to four Elements of four bytes
    Class,       // members by name; an interface is a Class that cannot be created
    Optional,    // std::optional
    List,        // std::vector
    Map,         // std::map
    Record,      // Ref
    Reference,   // ObjectRef
    Asset,       // AssetRef
};

/// A member that data can name. Its default is what a new instance holds.
struct TypeMember {
    std::string_view Name;
    TypeGetter ValueType;
    std::ptrdiff_t Offset;
    bool IsRequired;        // in authored files
    const Type* DeclaredBy; // the class itself or one of its bases

    void* In(void* instance) const { return static_cast<char*>(instance) + Offset; }
    const void* In(const void* instance) const { return static_cast<const char*>(instance) + Offset; }
};

/// A method that data can call, with at most one argument.
struct TypeMethod {
    std::string_view Name;
    TypeGetter Argument; // null without one
    const Type* DeclaredBy;
    std::function<void(void* declaring, const Authored* argument)> Call;
};

/// Words that authored files may write beside a class's members, and who understands them.
struct TypeShorthand {
    std::vector<std::string_view> Words;
    const Type* DeclaredBy;
    std::function<void(void* declaring, const Authored& whole)> Read;
};

struct TypeBase {
    const Type* Base;
    std::ptrdiff_t Offset;
    void* (*Find)(void* instance); // in place of the offset, where the way to the base leads over a virtual one
    const Type* Found;             // what Find gives: the base itself, or a class that has it

    void* In(void* instance) const;
};

struct EnumerationName {
    std::string_view Name;
    std::int64_t Value;
};

/// The description of a type: the one source for scene files, records, the inspector and look-ups.
struct Type {
    explicit Type(void (*make)(Type&));
    Type(const Type&) = delete;
    ~Type();

    std::string_view Name; // in full, such as "Kwex.Valdor.View.CoinLabel"; never taken from the C++ name
    TypeKind Kind = TypeKind::Class;
    std::size_t Size = 0;
    bool IsSigned = true;
    const std::type_info* Id = nullptr; // to find the type of an instance

    // One bit, which other types share, and those of all Bases together: one test turns away most types that a look-up meets.
    std::uint64_t Mark;
    std::uint64_t MarksOfBases;

    std::vector<TypeBase> Bases;     // itself, then all bases and interfaces
    std::vector<TypeMember> Members; // those of bases first
    std::vector<TypeMethod> Methods;
    std::vector<TypeShorthand> Shorthands;
    std::vector<EnumerationName> Names; // of an enumeration
    TypeGetter Element = nullptr;       // what an Optional, List, Map or Vector holds; what a Record, Reference or Asset leads to
    TypeGetter Key = nullptr;           // of a Map

    Shared* (*Create)() = nullptr;                      // null if abstract or a plain value
    void (*Copy)(void* to, const void* from) = nullptr; // null for a Class that is Shared or cannot be assigned

    /// How authored files may write the value other than as an object of members.
    std::function<void(void* value, const Authored& text)> ReadShortForm;

    /// How an asset of this type is made from its file. Without it the file is the record's members as JSON.
    std::function<Ref<Shared>(const AssetFile& file)> Load;
    bool LoadsOnWorker = false;

    // Spelled
    bool (*Parse)(void* value, std::string_view text) = nullptr;
    std::string (*Spell)(const void* value) = nullptr;

    // List, and Optional as a list of none or one. A Map can be counted, and resized to 0.
    void (*Resize)(void* list, std::size_t count) = nullptr;
    std::size_t (*Count)(const void* list) = nullptr;
    void* (*At)(void* list, std::size_t index) = nullptr;

    // Map. Insert has the key filled in by the callback, and gives the place of its value.
    void* (*Insert)(void* map, const std::function<void(void* key)>& fillKey) = nullptr;
    void (*ForEach)(const void* map, const std::function<void(const void* key, const void* value)>& visit) = nullptr;

    // Record and Reference. `whole` is the owner or object, `target` the same seen as Element; both may be null.
    void (*SetTarget)(void* ref, Shared* whole, void* target) = nullptr;
    const Shared* (*GetTarget)(const void* ref) = nullptr;

    std::string_view ShortName() const { return Name.substr(Name.rfind('.') + 1); }

    /// The instance of this type seen as one of its bases, or null.
    void* Cast(void* instance, const Type& base) const
    {
        const TypeBase* const known = FindBase(base);
        return known ? known->In(instance) : nullptr;
    }
    bool Is(const Type& base) const { return FindBase(base); }

    const TypeBase* FindBase(const Type& base) const
    {
        if (MarksOfBases & base.Mark)
            for (const TypeBase& known : Bases)
                if (known.Base == &base)
                    return &known;
        return nullptr;
    }

    const TypeMember* FindMember(std::string_view name) const;
    const TypeMethod* FindMethod(std::string_view name) const;

    // Integer and Enumeration. Setting fails where the number doesn't fit.
    std::int64_t GetInteger(const void* value) const;
    bool SetInteger(void* value, std::int64_t number) const;
    std::optional<std::string_view> FindName(std::int64_t value) const;
    std::optional<std::int64_t> FindValue(std::string_view name, bool ignoreCase = false) const;

    /// The name, or the number in decimals where it has none.
    std::string NameOrNumber(std::int64_t value) const;

    // For TypeBuilder. Not inline: every described class would compile them again.
    void AddBase(const Type& base, std::ptrdiff_t offset, void* (*find)(void*));
    void AddMember(std::string_view name, TypeGetter type, std::ptrdiff_t offset, bool isRequired);
};

inline void* TypeBase::In(void* instance) const
{
    void* const part = static_cast<char*>(instance) + Offset;
    return Find ? Found->Cast(Find(part), *Base) : part;
}

/// The description of T: built on first use, the same object ever after.
template <class T>
const Type& TypeOf();

/// The name of an enumeration's value, or the number in decimals where it has none.
template <class T>
    requires std::is_enum_v<T>
std::string NameOf(T value)
{
    return TypeOf<T>().NameOrNumber(static_cast<std::int64_t>(value));
}

/// For LIST_TYPE.
bool ListTypes(std::initializer_list<TypeGetter> types);

template <class... T>
bool ListTypes()
{
    return ListTypes({&TypeOf<T>...});
}

} // namespace Orbis

#define ORBIS_JOINED(first, second) first##second
#define ORBIS_NUMBERED(name, number) ORBIS_JOINED(name, number)

/// In a source file, below a class's Describe: from now on data can name the class. Every room is linked whole for this.
#define LIST_TYPE(...)                                                                                                           \
    [[maybe_unused]] static const bool ORBIS_NUMBERED(IsListed, __COUNTER__) = ::Orbis::ListTypes<__VA_ARGS__>()

#include "engine/base/TypeBuilder.h"
