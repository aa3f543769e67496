#include "game/widgets/UIStyles.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor::UIStyles {

void Describe(Orbis::TypeBuilder<Button>& type)
{
    type.Name("Kwex.Valdor.UIStyles.Button");
    type.Value<Button::Default>();
    type.Value<Button::ConnectAndroid>();
    type.Value<Button::ConnectIos>();
    type.Value<Button::CollectCoin>();
    type.Value<Button::DoubleCollect>();
    type.Value<Button::CoinCost>();
}

} // namespace Kwex::Valdor::UIStyles
