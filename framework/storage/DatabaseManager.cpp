/*
 * Passes the persistable types on to the store, and empties it.
 */
#include "framework/storage/DatabaseManager.h"

namespace Kwex::Tamber {

void IDatabaseManager::RegisterPersistableTypes(const TypeRegistry& types)
{
    for (const Type* const type : types.All())
        if (type->Create && type->Is(TypeOf<IPersistable>()))
            RegisterType(*type);
}

void DatabaseManager::ClearDataAndDropWrites()
{
    // Dropping comes first, so that no new write refills what is being cleared.
    Database->DropWrites();
    Database->ClearData();
}

} // namespace Kwex::Tamber
