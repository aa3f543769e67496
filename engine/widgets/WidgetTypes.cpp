/*
 * Enters the widget classes in the registry handed in, with a single Add for them all; to be
 * registered here, another class needs its include and a place in that list.
 */
#include "engine/widgets/WidgetTypes.h"

#include "engine/base/TypeRegistry.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/RecyclingList.h"
#include "engine/widgets/ScrollBar.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Selectable.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/TextCaret.h"
#include "engine/widgets/TextField.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"

namespace Orbis {

void AddWidgetTypes(TypeRegistry& types)
{
    types.Add<Button, RecyclingList, ScrollBar, ScrollView, Selectable, Slider, TextCaret, TextField, Toggle, ToggleGroup>();
}

} // namespace Orbis
