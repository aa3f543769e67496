#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

namespace Orbis {
class TextField;
} // namespace Orbis

namespace Kwex::Valdor {

class TextController;

/// Takes only what a nickname may hold, and has a line below for what is wrong with it.
class NicknameInputFieldController final : public Component {
public:
    static void Describe(TypeBuilder<NicknameInputFieldController>& type);

    /// A field's CharacterFilter.
    static std::optional<char32_t> ValidateInput(std::string_view text, int index, char32_t added);

    /// `trySubmit` is asked on Enter. Where it refuses, the player goes on typing.
    void Init(std::function<void(const std::string&)> onValueChanged, std::function<bool()> trySubmit);
    const std::string& Text() const;
    /// Takes the keys again, so that it can be mended at once.
    void ShowError(TextKey key);

private:
    ObjectRef<TextField> InputField;
    ObjectRef<TextController> HelperText;
    bool GoesOnEditing = false;
};

} // namespace Kwex::Valdor
