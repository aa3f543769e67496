#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class WlfBoard;

enum class AuxiliaryZoneType { HintReminder, Completion, Failure };
void Describe(TypeBuilder<AuxiliaryZoneType>& type);

/// A volume before, behind or under a board, at which the banner answers the player whom the screen follows.
class WlfBoardAuxiliaryZone final : public Component {
public:
    static void Describe(TypeBuilder<WlfBoardAuxiliaryZone>& type);

    ObjectRef<WlfBoard> Board; ///< set by the board, once it has a riddle

private:
    void OnTriggerEnter(const Touch& touch) override;

    AuxiliaryZoneType ZoneType = AuxiliaryZoneType::HintReminder;
    bool HasReminded = false;
};

} // namespace Kwex::Valdor
