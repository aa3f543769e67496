#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Valdor {

class ChestItem;
class Spin;
class SpinDetailItemController;
class TextController;

/// Tells what a wheel may give and how likely, or what a chest holds.
class SpinDetailController final : public Component {
public:
    static void Describe(TypeBuilder<SpinDetailController>& type);

    /// By kind of prize; where there are only outfits, by their rarity.
    void Setup(const Spin& spin);
    void Setup(const ChestItem& chest);

private:
    void AddRow(std::string_view look, TextKey label, std::string value);

    Template DetailItemTemplate;
    ObjectRef<SceneObject> ItemsHolder;
    ObjectRef<TextController> HitTile;
    ObjectRef<SpinDetailItemController> LastRow;
};

} // namespace Kwex::Valdor
