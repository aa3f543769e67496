#pragma once
#include "engine/objects/Component.h"
#include "game/match/camera/IBystander.h"
#include "game/modes/flags/field/BaseFieldIndicator.h"
#include "game/pawns/CtfAnswerState.h"
#include "game/session/components/TeamDefinition.h"

#include <string>
#include <vector>

namespace Orbis {
class Graphic;
class Label;
} // namespace Orbis

namespace Kwex::Valdor {

class FlagCarriedVfx;
class VfxTeamColors;

enum class FlagSpawnCondition { SlotSpawned, SlotExchanged, PlayerTaken };

class Ctf2FlagIndicator final : public BaseFieldIndicator {
public:
    static void Describe(TypeBuilder<Ctf2FlagIndicator>& type);

    void Init(const std::string& letter, TeamDefinition team);

private:
    ObjectRef<Graphic> PointerImage;
    ObjectRef<Graphic> ColoredImage;
    ObjectRef<Label> LetterLabel;
};

/// A letter flag, on its base or in a pawn's hand.
class Ctf2FlagController final : public Component, public IBystander {
public:
    static void Describe(TypeBuilder<Ctf2FlagController>& type);

    void Init(const std::string& letter, FlagSpawnCondition spawnCondition, TeamDefinition team);
    void SwitchTeam(TeamDefinition team);
    void SetVisibility(Ctf2PawnVisibility visibility);
    void FlagDeliveredVfx();
    void ShowHighlight(int seconds);
    void Remove();

    std::string Letter;

private:
    int CallRank() const override { return CameraRank; } // after the hand that holds it has moved
    /// It faces the camera however its carrier turns.
    void OnLateUpdate() override;

    std::vector<ObjectRef<Label>> TextLetters;
    ObjectRef<Valdor::FlagCarriedVfx> FlagCarriedVfx;
    ObjectRef<Ctf2FlagIndicator> Indicator;
    ObjectRef<VfxTeamColors> VfxBeacon;
    bool HasVisualBeacon = false;
};

} // namespace Kwex::Valdor
