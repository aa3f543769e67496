#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class TextController;

/// A row of the odds, or of a chest's contents.
class SpinDetailItemController final : public Component {
public:
    static void Describe(TypeBuilder<SpinDetailItemController>& type);

    /// The look is a rarity's name, "Coins", "Gems" or "Default".
    void Setup(std::string_view look, TextKey label, std::string value);
    void ShowDivider(bool enable) { Divider->SetActive(enable); }

private:
    ObjectRef<TextController> ItemText;
    ObjectRef<TextController> HitRateText;
    ObjectRef<SceneObject> Divider;
    ObjectRef<DsLayoutChanger> LayoutChanger;
};

} // namespace Kwex::Valdor
