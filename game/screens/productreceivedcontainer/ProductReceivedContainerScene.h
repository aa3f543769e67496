#pragma once
#include "game/Valdor.h"
#include "game/screens/productreceivedcontainer/ProductReceivedContainerSceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class BaseContainerController;
class ChestController;
class CloudDropController;

/// Opens a grant's cloud drops and chests, one after another, and hands whatever else it holds to the plain reveal.
class ProductReceivedContainerScene final : public BaseValdorOverlayScene<ProductReceivedContainerSceneData> {
public:
    static void Describe(TypeBuilder<ProductReceivedContainerScene>& type);

private:
    Valdor::TopBarConfig TopBarConfig() const override;
    Task<> ValdorWillAppear() override;
    Task<> DidAppear() override;
    Task<> ValdorWillDisappear() override;

    Routine ShowAllProducts(Ref<GameContent> grant);

    /// Takes the next container of that kind out of the grant. Absent, and logged, for one that can't be shown.
    ObjectRef<BaseContainerController> SetUpNext(const Ref<GameContent>& grant, ProductType kind);

    ObjectRef<KinomatorBase> Sequencer;
    ObjectRef<Valdor::CloudDropController> CloudDropController;
    ObjectRef<Valdor::ChestController> ChestController;
};

} // namespace Kwex::Valdor
