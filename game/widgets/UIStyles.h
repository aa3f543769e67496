#pragma once

namespace Orbis {
template <class T>
class TypeBuilder;
}

namespace Kwex::Valdor::UIStyles {

/// Each name is a preset of a button's layout helper.
enum class Button { Default, ConnectAndroid, ConnectIos, CollectCoin, DoubleCollect, CoinCost };
void Describe(Orbis::TypeBuilder<Button>& type);

} // namespace Kwex::Valdor::UIStyles
