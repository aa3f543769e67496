#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/session/components/ResultComponents.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class TextController;

/// The medal that the player has earned in this round, or that they are out.
class MedalDisplayController final : public Component {
public:
    static void Describe(TypeBuilder<MedalDisplayController>& type);

    /// Hides its object for a result without a medal.
    void SetMedal(const Ecs::Medal& medal);
    void SetEliminated();

private:
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<TextController> MedalText;
};

} // namespace Kwex::Valdor
