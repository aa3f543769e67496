#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Graphic;
}

namespace Kwex::Tamber {
class DsColorComponent;
class DsImageSolid;
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class PindoGameplayColors;

/// A card of the word game. Its layouts are "Unanswered" and "Answered"; its ground takes the colour that goes with them.
class BaseWordCardView : public Component {
public:
    static void Describe(TypeBuilder<BaseWordCardView>& type);

    void ToggleOtherPlayerTyping(bool typing);
    void AnimateRightAnswer(bool byLocalPlayer);

protected:
    void OnCreated() override;
    void ShowLayout(bool isAnswered);
    virtual const Tamber::DsColorComponent& GroundColour(bool isAnswered) const = 0;

    ObjectRef<KinomatorBase> KinomatorSequencer;
    AssetRef<PindoGameplayColors> Colors;

private:
    void Paint() const;

    ObjectRef<DsImageSolid> CardBackground;
    ObjectRef<Tamber::DsLayoutChanger> DsLayoutChanger;
    bool ShowingOtherPlayerTyping = false;
};

/// The large card with the field.
class AnswerCardView final : public BaseWordCardView {
public:
    static void Describe(TypeBuilder<AnswerCardView>& type);

    void SetToAnswerStyle();
    void SetAnsweredStyle(bool byLocalPlayer);
    /// Field and title show the colour of a mistake meanwhile.
    Task<> AnimateWrongAnswer();

private:
    const Tamber::DsColorComponent& GroundColour(bool isAnswered) const override;
    void ShowMistake(bool isWrong) const;

    ObjectRef<DsImageSolid> InputFieldContainer;
    ObjectRef<Graphic> CategoryLabel;
};

/// The small card in the grid.
class PindoPuzzleCardView final : public BaseWordCardView {
public:
    static void Describe(TypeBuilder<PindoPuzzleCardView>& type);

    void SetDefaultStyle();
    void SetAnsweredStyle();

private:
    const Tamber::DsColorComponent& GroundColour(bool isAnswered) const override;

    ObjectRef<Graphic> CompletedCheckmark;
    bool IsAnswered = false;
};

} // namespace Kwex::Valdor
