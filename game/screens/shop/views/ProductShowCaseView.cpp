/*
 * Keeps a row of cards turning to randomly drawn products. Setup gives each card a first product,
 * stored at the same index in StoredSkinResume, and starts Flick. Each round of Flick shifts that
 * list by one and turns the cards from last to first, so a product moves on to the card before it.
 */
#include "game/screens/shop/views/ProductShowCaseView.h"

#include "engine/base/Random.h"
#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/screens/shop/views/ProductItemView.h"

namespace Kwex::Valdor {

/// A card is edge-on so long after it began to turn.
static constexpr float SecondsToCardEdge = 0.25f;

void ProductShowCaseView::Describe(TypeBuilder<ProductShowCaseView>& type)
{
    type.Name("Kwex.Valdor.View.ProductShowCaseView");
    type.Base<Component>();
    type.Required("Cards", &ProductShowCaseView::Cards);
    type.Member("TimeBetweenFlicks", &ProductShowCaseView::TimeBetweenFlicks);
    type.Member("TimeBetweenSequences", &ProductShowCaseView::TimeBetweenSequences);
}
LIST_TYPE(ProductShowCaseView);

void ProductShowCaseView::Setup(std::vector<ProductResume> productList)
{
    Flicking.Stop();
    // Delayed calls are separate from the routine, so both are ended before the lists they read
    // are replaced.
    CancelCalls();
    Products = std::move(productList);
    Owner().SetActive(!Products.empty());
    if (Products.empty())
        return;
    StoredSkinResume.clear();
    for (const ObjectRef<ProductItemView>& card : Cards)
        card->Setup(StoredSkinResume.emplace_back(AnyProduct()));
    Flicking = StartRoutine(Flick());
}

const ProductResume& ProductShowCaseView::AnyProduct() const
{
    // Needs at least one product, which Setup makes sure of. Repeats are possible.
    return Products[Random::Range(0, static_cast<int>(Products.size()))];
}

Routine ProductShowCaseView::Flick()
{
    while (true) {
        co_await Seconds(TimeBetweenSequences / 2);
        // Dropping the first and adding one keeps an entry for each card: A, B, C becomes B, C, D.
        StoredSkinResume.erase(StoredSkinResume.begin());
        StoredSkinResume.push_back(AnyProduct());
        for (std::size_t place = Cards.size(); place-- > 0;) {
            Cards[place]->Owner().Find<KinomatorBase>()->PlayAnimation(KinomationPreset::Action);
            // The list is read when the call fires. With the default times the next shift comes
            // 2.2 seconds after the last turn begins, long after its 0.25.
            CallAfter(SecondsToCardEdge, [this, place] { Cards[place]->Setup(StoredSkinResume[place]); });
            co_await Seconds(TimeBetweenFlicks);
        }
        co_await Seconds(TimeBetweenSequences / 2);
    }
}

} // namespace Kwex::Valdor
