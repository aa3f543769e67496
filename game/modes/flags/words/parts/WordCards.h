#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/modes/flags/words/parts/PindoInputFieldController.h"
#include "game/widgets/carousel/LoopingListView.h"

#include <functional>
#include <string>

namespace Kwex::Valdor {

class AnswerCardView;
class ButtonController;
class OnboardingPointerView;
class PindoPuzzleCardView;
class TextController;

/// A category in a grid, to be picked.
class BaseCategoryCard : public Component {
public:
    static void Describe(TypeBuilder<BaseCategoryCard>& type);

    /// The hand that taps on it once.
    void OnboardingCategories(bool active);

protected:
    void Entitle(const std::string& name, std::function<void()> onClick);

    ObjectRef<ButtonController> Button;
    ObjectRef<PindoPuzzleCardView> PuzzleCardView;

private:
    ObjectRef<TextController> CategoryLabel;
    ObjectRef<OnboardingPointerView> Pointer;
};

/// A category in a carousel, to be answered.
class BaseAnswerCard : public LoopingListElement, public IPindoInputFieldListener {
public:
    static void Describe(TypeBuilder<BaseAnswerCard>& type);

    void OnOverEnter() override {}
    void OnOverExit() override {}
    void OnSelected() override;

    ObjectRef<PindoInputFieldController> InputFieldController;

protected:
    void Entitle(const std::string& name);
    void ShowAnswered(bool byLocalPlayer, const std::string& answer);

    ObjectRef<Valdor::AnswerCardView> AnswerCardView;

private:
    ObjectRef<TextController> CategoryLabel;
    ObjectRef<TextController> PlayerNameLabel;
    ObjectRef<TextController> AnswerText;
};

/// Answer cards side by side, which the mouse's wheel also turns.
class BaseAnswerCarousel : public BaseLoopingListView {
public:
    static void Describe(TypeBuilder<BaseAnswerCarousel>& type);

    /// The placeholder of every field.
    void UpdateLetter(const std::string& letter);

protected:
    SceneObject& InstantiateCard(int index);

private:
    void OnEnabled() override;
    void OnDisabled() override;

    Template AnswerCardControllerPrefab;
    float ElementWidth = 1; // a share of the container's
    Subscription Wheel;
};

} // namespace Kwex::Valdor
