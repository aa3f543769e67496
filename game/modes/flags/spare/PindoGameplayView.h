#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class PindoPuzzleCardGridView final : public Component {
public:
    static void Describe(TypeBuilder<PindoPuzzleCardGridView>& type);

    void Open();
    void Close();

private:
    ObjectRef<KinomatorBase> KinomatorHolder;
};

/// The comings and goings on a screen of the word game.
class PindoGameplayView final : public Component {
public:
    static void Describe(TypeBuilder<PindoGameplayView>& type);

    void AnimateOpenKeyboard();
    void AnimateCloseKeyboard();
    void AnimateGridOpen();
    void AnimatedGridClose();
    void AnimateAnswersOpen();
    void AnimateAnswersClose();
    Task<> AnimateCloseAll();
    Task<> PlayAnswerFeedback(bool correct);

private:
    ObjectRef<KinomatorBase> KeyboardKinomator;
    ObjectRef<KinomatorBase> GameplaySequencer;
    ObjectRef<KinomatorBase> AnswerVignette;
};

} // namespace Kwex::Valdor
