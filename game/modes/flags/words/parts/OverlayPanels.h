#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>
#include <string>

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// The letter that was won, and the button that gives it up.
class Ctf2CurrentLetterController final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2CurrentLetterController>& type);

    void Init(std::function<void()> onDiscard);
    void UpdateLetter(const std::string& letter);
    void ShowWrongLetterTooltip();
    void HideWrongLetterTooltip();

    std::string Letter;
    ObjectRef<ButtonController> DiscardButton;

private:
    ObjectRef<TextController> LetterText;
    ObjectRef<KinomatorBase> WrongLetterKinomator;
};

/// The button that leads from a card back to the grid.
class Ctf2AllCategoriesController final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2AllCategoriesController>& type);

    void Init(std::function<void()> onClick);

private:
    ObjectRef<ButtonController> Button;
};

} // namespace Kwex::Valdor
