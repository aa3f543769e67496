#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// The cells of one kind of card: so many rows in a list that runs sideways, so many columns in one that runs down.
class ShopCardGrid final : public Component {
public:
    static void Describe(TypeBuilder<ShopCardGrid>& type);

    void Turn(bool isUpright);

private:
    Vector2 WideCell = Vector2(0);
    int Rows = 1;
    Vector2 UprightCell = Vector2(0);
    int Columns = 1;
};

} // namespace Kwex::Valdor
