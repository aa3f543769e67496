/*
 * Describes the storage interfaces to the type system, each with its stored name and its base. The
 * described bases mirror the C++ ones: a class that names only IRoot still counts as IPersistable,
 * by way of IIdentity.
 */
#include "framework/storage/IRoot.h"

namespace Kwex::Tamber {

void IPersistable::Describe(TypeBuilder<IPersistable>& type)
{
    type.Name("Kwex.Tamber.DataMapper.Interface.IPersistable");
}

void IValueObject::Describe(TypeBuilder<IValueObject>& type)
{
    type.Name("Kwex.Tamber.DataMapper.Interface.IValueObject");
    type.Base<IPersistable>();
}

void IIdentity::Describe(TypeBuilder<IIdentity>& type)
{
    type.Name("Kwex.Tamber.DataMapper.Interface.IIdentity");
    type.Base<IPersistable>();
}

void IRoot::Describe(TypeBuilder<IRoot>& type)
{
    type.Name("Kwex.Tamber.DataMapper.Interface.IRoot");
    type.Base<IIdentity>();
}

void IAggregate::Describe(TypeBuilder<IAggregate>& type)
{
    type.Name("Kwex.Tamber.DataMapper.Interface.IAggregate");
    type.Base<IIdentity>();
}

} // namespace Kwex::Tamber
