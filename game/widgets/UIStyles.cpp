#include "game/widgets/UIStyles.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor::UIStyles {

void Describe(Orbis::TypeBuilder<Button>& type)
{
    type.Name("Kwex.Valdor.UIStyles.Button");
    type.Value("Default", Button::Default);
    type.Value("ConnectAndroid", Button::ConnectAndroid);
    type.Value("ConnectIos", Button::ConnectIos);
    type.Value("CollectCoin", Button::CollectCoin);
    type.Value("DoubleCollect", Button::DoubleCollect);
    type.Value("CoinCost", Button::CoinCost);
}

} // namespace Kwex::Valdor::UIStyles
