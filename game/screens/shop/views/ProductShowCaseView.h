#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/screens/shop/ProductPreview.h"

namespace Kwex::Valdor {

class ProductItemView;

/// A fan of small cards that keep turning over, one after another, each to another prize of a wheel.
class ProductShowCaseView final : public Component {
public:
    static void Describe(TypeBuilder<ProductShowCaseView>& type);

    /// Without prizes it hides.
    void Setup(std::vector<ProductResume> productList);

private:
    const ProductResume& AnyProduct() const;
    Routine Flick();

    std::vector<ObjectRef<ProductItemView>> Cards; // each with an animator beside it
    float TimeBetweenFlicks = 0.2f;
    float TimeBetweenSequences = 2;
    std::vector<ProductResume> Products;
    std::vector<ProductResume> StoredSkinResume; // what each card shows, or is about to
    RoutineHandle Flicking;
};

} // namespace Kwex::Valdor
