#pragma once
#include "engine/base/Guid.h"
#include "engine/base/Type.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// Anything that is stored. The class is Shared, can be made without arguments, names this (or an interface below) as a base
/// in its description, and is listed in its room's types. Its described names are data: changing one loses what players have.
class IPersistable {
public:
    static void Describe(TypeBuilder<IPersistable>& type);
    virtual ~IPersistable() = default;
};

/// Stored inside a document, without an identity of its own.
class IValueObject : public virtual IPersistable {
public:
    static void Describe(TypeBuilder<IValueObject>& type);
};

class IIdentity : public virtual IPersistable {
public:
    static void Describe(TypeBuilder<IIdentity>& type);

    /// The same that the class describes as its member "Id".
    virtual Guid GetId() const = 0;
};

/// A document of its own, in the collection of its class.
class IRoot : public virtual IIdentity {
public:
    static void Describe(TypeBuilder<IRoot>& type);
};

class IAggregate : public virtual IIdentity {
public:
    static void Describe(TypeBuilder<IAggregate>& type);
};

/// As a described base, puts a class and those derived from it into the collection of RootType.
template <class RootType>
struct RootAttribute {};

inline constexpr std::string_view RootAttributeName = "Kwex.Tamber.DataMapper.RootAttribute";

} // namespace Kwex::Tamber

template <class RootType>
struct Orbis::TypeMaker<Kwex::Tamber::RootAttribute<RootType>> {
    static void Make(Type& type)
    {
        type.Name = Kwex::Tamber::RootAttributeName;
        type.Element = &TypeOf<RootType>;
    }
};
