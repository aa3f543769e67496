#pragma once
#include "engine/objects/Component.h"
#include "game/modes/flags/words/parts/PindoInputFieldController.h"

#include <string>

namespace Kwex::Valdor {

class TextController;

using ICtf2InputFieldListener = IPindoInputFieldListener;

/// A field for the platform's own text input, without the round's keyboard.
class Ctf2InputFieldController final : public BaseWordField {
public:
    static void Describe(TypeBuilder<Ctf2InputFieldController>& type);

    void ClearText() override;
};

/// Marks the object that holds such labels.
class Ctf2CategoriesView final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2CategoriesView>& type);
};

/// A bare label has no look for a verdict.
class Ctf2CategoryView final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2CategoryView>& type);

    void SetCorrect() {}
};

/// A category as a bare label.
class Ctf2CategoryController final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2CategoryController>& type);

    void Init(std::uint8_t serverIndex, const std::string& category);
    void SetCorrect() { View->SetCorrect(); }
    void SetWrong() {}

    std::uint8_t ServerIndex = 0;
    std::string Category;

private:
    ObjectRef<TextController> CategoryLabel;
    ObjectRef<Ctf2CategoryView> View;
};

} // namespace Kwex::Valdor
