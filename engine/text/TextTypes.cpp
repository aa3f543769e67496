/*
 * Enters the text types into the registry in one call, which spares the caller their headers.
 */
#include "engine/text/TextTypes.h"

#include "engine/base/TypeRegistry.h"
#include "engine/text/Font.h"
#include "engine/text/Icon.h"
#include "engine/text/Label.h"
#include "engine/text/WorldLabel.h"

namespace Orbis {

void AddTextTypes(TypeRegistry& types)
{
    types.Add<Font, Icon, Label, WorldLabel>();
}

} // namespace Orbis
