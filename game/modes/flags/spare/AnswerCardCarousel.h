#pragma once
#include "game/modes/flags/words/parts/WordCards.h"

#include <string>
#include <vector>

namespace Kwex::Valdor {

class ButtonController;
class LoopingListElement;
class PindoPuzzle;

class AnswerCardController;

class IAnswerCardListener {
public:
    virtual ~IAnswerCardListener() = default;
    virtual void OnCardFocused() = 0;
    virtual void OnAnswerChanged(const std::string& text) = 0;
    virtual void OnFocusRequested(AnswerCardController& card) = 0;
    virtual Task<> OnInputFieldSubmit(std::string text) = 0;
};

class AnswerCardController final : public BaseAnswerCard {
public:
    static void Describe(TypeBuilder<AnswerCardController>& type);

    void Init(Ref<Valdor::PindoPuzzle> puzzle, ObjectRef<IAnswerCardListener> listener);
    void Refresh(Ref<Valdor::PindoPuzzle> puzzle);
    Task<> OnWronglyAnswered();

    void OnSelected() override;
    void OnInputChanged(const std::string& text) override;
    void OnInputFieldSelected() override;
    void OnInputFieldSubmit(const std::string& text) override;

    Ref<Valdor::PindoPuzzle> PindoPuzzle;

private:
    void SetState();

    ObjectRef<IAnswerCardListener> Listener;
    int PreviousNumOfPlayerTyping = -1;
    bool OnAnsweredState = false;
    bool InputFieldIsEmpty = true;
};

class AnswerCardCarousel final : public BaseAnswerCarousel {
public:
    static void Describe(TypeBuilder<AnswerCardCarousel>& type);

    void Init(std::vector<Ref<PindoPuzzle>> puzzles, ObjectRef<IAnswerCardListener> listener);
    void SetupArrowButtonsContainer();
    void RefreshCards(const std::string& letter);
    void RecreateCarousel(std::vector<Ref<PindoPuzzle>> puzzles, const std::string& letter);
    void FocusOn(const PindoPuzzle& puzzle);
    AnswerCardController& CardAt(int index) const;

private:
    LoopingListElement& InstantiateAndInitializeElement(int index) override;

    ObjectRef<SceneObject> ArrowButtonsContainer;
    ObjectRef<ButtonController> LeftArrowButton;
    ObjectRef<ButtonController> RightArrowButton;
    std::vector<Ref<PindoPuzzle>> PindoPuzzleDatas;
    ObjectRef<IAnswerCardListener> AnswerCardListener;
};

} // namespace Kwex::Valdor
