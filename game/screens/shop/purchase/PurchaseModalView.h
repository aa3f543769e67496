#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PurchaseButtonController;
class SpinDetailController;
class TextController;

/// The parts of the purchase modal that each kind of offer fills.
class PurchaseModalView final : public Component {
public:
    static void Describe(TypeBuilder<PurchaseModalView>& type);

    /// Without a description, its room goes to the rest.
    void SetTexts(std::string title, std::string description);

    ObjectRef<Valdor::SpinDetailController> SpinDetailController; // off until it is set up
    ObjectRef<Valdor::PurchaseButtonController> PurchaseButtonController;

private:
    ObjectRef<TextController> Title;
    ObjectRef<TextController> Description;
};

} // namespace Kwex::Valdor
