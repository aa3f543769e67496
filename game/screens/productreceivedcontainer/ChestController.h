#pragma once
#include "engine/assets/Templates.h"
#include "game/Valdor.h"
#include "game/screens/productreceivedcontainer/BaseContainerController.h"

namespace Orbis {
class CanvasGroup;
}

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;
class ContainerStand;
class TextController;

/// A chest gives up its items one by one, and then exhibits them all. Skip goes straight to that.
class ChestController final : public BaseContainerController {
public:
    static void Describe(TypeBuilder<ChestController>& type);

    /// Takes the next chest out of the grant. Throws an ArgumentError for one that can't be shown.
    void SetupContainer(const Ref<Valdor::GameContent>& grant);
    void Reset() override;

private:
    Routine OpenContainer() override;
    void SetUpNextItem();
    void CountItemsLeft();
    void Skip();
    void ShowFinalProductExhibition();
    void FinishExhibition();

    ObjectRef<TextController> TextItemCounter;
    ObjectRef<KinomatorBase> KinomatorItemCounter;
    ObjectRef<ButtonController> ButtonSkip;
    ObjectRef<KinomatorBase> KinomatorButtonSkip;
    ObjectRef<CanvasGroup> ContainerAreaParent;
    ObjectRef<ContainerStand> Stand;
    Template ProductTemplate;
    ObjectRef<SceneObject> ExhibitionHolder;
    ObjectRef<KinomatorBase> ExhibitionKinomator;

    Ref<Valdor::ChestContent> ChestContent;
    int CoinsShown = 0; // in the purse, once the last item's have landed
};

} // namespace Kwex::Valdor
