#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Graphic;
}

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// A card of the word game. Its layouts are "Unanswered" and "Answered".
class BaseWordCardView : public Component {
public:
    static void Describe(TypeBuilder<BaseWordCardView>& type);

    void ToggleOtherPlayerTyping(bool typing);
    void AnimateRightAnswer(bool byLocalPlayer);

protected:
    void ShowLayout(bool isAnswered);

    ObjectRef<KinomatorBase> KinomatorSequencer;

private:
    ObjectRef<Tamber::DsLayoutChanger> DsLayoutChanger;
    bool ShowingOtherPlayerTyping = false;
};

/// The large card with the field.
class AnswerCardView final : public BaseWordCardView {
public:
    static void Describe(TypeBuilder<AnswerCardView>& type);

    void SetToAnswerStyle();
    void SetAnsweredStyle(bool byLocalPlayer);
    Task<> AnimateWrongAnswer();
};

/// The small card in the grid.
class PindoPuzzleCardView final : public BaseWordCardView {
public:
    static void Describe(TypeBuilder<PindoPuzzleCardView>& type);

    void SetDefaultStyle();
    void SetAnsweredStyle();

private:
    ObjectRef<Graphic> CompletedCheckmark;
    bool IsAnswered = false;
};

} // namespace Kwex::Valdor
